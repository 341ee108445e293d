/*
 * Turns colliders and tags into grids of free nodes and finds ways over them. Changes to areas are
 * queued until Flush, which works out the nodes anew and hands them to each PathGround; there is
 * one ground for each set of tags asked for, made at the first question. A path question moves
 * both ends to free nodes of one zone, has the search link them, and then cuts the corners that a
 * straight line makes needless. Nodes are numbered row by row, so an index is row * columns +
 * column.
 */
#include "engine/paths/PathGraph.h"

#include "engine/content/Content.h"
#include "engine/content/Findings.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGround.h"
#include "engine/paths/PathSearch.h"
#include "engine/paths/Paths.h"
#include "engine/physics/Collider.h"
#include "engine/physics/CollisionWorld.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

FIELDS(PathGraph, area, nodeSize, obstacleLayers)

Ref<PathGraph> PathGraph::SharedInstance;

namespace {

constexpr int tagCount = 32;
// In nodes: how near an obstacle may come to the middle of a walkable node. Close to half of one, so that no wall is
// too thin to be noticed, and one that fills whole nodes blocks only these.
constexpr float clearance = 0.49f;

// One bit for each tag: a set of 5 accepts tags 0 and 2.
bool Accepts(unsigned tags, int tag) { return tags >> tag & 1; }
bool CheckTag(int tag) {
    if (tag >= 0 && tag < tagCount) return true;
    Log::Error("a path tag must be from 0 to 31, not " + std::to_string(tag));
    return false;
}
// A faulty object may stand at a place that is not a number.
bool IsPlace(Vector2 point) { return std::isfinite(point.x) && std::isfinite(point.y); }

// The small part taken off keeps a rounding error from adding a node: 10.0005 still gives 10. The
// result is a double, so that the product of two can't overflow before it is compared with the
// limit.
double NodesAlong(float length, float nodeSize) { return std::max(1.0f, std::ceil(length / nodeSize - 1e-3f)); }

// Empty when the grid can be made.
std::string ProblemOfGrid(Rect area, float nodeSize) {
    constexpr int mostNodes = 1'000'000;
    // Written as a negation so that a size that is not a number is refused too.
    if (!(nodeSize > 0)) return "nodeSize must be above 0";
    if (NodesAlong(area.width, nodeSize) * NodesAlong(area.height, nodeSize) <= mostNodes) return "";
    return "area and nodeSize make more than " + std::to_string(mostNodes) + " nodes";
}

const ComponentCheck<PathGraph> canBeMade([](const PathGraph& graph, Findings& findings) {
    if (const std::string problem = ProblemOfGrid(graph.area, graph.nodeSize); !problem.empty())
        findings.Add(graph, problem);
    for (const std::string& name : graph.obstacleLayers)
        if (Content::Lacks("layers", name)) findings.Add(graph, "there is no layer \"" + name + '"');
});

}  // namespace

PathGraph::PathGraph() : search(std::make_unique<PathSearch>()) {}
// Stands here, where PathSearch is known in full; std::unique_ptr needs that to delete it.
PathGraph::~PathGraph() = default;

void PathGraph::OnWake() {
    BecomeShared(SharedInstance, this);
    Paths::Current();  // applies the queued changes, also where nobody walks
    if (const std::string problem = ProblemOfGrid(area, nodeSize); !problem.empty()) {
        Log::Error(Describe(*this) + ": " + problem);
        // Coarse enough for at most about 500 nodes each way: an area of 2000 by 100 gets nodes of
        // size 4, so 500 by 25.
        nodeSize = std::max({0.5f, area.width / 500, area.height / 500});
    }
    columns = static_cast<int>(NodesAlong(area.width, nodeSize));
    rows = static_cast<int>(NodesAlong(area.height, nodeSize));
    for (const std::string& layer : obstacleLayers) obstacles |= Layers::Mask({layer});
    walkable.assign(columns * rows, true);
    tagOf.assign(walkable.size(), 0);
    // Only queued; until a flush all nodes count as walkable.
    Update(area);
}

void PathGraph::OnFirstFrame() { Flush(); }

// ---- changes

void PathGraph::Update(Rect box) { changes.push_back({box, looksAgain}); }

void PathGraph::SetTag(Rect box, int tag) {
    if (CheckTag(tag)) changes.push_back({box, tag});
}

void PathGraph::SetTag(const Collider& collider, int tag) {
    // The shape is stored with the change, so the tag goes to where the collider is now, even if
    // it has moved by the flush.
    if (CheckTag(tag)) changes.push_back({collider.Bounds(), tag, std::make_shared<ColliderShape>(collider.Place())});
}

// Takes effect at once, unlike the other two. A change queued earlier is still applied later and
// may overwrite it.
void PathGraph::SetTag(PathNode node, int tag) {
    if (!CheckTag(tag) || !node) return;
    tagOf[node.index] = tag;
    Refresh(node.index);
}

void PathGraph::Flush() {
    // In the order of the calls, so where two tags overlap the later one wins.
    for (const Change& change : changes) Apply(change);
    changes.clear();
    if (!HasStarted()) Update(area);  // not all that stands here may be awake yet
}

void PathGraph::Apply(const Change& change) {
    if (change.tag != looksAgain) {
        // With a reach of 0, only nodes whose middle lies in the box get the tag.
        return ForEach(NodesIn(change.box, 0), [&](int node) {
            if (change.shape && !change.shape->Contains(PositionOf(node))) return;
            tagOf[node] = change.tag;
            Refresh(node);
        });
    }
    const Nodes changed = NodesIn(change.box, clearance);
    // Opened first, then blocked again by whatever still stands there; this is how ground becomes
    // free when an obstacle has gone.
    ForEach(changed, [&](int node) { walkable[node] = true; });
    const Vector2 low{change.box.x, change.box.y}, high = low + Vector2{change.box.width, change.box.height};
    // A node's middle may lie 0.49 nodes outside the box, and an obstacle another 0.49 from it.
    // That makes 0.98, so a margin of one node finds them all.
    const Vector2 margin{nodeSize, nodeSize};
    for (const Collider* collider : CollisionWorld::Current().Near({low - margin, high + margin})) {
        if (!(obstacles >> collider->object->layer & 1)) continue;
        const ColliderShape& place = collider->Place();
        const Nodes reached = NodesIn(collider->Bounds(), clearance);
        // Only nodes in both: one blocked outside the changed box would not be refreshed below,
        // and the grounds would not hear of it.
        const Nodes both = {std::max(changed.left, reached.left), std::min(changed.right, reached.right),
                            std::max(changed.bottom, reached.bottom), std::min(changed.top, reached.top)};
        ForEach(both, [&](int node) {
            if (place.Overlaps({PositionOf(node), clearance * nodeSize})) walkable[node] = false;
        });
    }
    // Comes last, so that the grounds get only the outcome and not the nodes opened for a moment.
    ForEach(changed, [&](int node) { Refresh(node); });
}

void PathGraph::Refresh(int node) {
    // A node is free on a ground only if nothing blocks it and the ground accepts its tag.
    for (const auto& ground : grounds) ground->SetFree(node, walkable[node] && Accepts(ground->tags, tagOf[node]));
}

// ---- questions

PathNode PathGraph::Nearest(Vector2 point, NodeFilter filter) const {
    // Asks the nodes directly, so that an unusual filter doesn't make a ground of its own.
    const int node = FindNearest(point, [&](int candidate) {
        return (walkable[candidate] || !filter.walkableOnly) && Accepts(filter.tags, tagOf[candidate]);
    });
    return node < 0 ? PathNode{} : PathNode{node, PositionOf(node)};
}

bool PathGraph::IsWalkable(PathNode node) const { return node && walkable[node.index]; }
int PathGraph::TagOf(PathNode node) const { return node ? tagOf[node.index] : 0; }
// Like each question that goes through Ground, this makes the ground if these tags are new.
unsigned PathGraph::GroundVersion(unsigned tags) { return Ground(tags).Version(); }

bool PathGraph::IsWay(PathNode from, PathNode to, unsigned tags) {
    if (!from || !to) return false;
    PathGround& ground = Ground(tags);
    const int zone = ground.ZoneOf(from.index);
    // Zone 0 links nothing, not even two nodes that both have it.
    return zone && zone == ground.ZoneOf(to.index);
}

bool PathGraph::IsClear(Vector2 from, Vector2 to, unsigned tags) {
    return IsPlace(from) && IsPlace(to) && Ground(tags).IsClear(InNodes(from), InNodes(to));
}

Path PathGraph::FindPath(Vector2 from, Vector2 to, unsigned tags) {
    if (!IsPlace(to)) return {.failed = true, .errorText = "the goal is no place"};
    PathGround& ground = Ground(tags);
    // A start that is no place finds no node either, and ends in the error below.
    const int start = FindNearest(from, [&](int node) { return ground.IsFree(node); });
    if (start < 0) return {.failed = true, .errorText = "nothing is walkable here"};
    const int zone = ground.ZoneOf(start);
    // Looked for only in the zone of the start, so a goal behind walls gives the nearest node that
    // can be reached. The start itself fits, so there is an end.
    const int end = FindNearest(to, [&](int node) { return ground.ZoneOf(node) == zone; });
    // The path ends exactly at the goal only if the goal's own node is the end; otherwise at the
    // middle of the nearest one.
    const bool reachesGoal = area.Contains(to) && end == NodeAt(to);

    const Vector2 last = reachesGoal ? to : PositionOf(end);
    std::vector<Vector2> way{from};
    // With a clear line the search is spared.
    if (!IsClear(from, last, tags)) {
        // Every stretch of this is free, if need be over the middle of the first and the last node.
        for (const int node : search->Find(ground, start, end)) way.push_back(PositionOf(node));
    }
    way.push_back(last);

    Path path;
    path.points.push_back(from);
    for (std::size_t i = 1; i < way.size(); ++i) {
        const Vector2 corner = path.points.back();
        // Of A, B, C and D, B goes if A sees C; if A doesn't see D, C stays and the next test
        // starts from there. The last point has none after it and always stays.
        if (i + 1 < way.size() && IsClear(corner, way[i + 1], tags)) continue;  // this one can be cut
        path.points.push_back(way[i]);
        path.length += Distance(corner, way[i]);
    }
    return path;
}

// ---- nodes

PathGround& PathGraph::Ground(unsigned tags) {
    for (const auto& ground : grounds)
        if (ground->tags == tags) return *ground;
    // Added before the nodes are filled in, since Refresh reaches only grounds in the list. Held
    // by pointer, so references to other grounds outlast a growing list.
    grounds.push_back(std::make_unique<PathGround>(columns, rows, tags));
    for (int node = 0; node < columns * rows; ++node) Refresh(node);
    return *grounds.back();
}

Vector2 PathGraph::InNodes(Vector2 point) const { return (point - Vector2{area.x, area.y}) / nodeSize; }

// The nodes whose middle is at most `reach` from the box in each direction. In nodes, a box from 2
// to 4 with reach 0.49 gives ceil(1.01) = 2 to floor(3.99) = 3, so just the two it fills. A box
// off the grid gives a first node behind the last, and ForEach does nothing.
PathGraph::Nodes PathGraph::NodesIn(Rect box, float reach) const {
    const Vector2 low = InNodes({box.x, box.y}), high = InNodes({box.x + box.width, box.y + box.height});
    const auto first = [&](float edge, int count) {
        return static_cast<int>(std::fmin(std::fmax(std::ceil(edge - 0.5f - reach), 0.f), static_cast<float>(count)));
    };
    const auto last = [&](float edge, int count) {
        // Not std::clamp: a box that is not a number holds no nodes.
        return static_cast<int>(
            std::fmin(std::fmax(std::floor(edge - 0.5f + reach), -1.f), static_cast<float>(count - 1)));
    };
    return {first(low.x, columns), last(high.x, columns), first(low.y, rows), last(high.y, rows)};
}

template <class Do>
void PathGraph::ForEach(const Nodes& nodes, Do work) const {
    for (int row = nodes.bottom; row <= nodes.top; ++row)
        for (int column = nodes.left; column <= nodes.right; ++column) work(row * columns + column);
}

int PathGraph::NodeAt(Vector2 point) const {
    const Vector2 place = InNodes(point);
    const auto within = [](float at, int count) {
        // A point outside gets the node at the border: with 10 columns, 12.3 is cut to 9.5 and so
        // to column 9. A limit of 10 would give a column too many.
        return static_cast<int>(std::clamp(at, 0.f, static_cast<float>(count) - 0.5f));
    };
    return within(place.y, rows) * columns + within(place.x, columns);
}

Vector2 PathGraph::PositionOf(int node) const {
    // With 10 columns, node 23 is column 3 of row 2, its middle at 3.5 and 2.5 nodes from the
    // corner of the area.
    return Vector2{area.x, area.y} +
           Vector2{static_cast<float>(node % columns) + 0.5f, static_cast<float>(node / columns) + 0.5f} * nodeSize;
}

// Looks at ring after ring around the point, until no further one can hold a nearer node.
template <class Fits>
int PathGraph::FindNearest(Vector2 point, Fits fits) const {
    if (!IsPlace(point)) return -1;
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
        // The point is at most half a node from the middle of its own node, so ring 2 holds
        // nothing nearer than 1.5 nodes. A find at 1.2 ends the search, but one at 1.9 does not.
        const float nearest = (static_cast<float>(ring) - 0.5f) * nodeSize;
        if (nearest * nearest > bestDistance) break;
        const int left = std::max(0, column - ring), right = std::min(columns - 1, column + ring);
        for (int y = std::max(0, row - ring); y <= std::min(rows - 1, row + ring); ++y) {
            // The ring's lowest and highest row are looked at in full, those between only at their
            // two ends, so no node is seen twice.
            if (y == row - ring || y == row + ring) {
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
