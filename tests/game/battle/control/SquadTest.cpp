/*
 * Checks how the team spawns, fills its thumb bar, rides the bus, obeys selection and move orders,
 * loses members, poses for cinematics and picks up supplies. A test passes JSON fields for the
 * squad and extra objects to Begin, which starts a mission, then calls the team's methods directly
 * and reads the outcome back as strings of initials or as positions. Members are addressed by
 * their index in the team's list, where the mechanic comes last and a death moves the rest up.
 * Walking takes played time, so several tests compare a hero's goal instead of waiting for the
 * arrival.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/render/Camera.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/SupplyThumbBehaviour.h"
#include "game/battle/control/squad/TeamInventoryManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/survivors/NPCFSM.h"
#include "game/data/units/TeamData.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

using namespace engine;
using namespace GVLEngine;
using namespace PlayState::Management::Team;
using Entity::BaseCamp::BaseCampBehaviour;
using Entity::Hero::HeroAIBehaviour;
using Entity::Hero::UI::HeroUIControl;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;

namespace {

// The cast drops a third coordinate. The tolerance lets expected values be written with two
// decimals: a hero at (3.134, -0.5) is 0.004 away from (3.13, -0.5) and passes.
#define EXPECT_AT(actual, x, y) EXPECT_LT(Distance(Vector2(actual), Vector2{x, y}), 0.02f) << #actual

// With COME_IN the members are still inactive after the start. They turn active one after another
// once StepOutFromBus runs, and that has to wait for isCutScenePlayed.
const std::string arrivingBus = R"({"template": "base/Bus", "position": [0, 8],
    "components": [{"BaseCampBehaviour": {"startAnimation": "COME_IN"}}]})";
const std::string standingBus = R"({"template": "base/Bus", "position": [0, 8],
    "components": [{"BaseCampBehaviour": {"startAnimation": "ON_START"}}]})";

class SquadTest : public Mission {
protected:
    // The player's team is Ziro, Harper and Vu. Radidi; the squad stands at (4, 0), its mechanic's spot at (9, 0).
    void Begin(const std::string& fields = "", const std::string& objects = "") {
        // The child's position is relative to the squad, so 5 here puts the mechanic at 4 + 5 = 9.
        Start(objects, Squad(fields, R"("position": [4, 0],
                                        "children": [{"name": "MechanicStart", "position": [5, 0]}])"));
    }
    // An index past the end throws and so fails the test here instead of reading foreign memory.
    // The index counts in the list as it is now: after a death, 0 means the next survivor.
    static Ref<HeroAIBehaviour> Member(int index) { return Team().teamMemberObjectList.at(index).ai; }
    static Vector2 GoalOf(int index) { return Member(index)->targetLocation->Position(); }
    // R is the letter of the mechanic and of Roger alike, so Aiden and Roger with a mechanic read
    // ARR.
    static std::string Names() {
        std::string names;
        for (const TeamMemberObject& member : Team().teamMemberObjectList) names += member.ai->name[0];
        return names;
    }
    // The first letter of each thumb's hero, and a dash for a free slot.
    static std::string Bar() {
        // The mechanic's thumb hangs under mechanicThumbTransform, so he shows up in Names() but
        // not here. A mission without slots gives an empty string.
        std::string bar;
        for (const Ref<SceneObject> thumb : Team().teamThumbsTransform->Children())
            bar += thumb->Get<HeroUIControl>() ? thumb->Name()[0] : '-';
        return bar;
    }
    // The first letters of the selected, whose thumbs must say the same.
    static std::string Selected() {
        std::string names;
        for (const TeamMemberObject& member : Team().teamMemberObjectList) {
            if (member.ai->selected) names += member.ai->name[0];
            // Compared for the unselected too, so a thumb left on fails just as one that stayed
            // off. Calling Selected() is therefore a check in itself, even where its string is
            // known.
            EXPECT_EQ(member.UIGO->Get<HeroUIControl>()->thumb->IsOn(), member.ai->selected) << member.ai->name;
        }
        return names;
    }
};

// ---- spawning

const std::string ownSquad = R"("predefinedTeam": [{"heroData": "heroes/Aiden"}, {"heroData": "heroes/Roger"}])";

// One kind of mission and the squad expected in it. The names leave out the mechanic, who is
// appended when the bus and he take part.
struct Spawn {
    const char* mission;
    // Says only that ownSquad is written into the mission, not that it is used: LongNight brings
    // Aiden and Roger along and still gets ZHV.
    bool bringsItsOwn;
    std::string names, bar;
    Vector2 second;  // without a bus
    bool centresTheCamera = false;
};
// GoogleTest finds this by argument-dependent lookup and prints the mission's name in a failure
// message, where it would otherwise dump the bytes of the struct.
void PrintTo(const Spawn& spawn, std::ostream* out) { *out << spawn.mission; }
class SpawnTest : public SquadTest, public testing::WithParamInterface<std::tuple<Spawn, bool>> {};

TEST_P(SpawnTest, EachKindOfMissionGetsItsSquad) {
    const auto& [spawn, withBusAndMechanic] = GetParam();
    missionData = std::string("campaign/") + spawn.mission;
    // fmt writes a bool as true or false, which is valid JSON as it stands. The optional team
    // brings its own comma, so the fields read well with it and without.
    Begin(fmt::format(R"("hasMechanic": {}{})", withBusAndMechanic, spawn.bringsItsOwn ? ", " + ownSquad : ""),
          withBusAndMechanic ? arrivingBus : "");

    EXPECT_EQ(Names(), spawn.names + (withBusAndMechanic ? "R" : ""));
    EXPECT_EQ(Bar(), spawn.bar);
    EXPECT_EQ(Team().partyMemberCountMax, std::ssize(Names()));
    EXPECT_EQ(Team().attackableAllies.Count(), std::ssize(Names()));
    EXPECT_EQ(Team().mechanicThumbTransform->ChildCount(), withBusAndMechanic ? 1 : 0);
    // Compares two truths: the camera must stand exactly at the squad's x where it is centred, and
    // anywhere else where it is not.
    EXPECT_EQ(Camera::Main()->object->Position().x == 4, spawn.centresTheCamera);
    for (const TeamMemberObject& member : Team().teamMemberObjectList)
        EXPECT_NE(member.GO->IsActive(), withBusAndMechanic);
    // With the bus the members are still inactive at this point, so their place says nothing about
    // the formation yet.
    if (!withBusAndMechanic) EXPECT_AT(Member(1)->object->Position(), spawn.second.x, spawn.second.y);
}
// The positions fit a circle of radius 1 round (4, 0), begun at the top and divided by the number
// of heroes plus one. Two heroes are 120 degrees apart, so the second is at 90 + 120 = 210
// degrees, (3.13, -0.5); with three it is at 180 degrees, (3, 0). Airdrop differs: its second hero
// stands 2.2 to the left of the squad. Bool() runs each mission twice.
INSTANTIATE_TEST_SUITE_P(, SpawnTest,
                         testing::Combine(testing::Values(Spawn{"NightClass", true, "AR", "AR-", {3.13f, -0.5f}, true},
                                                          Spawn{"DesertedStreets", false, "ZHV", "ZHV", {3, 0}},
                                                          Spawn{"Engine12", true, "AR", "AR-", {3.13f, -0.5f}},
                                                          Spawn{"LongNight", true, "ZHV", "ZHV", {3, 0}, true},
                                                          Spawn{"Airdrop", true, "ZHV", "", {1.8f, 0}}),
                                          testing::Bool()));

TEST_F(SquadTest, ALockedHeroLeavesItsSlotFree) {
    Prepare();
    // Has to happen between Prepare() and Start(): the content must be loaded to be changed, and
    // the heroes are spawned from it in Start(). The locked hero is put in the middle to show that
    // Harper moves up and the free slot is the last one.
    Content::Find<Data::TeamData>("player/Team")->saveables.heroes = {"Ziro", "Mortar", "Harper"};
    Log::ExpectError("A hero in you team is not in UNLOCKED status: Mortar");
    Start();
    EXPECT_EQ(Bar(), "ZH-");
    EXPECT_AT(Member(1)->object->Position(), -0.866f, -0.5f);
}

TEST_F(SquadTest, HeroesWaitOrComeLaterAndTakeTheFreeSlots) {
    Begin(R"("hasMechanic": true, "meetLater": true, "predefinedTeam": [
              {"heroData": "heroes/Aiden", "meetLater": true, "startStamina": 40}, {"heroData": "heroes/Ziro"},
              {"heroData": "heroes/Harper", "addLater": true, "heroTr": "#Mission/Squad/Spot3"}])",
          standingBus);
    // Aiden exists as an object from the start but belongs neither to the bar nor to the allies
    // until he is added.
    const Ref<SceneObject> aiden = Team().GetJoinWaitingHeroByName("Aiden");
    EXPECT_EQ(Bar(), "Z--");
    EXPECT_EQ(aiden->Get<HeroAIBehaviour>()->stamina, 40);
    EXPECT_EQ(Member(0)->stamina, Member(0)->staminaMax);
    EXPECT_FALSE(Team().allies.Contains(aiden));
    EXPECT_AT(Team().mechanic->Position(), 9, 0);

    // Ziro is in the team already, so asking for him again must not give him a second thumb.
    // Harper, left out at the start by addLater, is created by the same call and takes the next
    // slot.
    Team().LateInitializeAHero("Ziro");
    Team().LateInitializeAHero("Harper");
    EXPECT_EQ(Bar(), "ZH-");
    EXPECT_AT(Member(1)->object->Position(), 6.2f, 0);

    // Counted before and after the two join, because a member who joins must not leave an object
    // lying loose in the scene.
    const int looseObjects = SceneObject::FindByName("_Dynamic")->ChildCount();
    Team().AddHeroToTheTeam(aiden);
    Team().AddMechanicToTheTeam();
    EXPECT_EQ(SceneObject::FindByName("_Dynamic")->ChildCount(), looseObjects);
    // Rebuilds the list of allies that is counted below: three heroes and the mechanic make 4.
    Team().RefreshAllies();
    EXPECT_EQ(Bar(), "ZHA");
    EXPECT_EQ(Names(), "ZHAR");
    EXPECT_EQ(Team().attackableAllies.Count(), 4);
    EXPECT_TRUE(Team().IsAllHeroAlive());
    ExpectScreenFits();
}

// ---- the bus

TEST_F(SquadTest, TheSquadLeavesTheBusOneByOneAndRunsBackToIt) {
    Begin(R"("hasMechanic": true)", arrivingBus);
    PlayUntil([] { return BaseCampBehaviour::SharedInstance->isCutScenePlayed; }, "the arrival");
    Team().StartRoutine(Team().StepOutFromBus(false));
    // Long enough for the second member to be out and too short for the third, which shows that
    // they do not all appear at once.
    Play(0.8f);
    EXPECT_TRUE(Member(1)->object->IsActive());
    EXPECT_FALSE(Member(2)->object->IsActive());
    Play(10);
    // The mechanic counts in the division here, 360 / 5. The second hero is at 90 + 72 = 162
    // degrees, (4 - 0.95, 0.31), and the third at 234 degrees, (4 - 0.59, -0.81). The mechanic
    // himself goes to his own spot.
    const Vector2 spots[] = {{4, 1}, {3.05f, 0.31f}, {3.41f, -0.81f}, {9, 0}};  // 72 degrees apart
    for (int i = 0; i < 4; ++i) EXPECT_LT(Distance(Vector2(Member(i)->object->Position()), spots[i]), 0.3f) << i;

    Team().StartRoutine(Team().StepIntoBus());
    Play(2);
    const Vector2 door = BaseCampBehaviour::SharedInstance->doorPositionTr->Position();
    for (int i = 0; i < 4; ++i) EXPECT_LT(Distance(Vector2(Member(i)->object->Position()), door), 1) << i;
}

TEST_F(SquadTest, NobodyWhoComesLateStaysInTheBus) {
    Begin(R"("hasMechanic": true, "addLater": true, "predefinedTeam": [
              {"heroData": "heroes/Ziro", "addLater": true, "heroTr": "#Mission/Squad/Spot2"},
              {"heroData": "heroes/Harper", "addLater": true, "meetLater": true, "heroTr": "#Mission/Squad/Spot3"}])",
          arrivingBus);
    // addLater on the squad itself holds back everybody, the mechanic included, until
    // LateInitializeTeam().
    EXPECT_EQ(Names(), "");
    Team().LateInitializeTeam();
    Team().StartRoutine(Team().StepOutFromBus(true));
    Play(2);

    // An assertion, because the lines below index the list. Harper is missing from the names as
    // she waits to be met, yet she too must be sent out to her spot.
    ASSERT_EQ(Names(), "ZR");
    EXPECT_AT(GoalOf(0), 1.8f, 0);
    EXPECT_AT(GoalOf(1), 9, 0);
    EXPECT_AT(Team().GetJoinWaitingHeroByName("Harper")->Get<HeroAIBehaviour>()->targetLocation->Position(), 6.2f, 0);
}

// ---- selection and orders

TEST_F(SquadTest, SelectionAndThumbsAgree) {
    Begin(R"("hasMechanic": true)");  // they stand at (4, 1), (3, 0), (4, -1) and (9, 0)
    // Lets a frame pass before reading the panel, so that the HUD can react to the new selection.
    const auto hasSpecials = [&] {
        Frames();
        return Entity::Hero::UI::SpecialSkillsUIControl::SharedInstance->specialsGO->IsActive();
    };
    // Leaves out the mechanic. With three selected there is no single hero to speak of, so
    // GetFirstSelectedHero() gives nothing.
    Team().SelectAll();
    EXPECT_EQ(Selected(), "ZHV");
    EXPECT_FALSE(Team().GetFirstSelectedHero());
    EXPECT_FALSE(Team().IsOnlyThatHeroSelected(Member(1)->object));

    Team().SelectHero(Member(1)->object);
    EXPECT_EQ(Selected(), "H");
    EXPECT_TRUE(Team().IsOnlyThatHeroSelected(Member(1)->object));
    EXPECT_TRUE(hasSpecials());

    // Nobody stands within 3 of this point, and a miss keeps the old selection instead of clearing
    // it.
    Team().SelectInRangeOfPosition({-9, 0}, 3);
    EXPECT_EQ(Selected(), "H");
    // Ziro and the third hero are 1.41 away and inside the radius, Harper is 2 away and outside
    // it. The find replaces her.
    Team().SelectInRangeOfPosition({5, 0}, 1.5f);
    EXPECT_EQ(Selected(), "ZV");
    EXPECT_FALSE(hasSpecials());
    Team().SelectInRangeOfPosition({9, 0}, 1);
    EXPECT_EQ(Selected(), "R");
    EXPECT_FALSE(hasSpecials());

    // A hero in a turret can be selected neither alone nor with the rest. The R below is left from
    // the previous step: SelectAll() adds to a selection and does not clear it first.
    Member(0)->SitInTurret(nullptr);
    Team().SelectHero(Member(0)->object);
    Team().SelectAll();
    EXPECT_EQ(Selected(), "HVR");
    Team().UnselectAllTeamMember();
    EXPECT_EQ(Selected(), "");
}

TEST_F(SquadTest, ALoneHeroStaysSelectedAndGoesToTheVeryPoint) {
    Begin(R"("predefinedTeam": [{"heroData": "heroes/Ziro"}])");
    Team().SelectAll();
    // With one hero in the team this must change nothing, or the player would have nobody to give
    // orders to. His goal below is the point itself, with no offset for a formation.
    Team().UnselectAllTeamMember();
    EXPECT_EQ(Selected(), "Z");
    Team().MoveTheTeamToPosition(Vector3(-3, 2));
    EXPECT_AT(GoalOf(0), -3, 2);
}

TEST_F(SquadTest, Formations) {
    Begin(R"("hasMechanic": true)");
    Player player;
    player.Press({-2, 1});  // where the pointer stays
    player.Release();
    ClickManager& input = *ClickManager::SharedInstance;
    Team().SelectAll();

    // Without an argument the team goes to where the pointer is. Three heroes surround (-2, 1) at
    // a distance of 1, at 90, 180 and 270 degrees.
    Team().MoveTheTeamToPosition();
    EXPECT_AT(GoalOf(0), -2, 2);
    EXPECT_AT(GoalOf(1), -3, 1);
    EXPECT_AT(GoalOf(2), -2, 0);
    // This overload takes a point on the screen, hence the conversion; Harper's place is again 1
    // to the left of it.
    Team().MoveTheTeamToPosition(input.mainCamera->WorldToScreen({1, 1}));
    EXPECT_AT(GoalOf(1), 0, 1);

    Member(0)->Unselect();
    // The pointer stays at (-2, 1) and only the start of the drag varies. The dragged hero goes
    // 1.5 past the pointer in the direction of the drag: from (-5, 1) that is to the right, to
    // (-0.5, 1). The last case has a drag of no length, where a direction cannot be computed, and
    // expects the hero above the pointer.
    const std::pair<Vector2, Vector2> leaderAfterDragFrom[] = {
        {{-5, 1}, {-0.5f, 1}}, {{-2, 4}, {-2, -0.5f}}, {{3, 1}, {-3.5f, 1}}, {input.actualMousePosition, {-2, 2.5f}}};
    for (const auto& [start, leader] : leaderAfterDragFrom) {
        input.mouseStartPos2D = start;
        Team().MoveTheTeamToPosition(Ref(Member(2)->object));
        EXPECT_AT(GoalOf(2), leader.x, leader.y);
        // The other hero is the mirror image through the pointer, 2 * -2 - x and 2 * 1 - y.
        EXPECT_AT(GoalOf(1), -4 - leader.x, 2 - leader.y);
    }

    // The script's order ends at the first hero in a turret.
    Team().SelectAll();
    Member(1)->SitInTurret(nullptr);
    Team().MoveTheTeamToPosition(Vector3(8, 4), false);
    EXPECT_AT(GoalOf(0), 8, 5);
    // Still the goal from the last drag above, since the order stopped at Harper and did not get
    // to the third hero.
    EXPECT_AT(GoalOf(2), -2, 2.5f);
}

TEST_F(SquadTest, ThingsDropOnlyWhereTheSquadCanGetThem) {
    Begin("", R"({"name": "Wall", "layer": "Obstacle", "position": [-8, 0],
                  "components": [{"BoxCollider": {"size": [1, 50]}}, "PathObstacle"]})");
    EXPECT_TRUE(Team().IsPositionReachable({0, 0}));
    EXPECT_FALSE(Team().IsPositionReachable({-12, 0}));
    // The far side of the wall is refused because no path leads there, this place because a member
    // stands on it.
    EXPECT_FALSE(Team().IsPositionReachable(Member(2)->object->Position()));
    Member(0)->stamina = 0;
    EXPECT_FALSE(Team().IsPositionReachable({0, 0}));
}

// ---- deaths and cinematics

TEST_F(SquadTest, TheFallenLeaveTheSquadButNotItsCount) {
    Begin(R"("hasMechanic": true)");
    ControlMode& mode = Mode();
    // The mode before a death and after it. Aiming ends with the hero who aims, while a dialogue
    // or an open window must survive his death.
    const std::pair<ControlMode, ControlMode> modeAfterDeathIn[] = {
        {ControlMode::DO_SPECIAL, ControlMode::MOVE_YOUR_SQUAD},
        {ControlMode::ON_DIALOGUE, ControlMode::ON_DIALOGUE},
        {ControlMode::ON_WINDOW_OPENED, ControlMode::ON_WINDOW_OPENED}};
    for (const auto& [before, after] : modeAfterDeathIn) {
        // The pick is random, so one draw proves little. In the last round one hero and the
        // mechanic are left: if both could be drawn equally, missing him 20 times would be a
        // chance of one in a million.
        for (int draw = 0; draw < 20; ++draw) EXPECT_NE(Team().GetRandomHero(), Team().mechanic);
        // A copy, since the death takes the entry out of the list and a reference would then show
        // the next member. The copied references still tell that the body is gone and the thumb
        // remains.
        const TeamMemberObject member = Team().teamMemberObjectList[0];
        Team().SelectHero(member.GO);
        mode = before;
        member.ai->Die();
        EXPECT_EQ(mode, after);
        EXPECT_FALSE(member.GO);
        EXPECT_FALSE(member.UIGO->Get<HeroUIControl>()->thumb->interactable);
        EXPECT_FALSE(Team().IsAllHeroAlive());
        // After the third death only the mechanic lives, and he is enough to keep the team from
        // counting as dead.
        EXPECT_FALSE(Team().IsAllHeroDead());
    }
    EXPECT_EQ(Team().GetSumHealthOfTeam(), Member(0)->stamina);
    Member(0)->Die();
    EXPECT_TRUE(Team().IsAllHeroDead());
}

TEST_F(SquadTest, AlliesPoseForACinematicAndThenGoOn) {
    Begin("", R"({"template": "survivors/Postman", "name": "Postman"},
                 {"template": "survivors/Grandma", "name": "Grandma"})");
    const Ref<NPCFSM> routine = Find<NPCFSM>("Postman") ? Find<NPCFSM>("Postman") : Find<NPCFSM>("Grandma");
    // A state other than the cinematic one, so that the return to it can be told from a routine
    // that was merely reset.
    routine->states = NPC_STATE::MOVE;
    Team().SwitchAlliesToCinematicState();
    // The second call must not remember CINEMATIC_IDLE as the state to go back to, and a single
    // leave has to undo both.
    Team().SwitchAlliesToCinematicState();  // a conversation within it
    Frames(2);
    EXPECT_EQ(routine->states, NPC_STATE::CINEMATIC_IDLE);
    EXPECT_TRUE(Member(2)->bodyAnimator->IsInState("CinematicIdle"));
    EXPECT_TRUE(ClickManager::IsIn(ControlMode::ON_CINEMATIC));

    Team().AlliesLeaveTheCinematicState();
    // The routine is back at once, the animator needs frames to get from one state to another.
    EXPECT_EQ(routine->states, NPC_STATE::MOVE);
    Frames(2);
    EXPECT_TRUE(Member(2)->bodyAnimator->IsInState("Idle"));

    Team().SwitchAlliesToCinematicState();  // called off at once
    Team().AlliesLeaveTheCinematicState();
    Frames(2);
    EXPECT_TRUE(Member(2)->bodyAnimator->IsInState("Idle"));
}

// ---- supplies

TEST_F(SquadTest, EachSupplyIsTakenUpOnceAndGetsAThumb) {
    Begin("", R"({"template": "objects/Key1", "name": "Key"}, {"template": "objects/Key1", "name": "Twin"},
                 {"template": "objects/Key1", "name": "Ammo", "tag": "Ammo1",
                  "components": [{"SupplyBehaviour": {"supplyData": {"supplyClass": "AMMO", "value": 12}}}]})");
    TeamInventoryManager& inventory = *TeamInventoryManager::SharedInstance;
    const std::string keyName = Find<SupplyBehaviour>("Key")->supplyData.supplyName;
    EXPECT_FALSE(inventory.FindSupplyByName(keyName));
    // The same key is handed over twice before a frame passes, and the second time must be
    // ignored: four calls, three supplies.
    for (const char* supply : {"Key", "Key", "Twin", "Ammo"}) inventory.TakeUpSupply(Find(supply));
    Play(1);

    ASSERT_EQ(inventory.supplies.Count(), 3);
    const auto thumb = [&](int index) { return inventory.supplies[index]->Get<SupplyThumbBehaviour>(); };
    // The twin comes from the same template, and the search by name gives the one that was taken
    // up first.
    EXPECT_EQ(inventory.FindSupplyByName(keyName), thumb(0)->supplyData);
    EXPECT_EQ(thumb(0)->valueTxt->text, "");
    EXPECT_EQ(thumb(2)->valueTxt->text, "12");
    ExpectScreenFits();

    thumb(0)->Use();  // a key is kept
    // Removes by the supply's data, so the first key stays although its twin is the same thing.
    // The ammunition then moves from index 2 to 1.
    inventory.RemoveSupply(thumb(1)->supplyData);
    EXPECT_EQ(inventory.supplies.Count(), 2);
    EXPECT_EQ(inventory.supplies[1]->Tag(), "Ammo1Thumb");
}

}  // namespace
