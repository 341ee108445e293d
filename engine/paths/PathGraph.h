#pragma once
#include "engine/core/Component.h"
#include "engine/core/Vector.h"
#include "engine/paths/Path.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Collider;
class ColliderShape;
class PathGround;
class PathSearch;

inline constexpr unsigned allTags = ~0u;

// A place of the path graph; empty when there is none.
struct PathNode {
    int index = -1;
    Vector2 position;

    explicit operator bool() const { return index >= 0; }
    bool operator==(const PathNode& other) const { return index == other.index; }
};

// What a search for a node accepts: graph->Nearest(point, {.walkableOnly = true}).
struct NodeFilter {
    bool walkableOnly = false;
    unsigned tags = allTags;  // a bit for each accepted tag
};

// The scene's ground as a grid of nodes. Each is walkable or not, and carries a tag from 0 to 31, whose meaning is the
// game's. Changes of an area are queued; they apply in the next path step of the frame, or at once with `Flush`.
class PathGraph : public Component {
public:
    static Ref<PathGraph> SharedInstance;
    static constexpr int order = -1000;  // others may ask in their first frame

    Rect area;
    float nodeSize = 0.5f;
    std::vector<std::string> obstacleLayers;  // what stands there blocks its ground

    PathGraph();
    ~PathGraph() override;
    void OnWake() override;
    void OnFirstFrame() override;

    // ---- changes
    void Update(Rect box);  // looks again at what stands there
    void SetTag(Rect box, int tag);
    void SetTag(const Collider& collider, int tag);  // under its shape as it is now
    void SetTag(PathNode node, int tag);             // at once
    void Flush();

    // ---- questions
    PathNode Nearest(Vector2 point, NodeFilter filter = {}) const;
    bool IsWalkable(PathNode node) const;
    int TagOf(PathNode node) const;
    // `tags`: those that may be walked on.
    bool IsWay(PathNode from, PathNode to, unsigned tags = allTags);
    bool IsClear(Vector2 from, Vector2 to, unsigned tags = allTags);  // in a straight line
    // At once; units ask through their `PathRequester`.
    Path FindPath(Vector2 from, Vector2 to, unsigned tags = allTags);
    // Changes whenever ground with one of these tags is taken or freed.
    unsigned GroundVersion(unsigned tags = allTags);

private:
    struct Change {
        Rect box;
        int tag;  // looksAgain: not a tag
        std::shared_ptr<const ColliderShape> shape;  // only what lies under it
    };
    static constexpr int looksAgain = -1;

    struct Nodes {
        int left, right, bottom, top;  // all included
    };

    PathGround& Ground(unsigned tags);
    void Apply(const Change& change);
    void Refresh(int node);
    int NodeAt(Vector2 point) const;  // clamped to the area
    Vector2 PositionOf(int node) const;
    Vector2 InNodes(Vector2 point) const;
    Nodes NodesIn(Rect box, float reach) const;
    template <class Do>
    void ForEach(const Nodes& nodes, Do work) const;
    template <class Fits>
    int FindNearest(Vector2 point, Fits fits) const;

    int columns = 0, rows = 0;
    unsigned obstacles = 0;
    std::vector<char> walkable;
    std::vector<int> tagOf;
    std::vector<Change> changes;
    std::vector<std::unique_ptr<PathGround>> grounds;  // one for each set of tags that was asked for
    std::unique_ptr<PathSearch> search;

    DESCRIBED
};

}  // namespace engine
