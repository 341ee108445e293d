/*
 * Finds which active colliders overlap and sends their components enter, stay and leave reports.
 * Two Box2D trees give the pairs whose widened boxes overlap; in the Collisions stage these are
 * tested exactly, sorted by slot and merged with the pairs of the step before, which decides the
 * report for each. Pairs and close refer to colliders by slot, so a removed collider leaves a null
 * in its slot until Renumber at the start of the next step. Near and Along use the same trees
 * between steps.
 */
#include "engine/physics/CollisionWorld.h"

#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"

#include <algorithm>

namespace engine {

namespace {

b2AABB ToBox2D(const Box& box) { return {{box.low.x, box.low.y}, {box.high.x, box.high.y}}; }

// What the tree calls for each leaf it comes to.
template <class Do>
struct Visitor {
    const b2DynamicTree& tree;
    Do visit;
    bool QueryCallback(int leaf) {
        visit(*static_cast<Collider*>(tree.GetUserData(leaf)));
        return true;
    }
    float RayCastCallback(const b2RayCastInput&, int leaf) {
        QueryCallback(leaf);
        return -1;  // the ray goes on
    }
};

// The tree compares its widened boxes, so visit can also get colliders that lie just outside the
// box. It must not change the tree while the query walks it.
template <class Do>
void ForEachIn(const b2DynamicTree& tree, const b2AABB& box, Do visit) {
    Visitor<Do> visitor{tree, visit};
    tree.Query(&visitor, box);
}

// FindPairs drops a pair when neither side passes this, before the costlier shape test.
bool HearsReports(const SceneObject& object) {
    return object.HasHad(Callback::AreaEnter) || object.HasHad(Callback::AreaStay) ||
           object.HasHad(Callback::AreaLeave);
}

// Ties the callback to look for to the method to call and the name to give on failure, so that one
// Report serves all three.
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
    // By index, with the size read again each round, since a report may add components to this
    // object.
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (!component.DescribedType()->Has(kind.callback) || !component.IsActive() || !component.HasStarted())
            continue;
        // Caught for each component, so that one that fails does not keep the report from the
        // others.
        try {
            (component.*kind.method)(other);
        } catch (const std::exception& error) {
            ReportFailure(component, kind.name, error);
        }
    }
}

}  // namespace

// ---- the active colliders

void CollisionWorld::Add(Collider& collider) {
    if (collider.slot >= 0) return;
    // At the end for now, whatever its age; Renumber sorts it in by serial before the next pairs
    // are made.
    collider.slot = static_cast<int>(colliders.size());
    colliders.push_back(&collider);
    slotsChanged = true;
    collider.Follow();
    UpdateLeaf(collider, collider.placed.Bounds());
}

void CollisionWorld::Remove(Collider& collider) {
    const int slot = std::exchange(collider.slot, -1);
    if (slot < 0) return;
    // Not erased, since that would shift the slots that pairs and close still refer to.
    colliders[slot] = nullptr;
    slotsChanged = true;
    DropLeaf(collider);
}

// Closes the gaps and brings the slots in order of creation again.
void CollisionWorld::Renumber() {
    if (!std::exchange(slotsChanged, false)) return;
    // From old slot to new, -1 for the gone: with A in 0, a gap in 1 and B in 2 it becomes 0, -1,
    // 1.
    std::vector<int> newSlots(colliders.size(), -1);
    std::erase(colliders, nullptr);
    std::sort(colliders.begin(), colliders.end(),
              [](const Collider* a, const Collider* b) { return a->Serial() < b->Serial(); });
    for (std::size_t i = 0; i < colliders.size(); ++i) {
        int& slot = colliders[i]->slot;
        newSlots[slot] = static_cast<int>(i);
        slot = static_cast<int>(i);
    }
    // Only pairs that are over may name an empty slot; another one would get slot -1 below. So
    // ReportLeaves or OnSceneUnloading has to come before Remove.
    std::erase_if(pairs, [](const Pair& pair) { return pair.state == State::Over; });
    // Colliders from the last step keep their order among themselves, so pairs stays sorted by
    // key, as MergeFound needs.
    for (Pair& pair : pairs) pair = {newSlots[pair.first], newSlots[pair.second], pair.state};
    for (auto& [first, second] : close) {
        first = newSlots[first];
        second = newSlots[second];
    }
    std::erase_if(close, [](const auto& both) { return both.first < 0 || both.second < 0; });
}

void CollisionWorld::Follow() {
    for (Collider* collider : colliders) {
        if (!collider) continue;
        const Box before = collider->placed.Bounds();
        collider->Follow();
        // A collider that became an area, or ceased to be one, needs its leaf in the other tree
        // even if it stood still.
        if (collider->moved || collider->trigger != collider->isAreaLeaf) UpdateLeaf(*collider, before);
    }
}

void CollisionWorld::UpdateLeaf(Collider& collider, const Box& before) {
    collider.moved = false;
    const b2AABB bounds = ToBox2D(collider.placed.Bounds());
    // A faulty object whose place is not a number meets nothing, and must not spoil the tree for the others.
    if (!bounds.IsValid()) return DropLeaf(collider);
    if (collider.leaf >= 0 && collider.trigger == collider.isAreaLeaf) {
        // Widened for the next eight steps of what walks, but not of what was put elsewhere.
        const b2Vec2 step = bounds.GetCenter() - ToBox2D(before).GetCenter();
        // MoveProxy itself multiplies the displacement by b2_aabbMultiplier, which is 4; twice the
        // step thus makes eight. A step of 0.02 widens the leaf by 0.16 on the side it moves to.
        TreeOf(collider).MoveProxy(collider.leaf, bounds, step.Length() < b2_aabbExtension ? 2 * step : b2Vec2(0, 0));
        return;
    }
    // Before isAreaLeaf changes, because TreeOf goes by it to find the tree that holds the old
    // leaf.
    DropLeaf(collider);
    collider.isAreaLeaf = collider.trigger;
    collider.leaf = TreeOf(collider).CreateProxy(bounds, &collider);
}

void CollisionWorld::DropLeaf(Collider& collider) {
    if (collider.leaf >= 0) TreeOf(collider).DestroyProxy(std::exchange(collider.leaf, -1));
}

// By isAreaLeaf and not by trigger, which may have changed since the leaf was made.
b2DynamicTree& CollisionWorld::TreeOf(const Collider& collider) { return collider.isAreaLeaf ? areas : bodies; }

std::vector<Collider*> CollisionWorld::Near(const Box& box) {
    // May move leaves between steps or during reports. Their moved marks stay set until FindClose
    // clears them, so the next step still sees the change.
    Follow();
    std::vector<Collider*> near;
    for (const b2DynamicTree* tree : {&areas, &bodies})
        ForEachIn(*tree, ToBox2D(box), [&](Collider& collider) {
            if (collider.placed.Bounds().Overlaps(box)) near.push_back(&collider);
        });
    return near;
}

std::vector<Collider*> CollisionWorld::Along(Vector2 origin, Vector2 direction, float length) {
    const Vector2 ahead = origin + direction;
    // Box2D ends the program when a ray leads nowhere.
    if (!((ahead - origin).SquaredLength() > 0)) return Near({origin, origin});
    Follow();
    std::vector<Collider*> near;
    for (const b2DynamicTree* tree : {&areas, &bodies}) {
        // No further check here: the ray may pass some of these, and the caller has to test the
        // shapes.
        Visitor visitor{*tree, [&](Collider& collider) { near.push_back(&collider); }};
        // An infinite length times a direction of 0 would be no number.
        tree->RayCast(&visitor, {{origin.x, origin.y}, {ahead.x, ahead.y}, std::min(length, b2_maxFloat)});
    }
    return near;
}

// ---- a step

void CollisionWorld::OnStage(Stage stage) {
    if (stage != Stage::Collisions) return;
    // First, since the calls after it take it that no slot is null. Follow has to move the leaves
    // before FindClose reads their marks, and MergeFound needs what SortFound has put in order.
    Renumber();
    Follow();
    FindClose();
    FindPairs();
    SortFound();
    MergeFound();
    ReportAll(State::Parting);
    // Before the new pairs, which become Met on their enter report and would otherwise get a stay
    // report in the same step.
    ReportAll(State::Met);
    ReportAll(State::New);
}

// Since a leaf is somewhat wider than its collider, few of them change in a step. Only these are looked up.
void CollisionWorld::FindClose() {
    leafChanged.clear();
    // One without a leaf counts as changed, so that its old entries in close go away. Copied out
    // because the marks are cleared one by one below.
    for (const Collider* one : colliders) leafChanged.push_back(one->leaf < 0 || TreeOf(*one).WasMoved(one->leaf));
    std::erase_if(close, [&](const auto& both) { return leafChanged[both.first] || leafChanged[both.second]; });
    for (const Collider* one : colliders) {
        if (!leafChanged[one->slot] || one->leaf < 0) continue;
        TreeOf(*one).ClearMoved(one->leaf);
        const b2AABB box = TreeOf(*one).GetFatAABB(one->leaf);
        const auto pairUp = [&](const Collider& other) {
            // If both leaves changed, each finds the other, and only the one with the higher slot
            // notes it: 2 and 5 give just (5, 2). If the other did not change, it will not look,
            // so it is noted here. The collider itself fails both tests.
            if (other.slot > one->slot || !leafChanged[other.slot]) close.push_back({one->slot, other.slot});
        };
        ForEachIn(areas, box, pairUp);
        // A body looks among the areas only, so two bodies never get into close.
        if (one->trigger) ForEachIn(bodies, box, pairUp);
    }
}

void CollisionWorld::FindPairs() {
    found.clear();
    for (const auto& [first, second] : close) {
        Collider &one = *colliders[first], &other = *colliders[second];
        if (!HearsReports(*one.object) && !HearsReports(*other.object)) continue;
        if (!one.HasStarted() || !other.HasStarted() || !one.placed.Overlaps(other.placed)) continue;
        // Lets ReportLeaves return at once for a collider that has not met any other.
        one.hasMet = other.hasMet = true;
        // The lower slot goes first, so that a pair has the same key in each step, whichever side
        // found it.
        found.push_back({std::min(first, second), std::max(first, second), State::New});
    }
}

// By key, in two passes that count how many pairs each slot has.
void CollisionWorld::SortFound() {
    scratch.resize(found.size());
    // The second slot goes first: each pass keeps the order of equals, so pairs with the same
    // first slot stay sorted by their second. After two swaps the result is in found.
    for (int Pair::*const slot : {&Pair::second, &Pair::first}) {
        starts.assign(colliders.size() + 1, 0);
        // Counted one place further on, so that the sums give where each slot begins. With three
        // slots and pairs in 0, 2 and 2 the counts 0, 1, 0, 2 become 0, 1, 1, 3: slot 2 begins at
        // 1.
        for (const Pair& pair : found) ++starts[pair.*slot + 1];
        for (std::size_t i = 1; i < starts.size(); ++i) starts[i] += starts[i - 1];
        for (const Pair& pair : found) scratch[starts[pair.*slot]++] = pair;
        found.swap(scratch);
    }
}

// Walks both lists once, side by side, as both are sorted by key. Known (0, 1) and (1, 3) with
// found (0, 1) and (0, 2) give (0, 1) Met, (0, 2) New and (1, 3) Parting.
void CollisionWorld::MergeFound() {
    scratch.clear();
    auto next = found.begin();
    for (const Pair& known : pairs) {
        // Its match in found, if there is one, is not used up, so it goes in as New and gets an
        // enter report again.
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
            // Before the reports, so that a ReportLeaves called from one of them does not report
            // this pair a second time.
            pairs[i].state = State::Over;
            Report(leave, first, second);
            Report(leave, second, first);
        } else if (state == State::Met) {
            Report(stay, first, second);
            // The first report may have ended the pair through ReportLeaves.
            if (pairs[i].state == State::Met) Report(stay, second, first);
        } else {
            // Tells a ReportLeaves during the first report that the second side has yet to hear of
            // the pair. It then makes up for that enter itself and ends the pair, and the check
            // below skips the rest.
            pairs[i].state = State::HalfNew;
            Report(enter, first, second);
            if (pairs[i].state != State::HalfNew) continue;
            // Before the second report: from here on both sides count as told, and an early end
            // needs leave reports only.
            pairs[i].state = State::Met;
            Report(enter, second, first);
        }
    }
}

void CollisionWorld::ReportLeaves(Collider& collider) {
    if (!collider.hasMet) return;
    // Sorted by key with the lower slot first, so no later pair can hold this collider. Its slot
    // is read again each round: if a report removes it, the slot is -1 and the loop ends.
    for (std::size_t i = 0; i < pairs.size() && pairs[i].first <= collider.slot; ++i) {
        const State state = pairs[i].state;
        if (state == State::Over || (pairs[i].first != collider.slot && pairs[i].second != collider.slot)) continue;
        Collider &first = *colliders[pairs[i].first], &second = *colliders[pairs[i].second];
        pairs[i].state = State::Over;
        // Neither side has had an enter report, so neither gets a leave report.
        if (state == State::New) continue;
        // A shot that is used up by its own report has still hit the other side.
        if (state == State::HalfNew) Report(enter, second, first);
        Report(leave, first, second);
        Report(leave, second, first);
    }
    collider.hasMet = false;
}

// Ends the pairs of the scene without leave reports. The state is checked first, because a pair
// that is over may name a slot that is already null.
void CollisionWorld::OnSceneUnloading(Scene& scene) {
    const auto isOf = [&](int slot) { return colliders[slot]->object->InScene() == &scene; };
    for (Pair& pair : pairs)
        if (pair.state != State::Over && (isOf(pair.first) || isOf(pair.second))) pair.state = State::Over;
}

}  // namespace engine
