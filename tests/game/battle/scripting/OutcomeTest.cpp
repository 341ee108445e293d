/*
 * Plays battles to a win or a defeat and checks what decides them, what they pay, what the end
 * screen shows and what is still there after a restart. The Outcome tests build a small scene with
 * Begin(), end it with Win() or by losing something, and let PlayToTheEnd() wait for the end
 * screen. They then read the result from the running battle and the player's records. The table
 * tests compute the reward directly, many times in one battle. The last group runs the whole game,
 * where ForceSuccess() or ForceFail() decides the battle.
 */
#include "engine/content/Content.h"
#include "engine/core/Scene.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/objects/field/FarmableObject.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/AdwertPanel.h"
#include "game/battle/scripting/outcome/MissionResult.h"
#include "game/battle/scripting/outcome/RegularMissionEndBehaviour.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/data/DataManager.h"
#include "game/data/SceneRecords.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/items/UpgradeItem.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/data/units/DamageType.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "services/cloud/LocalAnalytics.h"
#include "tests/kit/Mission.h"
#include "tests/kit/RunningEvent.h"
#include "tests/kit/WebAddress.h"
#include "tests/kit/WholeGame.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using namespace GVLEngine::PlayState::Management;
using GUI::MissionEndUI::RegularMissionEndBehaviour;
using GUI::MissionEndUI::RewardType;
using Team::TeamController;
using testing::ElementsAre;

namespace {

// These helpers return references through the manager of the running battle without testing it, so
// they may be called only once a mission has started. After a scene change they lead to the new
// battle.
MapDataManager& TheBattle() { return *MapDataManager::SharedInstance; }
MissionData& Played() { return *TheBattle().missionData; }
MissionResultData& Result() { return *TheBattle().missionResultDataObject; }
int& Money() { return Records().PlayerData()->saveables.moneyNum; }
SurvivorSaveableMetaData& Hero(const std::string& name) {
    return Records().SurvivorsData()->GetSurvivorByHeroName(name)->saveables;
}
Ref<MissionData> Campaign(const std::string& name) { return Content::Find<MissionData>("campaign/" + name); }
bool IsShown(const std::string& name) { return static_cast<bool>(SceneObject::FindByName(name)); }
// The button counts only when it is both there and active. This makes it usable as a condition for
// PlayUntil() from any moment of the battle on.
bool CanContinue() {
    const Ref<SceneObject> button = TheBattle().GetMissionEndUI()->FindChild("RegularEnd/Continue");
    return button && button->IsActive();
}

// The stars go to a mission that none of these tests plays, so the starsEarned of the played one
// stays as it was.
void GiveStars(int stars) { Campaign("OnTheRoad")->saveables.starsEarned = stars; }

// "Deserted Streets" (normal, 50 experience on level 1) with Ziro, Harper and Vu. Radidi; completing "Goal" wins it.
class Outcome : public Mission {
protected:
    // Both texts are pasted behind an existing entry, so each has to begin with a comma when it is
    // not empty. Another mission than the usual one must be put into missionData before this call.
    void Begin(const std::string& objects = "", const std::string& fields = "") {
        Start(R"({"name": "Goal", "components": ["GameEventTrigger"]})" + objects,
              R"({"name": "Outcome", "components": [{"MapDataManager": {"successCondition": "#Goal")" +
                  fields + "}}]}");
    }
    // Works once per Begin(), as a completed node leaves the scene and there would be no Goal left
    // to find.
    void Win() {
        Find<Utils::GameEventTrigger>("Goal")->Complete();
        Frames();
    }
    // The half second after the button's appearance comes before anything is read or tapped on the
    // screen.
    void PlayToTheEnd() {
        PlayUntil(CanContinue, "the end screen's button", 20);
        Play(0.5f);
    }
    static std::vector<std::string> Events() { return services::Local<services::LocalAnalytics>().Events(); }
};

// ---- the decision

TEST_F(Outcome, ALostHeroLosesTheMissionAtTheNextSlowTest) {
    Begin();
    Played().busShieldHasJustFarmed = true;
    const auto ziro = TeamController::SharedInstance->GetHeroByName("Ziro");
    ziro->GetInChildren<Entity::Hero::HeroStaminaController>()->TakeDamage(10000, DamageType::ULTIMATE);
    // The slow test comes on every 150th frame, so this stretch is sure to contain one while Ziro
    // is down but not yet gone.
    Frames(150);
    EXPECT_FALSE(TheBattle().missionHasEnded);  // could still be revived
    Time::SetScale(2);
    // A Ref turns false when its object is destroyed, so the captured handle itself tells of his
    // death.
    PlayUntil([&] { return !ziro; }, "his death");
    // With the time stopped the defeat must still be noticed, which works because the slow test
    // goes by frames and not by scaled time.
    Time::SetScale(0);
    PlayUntil(MapDataManager::HasEnded, "the defeat", 3);
    EXPECT_TRUE(PlayState::Events::ClickManager::IsIn(PlayState::Events::ControlMode::ON_CINEMATIC));
    // Fulfilling the goal after the defeat must change nothing: the events below hold one "failed"
    // and no "completed".
    Win();
    PlayToTheEnd();

    EXPECT_THAT(Events(), ElementsAre("MAP_DesertedStreets_started", "MAP_DesertedStreets_failed"));
    EXPECT_TRUE(IsShown("Defeat") && IsShown("Hint") && IsShown("Rewards"));
    EXPECT_FALSE(IsShown("Victory") || IsShown("Stars"));
    // The fallen Ziro keeps his place among the three heroes on the screen, although he gets no
    // experience.
    EXPECT_EQ(SceneObject::FindByName("Heroes")->ChildCount(), 3);
    EXPECT_EQ(Hero("Ziro").xp, 0);
    EXPECT_EQ(Records().DeployablesData()->GetDeployable(Played().supportItemDataReward)->saveable.status,
              UnitStatus::LOCKED);
    ExpectScreenFits(TheBattle().GetMissionEndUI());
}

TEST_F(Outcome, ADefeatListsWhoWasThereAlsoTheFallen) {
    // Only Ziro is there from the start. Harper joins late and then falls, Aiden and Roger never
    // come. The list must therefore hold Harper but neither of the other two.
    Start("", Squad(R"("predefinedTeam": [
              {"heroData": "heroes/Ziro"}, {"heroData": "heroes/Harper", "addLater": true},
              {"heroData": "heroes/Aiden", "addLater": true}, {"heroData": "heroes/Roger", "meetLater": true}])"));
    Team().LateInitializeAHero("Harper");
    Team().KillHero(Team().GetHeroByName("Harper"));
    TheBattle().ForceFail();
    std::vector<std::string> listed;
    for (const HeroXPReward& row : Result().heroXPRewardList) listed.push_back(row.heroData->name);
    EXPECT_THAT(listed, ElementsAre("Ziro", "Harper"));
}

TEST_F(Outcome, ALostFailObjectCountsOnEvery150thFrameAndThenBeatsASuccess) {
    Begin(R"(, {"name": "Truck"})", R"(, "failObjectList": ["#Truck"])");
    Destroy(Find("Truck"));
    // Together with the frames that Begin() has used, this stops just short of the 150th. Win()
    // carries the battle over it, so that the fulfilled goal and the lost truck meet, and the
    // defeat has to come first. If Begin() takes more or fewer frames, this number must follow.
    Frames(147);
    EXPECT_FALSE(TheBattle().missionHasEnded);
    Win();
    EXPECT_TRUE(TheBattle().failedMission);
}

TEST_F(Outcome, ADefeatWaitsForThePauseWindowAndThenStopsTheScript) {
    Begin(R"(, {"name": "Truck"},
               {"name": "Waves", "components": [{"EnemyWavesObjective": {"dependencies": ["#Goal"]}}]},
               {"name": "Afterwards", "components": [{"EndCinematicTrigger": {"dependencies": ["#Waves"]}}]})",
          R"(, "failObjectList": ["#Truck"])");
    Tap("PauseButton");
    // The truck is lost behind the open pause window. The defeat may be declared only after
    // Resume, however long the window stays.
    Destroy(Find("Truck"));
    Play(4);
    EXPECT_FALSE(TheBattle().missionHasEnded);
    Tap("Resume");
    PlayToTheEnd();
    EXPECT_TRUE(IsShown("Defeat"));
    // The defeat removes Waves without completing it. Afterwards depends on it and must stay
    // inactive, so a dependency that has vanished this way may not pass for a fulfilled one.
    EXPECT_FALSE(Find("Waves") || Find<Utils::GameEventStatus>("Afterwards")->isActive);
}

TEST_F(Outcome, NoLessonOutlastsTheBattle) {
    Begin(R"(, {"name": "Later", "components": ["GameEventStatus"]},
               {"template": "lessons/Instruction", "components": [
                 {"SimpleJanaInstructionTutorialTrigger": {"completionTrigger": "#Later"}}]},
               {"name": "Exit", "template": "script/Checkpoint", "position": [9, 0], "components": [
                 {"CheckpointTrigger": {"janaTutorialCoatchPrefab": "lessons/ScrollCoach"}}]},
               {"name": "PauseLesson", "template": "lessons/Pause"},
               {"name": "Page", "components": [{"TutorialWindowOpenTrigger": {
                 "tutorialWindowPrefab": "lessons/BuildingPage", "waitBeforeStart": 3}}]})");
    // After two seconds three lessons are visible, while Page still waits for its third second.
    // The win thus meets lessons that are open and one that is yet to come, and has to stop both
    // kinds.
    Play(2);
    const Ref<SceneObject> label = Find("PauseLesson/Screen/Label");
    EXPECT_TRUE(IsShown("Coach") && IsShown("ScrollCoach") && label->IsActive());
    Win();
    Frames();
    EXPECT_FALSE(IsShown("Coach") || IsShown("ScrollCoach") || label->IsActive());
    PlayToTheEnd();
    EXPECT_FALSE(IsShown("BuildingPage"));
}

TEST_F(Outcome, ACinematicThatEndsAfterTheWinGivesNothingBack) {
    Begin(R"(, {"name": "End", "components": [{"EndCinematicTrigger": {"dependencies": ["#Start"]}}]},
               {"name": "Start", "components": ["StartCinematicTrigger"]})");
    // Start leaves the scene when its bars are in, which frees End to run. The win is placed a
    // moment later, so that it falls into the closing of the cinematic.
    PlayUntil([] { return !Find("Start"); }, "the bars are in");
    Play(0.2f);
    Win();
    PlayUntil([] { return !Find("End"); }, "the bars are out");
    // End has finished by now, and after it the player would have the controls again. As the
    // mission is already won, the input must stay scripted and the pause button hidden.
    EXPECT_TRUE(PlayState::Events::ClickManager::IsScripted());
    EXPECT_FALSE(IsShown("PauseButton") || Hud().TryHideGUI());
}

TEST_F(Outcome, AWinFillsTheVaultOnceAndEndsAfterTheConfetti) {
    Begin();
    // 140 and 30 would make 170, but the vault stops at 150. The battle's own amount goes to 0 all
    // the same, so nothing is left that could be paid in a second time.
    Records().WastelandBankVaultData()->collectedCash = 140;
    Result().collectedCashForBankVault = 30;
    Hud().TryShowGUI();
    Play(1);
    Win();
    // The first decision stands: a defeat forced after the win must leave the success as it is.
    TheBattle().ForceFail();
    EXPECT_TRUE(Result().success);
    EXPECT_TRUE(EnemyController::SharedInstance->cutieMode);
    EXPECT_EQ(Records().WastelandBankVaultData()->collectedCash, 150);
    EXPECT_EQ(Result().collectedCashForBankVault, 0);
    // This and the 0.2 seconds below enclose the moment at which the end screen replaces the
    // confetti, about four seconds after the win.
    Play(3.9f);
    EXPECT_TRUE(IsShown("Confetti"));
    EXPECT_FALSE(IsShown("MissionEnd") || IsShown("PauseButton"));
    Play(0.2f);
    EXPECT_TRUE(IsShown("Victory"));
    EXPECT_THAT(Events(), ElementsAre("MAP_DesertedStreets_started", "MAP_DesertedStreets_completed"));
}

TEST_F(Outcome, ASupplyRunIsWonByItsDifficultysGroupEvenWhileTheTimeComesToAStop) {
    missionData = "campaign/Airdrop";
    Prepare(R"({"name": "Easy", "components": ["EnemyGroupBehaviour"]},
               {"name": "Hard", "active": false,
                "components": [{"EnemyGroupBehaviour": {"enemyList": ["#Hard/Slowie"]}}],
                "children": [{"template": "zombies/Slowie", "position": [18, 18]}]})",
            R"({"name": "Outcome", "components": [
                 {"MapDataManager": {"enemyGroupEasyGO": "#Easy", "enemyGroupHardGO": "#Hard"}}]})");
    // Set after Prepare() and before Start(), because the manager chooses between the two groups
    // when the mission starts. Easy is then switched off and Hard, which was inactive, becomes the
    // group to beat.
    Campaign("Airdrop")->selectedDifficult = MissionDifficulty::HARD;
    Start();
    EXPECT_FALSE(Find("Easy")->IsActive());
    Frames(130);
    // The time is already slowing down here. The last enemy falls during this, and the win must
    // still be noticed and bring the scale back to 1.
    EXPECT_LT(Time::Scale(), 1);
    Destroy(Find("Hard/Slowie"));
    Play(3);
    EXPECT_TRUE(Result().success);
    EXPECT_EQ(Time::Scale(), 1);
    ASSERT_TRUE(IsShown("SupplyRunEnd"));
    ExpectScreenFits(TheBattle().GetMissionEndUI());
}

class WeeklyOutcome : public Outcome {
protected:
    // The clock is set first, ten seconds before the event ends, so that the mission starts inside
    // a running event. The pump is both the object to farm and the one whose loss ends the battle.
    WeeklyOutcome() {
        Time::SetUtcNow(DateTime::Of(2026, 5, 1, 11, 59, 50));
        RunWeeklyEventUntil(DateTime::Of(2026, 5, 1, 12));
        missionData = "campaign/LongNight";
        Begin(R"(, {"name": "Pump", "template": "objects/OilPump", "position": [8, 8]})",
              R"(, "farmableObject": "#Pump", "failObjectList": ["#Pump"])");
    }
};

TEST_F(WeeklyOutcome, ItEndsWithItsScoreWhenTheGuardedObjectIsLost) {
    TheBattle().farmableObject->collectedGoods = 7;
    Destroy(Find("Pump"));
    Play(5);
    // The pump stands in failObjectList, which means a defeat in the regular mission. In the
    // weekly event the same loss ends the run as a success, and the 7 goods collected so far
    // become the score.
    EXPECT_TRUE(Result().success);
    EXPECT_EQ(Result().personalCollectibles, 7);
    EXPECT_TRUE(IsShown("WeeklyEventEnd"));
}

TEST_F(WeeklyOutcome, ItEndsWithTheEventAndLeadsToTheLobby) {
    // 9.5 of the ten seconds are over, so the event still runs. The next 2.5 go past its end and
    // leave time for the screen to appear.
    Play(9.5f);
    EXPECT_FALSE(TheBattle().missionHasEnded);
    Play(2.5f);
    ASSERT_TRUE(IsShown("TimeIsOver"));
    EXPECT_EQ(Records().userNavigationData->command, MapCommand::GO_TO_WEEKLY_EVENT_LOBBY);
    ExpectScreenFits(TheBattle().GetMissionEndUI());
}

// ---- the result

TEST_F(Outcome, StarsAndMoneyGoByTheBusAndTheStarsBefore) {
    using enum MissionDifficulty;
    // The bus has 100 health at most: from 90 on it gives three stars, from 50 on two, above 0
    // one. Only stars beyond those of before bring money, so 49 after none pays 12 on normal, but
    // 1 after one star pays nothing. MAP_DayOne2 gives three stars even with a health of 1, and on
    // easy the first win there pays 260 instead of 30.
    const struct {
        float health;
        int before;
        MissionDifficulty difficulty;
        const char* scene;
        int stars, money;
        std::vector<int> offers;
    } cases[] = {
        {90, 0, EASY, "", 3, 30, {20, 30}},
        {90, 0, EASY, "MAP_CrazyWorld2", 3, 260, {20, 30}},
        {90, 0, NORMAL, "MAP_CrazyWorld2", 3, 60, {25, 75}},
        {1, 0, EASY, "MAP_DayOne2", 3, 260, {20, 30}},
        {89, 0, HARD, "", 2, 45, {25, 50}},
        {50, 1, NIGHTMARE, "", 2, 36, {60}},
        {49, 0, NORMAL, "", 1, 12, {20}},
        {1, 1, NORMAL, "", 1, 0, {}},
        {0, 0, NORMAL, "", 0, 0, {}},
        {100, 1, HARD, "", 3, 90, {50, 100}},
        {100, 2, HARD, "", 3, 60, {40, 60}},
        {100, 3, EASY, "", 3, 0, {15, 45}},
        {60, 3, EASY, "", 2, 0, {}},
        // After a lost run: without stars of its own, a win leaves those of before.
        {1, 3, EASY, "MAP_DayOne2", 3, 0, {15, 45}},
        {0, 2, NORMAL, "", 2, 0, {}},
    };
    Begin(R"(, {"name": "Bus", "template": "base/Bus", "position": [0, 8]})");
    const auto bus = Entity::BaseCamp::BaseCampBehaviour::SharedInstance;
    for (const auto& one : cases) {
        SCOPED_TRACE(testing::Message() << "case " << &one - cases);
        bus->maxHealth = 100;
        bus->health = one.health;
        // Assigning a whole new struct also resets the fields not named here, so no case inherits
        // the latest stars of the one before.
        Played().saveables = {.starsEarned = one.before};
        Played().difficulty = one.difficulty;
        Played().sceneName = one.scene;
        // Called directly instead of winning, which lets one battle serve all the cases.
        CreateRewardData_SUCCESS(TheBattle());
        EXPECT_EQ(Result().starsEarnedLatest, one.stars);
        EXPECT_EQ(Result().moneyReward, one.money);
        EXPECT_EQ(Result().adsMoneyReward, one.offers);
    }
}

TEST_F(Outcome, WithoutABusTheSquadsHealthGivesTheStars) {
    Begin();
    // Each member is at 60 percent, which lies between the limits of 50 and 90 and so gives two
    // stars, as it would for a bus.
    for (const auto& member : Team().teamMemberObjectList)
        member.ai->stamina = member.ai->staminaMax * 0.6f;
    Win();
    EXPECT_EQ(Played().saveables.starsEarnedLatest, 2);
}

TEST_F(Outcome, ASharedBonusCountsTheMoneyAsItsHeroFindsIt) {
    Begin();
    const auto equip = [](const std::string& hero, UpgradeItemSynergyType set) {
        for (int piece = 0; piece < 6; ++piece)
            Records().UpgradeItemsData()->GenerateUpgradeItem(set, true)->changeables.ownerHeroName = hero;
    };
    equip("Ziro", UpgradeItemSynergyType::Urban);          // 15 more
    equip("Harper", UpgradeItemSynergyType::Boss);         // a share
    equip("Vu. Radidi", UpgradeItemSynergyType::Gambler);  // 20 more
    const auto boss = UpgradeItemSynergyTypeListData::FindAuthored(UpgradeItemSynergyType::Boss);
    boss->cashRewardBonusPercent = 0.6f;  // counts as 1
    // Ziro makes 115 of the 100. Harper's share of 1 then adds another 115, and Vu. Radidi's 20
    // come last, which gives 250. Taking the share from the first 100 would give 235, taking it
    // from the sum of all fixed bonuses 270.
    EXPECT_EQ(WithHeroCashBonus(100), 135 + 115);
}

TEST_F(Outcome, AWinCountsForTheTasksThatItFulfils) {
    using enum MissionType;
    using enum GVLTaskType;
    // Each case takes away one thing: 60 percent health costs only the task for three stars, the
    // barrel only the one without it. A prequel never counts for three stars, even with full
    // health, and a side mission counts for none of the tasks.
    const struct {
        MissionType mission;
        float health;
        std::string equipped;
        std::vector<int> pieces;  // of: win, win without a barrel, win with three stars
    } wins[] = {
        {STORY_EPISODE_MISSION, 1, "", {1, 1, 1}},
        {STORY_EPISODE_MISSION, 0.6f, "", {1, 1, 0}},
        {STORY_EPISODE_MISSION, 1, "Explosive Barrel", {1, 0, 1}},
        {SURVIVOR_PREQUEL_MISSION, 1, "", {1, 1, 0}},
        {SIDE_MISSION, 1, "", {0, 0, 0}},
    };
    Begin();
    SceneObject::Make("Tasks")->Add<TaskSystem::TasksManager>();
    for (const auto& win : wins) {
        // A new list replaces that of the case before, so the pieces start afresh. The reference
        // is good for this round only.
        TaskList& today = Records().TasksData()->tasksOfToday.emplace();
        // The search result is used without a test, so every type named here has to exist among
        // the authored tasks.
        for (const GVLTaskType type : {COMPLETE, COMPLETE_WITHOUT_SUPPORT_ITEM, COMPLETE_WITH_3STARS})
            today.push_back(New<TaskSaveableMetaData>(
                (*std::ranges::find(Records().TasksData()->tasks, type, &GVLTask::taskType))->saveables));
        Played().missionType = win.mission;
        for (const auto& member : Team().teamMemberObjectList) member.ai->stamina = member.ai->staminaMax * win.health;
        Records().SupportItemsData()->saveable.usedSupportItems = {win.equipped};
        CreateRewardData_SUCCESS(TheBattle());
        std::vector<int> pieces;
        for (const auto& task : today) pieces.push_back(task->pieces);
        EXPECT_EQ(pieces, win.pieces) << "case " << &win - wins;
    }
}

// ---- the end screen

TEST_F(Outcome, AWinGivesExperienceLevelsMoneyAndUnlocks) {
    Begin();
    GiveStars(9);
    Played().rewardRegular.xpRewardVolumen = 110;  // just what the third level takes
    Played().heroDataReward = Records().SurvivorsData()->GetHeroDataByName("Mason");
    Played().busShieldHasJustFarmed = true;
    Hero("Harper") = {.heroLvl = 2, .xp = 95};
    Hero("Vu. Radidi") = {.heroLvl = 30, .xp = 13500};
    const int before = Money();
    Win();
    PlayToTheEnd();

    const auto progress = [](const char* name) {
        return std::vector{Hero(name).xp, Hero(name).heroLvl, Hero(name).xpCoinNum};
    };
    // Ziro climbs from level 1 to 3 and gets three coins for each of the two levels. Harper
    // receives only 20 experience, but 95 + 20 passes the 110 of level 3, which makes one level
    // and three coins. Vu. Radidi gains the same 20 without a new level, and so without coins.
    EXPECT_THAT(progress("Ziro"), ElementsAre(110, 3, 6));
    EXPECT_THAT(progress("Harper"), ElementsAre(115, 3, 3));
    EXPECT_THAT(progress("Vu. Radidi"), ElementsAre(13520, 30, 0));
    // Three new stars on normal, as in the table above.
    EXPECT_EQ(Money() - before, 60);
    EXPECT_EQ(Hero("Mason").status, UnitStatus::UNLOCKED_NEW_UNSEEN);
    EXPECT_EQ(Records().PlayerData()->saveables.unlockedSupportItemSlotCount, 2);
    // Index 1 is the second slot: the Medkit that this mission unlocks is put straight into it.
    EXPECT_EQ(Records().SupportItemsData()->saveable.usedSupportItems.at(1), "Medkit");
    EXPECT_TRUE(Played().saveables.busShieldHasAlreadyFarmed);
    EXPECT_FALSE(Played().busShieldHasJustFarmed) << "a replay would promise it again";
    EXPECT_EQ(SceneObject::FindByName("Rewards")->ChildCount(), 2);
    EXPECT_TRUE(IsShown("Stars3"));
    EXPECT_FALSE(IsShown("Offer"));
}

TEST_F(Outcome, WhatIsShownIsNotPushedAsideByWhatFollows) {
    Begin();
    Played().busShieldHasJustFarmed = true;
    Win();
    // The rows fill up one entry at a time. Watching the first entry's x shows whether a later one
    // shifts what the player is already looking at.
    const auto placeOfFirst = [](const char* row) { return SceneObject::FindByName(row)->Child(0)->LocalPosition().x; };
    PlayUntil([] { return IsShown("Heroes") && SceneObject::FindByName("Heroes")->ChildCount() > 0; }, "a hero", 20);
    // Gives the layout a chance to place the new entry before its position is remembered. The
    // later comparison is exact, as not even a small shift is allowed.
    Frames();
    const float hero = placeOfFirst("Heroes");
    PlayUntil([] { return IsShown("Rewards"); }, "a reward", 20);
    Frames();
    const float reward = placeOfFirst("Rewards");
    PlayToTheEnd();
    EXPECT_EQ(placeOfFirst("Heroes"), hero);
    EXPECT_EQ(placeOfFirst("Rewards"), reward);
}

TEST_F(Outcome, APrequelGivesOnlyItsHeroExperience) {
    missionData = "campaign/NightClass";
    Begin();
    Hero("Aiden") = {.heroLvl = 2, .xp = 60};
    Result().moneyReward = 60;  // of the mission before, as the next line
    Result().heroXPRewardList = {{Records().SurvivorsData()->GetHeroDataByName("Ziro"), 50}};
    Win();
    PlayToTheEnd();
    EXPECT_TRUE(Played().saveables.isCompleted);
    // Aiden gets 25 on top of his 60. The entry left over for Ziro must be dropped, or he would
    // gain 50 here, and the old 60 money must not bring up a row of rewards.
    EXPECT_EQ(Hero("Aiden").xp, 85);
    EXPECT_EQ(Hero("Ziro").xp, 0);
    EXPECT_FALSE(IsShown("Stars") || IsShown("Rewards"));
}

TEST_F(Outcome, OffersArePaidOnceEachAlsoWithoutAMoneyIcon) {
    Begin();
    GiveStars(7);
    // With all three stars earned before, the win itself pays nothing, so the whole difference in
    // money comes from the offers.
    Played().saveables.starsEarned = 3;
    const int before = Money();
    Win();
    PlayToTheEnd();
    const auto screen = TheBattle().GetMissionEndUI()->GetInChildren<RegularMissionEndBehaviour>();
    Tap("Offer/Get");
    // Asks the screen once more for the offer just tapped. Tap and call together may bring 15, not
    // 30. The same is tried with the second offer below, where 15 + 45 make the 60.
    screen->GetReward(RewardType::MONEY);
    EXPECT_EQ(Money() - before, 15);
    Play(1);
    EXPECT_EQ(screen->advert->placementID, "LevelCompleteSecondReward");
    EXPECT_EQ(screen->advert->volumenText->text, "+45");
    Tap("Offer/Get");
    Play(1);
    screen->GetReward(RewardType::MONEY);
    EXPECT_EQ(Money() - before, 60);
    EXPECT_FALSE(IsShown("Offer"));
}

TEST_F(Outcome, NightfallAsksForAReviewWhereThereIsAStorePage) {
    missionData = "campaign/Nightfall";
    for (const auto& [page, command] : {std::pair{"", MapCommand::NO_COMMAND},
                                        {"https://example.org/store", MapCommand::SHOW_REVIEW_WINDOW}}) {
        Begin();
        // Not used by name, but it has to live until the end of the round: the page must be in
        // place before the win and while the mission ends.
        const WebAddress store("storePage", page);
        Win();
        Play(5);
        EXPECT_EQ(Records().userNavigationData->command, command) << page;
    }
}

// ---- in the whole game

using WholeOutcome = WholeGame;

TEST_F(WholeOutcome, TheFirstMissionIsPlayedAgainUntilItIsWon) {
    StartAsNewPlayer();
    Campaign("DayOne")->sceneName = "MAP_DayOne2";
    TheBattle().missionData = Campaign("DayOne");
    Result().collectedCashForBankVault = 12;
    TheBattle().ForceFail();
    PlayUntil(CanContinue, "the end screen's button");
    // The defeat was decided under the first mission's scene name. From here on the mission names
    // the scene that is running, so that Continue can load it again.
    Campaign("DayOne")->sceneName = Scenes::CurrentName();
    const Ref<MapDataManager> lost = MapDataManager::SharedInstance;
    Play(0.5f);
    Tap("RegularEnd/Continue");
    // Waits until the old manager is destroyed and a new one exists. Otherwise Result() could
    // still read the lost battle, with its 12 for the vault.
    PlayUntil([&] { return !lost && MapDataManager::SharedInstance; }, "the mission again");
    EXPECT_EQ(Result().collectedCashForBankVault, 0) << "a win would bring what the lost battle has brought";
}

TEST_F(WholeOutcome, ABackstorysAchievementComesAlsoAfterADefeat) {
    StartAsNewPlayer();
    TheBattle().missionData = Campaign("NightClass");
    TheBattle().ForceFail();
    PlayUntil(CanContinue, "the end screen's button");
    // A regular mission's achievement is checked after a win further down. For this backstory it
    // is enough to have played it to its end.
    EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted("The last ninja"));
}

TEST_F(WholeOutcome, AWinIsKeptWhenTheGameIsClosedBeforeItsEndScreen) {
    StartAsNewPlayer();
    TheBattle().missionData = Campaign("DesertedStreets");
    Played().rewardRegular.xpRewardVolumen = 60;
    Played().heroDataReward = Records().SurvivorsData()->GetHeroDataByName("Mason");
    StoreEverything();
    // A copied number and not the reference that Money() returns, since the restart loads the
    // player's data anew.
    const int before = Money();
    TheBattle().ForceSuccess();
    // One second is well before the end screen, so everything checked after the restart must have
    // been granted and stored at the moment of the win.
    Play(1);
    ExpectAllIsStored();

    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Save().playerData->saveables.moneyNum - before, 60);
    EXPECT_EQ(Campaign("DesertedStreets")->saveables.starsEarnedLatest, 3);
    EXPECT_EQ(Save().survivorsData->GetSurvivorByHeroName("Ziro")->saveables.heroLvl, 2);
    EXPECT_EQ(Save().deployablesData->GetDeployableByName("Medkit")->saveable.status, UnitStatus::UNLOCKED_NEW_UNSEEN);
    EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted("Scouts guide to the zombie apocalypse"));
}

TEST_F(WholeOutcome, AnOfferWhoseVideoIsSkippedDoesNotLookPaid) {
    StartAsNewPlayer();
    TheBattle().missionData = Campaign("DesertedStreets");
    GiveStars(10);
    TheBattle().ForceSuccess();
    PlayUntil(CanContinue, "the end screen's button");
    Play(0.5f);
    Tap("Offer/Get");
    Play(0.5f);
    Tap("PlaceholderClip/Skip");
    Frames(2);
    // The skipped offer has to disappear altogether, as an offer that stayed on the screen could
    // be taken for a paid one.
    EXPECT_FALSE(IsShown("Offer"));
}

TEST_F(WholeOutcome, WhatAWinAndItsVideoBringIsThereAfterARestart) {
    StartAsNewPlayer();
    TheBattle().missionData = Campaign("DesertedStreets");
    Played().supportItemDataReward = nullptr;  // as in a replay; it would store the money too
    GiveStars(10);
    const int before = Money();
    Result().collectedCashForBankVault = 12;
    TheBattle().ForceSuccess();
    PlayUntil(CanContinue, "the end screen's button");
    Play(0.5f);
    ExpectScreenFits(TheBattle().GetMissionEndUI());
    ExpectAllIsStored();
    Tap("Offer/Get");
    // The tap only starts the video. The money is still the 60 of the win, and the offer's 25
    // arrive when the video is through.
    EXPECT_EQ(Money() - before, 60);
    PlayUntil([&] { return Money() - before > 60; }, "the video's money");
    // Checked a second time because the video's money comes after the win was stored and needs
    // storing of its own. The 85 after the restart are these 60 + 25.
    ExpectAllIsStored();
    Play(5);
    EXPECT_EQ(SceneObject::FindByName("MoneyIcon")->GetInChildren<Text>()->text, "85");
    Tap("RegularEnd/Continue");
    PlayUntilScene("LocationStage");

    Restart();
    PlayUntilScene("LocationStage");
    EXPECT_EQ(Save().playerData->saveables.moneyNum - before, 85);
    EXPECT_EQ(Campaign("DesertedStreets")->saveables.starsEarnedLatest, 3);
    EXPECT_EQ(Save().survivorsData->GetSurvivorByHeroName("Ziro")->saveables.xp, 50);
    EXPECT_EQ(Save().wastelandBankVaultData->collectedCash, 12);
    EXPECT_EQ(Save().tasksData->GetTasksOfToday().at(2)->pieces, 1);  // "complete missions"
    EXPECT_TRUE(AchievementsLink::SharedInstance->IsAchievementCompleted("Scouts guide to the zombie apocalypse"));
}

}  // namespace
