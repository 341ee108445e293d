/*
 * Plays short battles in the real engine and checks how the bus, the outposts with their ring of
 * buttons, the support items and the manned turret behave. A test usually describes its scene as
 * JSON, starts a mission from it, takes hold of the behaviours it needs, then lets frames run and
 * compares their public state with expected numbers. Many expectations turn on which clock a
 * feature obeys, so tests change the time scale and tell apart played time, which goes on at scale
 * 0, from the game clock, which stands still there. Player records, the squad, the HUD and the
 * spirit purse are reached through shared instances. Records that an object reads as it starts
 * must therefore be changed before that object is placed or activated.
 */
#include "engine/animation/AnimationMachine.h"
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/render/Camera.h"
#include "engine/render/ShapeRenderer.h"
#include "engine/ui/Text.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/battle/control/hud/BusPopUp.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/base/OutpostRangeCircleBehaviour.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/DeployableHologramBehaviour.h"
#include "game/battle/objects/deployables/DeployableTurretBehaviour.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/ElectricBogeyBehaviour.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/EnemyData.h"
#include "tests/kit/Achievements.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"

namespace {

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::Entity::Buildables;
using namespace GVLEngine::PlayState::Management::GUI::Outpost;
using Entity::BaseCamp::BaseCampBehaviour;
using Entity::Enemy::EnemyAIBehaviour;
using Entity::Hero::HeroAIBehaviour;
using Outpost::ElectricBogey::ElectricBogeyBehaviour;
using Outpost::Turret::DeployableTurretBehaviour;
using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::GUI::PlayerInventoryManager;
using PlayState::Management::Team::TeamController;

// Fixture for the tests that need a scene. `Start` comes first in them, because the other helpers
// look into the running mission. References taken before a further `Start` belong to the earlier
// scene and have to be fetched again.
class Base : public Mission {
protected:
    // The squad stands far from everything, at the upper left. Where no hero is named, `Hero` is the mechanic.
    void Start(const std::string& objects, const std::vector<std::string>& heroes = {"Ziro"}) {
        // Builds one JSON object per hero. `team` is still empty at the first one, so no comma is
        // put in front of it, and an empty list gives an empty array. The doubled braces are fmt's
        // way of writing literal ones.
        std::string team;
        for (const std::string& name : heroes)
            team += fmt::format(R"({}{{"heroData": "heroes/{}", "heroTr": "#Mission/Squad/MechanicStart"}})",
                                team.empty() ? "" : ", ", name);
        // Passing `{}` as heroes is what brings the mechanic in: `hasMechanic` becomes true and
        // the predefined team stays empty. Naming even one hero turns the mechanic off.
        const std::string fields = fmt::format(R"("hasMechanic": {}, "predefinedTeam": [{}])", heroes.empty(), team);
        Mission::Start(objects, Squad(fields, R"("position": [-18, 16.6])"));
    }

    static Ref<DataManager> Records() { return DataManager::SharedInstance; }
    // With a mechanic in the squad the index is ignored. Otherwise it follows the order of the
    // names given to `Start`.
    static Ref<HeroAIBehaviour> Hero(int index = 0) {
        const Ref<TeamController> squad = TeamController::SharedInstance;
        return squad->mechanic ? squad->mechanic->Get<HeroAIBehaviour>() : squad->teamMemberObjectList.at(index).ai;
    }
    template <class T>
    static Ref<T> Place(const std::string& name, Vector2 position = {}) {
        // Returns the component rather than the copied object, so callers that want to move or
        // destroy the copy go through `->object`.
        return MakeCopy(Content::Template(name), position)->Get<T>();
    }
    static Ref<EnemyAIBehaviour> Zombie(Vector2 place) { return Place<EnemyAIBehaviour>("zombies/Slowie", place); }
    // One with 1000 hit points that only stands there.
    Ref<EnemyAIBehaviour> Dummy(Vector2 position) {
        const auto zombie = Zombie(position);
        // The zombie gets some frames to begin before it is frozen and its stamina overwritten, so
        // that its own start cannot replace the 1000. Tests that want it to act afterwards clear
        // `isPaused` themselves.
        Frames();
        zombie->GetPausableObject()->isPaused = true;
        zombie->stamina = zombie->maxStamina = 1000;
        return zombie;
    }
    // Measures on the game clock, so the result is in scaled seconds. Something that takes 3
    // seconds of frames reads as 6 at scale 2, while something driven by game time reads the same
    // at any speed above 0. The 300 is the limit handed to `PlayUntil`.
    float SecondsUntil(const std::function<bool()>& holds) {
        const double start = Time::GameClock();
        PlayUntil(holds, "it is done", 300);
        return static_cast<float>(Time::GameClock() - start);
    }
};

// ---- the bus

const std::string brokenBus = R"({"name": "Go", "components": ["GameEventStatus"]},
    {"template": "base/Bus", "components": [{"BaseCampBehaviour": {"eventStatus": "#Go"}}]})";

// The repair has to follow the game clock through slow motion, pause and double speed, adding up
// to 100 game seconds in total.
TEST_F(Base, AMechanicRepairsTheBusIn100SecondsAtEverySpeed) {
    Start(brokenBus, {});
    const auto bus = Find<BaseCampBehaviour>("Bus");
    Hud().TryShowBaseCampUI();
    Hero()->object->SetPosition(bus->repairArea->Position());
    // The mechanic already stands in the repair area, yet no time may be counted before the status
    // is complete.
    Play(1);
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    EXPECT_EQ(bus->elapsedTime, 0);

    Find<Utils::GameEventStatus>("Go")->isComplete = true;
    Destroy(Find("Go"));  // as a node does
    Frames();
    EXPECT_TRUE(panel->RedEyeCatcher->IsActive());
    Time::SetScale(0.4f);
    // 25 played seconds at scale 0.4 are 10 game seconds, a tenth of the 100 needed, hence "10%".
    Play(25);
    EXPECT_EQ(panel->repairPercentValueText->text, "10%");
    EXPECT_TRUE(panel->GreenEyeCatcher->IsActive() && panel->progress->IsActive());
    Time::SetScale(0);
    // Adds nothing to the repair, since the game clock stands still. That is why exactly 90 of the
    // 100 seconds are expected to remain below.
    Play(2);
    Time::SetScale(2);
    EXPECT_NEAR(SecondsUntil([&] { return bus->isRepaired; }), 90, 0.2f);
    EXPECT_EQ(panel->repairPercentValueText->text, "100%");
    EXPECT_FALSE(panel->GreenEyeCatcher->IsActive() || panel->RedEyeCatcher->IsActive());
    EXPECT_EQ(bus->engineState, 1);
    EXPECT_FALSE(bus->smokeGO->IsActive() || bus->repairArea->IsActive() || Hero()->isInWorkingForAllArea);
}

TEST_F(Base, WithoutAStatusTheRepairAreaOpensOnlyWhenAskedTo) {
    Start(R"({"template": "base/Bus"})");
    const auto bus = Find<BaseCampBehaviour>("Bus");
    EXPECT_FALSE(bus->repairArea->IsActive());
    // Nothing is called on the bus after the flag is set, so the frames that follow must notice it
    // by themselves and treat the absent status as no obstacle.
    bus->hasEventStatusExistenceCheckingNeeded = true;
    Frames();
    EXPECT_TRUE(bus->repairArea->IsActive());
}

// Hit points are the bus's own durability plus that of the mounted shields, each cut down to a
// whole number before adding: 1000.9 and 100.7 count as 1000 and 100. Adding the fractions first
// would give 1 more.
TEST_F(Base, MountedShieldsAreShownAndAddHitPoints) {
    Start("");
    // Both durabilities and the shield list are changed before the bus is placed, because it works
    // out its health and hangs up its shields when it starts.
    Records()->BusData()->parameters[0].durability = 1000.9f;
    Records()->BusShieldListData()->GetShieldByShieldID(1)->durability = 100.7f;
    // Window, window without a mount, wheel, in storage, unknown.
    for (const BusSlotItem item : {BusSlotItem{0, 1}, {9, 2}, {0, 3}, {-1, 5}, {1, 77}})
        Records()->BusShieldStoreData()->shieldList.push_back(New<BusSlotItem>(item));
    const auto bus = Place<BaseCampBehaviour>("base/Bus");
    Frames();
    // Five entries give three shield terms. The stored and the unknown one add nothing, while the
    // one for window 9 counts although there is no mount to show it on.
    EXPECT_EQ(bus->maxHealth, 1000 + 100 + 90 + 110);
    EXPECT_EQ(bus->windowShieldSlots[0]->ChildCount(), 1);
    // Slot 1 was given the unknown shield 77, so nothing hangs there. Entries 1 and 3 both say
    // slot 0 and still land on different mounts, so the shield itself decides between window and
    // wheel.
    EXPECT_EQ(bus->windowShieldSlots[1]->ChildCount(), 0);
    EXPECT_EQ(bus->frontWheelShieldSlot->ChildCount(), 1);
}

TEST_F(Base, ZombiesFromAllSidesWearTheBusDownUntilItBlowsUp) {
    Start(R"({"template": "base/Bus"})");
    const auto bus = Find<BaseCampBehaviour>("Bus");
    const Ref<BreakableBar> bar = bus->GetBaseCampHPController();
    EXPECT_FALSE(bar->barRef->IsActive());
    // One zombie at a time, destroyed after its first strike, so that each drop in health can be
    // put down to the side being tried.
    for (const Vector2 from : {Vector2{7, 0}, {-7, 0}, {0, 4}, {0, -4}}) {
        const auto zombie = Zombie(from);
        zombie->strategy = Entity::Enemy::EnemyStrategy::DESTROY_PLAYER_BASE;
        const float before = bus->health;
        PlayUntil([&] { return bus->health < before; }, "it strikes", 15);
        Destroy(zombie->object);
    }
    EXPECT_TRUE(bar->barRef->IsActive());
    // `TakeDamage` answers true once nothing is left. The further hit on the next line must answer
    // the same and leave health at 0 instead of going below it.
    EXPECT_TRUE(bar->TakeDamage(bus->health));
    EXPECT_TRUE(bar->TakeDamage(1));
    EXPECT_EQ(bus->health, 0);
    // A `Ref` tests false once its object has been destroyed, so this waits for the wreck to
    // vanish. It must take longer than 0.3 game seconds, not happen in the same frame as the last
    // hit.
    EXPECT_GT(SecondsUntil([&] { return !bus; }), 0.3f);
}

TEST_F(Base, TheBusDrivesInOverWhatStandsInItsWayAndAwayAgain) {
    for (const std::string arrival : {"COME_IN", "COME_IN_SIMPLE"}) {
        // The bus is authored inactive so that both zombies can be put in place before `SetActive`
        // sets off its arrival.
        Start(R"({"template": "base/Bus", "active": false, "components": [{"BaseCampBehaviour": {"startAnimation": ")" +
              arrival + R"("}}]})");
        const auto bus = Find<BaseCampBehaviour>("Bus");
        const auto inTheWay = Dummy({-6, 0}), beside = Dummy({-6, -3});
        bus->object->SetActive(true);
        Frames();
        EXPECT_LT(Find("Bus/Body")->Position().x, -20);
        PlayUntil([&] { return bus->isCutScenePlayed; }, "it has arrived", 4);
        EXPECT_EQ(bus->smokeGO->IsActive(), arrival == "COME_IN");
        // The zombie on the bus's path at y 0 is gone, and the one 3 units below it has survived.
        EXPECT_TRUE(!inTheWay && beside);
        bus->GoAway();
        // The 3.5 seconds must carry the body past x 20, on the opposite side from the one it came
        // in by, which was beyond -20.
        Play(3.5f);
        EXPECT_GT(Find("Bus/Body")->Position().x, 20);
        EXPECT_FALSE(bus->attackable);
    }
}

TEST_F(Base, TheBusTakesNoTapsWhileItsPopUpIsOpen) {
    Start(R"({"template": "base/Bus", "position": [2, 1]},
        {"name": "PopUp", "children": [{"name": "Page", "active": false}], "components": [
          {"GVLEngine::PlayState::Management::GUI::BaseCamp::BaseCampUIBehaviour": {"baseCampUI": "#PopUp/Page"}}]})");
    const auto bus = Find<BaseCampBehaviour>("Bus");
    BusPopUp::SharedInstance->Show(bus);
    EXPECT_TRUE(Find("PopUp/Page")->IsActive() && !bus->clickable->IsActive());
    // The pop-up itself has been moved to the bus, whose x is 2.
    EXPECT_EQ(Find("PopUp")->Position().x, 2);
    BusPopUp::SharedInstance->Hide();
    EXPECT_TRUE(!Find("PopUp/Page")->IsActive() && bus->clickable->IsActive());
}

// ---- outposts

TEST_F(Base, AnOutpostAppearsIsBuiltAndTakesTapsWhenTheMissionSaysSo) {
    // Two statuses steer this outpost separately: "Appear" makes it visible and buildable, "Work"
    // puts it into service. The test completes the first and removes the second, at different
    // moments, to show that neither stands in for the other.
    Start(R"({"name": "Appear", "components": ["GameEventStatus"]}, {"name": "Work", "components": ["GameEventStatus"]},
        {"template": "base/Outpost", "components": [{"OutpostBehaviour": {"states": "WAIT_FOR_APPEAR",
            "eventStatus": "#Appear", "activateTrigger": "#Work", "timeNeedToOpen": 10}}]})",
          {"Derrick"});
    ServeAchievements();
    const auto outpost = Find<OutpostBehaviour>("Outpost");
    EXPECT_FALSE(outpost->body->IsActive() || outpost->staticVision->IsActive());
    Find<Utils::GameEventStatus>("Appear")->isComplete = true;
    Hero()->object->SetPosition({1, -0.5f, 0});
    Play(5);
    // Five seconds fill 6 of the 10 needed, since this hero builds at 1.2 times the normal speed.
    // The bar is a ring, so 0.6 of 360 degrees is 216.
    EXPECT_NEAR(outpost->UIController->openBarSlider->endAngle, 360 * 0.6f, 3);
    EXPECT_TRUE(outpost->staticVision->IsActive());
    EXPECT_FALSE(outpost->clickable->IsActive());

    // The hero walks off for 3 seconds. Progress must neither grow nor be lost meanwhile: the 4
    // remaining units then take 4 / 1.2, about 3.33 seconds.
    Hero()->object->SetPosition({9, 0, 0});
    Play(3);
    Hero()->object->SetPosition({1, -0.5f, 0});
    EXPECT_NEAR(SecondsUntil([&] { return outpost->states == BUILDABLE_STATE::CONSTRUCTED; }), 4 / 1.2f, 0.15f);
    EXPECT_TRUE(outpost->clickable->IsActive());
    EXPECT_TRUE(IsAchieved("More brain than brawn"));
    EXPECT_FALSE(Hero()->isInWorkingForAllArea || outpost->isActivatedForWork);
    // The status is destroyed without having been completed. Its absence alone has to count as
    // permission to work.
    Destroy(Find("Work"));
    Frames();
    EXPECT_TRUE(outpost->isActivatedForWork);
}

TEST_F(Base, ASpotAuthoredAsBuiltLooksSoAndKeepsNoHeroBusy) {
    Start(R"({"template": "base/BuildSpot", "components": [{"BuildableBehaviour": {"states": "CONSTRUCTED"}}]})");
    Hero()->object->SetPosition({1, -0.5f, 0});
    // The hero is left at the spot for a moment, because a finished spot must not draw him into
    // building.
    Play(0.2f);
    EXPECT_TRUE(Find("BuildSpot/Body/Built")->IsActive());
    EXPECT_FALSE(Hero()->isInWorkingForAllArea);
}

// Fixture for the ring of buttons around an outpost. Its constructor starts the mission, so a test
// body begins with a constructed outpost at the default place and three heroes, and needs no
// `Start` of its own.
class Ring : public Base {
protected:
    Ref<OutpostBehaviour> outpost;
    Ref<OutpostUIBehaviour> ring;

    Ring() {
        Start(R"({"template": "base/Outpost", "components": [{"OutpostBehaviour": {"states": "CONSTRUCTED"}}]})",
              {"Ziro", "Harper", "Roger"});
        outpost = Find<OutpostBehaviour>("Outpost");
        ring = OutpostUIBehaviour::SharedInstance;
    }
    // Writes the slot count and the item names into the player's records first, then refreshes the
    // ring, which reads them. A test that changes the records directly has to reopen the ring to
    // see the effect.
    void Equip(std::vector<std::string> names, int slots = 3) {
        Records()->PlayerData()->saveables.unlockedSupportItemSlotCount = slots;
        Records()->SupportItemsData()->saveable.usedSupportItems = std::move(names);
        ring->RefreshSlots();
    }
    // Finds what was just placed without knowing its name: the first root object within 0.1 units
    // of the spot, ignoring depth. Entries that test false are skipped, and null is returned if
    // nothing is there.
    static Ref<SceneObject> RootAt(Vector2 spot) {
        for (const Ref<SceneObject> root : Runtime::Current().CurrentScene().Roots())
            if (root && Distance(Vector2(root->Position()), spot) < 0.1f) return root;
        return nullptr;
    }
    void Open() {
        // Hiding first makes `Show` lay the ring out afresh, so that a moved outpost or a changed
        // price is taken into account. The short play lets the buttons arrive before their
        // positions are read.
        ring->Hide();
        ring->Show(outpost);
        Play(0.3f);
    }
};

TEST_F(Ring, OffersWhatIsEquippedAtTheSquadsDiscount) {
    // With no slot unlocked the three buttons still exist, but none of them carries a function.
    Equip({"Turret", "", "Barricade"}, 0);
    EXPECT_EQ(ring->buttonList.Count(), 3);
    EXPECT_TRUE(ring->GetOutpostFunctionList().IsEmpty());
    Equip({"Turret", "", "Barricade"});
    ASSERT_EQ(ring->GetOutpostFunctionList().Count(), 2);

    const struct {
        float discount;
        int cost;
        // The discount is a percentage, and an exact half goes to the even number: 10 less 25% is
        // 7.5 and shows "8", while 5 less 50% is 2.5 and shows "2". Plain rounding up would show
        // "3" in the second case.
        const char* price;
    } cases[] = {{25, 10, "8"}, {50, 5, "2"}, {0, 80, "80"}};
    for (const auto& [discount, cost, price] : cases) {
        Records()->TeamMoraleData()->parameters[0].survivorTactics = discount;
        Records()->DeployablesData()->GetDeployableByName("Turret")->inBattleBuildCostValue = cost;
        Open();
        EXPECT_EQ(ring->GetOutpostFunctionList()[0]->priceTxt->text, price);
    }
}

TEST_F(Ring, ItsButtonsStayOnTheScreen) {
    Equip({"Turret", "Barricade", "Medkit"});
    // The limits below come to 9.15 across and 4.6 up or down. An outpost at x 9.2 already lies
    // outside them, so a ring simply centred on it would fail; the buttons have to be shifted
    // inwards.
    for (const Vector2 place : {Vector2{0, -5}, {0, 1.2f}, {0, 4.5f}, {9.2f, 0}, {-9.2f, -3}, {-8, 2}}) {
        SCOPED_TRACE(fmt::format("{}, {}", place.x, place.y));
        outpost->object->SetPosition(place);
        Open();
        for (const auto function : ring->GetOutpostFunctionList()) {
            EXPECT_LT(std::abs(function->object->Position().x), 9.95f - 0.8f);
            EXPECT_LT(std::abs(function->object->Position().y), 5.6f - 1);
        }
    }
}

TEST_F(Ring, ItsButtonsStayOnTheScreenWhenTheWindowChanges) {
    Equip({"Turret", "Barricade", "Medkit"});
    outpost->object->SetPosition({-3, -2});
    Open();
    // The size changes while the ring is open, and `Open` is not called again. The ring has to
    // rearrange itself within three frames.
    Screen::SetSize({800, 900});
    Frames(3);
    for (const auto function : ring->GetOutpostFunctionList())
        EXPECT_TRUE(IsInFullView(function->object->FindChild("Touch"), {}));
}

TEST_F(Ring, ItsButtonsKeepClearOfTheHud) {
    const Ref<GUIManager> hud = GUIManager::SharedInstance;
    hud->TryShowGUI();
    // Gives the HUD a second to come in, as the pieces are compared with the buttons where they
    // finally stand.
    Play(1);
    EXPECT_TRUE(hud->playerInventory->IsActive());
    const std::vector<Ref<SceneObject>> pieces{hud->zombiepediaBtn, Hero(0)->heroUI, Hero(1)->heroUI, Hero(2)->heroUI,
                                               hud->playerInventory};
    Equip({"Turret", "Barricade", "Medkit"});
    for (const Vector2 place : {Vector2{-5.8f, -1.2f}, {-5.8f, 1.3f}, {-7, -3}, {6, 3}}) {
        outpost->object->SetPosition(place);
        hud->TryShowZombiepediaBtn();  // it hides by itself while the book has nothing new
        Open();
        for (const auto function : ring->GetOutpostFunctionList())
            EXPECT_TRUE(IsInFullView(function->object->FindChild("Touch"), pieces)) << place.x << ", " << place.y;
    }
}

// Follows a button through its taps: the first selects, the second starts placing if there is
// enough spirit, and a third during placing cancels.
TEST_F(Ring, ASecondTapStartsPlacingWithEnoughSpiritAndAThirdCallsItOff) {
    Equip({"Turret", "Barricade"});
    Open();
    const auto turret = ring->GetOutpostFunctionList()[0], barricade = ring->GetOutpostFunctionList()[1];
    const Ref<SceneObject> circle = outpost->GetOutpostRangeCircleBehaviour()->object;
    // Selecting the barricade and then the turret moves the selection, so the barricade must fall
    // back to its off state.
    Tap(barricade->object);
    Tap(turret->object);
    EXPECT_TRUE(turret->onSelect->IsActive() && barricade->off->IsActive());

    // One short of the price: the tap is refused, the button loses its selection and a message
    // appears.
    PlayerInventoryManager::SharedInstance->spiritAmount = turret->price - 1;
    Tap(turret->object);
    EXPECT_TRUE(turret->off->IsActive() && SceneObject::FindByTag("UIMessage"));
    Time::SetScale(0);
    Play(1);
    EXPECT_FALSE(SceneObject::FindByTag("UIMessage")) << "it would stay for the whole tactical pause";
    Time::SetScale(1);

    // Exactly the price is enough. Two taps are needed here because the refusal above also cleared
    // the selection: the first selects again, the second starts placing.
    PlayerInventoryManager::SharedInstance->spiritAmount = turret->price;
    Tap(turret->object);
    Tap(turret->object);
    Frames();
    EXPECT_TRUE(ClickManager::IsIn(ControlMode::ON_OUTPOST_USAGE) && circle->IsActive());
    EXPECT_EQ(circle->Scale().x, 10);
    Tap(turret->object);
    // Cancelling has to restore everything placing had changed, including the control mode and the
    // outpost's own taps.
    EXPECT_TRUE(ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD) && outpost->clickable->IsActive());
    EXPECT_FALSE(circle->IsActive() || ring->outpostUI->IsActive());
}

TEST_F(Ring, EachSupportItemIsBoughtPlacedAndDoesItsJob) {
    Player player;
    Hud().TryShowGUI();
    // A reference to the live purse, not a copy. Writing 200 refills it for each item, and reading
    // it after `Build` shows what was taken out.
    int& spirit = PlayerInventoryManager::SharedInstance->spiritAmount;
    const Vector2 spot{3, 0};
    for (const Shared<Deployable>& item : Records()->DeployablesData()->deployables) {
        SCOPED_TRACE(item->name);
        Equip({item->name});
        spirit = 200;
        player.Build(outpost->object, item->name, spot);
        const auto function = ring->GetOutpostFunctionList().First();
        EXPECT_EQ(spirit, 200 - function->price);
        const Ref<SceneObject> placed = RootAt(spot);
        ASSERT_TRUE(placed);

        if (item->name == "Medkit") {
            Hero()->stamina = 10;
            Hero()->object->SetPosition(spot);
            PlayUntil([&] { return Hero()->stamina > 30; }, "it heals", 5);
            // Sends the hero away again, so that he does not stand on the spot where the next
            // items are tried.
            Hero()->object->SetPosition({-16, 16, 0});
        } else {
            const auto zombie = Dummy(spot + Vector2{0.3f, 0});
            zombie->GetPausableObject()->isPaused = false;
            // A barricade does its job by being hit, the remaining items by hurting the zombie.
            // The pointer is null for those, and that picks the condition in the wait below.
            const auto barricade = item->name == "Barricade" ? placed->Get<DeployedItem>() : nullptr;
            PlayUntil([&] { return barricade ? barricade->hp < barricade->maxHp : zombie->stamina < 1000; },
                      item->name + " works", 15);
            Destroy(zombie->object);
        }
        // Clears the spot. Otherwise the next round could not build there freely, and `RootAt`
        // might return the old item.
        Destroy(placed);
    }
}

// ---- the bus panel

TEST_F(Base, TheBusPanelCountsPartsAndThenShowsTheRepair) {
    // The bus is parked at y 8, away from the parts, so that the hero's steps at y 0 collect parts
    // and nothing else.
    Start(R"({"template": "base/Bus", "position": [0, 8]}, {"name": "First", "template": "objects/RepairPart"},
             {"name": "Second", "template": "objects/RepairPart", "position": [6, 0]})",
          {});
    Hud().TryShowGUI();
    Hud().TryShowBaseCampUI();
    const Ref<BusPanel> panel = BusPanel::SharedInstance;
    Hero()->object->SetPosition({0.8f, 0, 0});
    PlayUntil([] { return !Find("First"); }, "the first is collected");
    Frames();
    EXPECT_EQ(panel->repairPartsValueText->text, "1/2");
    EXPECT_TRUE(panel->repairPartsValueText->IsActive() && !panel->repairPercentValueText->IsActive());
    ExpectScreenFits(panel->object);

    Hero()->object->SetPosition({6.8f, 0, 0});
    PlayUntil([&] { return panel->collectedRepairParts == 2; }, "the second is collected");
    // The panel keeps the full count on view for half a game second before it changes over to the
    // percentage.
    EXPECT_NEAR(SecondsUntil([&] { return panel->repairPercentValueText->IsActive(); }), 0.5f, 0.05f);
    EXPECT_FALSE(panel->repairPartsValueText->IsActive());
}

TEST_F(Base, ABusThatNeedsNoRepairLeavesThePanelToTheMachines) {
    const std::string machine = R"({"template": "objects/Repairable"}, )";
    const std::string another = R"({"template": "objects/ElectricSwitch", "position": [6, 0]}, )";
    // One machine is shown by its own progress, 3 of 15 seconds being 20%. With two, the same text
    // field counts finished machines instead, here none of 2. Both snippets end in a comma so that
    // the bus can follow them.
    for (const auto& [machines, text] : {std::pair{machine, "20%"}, {machine + another, "0/2"}}) {
        Start(machines + R"({"template": "base/Bus", "position": [0, 8]})");
        Hud().TryShowBaseCampUI();
        Hero()->object->SetPosition({0, -0.7f, 0});
        Play(3);  // of 15
        EXPECT_EQ(BusPanel::SharedInstance->repairPercentValueText->text, text);
    }
}

// ---- support items

TEST_F(Base, ATurretShootsUntilItOverheatsCoolsAndGoesOnInGameTime) {
    Start("");
    // The level is set before the turret is placed, as its strength and reach are taken from it.
    Records()->DeployablesData()->GetDeployableByName("Turret")->saveable.lvl = 2;
    const auto turret = Place<DeployableTurretBehaviour>("deployables/Turret");
    const auto below = Dummy({0, -3});
    // Makes a condition for a given state. The inner lambda copies what it uses, because the
    // parameter `state` is gone by the time the condition is tried.
    const auto isIn = [&](TURRET_STATE state) { return [=] { return turret->states == state; }; };
    // Firing for 6.3 and cooling for 4 game seconds must come out the same in slow motion and at
    // double speed, which shows that the turret does not count frames.
    for (const float speed : {0.4f, 2.0f}) {
        Time::SetScale(speed);
        PlayUntil(isIn(TURRET_STATE::IN_ACTION), "it fires");
        // Refills the target at the start of the burst, so that the damage measured below belongs
        // to this burst alone.
        below->stamina = 1000;
        EXPECT_NEAR(SecondsUntil(isIn(TURRET_STATE::COOLDOWN)), 6.3f, 0.1f);
        EXPECT_NEAR(1000 - below->stamina, 145, 15);  // 10 each 0.4 s and a frame or two
        EXPECT_TRUE(turret->Get<AnimationMachine>()->IsInState("OnDegree90"));
        EXPECT_NEAR(SecondsUntil(isIn(TURRET_STATE::READY_TO_FIRE)), 4, 0.1f);
    }
    Time::SetScale(0);
    below->stamina = 1000;
    Play(3);
    // The margin of 10 allows for a single shot at the moment of the pause, but not for continued
    // fire.
    EXPECT_GE(below->stamina, 990);

    Time::SetScale(1);
    Play(1);
    // 335 pixels at 76.8 to the unit are about 4.36 units, so 4.5 is just out of reach. The turret
    // must drop its target and let its heat run down without having overheated.
    below->object->SetPosition({4.5f, 0, 0});  // it reaches 335 pixels
    Play(2);
    EXPECT_FALSE(turret->targetEnemy);
    EXPECT_LE(turret->overheatElapsed, 0);
}

// World y points up, so a target to the lower right is at 45 degrees and one straight above at
// 270. A target at the turret's own place has no direction and yields 180.
TEST(Turret, AimsClockwiseFromTheRight) {
    const std::pair<Vector2, float> cases[] = {
        {{1, -1}, 45}, {{0, -1}, 90}, {{-1, 0}, 180}, {{0, 1}, 270}, {{1, 1}, 315}, {{0, 0}, 180}};
    for (const auto& [target, degrees] : cases) EXPECT_NEAR(AimAngle({}, target), degrees, 0.01f);
}

TEST_F(Base, ABarrelsBlastFallsOffAlsoWithAnotherBarrelInIt) {
    Start("", {"Ziro", "Harper"});
    const auto barrel = Place<ExplosiveBarrelBehaviour>("deployables/Barrel");
    const auto other = Place<ExplosiveBarrelBehaviour>("deployables/Barrel", {0.3f, 0});
    // Places a dummy at a share of the 170 pixel blast radius, to the left if negative. The y of
    // -0.45 brings its hit box level with the barrel.
    Frames();
    // Measured at their hit boxes.
    const auto at = [&](float share) { return Dummy({share * 170 / pixelsPerUnit, -0.45f}); };
    // One dummy for each step of the damage: just inside half the radius for the full 120, then
    // 0.66 and 0.33 of it, and one outside that must stay unhurt.
    const auto near = at(0.499f), middle = at(-0.6f), far = at(0.8f), beyond = at(1.3f);
    Hero(0)->object->SetPosition({0, 1, 0});
    Hero(1)->object->SetPosition({1, 1, 0});
    const float heroesBefore = Hero(0)->stamina + Hero(1)->stamina;
    // The barrel holds 20 hit points: 19 leave it standing, and 1 more sets it off at once. Its
    // neighbour, well within the blast, must keep all its 20 and not go off as well.
    EXPECT_FALSE(barrel->GetHPController()->TakeDamage(19));
    EXPECT_TRUE(barrel->GetHPController()->TakeDamage(1));
    EXPECT_NEAR(1000 - near->stamina, 120, 0.5f);
    EXPECT_NEAR(1000 - middle->stamina, 120 * 0.66f, 0.5f);
    EXPECT_NEAR(1000 - far->stamina, 120 * 0.33f, 0.5f);
    EXPECT_EQ(beyond->stamina, 1000);
    // The heroes' losses are checked as a sum, 30 for both, much less than a zombie takes at such
    // distances.
    EXPECT_FLOAT_EQ(heroesBefore - Hero(0)->stamina - Hero(1)->stamina, 20 + 10);
    EXPECT_TRUE(!barrel && other->hp == 20);
}

// Recharging goes on during a pause, discharging does not. Each discharge costs the zombie 30.
TEST_F(Base, TheElectricBogeyRechargesByFramesAndDischargesByGameTime) {
    Start("");
    Place<ElectricBogeyBehaviour>("deployables/ElectricBogey");
    const auto zombie = Dummy({1, -0.45f});
    PlayUntil([&] { return zombie->stamina < 1000; }, "it discharges", 2);
    EXPECT_EQ(zombie->stamina, 970);
    Time::SetScale(0);
    // Long enough for a full recharge at scale 0, and still no damage may follow.
    Play(7);
    EXPECT_EQ(zombie->stamina, 970);
    Time::SetScale(2);
    // Already charged during the pause, it needs just 0.5 game seconds to strike. The next strike
    // waits for 3 seconds of frames, which at scale 2 are 6 on the game clock.
    EXPECT_NEAR(SecondsUntil([&] { return zombie->stamina < 970; }), 0.5f, 0.1f);
    EXPECT_NEAR(SecondsUntil([&] { return zombie->stamina < 940; }), 2 * 3, 0.2f);
}

TEST_F(Base, EachItemIsListedOnceUntilZombiesHaveBrokenItAndAsStrongAsItsLevel) {
    const struct {
        // Two names are needed because templates and player records call the same item
        // differently, as with "Barrel" and "Explosive Barrel".
        std::string name, supportItem;
        float hitPointsAtLevel3;
    } items[] = {{"Barricade", "Barricade", 212},
                 {"Turret", "Turret", 138},
                 {"Barrel", "Explosive Barrel", 20},
                 {"ElectricBogey", "Electric Bogey", 151}};
    for (const auto& [name, supportItem, hitPoints] : items) {
        Start(R"({"template": "deployables/)" + name + R"("})");
        // A live view of the controller's list, so later checks see entries come and go. It is
        // fetched inside the loop because each `Start` begins a new mission.
        const auto& listed = DeployablesController::SharedInstance->deployablesList;
        ASSERT_EQ(listed.size(), 1u) << name;
        const Ref<SceneObject> item = listed[0].dBody;
        EXPECT_EQ(item->Name(), "Deployable" + name + "0");
        // Weakened so that one zombie can break it within the time limit.
        item->Get<DeployedItem>()->hp = 10;
        Dummy({2, 0})->GetPausableObject()->isPaused = false;
        PlayUntil([&] { return !item; }, name + " breaks", 15);
        EXPECT_TRUE(listed.empty());

        Records()->DeployablesData()->GetDeployableByName(supportItem)->saveable.lvl = 3;
        const auto bought = Place<DeployedItem>("deployables/" + name);
        Frames();
        // Still one entry after several frames, so an item does not register itself again as it
        // runs.
        EXPECT_EQ(listed.size(), 1u) << name;
        EXPECT_EQ(bought->hp, hitPoints);
    }
}

TEST_F(Base, AGhostShowsItsItemsReachAtThePlayersLevel) {
    Start("");
    Records()->DeployablesData()->GetDeployableByName("Explosive Barrel")->saveable.lvl = 3;
    const auto ghost = Place<DeployableHologramBehaviour>("deployables/BarrelGhost");
    ghost->ShowDisabled();
    Frames();
    // The circle is scaled to a diameter in units: twice the 178 pixels reached at level 3,
    // divided by 76.8, is about 4.64.
    EXPECT_FLOAT_EQ(ghost->rangeCircle->Scale().x, 2 * 178 / 76.8f);
    EXPECT_FALSE(ghost->enabledGO->IsActive() || ghost->rangeCircle->IsActive());
}

TEST_F(Base, ATurretHologramShowsTheRangeOfLevelOne) {
    Start(R"({"name": "Circle", "active": false, "components": [
        {"TurretHologramBehaviour": {"originalTurretData": "support/Turret", "rangeCircle": "#Circle"}}]})");
    // Raised while the circle is still inactive, so a hologram that followed the player's level
    // would pick it up on waking. The expected 330 shows that it does not; the level 2 turret
    // above reaches 335.
    Records()->DeployablesData()->GetDeployableByName("Turret")->saveable.lvl = 2;
    Find("Circle")->SetActive(true);
    Frames();
    EXPECT_FLOAT_EQ(Find("Circle")->Scale().x, 2 * 330 / 76.8f);
}

// ---- the mountable turret

TEST_F(Base, AMountableTurretTakesOneHeroAndCountsFrames) {
    Start(R"({"template": "base/MountableTurret", "position": [-10, 16]})", {"Ziro", "Harper"});
    const auto turret = Find<InteractiveTurretBehaviour>("MountableTurret");
    // Both heroes are sent to the same turret. The two answers compared below must differ, which
    // means that exactly one of them got the seat.
    for (const int index : {0, 1})
        Hero(index)->MoveToTarget(New<Entity::Tools::Target>(Entity::Tools::Target{
            .targetType = Entity::Tools::TARGET_TYPE::TURRET, .targetEntity = turret->object}));
    Play(4);
    ASSERT_EQ(turret->states, TURRET_STATE::READY_TO_FIRE);
    EXPECT_NE(Hero(0)->IsSittingInTurret(), Hero(1)->IsSittingInTurret());

    const auto zombie = Dummy({-10, 11});
    Play(0.2f);
    // Moved far away after it was targeted. The shots counted below prove that this turret holds
    // on to a target it has chosen.
    zombie->object->SetPosition({-10, -15, 0});  // it keeps its target
    Time::SetScale(0);
    // Unlike the deployable turret, this one fires and heats up by frames, so it goes on at scale
    // 0. It must still be firing after these 6.6 seconds and be too hot 0.4 later.
    Play(6.6f);
    EXPECT_EQ(turret->states, TURRET_STATE::IN_ACTION);
    EXPECT_TRUE(turret->turretAnimator->IsInState("Degree90"));
    Play(0.4f);
    EXPECT_EQ(turret->states, TURRET_STATE::COOLDOWN);
    // 14 shots of 25 take 350, leaving 650. The wait further down uses the same figure to
    // recognise the first shot after cooling.
    EXPECT_EQ(zombie->stamina, 1000 - 25 * 14);  // a shot each 14 frames

    zombie->object->SetPosition({-10, 11, 0});
    PlayUntil([&] { return zombie->stamina < 1000 - 25 * 14; }, "it has cooled and fires again", 6);
    PlayUntil([&] { return turret->states == TURRET_STATE::COOLDOWN; }, "it is hot again", 8);
    Play(0.2f);
    // The gunner is removed while the turret is hot. It has to count as empty at once, yet go on
    // smoking until it has cooled by itself.
    Destroy(turret->user);
    Play(3);
    EXPECT_TRUE(turret->CheckIfEmpty() && turret->smoke->IsActive());
    Play(1.2f);
    EXPECT_FALSE(turret->smoke->IsActive() || turret->heatBar->IsActive());
}

TEST_F(Base, AHeroSentFromTurretToTurretLeavesTheFirstEmptyAndHushesAWarmOne) {
    Start(R"({"name": "First", "template": "base/MountableTurret", "position": [-14, 14]},
             {"name": "Second", "template": "base/MountableTurret", "position": [-11.5, 14]})");
    const auto first = Find<InteractiveTurretBehaviour>("First"), second = Find<InteractiveTurretBehaviour>("Second");
    Player player;
    Hud().TryShowGUI();
    player.ManTurret("Ziro", first->object);
    PlayUntil([&] { return first->states == TURRET_STATE::READY_TO_FIRE; }, "he mans the first", 5);
    // Warms the second turret by hand so that its cooling is under way when the hero is sent
    // there. The assertion on `cooling` makes sure of that, since the final check would otherwise
    // prove nothing.
    second->overheatElapsed = 6;
    player.ManTurret("Ziro", second->object);
    ASSERT_TRUE(second->cooling.IsPlaying());
    PlayUntil([&] { return second->states == TURRET_STATE::READY_TO_FIRE; }, "he mans the second", 5);
    Frames();
    EXPECT_TRUE(first->CheckIfEmpty());
    EXPECT_FALSE(second->cooling.IsPlaying());
}

}  // namespace
