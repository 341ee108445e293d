/*
 * Plays the planning phase of a mission by touches: time stands still, the player gives the heroes
 * chains of steps, and the fight button sets them off. The fixture writes the team into the saved
 * data, starts the mission and waits for planning; its helpers then open the popup of a step and
 * tap a button or drag it onto the map. TacticalController holds the steps by hero and number, and
 * the tests read from them, from their displays and from the points shown. Later tests cover the
 * layout of the popup, the specials of nine heroes, a mission without action points and the
 * scattering of enemies.
 */
#include "engine/content/Content.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "engine/ui/Text.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/control/tactical/TacticalControlUI.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Places.h"
#include "tests/kit/Player.h"

using namespace engine;
using namespace GVLEngine;
using namespace PlayState::Management::Tactical;
using enum TacticalOptionType;
using Entity::Hero::HeroAIBehaviour;
using Entity::Tacticals::TacticalControlUI;
using Entity::Tacticals::TacticalDisplayUI;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Management::GUI::PlayerInventoryManager;

namespace {

// The heroes stand at (0, 0), (-2.2, 0) and (2.2, 0).
class PlanningTest : public Mission {
protected:
    Player player;

    // Only names the mission, so a test can still put another one in its place before it calls
    // Prepare or Start.
    PlanningTest() { missionData = "campaign/Airdrop"; }

    // The order matters: Prepare comes first, then team and roster are changed, and Start comes
    // last so that the mission begins with them. All survivors are unlocked, so that a test may
    // name whichever heroes it needs.
    void Begin(const std::vector<std::string>& team = {"Ziro", "Harper", "Roger"}, const std::string& objects = "") {
        Prepare(objects);
        Content::Find<Data::TeamData>("player/Team")->saveables.heroes = team;
        for (const auto& survivor : Content::Find<Data::SurvivorsData>("player/Roster")->heroes)
            survivor->saveables.status = Data::UnitStatus::UNLOCKED;
        Start();
        PlayUntil([] { return ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD); }, "planning");
        Play(0.5f);
    }
    static TacticalController& Planner() { return *TacticalController::SharedInstance; }
    static Ref<HeroAIBehaviour> Hero(const std::string& name) { return Player::Hero(name)->Get<HeroAIBehaviour>(); }
    // Step 0 is the hero's own place, and the numbers from 1 on are his flags in order. The result
    // is empty if there is no such step, so callers that go on to use it need one that exists.
    static Shared<TacticalOptionObject> Step(const std::string& hero, int id) {
        return Planner().GetOptionOfHero(Player::Hero(hero), id);
    }
    static Ref<TacticalDisplayUI> Display(const std::string& hero, int id) {
        return Step(hero, id)->tacticalDisplayGO->Get<TacticalDisplayUI>();
    }
    static std::string PointsShown() { return PlayerInventoryManager::SharedInstance->actionPointAmountTxt->text; }
    // The popup object may be missing, which counts as closed.
    static bool IsPopupOpen() { return Planner().tacticalControlUIGO && Planner().tacticalControlUIGO->IsActive(); }

    // Opens the popup of a step, and answers one of its buttons.
    Ref<SceneObject> Option(const std::string& hero, int id, const std::string& button) {
        // Step 0 is opened by a tap on the hero himself, a later one by a tap on its flag.
        player.Tap(id == 0 ? Player::Hero(hero) : Step(hero, id)->tacticalFlagGO);
        Play(0.2f);
        return Planner().tacticalControlUIGO->FindChild("Row/" + button);
    }
    void Choose(const std::string& hero, int id, const std::string& button) {
        player.Tap(Option(hero, id, button));
        ExpectStillPlanning();
    }
    void Drag(const std::string& hero, int id, const std::string& button, Vector2 to) {
        player.Drag(Option(hero, id, button), to);
        ExpectStillPlanning();
    }
    // Besides the stopped time and the mode, this makes sure that no aiming tool is left over from
    // an order that was just given. It runs after each Choose and Drag.
    void ExpectStillPlanning() {
        Frames(2);
        EXPECT_EQ(Time::Scale(), 0);
        EXPECT_TRUE(ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD));
        EXPECT_FALSE(Entity::Hero::TargetingToolBehaviour::SharedInstance);
    }
};

TEST_F(PlanningTest, TimeEasesToAStopBeforeAnythingCanBeTouched) {
    Start();
    const Ref<SceneObject> fightButton = Hud().fightBtnGO;
    Play(1.9f);
    EXPECT_EQ(Time::Scale(), 1);
    Play(1.08f);
    EXPECT_NEAR(Time::Scale(), 0.5f, 0.05f);
    EXPECT_TRUE(ClickManager::IsIn(ControlMode::ON_CINEMATIC));
    EXPECT_FALSE(fightButton->IsActive());
    Play(1.1f);
    ExpectStillPlanning();
    EXPECT_TRUE(fightButton->IsActive());
    EXPECT_FALSE(Hud().commonInventory->IsActive());
    EXPECT_EQ(PointsShown(), "10");
    Play(1);
    ExpectScreenFits();

    // A turn that is stopped at once drops its steps, and time eases out again, now within about
    // half a second. Mode and time are then as in planning, yet a tap on a hero no longer opens
    // the popup.
    Planner().PlayTurn();
    Planner().ManuallyStopTurn();
    EXPECT_TRUE(Planner().tacticalSteps.empty());
    Play(0.26f);
    EXPECT_NEAR(Time::Scale(), 0.5f, 0.1f);
    Play(0.3f);
    ExpectStillPlanning();
    player.Tap(Player::Hero("Ziro"));
    EXPECT_FALSE(IsPopupOpen());
}

// A step can hold an action and also lead on to the next step: Harper's first one fires and then
// walks, and Roger's waits and then walks. The seven orders bring the points from 10 down to 3.
// Roger's Special1 is given by a tap and shows no aim.
TEST_F(PlanningTest, ThreeHeroesCarryOutAPlanThatWasMadeByTouches) {
    Begin();
    Drag("Ziro", 0, "Move", {1, 3});
    Drag("Ziro", 1, "Special2", {4, 3});
    Drag("Harper", 0, "Special1", {-6, 0});
    Drag("Harper", 0, "Move", {-4, -2});
    Choose("Roger", 0, "Wait");
    Drag("Roger", 0, "Move", {5, -1});
    Choose("Roger", 1, "Special1");
    EXPECT_EQ(PointsShown(), "3");
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->shotPosition, {4, 3}, 0.05f));
    EXPECT_TRUE(Display("Ziro", 1)->displayAttackSpecial2IconGO->IsActive());
    EXPECT_TRUE(Display("Roger", 0)->displayWaitIconGO->IsActive());
    EXPECT_FALSE(Display("Roger", 1)->displayDraggableAttackAimIconGO->IsActive());

    player.TapButton("FightButton");
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(Hud().fightBtnGO->IsActive());
    EXPECT_FALSE(Step("Ziro", 1)->tacticalFlagGO->IsActive());
    EXPECT_FALSE(Display("Harper", 0)->object->IsActive());
    // Checked shortly before his two seconds are over, so he must not have left his place yet.
    Play(1.8f);
    EXPECT_TRUE(IsNear(Hero("Roger")->object->Position(), {2.2f, 0}, 0.05f)) << "he waits for two seconds";
    // Only Roger is waited for, so the other two must have arrived by the time his plan ends.
    PlayUntil([] { return !Hero("Roger")->tacticalStepsIsUnderExecuting; }, "the end of the plan", 10);

    for (const char* hero : {"Ziro", "Harper", "Roger"})
        EXPECT_TRUE(IsNear(Hero(hero)->object->Position(), Step(hero, 1)->position, 0.3f)) << hero;
    const auto weapons = [](const char* hero) { return Hero(hero)->GetHeroWeaponHandler(); };
    // Ziro's first special was not part of the plan and has to be still ready, while those that
    // were planned have been used.
    EXPECT_TRUE(weapons("Ziro")->special1WeaponObject->IsReady());
    EXPECT_FALSE(weapons("Ziro")->special2WeaponObject->IsReady());
    EXPECT_FALSE(weapons("Harper")->special1WeaponObject->IsReady());
    EXPECT_FALSE(weapons("Roger")->special1WeaponObject->IsReady());

    // Now only the map answers.
    player.Tap(Player::Hero("Ziro"));
    EXPECT_FALSE(IsPopupOpen());
    const float cameraX = Camera::Main()->object->Position().x;
    // The map is pulled 3 units to the left, so the camera has to move right.
    player.Drag({3, -3}, {0, -3});
    EXPECT_GT(Camera::Main()->object->Position().x, cameraX + 1);
    EXPECT_EQ(Time::Scale(), 1);
}

// The heroes walk away from a zombie that stands near them. Each walk has 3 seconds, counted for
// Ziro from Roger's arrival, so stopping to fight would make it fail.
TEST_F(PlanningTest, ZombiesInReachDoNotDistractFromThePlan) {
    Begin({"Ziro", "Harper", "Roger"}, R"({"template": "zombies/Hardhat", "position": [6.5, 2.5]})");
    const std::pair<const char*, Vector2> goals[] = {{"Roger", {1, -2.5f}}, {"Ziro", {-4, 3}}};
    for (const auto& [hero, goal] : goals) Drag(hero, 0, "Move", goal);
    player.TapButton("FightButton");
    for (const auto& goal : goals)
        PlayUntil([&] { return IsNear(Hero(goal.first)->object->Position(), goal.second, 0.3f); }, goal.first, 3);
}

TEST_F(PlanningTest, NothingIsAddedWithoutAPointButAPaidActionMayChange) {
    Begin({"Ziro", "Harper"});
    EXPECT_EQ(PointsShown(), "11");
    // The single point lets both the wait and the walk of the first step through. At 0, the second
    // step then takes neither a walk, a wait nor a special, and so has no successor and no action.
    PlayerInventoryManager::SharedInstance->actionPointAmount = 1;
    Choose("Ziro", 0, "Wait");
    Drag("Ziro", 0, "Move", {3, 2});
    EXPECT_EQ(PointsShown(), "0");

    Drag("Ziro", 1, "Move", {5, 2});
    Choose("Ziro", 1, "Wait");
    Drag("Ziro", 1, "Special1", {5, 2});
    EXPECT_FALSE(Step("Ziro", 2));
    EXPECT_EQ(Step("Ziro", 1)->tacticalOptionType, NONE);

    // The wait was paid for, so it can be exchanged for a special though no points are left.
    Drag("Ziro", 0, "Special2", {0, 3});
    EXPECT_EQ(Step("Ziro", 0)->tacticalOptionType, ATTACK_SPECIAL2);
    EXPECT_EQ(PointsShown(), "0");
}

// Six items of one synergy, all owned by Ziro, raise the 10 points of the usual start to 12. They
// have to be in the inventory before Start.
TEST_F(PlanningTest, AFullMilitarySetBringsItsPoints) {
    Prepare();
    for (int i = 0; i < 6; ++i) {
        const auto item = New<Data::UpgradeItem>();
        item->synergyType = Data::UpgradeItemSynergyType::Military;
        item->changeables.ownerHeroName = "Ziro";
        Content::Find<Data::UpgradeItemsData>("player/Equipment")->AddToInventory(item);
    }
    Start();
    EXPECT_EQ(PointsShown(), "12");
}

TEST_F(PlanningTest, ClearingCutsTheChainAndGivesItsPointsBack) {
    Begin({"Ziro"});
    const Vector2 places[] = {{2, 2}, {4, 0}, {-3, 2}};
    for (int id = 0; id < 3; ++id) {
        Choose("Ziro", id, "Wait");
        Drag("Ziro", id, "Move", places[id]);
    }
    const Ref<SceneObject> lastFlag = Step("Ziro", 3)->tacticalFlagGO;
    // A reference to the live list, so the sizes below show each change. It holds two points more
    // than there are flags: 5 for three flags, 3 for one and 2 for none.
    const auto& path = Step("Ziro", 0)->lineRenderer->points;
    EXPECT_EQ(path.size(), 5u);

    // Clearing the second flag takes it and the third away, and the hero's own wait is gone too.
    // One flag with its wait remains, which leaves 10 points; clearing from the hero on brings
    // back all 12.
    Choose("Ziro", 2, "Clear");
    EXPECT_FALSE(lastFlag);
    EXPECT_EQ(Step("Ziro", 0)->tacticalOptionType, NONE);
    EXPECT_FALSE(Display("Ziro", 0)->displayWaitIconGO->IsActive());
    EXPECT_EQ(Step("Ziro", 1)->tacticalOptionType, WAIT);
    EXPECT_EQ(path.size(), 3u);
    EXPECT_EQ(PointsShown(), "10");

    Choose("Ziro", 0, "Clear");
    EXPECT_EQ(path.size(), 2u);
    EXPECT_EQ(PointsShown(), "12");
}

TEST_F(PlanningTest, AnAimKeepsToItsReachAndToItsPlaceOnTheMap) {
    Begin();
    Drag("Ziro", 0, "Move", {-2, 3});
    // A tap on a special that needs an aim sets no action, it only shows how to drag.
    Choose("Ziro", 1, "Special2");
    EXPECT_TRUE(Planner().tacticalControlUIGO->Get<TacticalControlUI>()->instructionLabelGO->IsActive());
    EXPECT_EQ(Step("Ziro", 1)->tacticalOptionType, NONE);

    Drag("Ziro", 1, "Special2", {6, 3});
    const Ref<TacticalDisplayUI> display = Display("Ziro", 1);
    const Ref<SceneObject> icon = display->displayDraggableAttackAimIconGO;
    // The reach is 400 / 76.8 = 5.2 units. The drag went 8 units to the right of the flag at (-2,
    // 3), so the aim stops at x = 3.2.
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->shotPosition, {-2 + 400 / 76.8f, 3}, 0.05f));
    player.Drag(icon, {1, 3.5f});
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->shotPosition, {1, 3.5f}, 0.05f));

    // Moving the flag takes the end of the path and the start of the aiming line along, while the
    // aim stays at (1, 3.5) on the map, which is 3.2 units away and still in reach.
    player.Drag(Step("Ziro", 1)->tacticalFlagGO, {4, 2.5f});
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->position, {4, 2.5f}, 0.05f));
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->lineRenderer->points.back(), {4, 2.5f}, 0.05f));
    EXPECT_TRUE(IsNear(icon->Position(), {1, 3.5f}, 0.05f));
    EXPECT_TRUE(IsNear(display->lineRendererAttack->points.at(0), {4, 2.5f}, 0.05f));

    Choose("Ziro", 1, "Wait");
    EXPECT_FALSE(icon->IsActive());
    EXPECT_TRUE(display->lineRendererAttack->points.empty());

    // A flick ends in the frame in which the aiming tool is made, before that has aimed.
    ClickManager::SharedInstance->actualMousePosition = {5, 1};
    display->SelectAction(ATTACK_SPECIAL2);
    display->OnDragSpecial2();
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->shotPosition, {5, 1}, 0.05f));
}

TEST_F(PlanningTest, ATapOnMoveAsksForADragAndOneOnTheGroundPutsThePopupAway) {
    Begin();
    Choose("Ziro", 0, "Move");
    EXPECT_TRUE(Planner().tacticalControlUIGO->Get<TacticalControlUI>()->instructionLabelGO->IsActive());
    // Wait is not a button to drag: this neither sets the action nor adds a step.
    Drag("Ziro", 0, "Wait", {4, 3});
    EXPECT_EQ(Step("Ziro", 0)->tacticalOptionType, NONE);
    EXPECT_FALSE(Step("Ziro", 1));

    Option("Ziro", 0, "Wait");
    EXPECT_TRUE(IsPopupOpen());
    player.Tap(Vector2{5, -2});
    EXPECT_FALSE(IsPopupOpen());
    ExpectStillPlanning();
}

// Wait comes before Clear, so that the expected NONE is a change and not just the initial state.
// Ziro must stay selected, which shows that Roger did not get the tap.
TEST_F(PlanningTest, AButtonWinsOverTheHeroBeneathIt) {
    Begin();
    for (const auto& [name, action] : {std::pair("Wait", WAIT), std::pair("Clear", NONE)}) {
        const Ref<SceneObject> button = Option("Ziro", 0, name);
        // A hero's body rises from his position, so Roger is put 0.7 units below the button to
        // have his body behind it.
        Player::Hero("Roger")->SetPosition(button->Position() - Vector3(0, 0.7f));
        player.Tap(Vector2(button->Position()));
        EXPECT_EQ(Step("Ziro", 0)->tacticalOptionType, action) << name;
        EXPECT_TRUE(Hero("Ziro")->IsSelected()) << name;
    }
}

// The aim, two flags and Roger himself all lie under one touch. Each drag takes the topmost thing
// away and uncovers the next, so the order of the drags is the order of precedence, and the final
// tap reaches the hero.
TEST_F(PlanningTest, WhatLiesOnTopIsTakenFirst) {
    Begin();
    const Vector2 roger = Player::Hero("Roger")->Position(), touch = roger + Vector2{0.15f, 0.5f};
    Drag("Ziro", 0, "Move", roger);
    Drag("Harper", 0, "Move", roger);
    Drag("Ziro", 0, "Special2", touch);

    player.Drag(touch, {2, 3});
    EXPECT_TRUE(IsNear(Step("Ziro", 0)->shotPosition, {2, 3}, 0.05f)) << "the aim";
    player.Drag(touch, {4, 3});
    EXPECT_TRUE(IsNear(Step("Harper", 1)->position, {4, 3}, 0.05f)) << "the newer flag";
    player.Drag(touch, {5, -2});
    EXPECT_TRUE(IsNear(Step("Ziro", 1)->position, {5, -2}, 0.05f)) << "the older flag";
    player.Tap(touch);
    EXPECT_TRUE(Hero("Roger")->IsSelected());
}

// Tries 25 places on 3 screens, up to the very corners. The popup is opened through the controller
// rather than by a tap, so it appears wherever the hero is put.
TEST_F(PlanningTest, ThePopupIsWholeWhereverItsStepLies) {
    Begin();
    const Ref<HeroAIBehaviour> hero = Hero("Ziro");
    for (const Vector2 screen : {Vector2{1280, 720}, {1024, 768}, {1920, 864}}) {
        Screen::SetSize(screen);
        for (int spot = 0; spot < 25; ++spot) {
            // Five columns by five rows: spot 7 is column 2 in row 1, which gives shares of 0.5
            // and 0.25.
            const Vector2 share{static_cast<float>(spot % 5) / 4, static_cast<float>(spot / 5) / 4};
            SCOPED_TRACE(fmt::format("{} x {}, at {}, {}", screen.x, screen.y, share.x, share.y));
            hero->object->SetPosition(Camera::Main()->ScreenToWorld({screen.x * share.x, screen.y * share.y}));
            Planner().ShowTacticalControlUI(hero->tacticalDisplayUI->controlUITr, hero);
            // Shows the instruction as well, so that it is measured along with the buttons.
            Planner().ShowSpecial1DragInstruction();
            Play(0.2f);
            for (const Ref<Drawable> part : Planner().tacticalControlUIGO->GetAllInChildren<Drawable>(true)) {
                const Rect area = part->Bounds();
                // Two opposite corners are enough to tell that an upright rectangle lies within
                // the screen. The same points must also be free of the interface.
                for (const Vector2 corner : {Vector2{area.x, area.y}, {area.x + area.width, area.y + area.height}}) {
                    const Vector2 point = Camera::Main()->WorldToScreen(corner);
                    EXPECT_TRUE((Rect{0, 0, screen.x, screen.y}.Contains(point))) << part->object->Name();
                    EXPECT_TRUE(Pointer::InterfaceHits(point).IsEmpty()) << part->object->Name();
                }
            }
        }
    }
}

// Dragging there would move the aim, but a tap passes through it. Of the two heroes beneath, Roger
// is in front, as Harper stands 0.4 units higher up, and so he is the one selected.
TEST_F(PlanningTest, ATapOnAnAimIsForTheHeroBeneathIt) {
    Begin();
    Player::Hero("Harper")->SetPosition(Player::Hero("Roger")->Position() + Vector3(0.2f, 0.4f));  // behind him
    const Vector2 roger = Vector2(Player::Hero("Roger")->Position()) + Vector2{0, 0.5f};
    Drag("Ziro", 0, "Special2", roger);
    player.Tap(roger);
    EXPECT_TRUE(Hero("Roger")->IsSelected());
    EXPECT_TRUE(IsPopupOpen());
}

class EveryHeroTest : public PlanningTest, public testing::WithParamInterface<std::vector<std::string>> {};

// Each hero fires the first special from his place, walks down 2.2 units and fires the second from
// there. Both are dragged, also where a special needs no aim. A special that is no longer ready
// afterwards counts as fired.
TEST_P(EveryHeroTest, FiresBothSpecialsAsPlanned) {
    Begin(GetParam());
    for (const std::string& name : GetParam()) {
        const Vector2 place = Hero(name)->object->Position();
        Drag(name, 0, "Special1", place + Vector2{0, 3});
        Drag(name, 0, "Move", place + Vector2{0, -2.2f});
        Drag(name, 1, "Special2", place + Vector2{3, -2.2f});
    }
    player.TapButton("FightButton");
    for (const std::string& name : GetParam()) {
        PlayUntil([&] { return !Hero(name)->tacticalStepsIsUnderExecuting; }, name + "'s plan", 12);
        EXPECT_FALSE(Hero(name)->GetHeroWeaponHandler()->special1WeaponObject->IsReady()) << name;
        EXPECT_FALSE(Hero(name)->GetHeroWeaponHandler()->special2WeaponObject->IsReady()) << name;
    }
}
using Team = std::vector<std::string>;
INSTANTIATE_TEST_SUITE_P(, EveryHeroTest,
                         testing::Values(Team{"Ziro", "Harper", "Vu. Radidi"}, Team{"Aiden", "Roger", "Derrick"},
                                         Team{"Mason", "Marty", "Alice"}, Team{"Lucio", "Mortar", "Robin"}));

// Here spirit takes the place of action points. The mission is changed before Prepare and its
// starting amount before Start. Asking for 71 of 70 is refused and takes nothing, while exactly 70
// is granted and leaves 0.
TEST_F(PlanningTest, OtherMissionsCountSpirit) {
    missionData = "campaign/LongNight";
    Prepare();
    Content::Find<Data::MissionData>(missionData)->startSpirit = 70;
    Start();
    PlayerInventoryManager& counter = *PlayerInventoryManager::SharedInstance;
    EXPECT_FALSE(counter.actionPointUIRef->IsActive());
    EXPECT_FALSE(counter.TryDecreaseSpiritAmount(71));
    EXPECT_EQ(counter.staminaAmountTxt->text, "70");
    EXPECT_TRUE(counter.TryDecreaseSpiritAmount(70));
    EXPECT_EQ(counter.staminaAmountTxt->text, "0");
}

TEST_F(PlanningTest, EnemiesAreScatteredOverTheirAreaIfItIsOne) {
    // Builds a group of five enemies at (10, 0) whose randomizer refers to the polygon on the same
    // object by its name. The raw strings end in the middle of a JSON string, so that the name is
    // put in between its quotes.
    const auto group = [](const std::string& name, const std::string& points) {
        return R"({"name": ")" + name + R"(", "position": [10, 0], "components": [{"PolygonCollider": {"points": )" +
               points + R"(, "trigger": true}}, {"AirdropEnemyPositionRandomizer": {"polygonCollider": "#)" + name +
               R"("}}], "children": [{"name": "A"}, {"name": "B"}, {"name": "C"}, {"name": "D"}, {"name": "E"}]})";
    };
    // The long side of the triangle runs from (5, 1) to (1, 5), where x + y = 6, which gives the
    // limit below. The points of the other group lie on one line and enclose no area, so its
    // enemies stay at the group's origin.
    Start(group("Triangle", "[[1, 1], [5, 1], [1, 5]]") + ", " + group("Flat", "[[1, 1], [2, 2], [5, 5]]"));
    for (const Ref<SceneObject> enemy : Find("Triangle")->Children()) {
        const Vector2 place = enemy->LocalPosition();
        EXPECT_TRUE(place.x >= 1 && place.y >= 1 && place.x + place.y <= 6) << place.x << ", " << place.y;
    }
    // Guards against all enemies being put at one and the same point inside the triangle.
    EXPECT_NE(Find("Triangle/A")->Position(), Find("Triangle/B")->Position());
    EXPECT_EQ(Find("Flat/A")->LocalPosition(), Vector3());
}

}  // namespace
