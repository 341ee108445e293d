#pragma once
#include "engine/core/Runtime.h"
#include "engine/data/Type.h"
#include "engine/physics/Shape.h"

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
    // What the search for pairs reads, in one row by the left edge.
    struct Candidate {
        Box box;
        int slot;
        bool trigger, heard;
    };

    void Renumber();
    void Follow();
    void FindPairs();
    void SortFound();
    void MergeFound();
    void ReportAll(State state);

    std::vector<Collider*> colliders;  // by slot; null: gone since the last step
    std::vector<Box> boxes;            // by slot
    std::vector<int> byLeftEdge;       // slots, in the order of the last step
    bool slotsChanged = false;
    std::vector<Candidate> candidates;
    std::vector<int> near;           // candidates
    std::vector<Pair> found, pairs;  // by key
    std::vector<Pair> scratch;
    std::vector<int> starts;
};

}  // namespace engine
