#pragma once
#include "engine/core/Runtime.h"
#include "engine/data/Type.h"
#include "engine/physics/ColliderShape.h"

#include <box2d/b2_dynamic_tree.h>

#include <vector>

namespace engine {

class Collider;

// The active colliders, and which of them have met. Each has a slot, in order of creation, which is also the order of
// the reports.
class CollisionWorld final : public RuntimePart {
public:
    static CollisionWorld& Current() { return Runtime::Current().Part<CollisionWorld>(); }

    void Add(Collider& collider);
    void ReportLeaves(Collider& collider);  // ends all its pairs
    void Remove(Collider& collider);        // when its pairs have ended, or its scene does
    // Those whose bounds overlap the box, as they stand now.
    std::vector<Collider*> Near(const Box& box);
    // Those that a ray may meet. `direction` has length 1, or 0 for a ray that is a point.
    std::vector<Collider*> Along(Vector2 origin, Vector2 direction, float length);

    void OnStage(Stage stage) override;
    void OnSceneUnloading(Scene& scene) override;

private:
    enum class State {
        New,      // nobody knows of it yet
        HalfNew,  // the enter report of the first side is under way
        Met,
        Parting,  // the leave reports are due in this step
        Over
    };
    struct Pair {
        int first, second;  // slots
        State state;
        auto Key() const { return std::pair(first, second); }
    };

    void Renumber();
    void Follow();
    void UpdateLeaf(Collider& collider, const Box& before);
    void DropLeaf(Collider& collider);
    b2DynamicTree& TreeOf(const Collider& collider);
    void FindClose();
    void FindPairs();
    void SortFound();
    void MergeFound();
    void ReportAll(State state);

    std::vector<Collider*> colliders;  // by slot; null: gone since the last step
    bool slotsChanged = false;
    // A leaf for each collider, somewhat wider than it. Bodies never report each other, so that with a tree of their
    // own a pile of them costs no more than a line.
    b2DynamicTree areas, bodies;
    std::vector<char> leafChanged;           // by slot: since the last step
    std::vector<std::pair<int, int>> close;  // slots whose leaves overlap, at least one of them an area
    std::vector<Pair> found, pairs;          // by key
    std::vector<Pair> scratch;
    std::vector<int> starts;
};

}  // namespace engine
