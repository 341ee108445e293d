/*
 * Checks the things that heroes work on: repairs, boxes, collectibles, blockades, destructibles
 * and medkits. Begin builds a mission from JSON with the heroes named, Enter and Leave move a hero
 * in and out of a work area, and the tests then read progress, sounds and the marks on the bus
 * panel. One table-driven test takes every kind of object to its end, and the others cover who may
 * work, how hands add up and what the panel tells. Durations of 100 keep work from ending while
 * its rate is measured.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/core/Layers.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/battle/objects/common/NPCController.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/field/DropPlaceBehaviour.h"
#include "game/battle/objects/field/DynamitBehaviour.h"
#include "game/battle/objects/field/ElectricSwitchBehaviour.h"
#include "game/battle/objects/field/FarmableObject.h"
#include "game/battle/objects/field/LightRepairArea.h"
#include "game/battle/objects/field/LockedReward.h"
#include "game/battle/objects/supplies/Crate.h"
#include "game/battle/objects/workplaces/Collectible.h"
#include "game/battle/objects/vision/CollectibleRegistry.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/objects/workplaces/HealingStationBehaviour.h"
#include "game/battle/objects/workplaces/Workplace.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/startup/audio/AudioManager.h"
#include "tests/kit/Worksite.h"

using namespace engine;
using namespace GVLEngine;
using HealingStation::HealingStationBehaviour;
using PlayState::Management::Controllers::CollectibleRepairPartsController;

namespace {

class Work : public Worksite {
protected:
    void ShowPanel() {
        Hud().baseCampUI->SetActive(true);
        Frames();
    }
    // Gives "green", "red", both run together, or an empty string. It asks for each mark's own
    // switch, so it also works while the panel around them is hidden. The panel must exist.
    static std::string Marks() {
        const BusPanel& panel = *BusPanel::SharedInstance;
        return std::string(panel.GreenEyeCatcher->IsActiveSelf() ? "green" : "") +
               (panel.RedEyeCatcher->IsActiveSelf() ? "red" : "");
    }
    // Footsteps are left out because heroes walk during these tests; what remains are the loops of
    // the work.
    static int LoopsHeard() {
        int count = 0;
        for (const Ref<SoundSource> source : AudioManager::SharedInstance->audioSources)
            count += source->loop && source->IsPlaying() && source->clip != "Step";
        return count;
    }
    // Seconds of work in the next second.
    float RateAt(const std::string& thing, float duration) {
        // The share gained in one second times the duration: from 0.100 to 0.117 at 100 seconds is
        // a rate of 1.7. The duration must be the one authored for the thing.
        const float before = Find<WorkedObject>(thing)->Share();
        Play(1);
        return (Find<WorkedObject>(thing)->Share() - before) * duration;
    }
};

// ---- every object, to its end

struct Job {
    // One row for each kind of object. The rate is work done per game second by the named hero,
    // the angle is where the ring's bar ends at half the work, and isDone reads the object's own
    // sign of being finished.
    const char *thing, *component, *durationField, *hero;
    float rate, angleAtHalf;
    bool (*isDone)(SceneObject&);
};

bool IsReady(SceneObject& thing) { return thing.Get<Workplace>()->isReady; }
bool IsCollected(SceneObject& thing) { return thing.Get<Collectible>()->isCollected; }
bool IsOpened(SceneObject& thing) { return thing.Get<Crate>()->states == CRATE_STATE::OPENED; }
bool IsUnlocked(SceneObject& thing) { return thing.Get<LockedReward>()->unlockedLockCount == 1; }

const Job jobs[] = {
    {"Repairable", "RepairableItemBehaviour", "timeNeedToHack", "Ziro", 1, 180, IsReady},
    {"FirstAidBox", "FirstAidBoxBehaviour", "timeNeedToOpen", "Roger", 1.2f, 180, IsReady},
    {"DoorPanel", "HackableDoorUIBehaviour", "timeNeedToHack", "Marty", 1.3f, 180, IsReady},
    {"WoundedSurvivor", "HealNPCBehaviour", "timeNeedToHack", "Marty", 1.3f, 180,
     [](SceneObject& thing) { return !thing.Get<Entity::NPC::NPCAIBehaviour>()->isWounded; }},
    {"ElectricSwitch", "RepairableItemBehaviour", "timeNeedToHack", "Rira", 1.6f, 180,
     [](SceneObject& thing) { return thing.Get<ElectricSwitchBehaviour>()->isOn; }},
    {"RepairPart", "CollectibleRepairPartsBehaviour", "collectTime", "Rira", 1.6f, 180, IsCollected},
    {"FoodItem", "CollectibleFoodItemBehaviour", "collectTime", "Roger", 1.2f, 180, IsCollected},
    {"Blockade", "DestroyableBehaviour", "timeNeedToDestroy", "Rira", 1, 180, IsReady},
    {"Crate", "CrateBehaviour", "timeNeedToOpen", "Marty", 1, 180, IsOpened},
    {"ShieldCrate", "ShieldCrateBehaviour", "timeNeedToOpen", "Marty", 1.3f, 180, IsOpened},
    {"CashTruck", "CashTruckBehaviour", "timeNeedToOpen", "Roger", 1, 240, IsUnlocked},
    {"GasTank", "GasTankBehaviour", "timeNeedToOpen", "Marty", 1, 240, IsUnlocked},
    {"DropPlace", "DropPlaceBehaviour", "timeNeedToOpen", "Marty", 1, 240,
     [](SceneObject& thing) { return !thing.Get<DropPlaceBehaviour>()->reloaded; }},
    {"Dynamite", "DynamitBehaviour", "timeNeedToOpen", "Marty", 1, 240,
     [](SceneObject& thing) { return thing.Get<DynamitBehaviour>()->states == DYNAMIT_STATE::CONSTRUCTED; }},
    {"OilPump", "FarmableObject", "timeNeedToOpen", "Marty", 1.3f, 240,
     [](SceneObject& thing) { return thing.Get<EventGamePlay::FarmableObject>()->collectedGoods == 1; }},
    {"UVLamp", "LightRepairArea", "repairTimeDuration", "Roger", 1.2f, 180,
     [](SceneObject& thing) { return thing.Get<EventGamePlay::LightRepairArea>()->repairTimeElapsed >= 2; }},
};

class Jobs : public Work, public testing::WithParamInterface<Job> {};

TEST_P(Jobs, AHeroDoesItAtItsRateInGameTime) {
    const Job& job = GetParam();
    // Every job is given 2 seconds of work, under the name that its component uses for the
    // duration.
    Begin(Thing(job.thing, job.component, '"' + std::string(job.durationField) + "\": 2"), {job.hero});
    ShowPanel();
    const Ref<SceneObject> thing = Find(job.thing);
    const Ref<WorkedObject> work = thing->Get<WorkedObject>();
    const Ref<UsageTimerUIController> ring = thing->GetInChildren<UsageTimerUIController>();
    const Ai hero = SceneObject::FindAllByTag("Hero").Last()->Get<Entity::Hero::HeroAIBehaviour>();
    Enter(hero, job.thing);
    // Taken after the hero has entered, so that the way there does not count.
    const double start = Time::GameClock();

    Time::SetScale(0.4f);
    PlayUntil([&] { return work->Share() >= 0.5f; }, "half");
    EXPECT_TRUE(ring->openBarRef->IsActive());
    EXPECT_NEAR(ring->openBarSlider->endAngle, job.angleAtHalf, 3);

    // Work must stand perfectly still in a pause, so the shares are compared without tolerance.
    Time::SetScale(0);
    const float share = work->Share();
    Frames(10);
    EXPECT_EQ(work->Share(), share);

    Time::SetScale(2);
    PlayUntil([&] { return job.isDone(*thing); }, "done", 5);
    // The clock is the scaled one, so slow, paused and fast parts add up to the plain duration: 2
    // / 1.6 + 0.05 = 1.30 seconds for Rira, 1.59 at a rate of 1.3.
    EXPECT_NEAR(Time::GameClock() - start, 2 / job.rate + 0.05, 0.08);

    // What is over lets the hero go, and falls silent.
    Play(0.5f);
    EXPECT_EQ(LoopsHeard(), 0);
    // Things that keep their usage sensor can be used again and do not let the hero go. For them
    // it is enough that half a second later they are still done and have not started over.
    if (work && work->usageSensor) {
        EXPECT_TRUE(job.isDone(*thing)) << "just once";
        return;
    }
    EXPECT_FALSE(hero->isInWorkingArea || hero->isInDestroyingArea || hero->isInWorkingForAllArea ||
                 hero->isInCollectingForAllArea || hero->gearIconGO->IsActive());
    EXPECT_FALSE(ring);
}

// The names of the things become test names, so they must be unique and made of letters and
// digits.
INSTANTIATE_TEST_SUITE_P(Objects, Jobs, testing::ValuesIn(jobs), [](const auto& info) { return info.param.thing; });

// ---- the work area and the rules

TEST_F(Work, OnlyTheFirstHeroWorksAndTheNextTakesOverWhenItLeavesOrDies) {
    Begin(Thing("Repairable", "RepairableItemBehaviour", R"("timeNeedToHack": 100)"), {"Ziro", "Roger", "Marty"});
    const Ai ziro = Hero(0), roger = Hero(1), marty = Hero(2);
    // They enter one after the other, and this order decides who works: Ziro at 1, while the
    // others wait without a gear icon.
    for (const Ai& hero : {ziro, roger, marty}) Enter(hero, "Repairable");
    EXPECT_TRUE(ziro->gearIconGO->IsActive());
    EXPECT_FALSE(roger->gearIconGO->IsActive());
    EXPECT_NEAR(RateAt("Repairable", 100), 1, 0.01);

    Leave(ziro, "Repairable");
    EXPECT_FALSE(ziro->isInWorkingForAllArea);
    roger->mechanicSupportAddon = 0.5f;
    // Roger's own 1.2 plus the addon of 0.5.
    EXPECT_NEAR(RateAt("Repairable", 100), 1.7, 0.01);

    Destroy(roger->object);
    // A hero who is destroyed never leaves the area in the usual way, and Marty must still take
    // over, at 1.3.
    EXPECT_NEAR(RateAt("Repairable", 100), 1.3, 0.03);
}

TEST_F(Work, ACrateCountsHeadsAndStandsStillUnderItsPauseFlag) {
    Begin(Thing("Crate", "CrateBehaviour", R"("timeNeedToOpen": 100)"), {"Ziro", "Roger", "Marty"});
    for (int i = 0; i < 3; ++i) Enter(Hero(i), "Crate");
    // Three heads make 3, whatever the heroes' own rates are.
    EXPECT_NEAR(RateAt("Crate", 100), 3, 0.01);
    Find<PausableObject>("Crate")->isPaused = true;
    EXPECT_EQ(RateAt("Crate", 100), 0);
    EXPECT_FALSE(Find<WorkedObject>("Crate")->isUnderUsing());
}

TEST_F(Work, ABlockadeNeedsTheMechanicAndThePanelAndThenEveryHandHelps) {
    Begin(Thing("Blockade", "DestroyableBehaviour", R"("timeNeedToDestroy": 100)"), {"Ziro", "Rira"});
    DataManager::SharedInstance->MikesSkillData()->saveables.lvl = 3;  // engineering 20
    const Ai ziro = Hero(0), rira = Hero(1);
    Enter(rira, "Blockade");
    EXPECT_TRUE(rira->isInDestroyingArea);
    Enter(ziro, "Blockade");
    // Two heroes at 1.2 each, the engineering of 20 counting as a fifth more.
    EXPECT_NEAR(RateAt("Blockade", 100), 2.4, 0.01);
    Leave(rira, "Blockade");
    // Ziro is still in the area, but without Rira nothing moves, and when he comes again alone he
    // is not even let in to work.
    EXPECT_EQ(RateAt("Blockade", 100), 0);

    Leave(ziro, "Blockade");
    Enter(ziro, "Blockade");
    EXPECT_FALSE(ziro->isInDestroyingArea);
    EXPECT_EQ(Marks(), "red");

    Enter(rira, "Blockade");
    Destroy(BusPanel::SharedInstance->object);
    // The mechanic is back at work, so the stop comes from the missing panel alone.
    EXPECT_EQ(RateAt("Blockade", 100), 0);
}

TEST_F(Work, ARepairIsSeenAndHeardWhileItGoesOnAndKeepsItsProgress) {
    Begin(Thing("Repairable", "RepairableItemBehaviour", R"("timeNeedToHack": 4)"));
    const Ref<Workplace> machine = Find<Workplace>("Repairable");
    Frames(2);  // it wakes the panel itself
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    ASSERT_TRUE(panel);
    Enter(Hero(0), "Repairable");
    Play(0.5f);
    EXPECT_EQ(Marks(), "green");
    EXPECT_EQ(LoopsHeard(), 1);
    EXPECT_FALSE(machine->usageUIController->icon->IsActive());

    Leave(Hero(0), "Repairable");
    // Read right after leaving: not a single further frame of work may be added.
    const float done = machine->openTimeElapsed;
    Play(1);
    EXPECT_EQ(machine->openTimeElapsed, done);
    EXPECT_EQ(Marks(), "red");
    EXPECT_EQ(LoopsHeard(), 0);
    EXPECT_TRUE(machine->usageUIController->icon->IsActive());

    Enter(Hero(0), "Repairable");
    PlayUntil([&] { return machine->openTimeElapsed >= 4; }, "enough work");
    // The needed time is reached, but the machine takes note of it one frame later; until then it
    // sounds and is not ready.
    EXPECT_EQ(LoopsHeard(), 1);
    EXPECT_FALSE(machine->isReady);
    Frames();
    EXPECT_TRUE(machine->isReady);
    EXPECT_EQ(panel->fixedRepairableItems, 1);
    EXPECT_EQ(Marks(), "");
}

TEST_F(Work, ThePanelShowsWorkWhileAnybodyWorksWhateverElseWaits) {
    Begin(Thing("RepairPart") + ", " + Thing("FoodItem", "", "", R"("position": [0, 3])") + ", " +
          Thing("Repairable", "", "", R"("position": [0, -3])"));
    ShowPanel();
    for (const char* thing : {"RepairPart", "FoodItem", "Repairable"}) {
        Enter(Hero(0), thing);
        Play(0.5f);
        // The other two things wait unattended all the while, and their red must not show beside
        // the green.
        EXPECT_EQ(Marks(), "green") << thing;
        EXPECT_TRUE(BusPanel::SharedInstance->progress->IsActiveSelf()) << thing;
        Leave(Hero(0), thing);
        Play(0.5f);
        EXPECT_EQ(Marks(), "red") << thing;
    }
}

TEST_F(Work, WhatIsAuthoredAsDoneStartsSoAndIsNotCounted) {
    Begin(Thing("Repairable", "RepairableItemBehaviour", R"("isReady": true)") + ", " +
          Thing("FirstAidBox", "FirstAidBoxBehaviour", R"("isReady": true)") + ", " +
          Thing("Crate", "CrateBehaviour", R"("states": "OPENED")"));
    ShowPanel();
    Play(1);
    // The panel counts repairs made during play, so a machine that starts ready adds nothing. In
    // the same way the opened crate must not drop its key again.
    EXPECT_EQ(BusPanel::SharedInstance->fixedRepairableItems, 0);
    EXPECT_EQ(Find<AnimationMachine>("FirstAidBox")->StateName(), "Open");
    EXPECT_FALSE(SceneObject::FindByTag("Key1"));
    for (const char* thing : {"Repairable", "FirstAidBox", "Crate"})
        EXPECT_FALSE(Find(thing)->GetInChildren<UsageTimerUIController>()) << thing;
}

// ---- collectibles and survivors

TEST_F(Work, AHiddenPartWaitsToBeShownAndCountsAsCollectedOnceItIsGone) {
    Begin(Thing("RepairPart", "CollectibleRepairPartsBehaviour", R"("status": "HIDE", "collectTime": 1)"));
    ShowPanel();
    const Ref<Collectible> part = Find<Collectible>("RepairPart");
    const auto registry = CollectibleRepairPartsController::SharedInstance;
    // The hero walks to the hidden part and stays there, so Show must also take in somebody who is
    // already in the area.
    Hero(0)->MoveToPosition({});
    Play(4);
    EXPECT_EQ(part->elapsedTime, 0);
    EXPECT_FALSE(Hero(0)->isInCollectingForAllArea);
    // A hidden part does not count as missing.
    EXPECT_TRUE(registry->CheckIfAllIsCollected());

    part->Show();
    PlayUntil([&] { return part->isCollected; }, "collected", 2);
    // The part is marked as collected before it disappears, and the registry waits for the latter.
    EXPECT_FALSE(registry->CheckIfAllIsCollected());
    Play(1);
    EXPECT_TRUE(registry->CheckIfAllIsCollected());
    EXPECT_EQ(BusPanel::SharedInstance->collectedRepairParts, 1);
}

TEST_F(Work, ThePartsMarksAreHiddenBeyondTheSquadsSight) {
    Begin(Thing("RepairPart"));
    const Ref<Collectible> part = Find<Collectible>("RepairPart");
    const auto registry = CollectibleRepairPartsController::SharedInstance;
    // Parts are seen up to 2 units beyond a hero's range. Hiding comes first, so that the second
    // round also proves that the marks come back.
    for (const auto& [beyond, isSeen] : {std::pair{2.05f, false}, {1.95f, true}}) {
        part->object->SetPosition(Hero(0)->object->Position() + Vector3{Hero(0)->unitVision.range + beyond, 0, 0});
        EXPECT_EQ(registry->AreThereHeroSeen(part->object), isSeen);
        isSeen ? registry->ShowRepairPart(part->object) : registry->HideRepairPart(part->object);
        for (const char* mark : {"WorkArea", "Light", "Ring/Icon", "Ring/Dial/Bar"})
            EXPECT_EQ(part->object->FindChild(mark)->layer != Layers::Find("Hidden Objects"), isSeen) << mark;
    }
}

TEST_F(Work, SurvivorsAreFoundByNameWhileTheyExist) {
    Begin(R"({"template": "survivors/Postman"}, {"template": "survivors/Grandma"})");
    const NPCController& survivors = *NPCController::SharedInstance;
    EXPECT_EQ(survivors.GetNPCByName("Grandma"), Find("Grandma"));
    EXPECT_EQ(survivors.GetNPCByName("Postman"), Find("Postman"));
    // The registry must let go of a survivor who no longer exists.
    Destroy(Find("Postman"));
    EXPECT_FALSE(survivors.GetNPCByName("Postman"));
}

// ---- shooting apart, and healing

class Breakers : public Work, public testing::WithParamInterface<const char*> {};

TEST_P(Breakers, TheHeroInItsAreaBreaksADestructible) {
    Begin(Thing("Destructible"), {GetParam()});
    const auto thing = Find<DestructibleBehaviour>("Destructible");
    const Ref<BreakableBar> bar = thing->GetHPController();
    EXPECT_TRUE(thing->warningGO->IsActive());
    EXPECT_FALSE(bar->barRef->IsActive());
    Enter(Hero(0), "Destructible");
    PlayUntil([&] { return thing->hp < thing->maxHp; }, "a hit", 10);
    EXPECT_FALSE(thing->warningGO->IsActive());
    EXPECT_TRUE(bar->barRef->IsActive());
    // The wait is for exactly 0, so the last hit must not take the hit points below it.
    PlayUntil([&] { return thing->hp == 0; }, "broken", 40);
    Play(2);
    EXPECT_FALSE(Hero(0)->isInDestroyingForAllArea);
    EXPECT_FALSE(thing->warningGO);
}

INSTANTIATE_TEST_SUITE_P(Heroes, Breakers, testing::Values("Ziro", "Derrick"));

TEST_F(Work, AMedkitGivesItsPointsToTheWoundedAndThenGoes) {
    Begin(Thing("Medkit") + ", " + Thing("FirstAidDrop", "", "", R"("position": [0, 5])"), {"Ziro", "Roger", "Marty"});
    const auto medkit = Find<HealingStationBehaviour>("Medkit");
    for (int i = 0; i < 3; ++i) Enter(Hero(i), "Medkit");
    // Nobody is wounded yet, so after a second in the area the capacity is still whole.
    Play(1);
    EXPECT_EQ(medkit->hpCapacity, 120);  // the first level's
    EXPECT_EQ(Find<HealingStationBehaviour>("FirstAidDrop")->hpCapacity, 120);  // its power-up's

    medkit->hpCapacity = 5;
    Hero(0)->stamina = Hero(2)->stamina = 10;
    Frames(4);
    // Two of the five points are out by now, one by one and not all at once.
    EXPECT_EQ(Hero(0)->stamina + Hero(2)->stamina, 22);
    Play(0.2f);
    // One effect for each of the two wounded, none for Roger, who has lost nothing.
    EXPECT_EQ(SceneObject::FindAllByTag("HealEffect").Count(), 2);
    PlayUntil([&] { return !medkit; }, "used up", 2);
    // The five points go round in turn, so the odd one falls to the first hero: 10 + 3 and 10 + 2.
    EXPECT_EQ(Hero(0)->stamina, 13);
    EXPECT_EQ(Hero(2)->stamina, 12);
}

}  // namespace
