#include "engine/physics/CollisionWorld.h"

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

constexpr float infinity = std::numeric_limits<float>::infinity();
constexpr Box nowhere{{infinity, infinity}, {-infinity, -infinity}};

// A faulty object whose place is not a number meets nothing, and must not spoil the order of the others.
Box BoundsOf(const Shape& place) {
    const Box box = place.Bounds();
    return box.low.x <= box.high.x ? box : nowhere;
}

bool HearsReports(const SceneObject& object) {
    return object.HasHad(Callback::AreaEnter) || object.HasHad(Callback::AreaStay) ||
           object.HasHad(Callback::AreaLeave);
}

struct Kind {
    Callback callback;
    void (Component::*method)(Collider&);
    const char* name;
};
constexpr Kind enter{Callback::AreaEnter, &Component::OnAreaEnter, "OnAreaEnter"};
constexpr Kind stay{Callback::AreaStay, &Component::OnAreaStay, "OnAreaStay"};
constexpr Kind leave{Callback::AreaLeave, &Component::OnAreaLeave, "OnAreaLeave"};

// To the components on the receiver's own object, unless an earlier report switched them off.
void Report(const Kind& kind, Collider& receiver, Collider& other) {
    if (!receiver.object->HasHad(kind.callback)) return;
    const auto& components = receiver.object->Components();
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (!component.DescribedType()->Has(kind.callback) || !component.IsActive() || !component.HasStarted())
            continue;
        try {
            (component.*kind.method)(other);
        } catch (const std::exception& error) {
            Log::Error(Describe(component) + ", " + kind.name + ": " + error.what());
        }
    }
}

}  // namespace

// ---- the active colliders

void CollisionWorld::Add(Collider& collider) {
    collider.slot = static_cast<int>(colliders.size());
    colliders.push_back(&collider);
    boxes.push_back(BoundsOf(collider.Place()));
    byLeftEdge.push_back(collider.slot);
    slotsChanged = true;
}

void CollisionWorld::Remove(Collider& collider) {
    const int slot = std::exchange(collider.slot, -1);
    if (slot < 0) return;
    colliders[slot] = nullptr;
    slotsChanged = true;
}

// Closes the gaps and brings the slots in order of creation again.
void CollisionWorld::Renumber() {
    if (!std::exchange(slotsChanged, false)) return;
    std::vector<int> newSlots(colliders.size(), -1);
    std::erase(colliders, nullptr);
    std::sort(colliders.begin(), colliders.end(),
              [](const Collider* a, const Collider* b) { return a->Serial() < b->Serial(); });
    std::vector<Box> newBoxes;
    for (Collider* collider : colliders) {
        newBoxes.push_back(boxes[collider->slot]);
        newSlots[collider->slot] = static_cast<int>(newBoxes.size()) - 1;
        collider->slot = newSlots[collider->slot];
    }
    boxes.swap(newBoxes);
    for (int& slot : byLeftEdge) slot = newSlots[slot];
    std::erase(byLeftEdge, -1);
    std::erase_if(pairs, [](const Pair& pair) { return pair.state == State::Over; });
    for (Pair& pair : pairs) pair = {newSlots[pair.first], newSlots[pair.second], pair.state};
}

void CollisionWorld::Follow() {
    for (std::size_t slot = 0; slot < colliders.size(); ++slot) {
        const Collider* collider = colliders[slot];
        if (!collider) continue;
        collider->Follow();
        if (std::exchange(collider->moved, false)) boxes[slot] = BoundsOf(collider->placed);
    }
}

std::vector<Collider*> CollisionWorld::Near(const Box& box) {
    Follow();
    std::vector<Collider*> near;
    for (std::size_t slot = 0; slot < boxes.size(); ++slot)
        if (colliders[slot] && boxes[slot].Overlaps(box)) near.push_back(colliders[slot]);
    return near;
}

// ---- a step

void CollisionWorld::OnStage(Stage stage) {
    if (stage != Stage::Collisions) return;
    Renumber();
    Follow();
    FindPairs();
    SortFound();
    MergeFound();
    ReportAll(State::Parting);
    ReportAll(State::Met);
    ReportAll(State::New);
}

void CollisionWorld::FindPairs() {
    // Little changes from step to step, which an insertion sort likes.
    for (std::size_t i = 1; i < byLeftEdge.size(); ++i) {
        const int slot = byLeftEdge[i];
        const float left = boxes[slot].low.x;
        std::size_t at = i;
        for (; at > 0 && boxes[byLeftEdge[at - 1]].low.x > left; --at) byLeftEdge[at] = byLeftEdge[at - 1];
        byLeftEdge[at] = slot;
    }
    candidates.clear();
    for (const int slot : byLeftEdge)
        if (const Collider& collider = *colliders[slot]; collider.HasStarted())
            candidates.push_back({boxes[slot], slot, collider.trigger, HearsReports(*collider.object)});

    found.clear();
    near.resize(candidates.size());
    for (std::size_t i = 0; i < candidates.size(); ++i) {
        const Candidate& one = candidates[i];
        // Without a branch: whether two of a row are level with each other is a toss-up.
        std::size_t count = 0;
        for (std::size_t k = i + 1; k < candidates.size() && candidates[k].box.low.x <= one.box.high.x; ++k) {
            const Box& box = candidates[k].box;
            near[count] = static_cast<int>(k);
            count += static_cast<std::size_t>(box.low.y <= one.box.high.y) & (one.box.low.y <= box.high.y);
        }
        for (std::size_t k = 0; k < count; ++k) {
            const Candidate& other = candidates[near[k]];
            if (!(one.trigger || other.trigger) || !(one.heard || other.heard)) continue;
            if (!colliders[one.slot]->placed.Overlaps(colliders[other.slot]->placed)) continue;
            found.push_back({std::min(one.slot, other.slot), std::max(one.slot, other.slot), State::New});
        }
    }
}

// By key, in two passes that count how many pairs each slot has.
void CollisionWorld::SortFound() {
    scratch.resize(found.size());
    for (int Pair::*const slot : {&Pair::second, &Pair::first}) {
        starts.assign(colliders.size() + 1, 0);
        for (const Pair& pair : found) ++starts[pair.*slot + 1];
        for (std::size_t i = 1; i < starts.size(); ++i) starts[i] += starts[i - 1];
        for (const Pair& pair : found) scratch[starts[pair.*slot]++] = pair;
        found.swap(scratch);
    }
}

void CollisionWorld::MergeFound() {
    scratch.clear();
    auto next = found.begin();
    for (const Pair& known : pairs) {
        if (known.state == State::Over) continue;
        while (next != found.end() && next->Key() < known.Key()) scratch.push_back(*next++);
        const bool still = next != found.end() && next->Key() == known.Key();
        if (still) ++next;
        scratch.push_back({known.first, known.second, still ? State::Met : State::Parting});
    }
    scratch.insert(scratch.end(), next, found.end());
    pairs.swap(scratch);
}

// ---- reports. Any of them may switch off, destroy or make colliders, but only a step changes slots and pairs.

void CollisionWorld::ReportAll(State state) {
    for (std::size_t i = 0; i < pairs.size(); ++i) {
        if (pairs[i].state != state) continue;
        Collider &first = *colliders[pairs[i].first], &second = *colliders[pairs[i].second];
        if (state == State::Parting) {
            pairs[i].state = State::Over;
            Report(leave, first, second);
            Report(leave, second, first);
        } else if (state == State::Met) {
            Report(stay, first, second);
            if (pairs[i].state == State::Met) Report(stay, second, first);
        } else {
            pairs[i].state = State::HalfNew;
            Report(enter, first, second);
            if (pairs[i].state != State::HalfNew) continue;
            pairs[i].state = State::Met;
            Report(enter, second, first);
        }
    }
}

void CollisionWorld::ReportLeaves(Collider& collider) {
    for (std::size_t i = 0; i < pairs.size(); ++i) {
        const State state = pairs[i].state;
        if (state == State::Over || (pairs[i].first != collider.slot && pairs[i].second != collider.slot)) continue;
        Collider &first = *colliders[pairs[i].first], &second = *colliders[pairs[i].second];
        pairs[i].state = State::Over;
        if (state == State::New) continue;
        // A shot that is used up by its own report has still hit the other side.
        if (state == State::HalfNew) Report(enter, second, first);
        Report(leave, first, second);
        Report(leave, second, first);
    }
}

void CollisionWorld::OnSceneUnloading(Scene& scene) {
    const auto isOf = [&](int slot) { return colliders[slot]->object->InScene() == &scene; };
    for (Pair& pair : pairs)
        if (pair.state != State::Over && (isOf(pair.first) || isOf(pair.second))) pair.state = State::Over;
}

}  // namespace engine
