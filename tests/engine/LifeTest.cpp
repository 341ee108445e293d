/*
 * Pins down the life of scene objects and components: when their callbacks come, what a copy
 * refers to, how long a destroyed object can still be used and where things stand in the tree.
 * Witness components append "label what" to the shared list of events, which the tests compare
 * with the sequence they expect. The fixture's constructor empties that list, and tests empty it
 * again where only later callbacks matter. Frames() is where first-frame and frame callbacks come
 * and where destroyed objects are finally removed.
 */
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "tests/kit/Game.h"

using namespace engine;

namespace {

std::vector<std::string> events;

// Writes down its callbacks.
class Witness : public Component {
public:
    std::string label;
    Ref<SceneObject> partner;
    // They run after the callback's own note, so whatever they set off is listed behind it. Empty
    // ones are skipped.
    std::function<void()> atDisable, atDestroy;
    void OnWake() override { Note("wake"); }
    void OnEnable() override { Note("enable"); }
    void OnFirstFrame() override { Note("first"); }
    void OnFrame() override { Note("frame"); }
    void OnDisable() override {
        Note("disable");
        if (atDisable) atDisable();
    }
    void OnDestroy() override {
        Note("destroy");
        if (atDestroy) atDestroy();
    }
    // Its note would show that a routine ran; the test of the last callbacks starts it on a dying
    // component and expects no "started".
    Routine Haunt() {
        Note("started");
        co_return;
    }
    void Note(const char* what) { events.push_back(label + " " + what); }
    DESCRIBED
};
FIELDS(Witness, label, partner)

class EarlyWitness : public Witness {
public:
    // Puts its callbacks ahead of a plain Witness on the same object, even when it was added
    // later.
    static constexpr int order = -10;
    DESCRIBED
};
DERIVED_FIELDS(EarlyWitness, Witness)

class Bomb : public Component {
public:
    // The test leaves target empty, so the use of it throws in OnFrame.
    void OnFrame() override { target->Get<Witness>()->Note("touched"); }
    Ref<SceneObject> target;
    DESCRIBED
};
FIELDS(Bomb, target)

using Events = std::vector<std::string>;

class LifeTest : public Game {
protected:
    LifeTest() { events.clear(); }
    // The object is off while the label is set, so the notes that follow SetActive(true) already
    // carry it. A Witness added to an active object notes its first callbacks with an empty label.
    static Ref<Witness> MakeWitness(const std::string& label, Ref<SceneObject> parent = nullptr) {
        Ref<SceneObject> object = SceneObject::Make(label, parent);
        object->SetActive(false);
        Ref<Witness> witness = object->Add<Witness>();
        witness->label = label;
        object->SetActive(true);
        return witness;
    }
};

TEST_F(LifeTest, CallbacksComeInTheirOrder) {
    std::unique_ptr<SceneObject> original = SceneObject::MakeTemplate("hero");
    original->Add<Witness>()->label = "late";
    original->Add<EarlyWitness>()->label = "early";
    // A template gets no callbacks of its own; they come with the copy.
    EXPECT_EQ(events, Events{});

    Ref<SceneObject> copy = MakeCopy(Ref<SceneObject>(original.get()));
    // Each component is woken and enabled before the next one is woken.
    EXPECT_EQ(events, (Events{"early wake", "early enable", "late wake", "late enable"}));
    copy->Get<Witness>()->label = "renamed";  // callers set fields before the first frame
    events.clear();
    Frames();
    EXPECT_EQ(events, (Events{"early first", "renamed first", "early frame", "renamed frame"}));

    events.clear();
    // While it is off, a frame brings no callbacks. Switched on and destroyed before the next
    // frame, it gets no frame callback either, and the second Destroy adds nothing. The destroy
    // notes come with the plain witness first, unlike the others.
    copy->SetActive(false);
    Frames();
    copy->SetActive(true);
    Destroy(copy);
    Destroy(copy);
    Frames();
    EXPECT_EQ(events, (Events{"early disable", "renamed disable", "early enable", "renamed enable", "early disable",
                              "renamed disable", "renamed destroy", "early destroy"}));
}

TEST_F(LifeTest, ACopysReferencesLeadIntoTheCopy) {
    std::unique_ptr<SceneObject> original = SceneObject::MakeTemplate("hero");
    Ref<SceneObject> outside = SceneObject::Make("outside");
    Ref<Witness> inner = original->Add<Witness>(), outer = original->Add<Witness>();
    inner->partner = original.get();
    outer->partner = outside;
    Ref<SceneObject> copy = MakeCopy(Ref<SceneObject>(original.get()));
    EXPECT_EQ(copy->Components().size(), 2u);
    // A reference to the copied object itself is turned to the copy; one that leads elsewhere is
    // kept.
    EXPECT_EQ(static_cast<Witness*>(copy->Components()[0])->partner, copy);
    EXPECT_EQ(static_cast<Witness*>(copy->Components()[1])->partner, outside);
}

TEST_F(LifeTest, ADestroyedObjectIsAbsentButUsableUntilItsRemoval) {
    Ref<Witness> witness = MakeWitness("zombie");
    Ref<SceneObject> object = witness->object;
    RefList<Witness> list{witness};
    Destroy(object);
    // References test as empty and searches pass it over at once, yet the arrow still reaches the
    // component until the next Frames().
    EXPECT_FALSE(witness);
    EXPECT_EQ(witness, nullptr);
    EXPECT_EQ(list.Count(), 0);
    EXPECT_EQ(SceneObject::FindByName("zombie"), nullptr);
    object->Get<Witness>()->Note("hit again");
    EXPECT_EQ(events.back(), "zombie hit again");

    EXPECT_TRUE(MakeCopy(object)->Get<Witness>());

    // What is put under it goes with it.
    Ref<Witness> late = MakeWitness("late");
    late->object->SetParent(object);
    Ref<SceneObject> made = SceneObject::Make("made", object), copy = MakeCopy(made, object);
    Frames();
    EXPECT_FALSE(late);
    EXPECT_FALSE(made);
    EXPECT_FALSE(copy);
    EXPECT_EQ(events.back(), "late destroy");
    EXPECT_THROW(witness->Note("never"), AbsentReference);
    // After the removal the arrow throws, but Last() still reaches what the reference held.
    EXPECT_EQ(witness.Last()->label, "zombie");
    EXPECT_THROW(Ref<Witness>()->Note("never"), AbsentReference);
}

TEST_F(LifeTest, AListThatIsClearedAndRefilledInOneFrameHasOnlyItsNewRows) {
    const Ref<SceneObject> list = SceneObject::Make("list");
    const auto add = [&](const char* name) { return SceneObject::Make(name, list)->Add<Witness>()->object; };
    const Ref<SceneObject> old[] = {add("old"), add("older")};
    // No frame passes before the new rows are added, so the old ones still await their removal,
    // but they must no longer count.
    for (const Ref<SceneObject>& row : old) Destroy(row);
    EXPECT_EQ(list->ChildCount(), 0);
    const Ref<SceneObject> a = add("a"), b = add("b"), c = add("c");
    EXPECT_EQ(list->GetInChildren<Witness>(), a->Get<Witness>());
    EXPECT_EQ(b->SiblingIndex(), 1);
    // To the middle, the front and the end of the three live rows. The last place has to hold when
    // Frames() removes the old rows.
    for (const int index : {1, 0, 2}) {
        c->SetSiblingIndex(index);
        EXPECT_EQ(list->Child(index), c);
    }
    Frames();
    EXPECT_EQ(c->SiblingIndex(), 2);
}

TEST_F(LifeTest, AFaultyObjectNeverEndsTheGame) {
    Ref<Bomb> bomb = SceneObject::Make("bomb")->Add<Bomb>();
    MakeWitness("next");
    // Has to be announced before the frame in which the error is logged. The message also names
    // the fields that are empty, here the target that was never set.
    Log::ExpectError("Bomb on \"bomb\", OnFrame: an absent engine::SceneObject was used; empty are target");
    Frames();
    // The fault costs the bomb only its own callback: the next object still gets its frame, and
    // the bomb itself stays.
    EXPECT_EQ(events.back(), "next frame");
    EXPECT_TRUE(bomb);
}

TEST_F(LifeTest, WhatLiesBelowADestroyedObjectIsSwitchedOffFirst) {
    const Ref<Witness> parent = MakeWitness("parent");
    MakeWitness("child", parent->object);
    events.clear();
    Destroy(Ref<SceneObject>(parent->object));
    // There is no frame in between: the callbacks run within Destroy, and both disables come
    // before the first destroy.
    EXPECT_EQ(events, (Events{"parent disable", "child disable", "parent destroy", "child destroy"}));
}

TEST_F(LifeTest, InLastCallbacksEverythingStillResolvesAndNothingStarts) {
    const Ref<Witness> parent = MakeWitness("parent"), child = MakeWitness("child", parent->object);
    const Ref<Witness> single = parent->object->Add<Witness>();
    single->label = "single";
    const Ref<Witness> guest = MakeWitness("guest");
    // An attempt to come back to life, which must bring no second enable.
    single->atDisable = [&] { single->SetEnabled(true); };
    // The routine must not start and the second Destroy must add no notes, but destroying the
    // parent from here works and nests its callbacks in this one.
    single->atDestroy = [&] {
        single->StartRoutine(single->Haunt());
        single->SetEnabled(true);
        Destroy(Ref<Component>(single));
        Destroy(Ref<SceneObject>(parent->object));
    };
    // The guest moves under an object that is already going and is switched off with it, but not
    // yet destroyed. That leaves it time to be moved out again, while the child is destroyed
    // although it has left.
    parent->atDisable = [&] {
        child->object->SetParent(nullptr);  // too late to save it
        guest->object->SetParent(parent->object);
    };
    // The parent has had its own destroy callback by now and must still count as present here.
    child->atDestroy = [&] { EXPECT_TRUE(parent && parent->Get<Witness>() == parent); };
    events.clear();
    Destroy(Ref<Component>(single));
    guest->object->SetParent(nullptr);  // in time
    EXPECT_EQ(events, (Events{"single disable", "single destroy", "parent disable", "guest disable", "child disable",
                              "parent destroy", "child destroy", "guest enable"}));
    Frames();
    EXPECT_THROW(child->Note("never"), AbsentReference);
    EXPECT_TRUE(guest);
}

TEST_F(LifeTest, AComponentCanBeSwitchedOffAndDestroyedAlone) {
    Ref<Witness> witness = MakeWitness("a");
    Ref<Witness> other = witness->object->Add<Witness>();
    Frames();
    events.clear();
    witness->SetEnabled(false);
    Destroy(Ref<Component>(other));
    Frames();
    witness->SetEnabled(true);
    Frames();
    // The second witness has no label, so its notes begin with a space. The first had its first
    // frame before the list was cleared, so switching it on again brings no "a first".
    EXPECT_EQ(events, (Events{"a disable", " disable", " destroy", "a enable", "a frame"}));
    EXPECT_EQ(witness->object->GetAll<Witness>().Count(), 1);
}

TEST_F(LifeTest, AListCanChangeWhileItIsWalked) {
    RefList<Witness> all;
    for (const char* label : {"a", "b", "c", "d", "e"}) all.Add(MakeWitness(label));
    std::string visited;
    // A copy of the entry, so it stays valid when its row is removed from the list below.
    for (Ref<Witness> one : all) {
        visited += one->label;
        if (one->label == "b") {
            all.Remove(all[0]);
            all.Remove(one);
            // With a and b gone the list is c, d, e, so index 1 is d. It is only destroyed, not
            // removed, and has to be passed over in the walk and in the count.
            Destroy(Ref<SceneObject>(all[1]->object));  // d
            all.Add(MakeWitness("new"));
            all.Insert(0, MakeWitness("first"));
        }
        // Left are first, c, e and new; the destroyed d is not counted.
        if (one->label == "c") EXPECT_EQ(all.Count(), 4);
    }
    // Entries added during the walk are not visited, neither the one put in front nor the one at
    // the end.
    EXPECT_EQ(visited, "abce");
    EXPECT_EQ(all.Last()->label, "new");
}

TEST_F(LifeTest, PlacementFollowsTheTree) {
    Ref<SceneObject> parent = SceneObject::Make("parent");
    parent->SetPosition({10, 0});
    parent->SetRotation(90);
    parent->SetLocalScale({2, 2, 1});
    Ref<SceneObject> child = SceneObject::Make("child", parent);
    child->SetLocalPosition({1, 0});
    // The local (1, 0) is doubled to (2, 0), turned by 90 degrees to (0, 2) and moved by the
    // parent's (10, 0) to (10, 2).
    EXPECT_NEAR(child->Position().x, 10, 1e-5);
    EXPECT_NEAR(child->Position().y, 2, 1e-5);
    parent->SetPosition({0, 0});
    EXPECT_NEAR(child->Position().y, 2, 1e-5);
    // Leaving the parent keeps the place in the world, so the parent's scale of 2 passes into the
    // child's own.
    child->SetParent(nullptr);
    EXPECT_NEAR(child->LocalPosition().y, 2, 1e-5);
    EXPECT_NEAR(child->LocalScale().x, 2, 1e-5);
    // With false the local numbers are kept instead, and the place in the world changes.
    child->SetParent(parent, false);
    EXPECT_NEAR(child->LocalPosition().y, 2, 1e-5);
    EXPECT_EQ(parent->FindChild("child"), child);
    // A child can't become the parent of its own parent, as that would close a ring.
    EXPECT_THROW(parent->SetParent(child), std::logic_error);
}

TEST_F(LifeTest, PositionsStayTrueWhateverWasReadBetweenTheChanges) {
    Random::Seed(1);
    std::vector<Ref<SceneObject>> objects(12);
    for (int round = 0; round < 3000; ++round) {
        for (Ref<SceneObject>& object : objects)
            if (!object) object = SceneObject::Make("object");
        const int index = Random::Int(1, 12), chance = Random::Int(0, 30);
        // The parent is taken from a lower index, so no ring can arise and SetParent never throws
        // here. The object at index 0 is never destroyed or put under another.
        const Ref<SceneObject> object = objects[index], earlier = objects[Random::Int(0, index)];
        if (chance == 0) {
            Destroy(object);
            Frames();
        } else if (chance < 6) {
            object->SetParent(earlier, false);
        } else if (chance < 12) {
            earlier->SetLocalPosition({static_cast<float>(round), 0});
        } else {
            float sum = 0;
            for (Ref<SceneObject> at = object; at; at = at->Parent()) sum += at->LocalPosition().x;
            // An exact comparison is possible: the places are whole numbers below 3000, and a sum
            // of at most 12 of them fits a float without rounding.
            ASSERT_EQ(object->Position().x, sum) << "in round " << round;
        }
    }
}

}  // namespace
