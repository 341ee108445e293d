#include "engine/paths/PathGraph.h"

#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGround.h"
#include "engine/paths/PathSearch.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

FIELDS(PathGraph, area, nodeSize, obstacleLayers)

Ref<PathGraph> PathGraph::SharedInstance;

namespace {

constexpr int tagCount = 32;

bool Accepts(unsigned tags, int tag) { return tags >> tag & 1; }

}  // namespace

PathGraph::PathGraph() : search(std::make_unique<PathSearch>()) {}
PathGraph::~PathGraph() = default;

void PathGraph::OnWake() {
    BecomeShared(SharedInstance, this);
    if (nodeSize <= 0) {
        Log::Error(Describe(*this) + ": nodeSize must be above 0");
        nodeSize = 0.5f;
    }
    columns = std::max(1, static_cast<int>(std::ceil(area.width / nodeSize - 1e-3f)));
    rows = std::max(1, static_cast<int>(std::ceil(area.height / nodeSize - 1e-3f)));
    for (const std::string& layer : obstacleLayers) obstacles |= Layers::Mask({layer});
    walkable.assign(static_cast<std::size_t>(columns * rows), true);
    tagOf.assign(walkable.size(), 0);
    Update(area);
}

void PathGraph::OnFirstFrame() { Flush(); }

// ---- changes

void PathGraph::Update(Rect box) { changes.push_back({box, looksAgain}); }

void PathGraph::SetTag(Rect box, int tag) {
    if (tag < 0 || tag >= tagCount) return Log::Error("a path tag must be from 0 to 31, not " + std::to_string(tag));
    changes.push_back({box, tag});
}

void PathGraph::SetTag(PathNode node, int tag) {
    if (tag < 0 || tag >= tagCount) return Log::Error("a path tag must be from 0 to 31, not " + std::to_string(tag));
    if (!node) return;
    tagOf[static_cast<std::size_t>(node.index)] = tag;
    Refresh(node.index);
}

void PathGraph::Flush() {
    for (const Change& change : changes) Apply(change);
    changes.clear();
    if (!HasStarted()) Update(area);  // not all that stands here may be awake yet
}

bool PathGraph::IsObstructed(int) const { return false; }

void PathGraph::Apply(const Change& change) {
    // A tag marks the nodes inside the box; an obstacle also blocks those whose surroundings it reaches into.
    const float reach = change.tag == looksAgain ? 0.5f : 0;
    const Vector2 low = InNodes({change.box.x, change.box.y});
    const Vector2 high = InNodes({change.box.x + change.box.width, change.box.y + change.box.height});
    const int left = std::max(0, static_cast<int>(std::ceil(low.x - 0.5f - reach)));
    const int right = std::min(columns - 1, static_cast<int>(std::floor(high.x - 0.5f + reach)));
    const int bottom = std::max(0, static_cast<int>(std::ceil(low.y - 0.5f - reach)));
    const int top = std::min(rows - 1, static_cast<int>(std::floor(high.y - 0.5f + reach)));
    for (int row = bottom; row <= top; ++row) {
        for (int node = row * columns + left; node <= row * columns + right; ++node) {
            if (change.tag == looksAgain) walkable[static_cast<std::size_t>(node)] = !IsObstructed(node);
            else tagOf[static_cast<std::size_t>(node)] = change.tag;
            Refresh(node);
        }
    }
}

void PathGraph::Refresh(int node) {
    const auto at = static_cast<std::size_t>(node);
    for (const auto& ground : grounds) ground->SetFree(node, walkable[at] && Accepts(ground->tags, tagOf[at]));
}

// ---- questions

PathNode PathGraph::Nearest(Vector2 point, NodeFilter filter) const {
    const int node = FindNearest(point, [&](int candidate) {
        const auto at = static_cast<std::size_t>(candidate);
        return (walkable[at] || !filter.walkableOnly) && Accepts(filter.tags, tagOf[at]);
    });
    return node < 0 ? PathNode{} : PathNode{node, PositionOf(node)};
}

bool PathGraph::IsWalkable(PathNode node) const { return node && walkable[static_cast<std::size_t>(node.index)]; }
int PathGraph::TagOf(PathNode node) const { return node ? tagOf[static_cast<std::size_t>(node.index)] : 0; }
unsigned PathGraph::GroundVersion(unsigned tags) { return Ground(tags).Version(); }

bool PathGraph::IsWay(PathNode from, PathNode to, unsigned tags) {
    if (!from || !to) return false;
    PathGround& ground = Ground(tags);
    const int zone = ground.ZoneOf(from.index);
    return zone && zone == ground.ZoneOf(to.index);
}

bool PathGraph::IsClear(Vector2 from, Vector2 to, unsigned tags) { return Ground(tags).IsClear(InNodes(from), InNodes(to)); }

Path PathGraph::FindPath(Vector2 from, Vector2 to, unsigned tags) {
    PathGround& ground = Ground(tags);
    const int start = FindNearest(from, [&](int node) { return ground.IsFree(node); });
    if (start < 0) return {.failed = true, .errorText = "nothing is walkable here"};
    const int zone = ground.ZoneOf(start);
    const int end = FindNearest(to, [&](int node) { return ground.ZoneOf(node) == zone; });
    const bool reachesGoal = area.Contains(to) && end == NodeAt(to);

    Path path;
    path.points.push_back(from);
    const Vector2 last = reachesGoal ? to : PositionOf(end);
    if (!ground.IsClear(InNodes(from), InNodes(last))) {
        // Every stretch of this way is free, if need be over the middle of the first and the last node.
        for (const int node : search->Find(ground, start, end)) path.points.push_back(PositionOf(node));
    }
    path.points.push_back(last);

    // Leave out the corners that can be cut.
    std::size_t kept = 1;
    for (std::size_t i = 1; i + 1 < path.points.size(); ++i)
        if (!ground.IsClear(InNodes(path.points[kept - 1]), InNodes(path.points[i + 1]))) path.points[kept++] = path.points[i];
    path.points[kept] = last;
    path.points.resize(kept + 1);
    for (std::size_t i = 1; i < path.points.size(); ++i) path.length += Distance(path.points[i - 1], path.points[i]);
    return path;
}

// ---- nodes

PathGround& PathGraph::Ground(unsigned tags) {
    for (const auto& ground : grounds)
        if (ground->tags == tags) return *ground;
    grounds.push_back(std::make_unique<PathGround>(columns, rows, tags));
    for (int node = 0; node < columns * rows; ++node) Refresh(node);
    return *grounds.back();
}

Vector2 PathGraph::InNodes(Vector2 point) const { return (point - Vector2{area.x, area.y}) / nodeSize; }

int PathGraph::NodeAt(Vector2 point) const {
    const Vector2 place = InNodes(point);
    const auto within = [](float at, int count) { return static_cast<int>(std::clamp(at, 0.f, static_cast<float>(count) - 0.5f)); };
    return within(place.y, rows) * columns + within(place.x, columns);
}

Vector2 PathGraph::PositionOf(int node) const {
    return Vector2{area.x, area.y} +
           Vector2{static_cast<float>(node % columns) + 0.5f, static_cast<float>(node / columns) + 0.5f} * nodeSize;
}

// Looks at ring after ring around the point, until no further one can hold a nearer node.
template <class Fits>
int PathGraph::FindNearest(Vector2 point, Fits fits) const {
    const int middle = NodeAt(point), column = middle % columns, row = middle / columns;
    if (fits(middle)) return middle;
    int best = -1;
    float bestDistance = std::numeric_limits<float>::infinity();
    const auto look = [&](int candidate) {
        if (!fits(candidate)) return;
        const float distance = (PositionOf(candidate) - point).SquaredLength();
        if (distance >= bestDistance) return;
        bestDistance = distance;
        best = candidate;
    };
    for (int ring = 1; ring < std::max(columns, rows); ++ring) {
        const float nearest = (static_cast<float>(ring) - 0.5f) * nodeSize;
        if (nearest * nearest > bestDistance) break;
        const int left = std::max(0, column - ring), right = std::min(columns - 1, column + ring);
        for (int y = std::max(0, row - ring); y <= std::min(rows - 1, row + ring); ++y) {
            const bool isWhole = y == row - ring || y == row + ring;
            if (isWhole) {
                for (int x = left; x <= right; ++x) look(y * columns + x);
            } else {
                if (column - ring >= 0) look(y * columns + column - ring);
                if (column + ring < columns) look(y * columns + column + ring);
            }
        }
    }
    return best;
}

}  // namespace engine
