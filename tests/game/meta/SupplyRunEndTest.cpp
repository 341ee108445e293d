/*
 * Checks the screen that ends a supply run: what its crate pays, when that is doubled, and which
 * buttons can be tapped meanwhile. Begin() sets the clock, starts a scene with a single enemy and
 * then fills the purse; Win() removes that enemy and waits until the gold button is offered. From
 * there a test taps a button and compares the records with what they held before. Both the key
 * used and the clock decide the payment, so changes to keys or difficulty belong between Begin()
 * and Win().
 */
#include "engine/core/Time.h"
#include "engine/ui/Text.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/meta/missions/SupplyRunEndUIBehaviour.h"
#include "tests/kit/Interface.h"
#include "tests/kit/Mission.h"
#include "tests/kit/Player.h"
#include "tests/kit/Waiting.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using PlayState::Management::MapDataManager;
using PlayState::Management::GUI::MissionEndUI::SupplyRunEndUIBehaviour;

namespace {

constexpr auto firstRun = GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DO_FIRST_AIRDROP_RUN;
// Wednesday is a day of double rewards and Tuesday is not; both start at noon, which leaves about
// twelve hours until the day ends.
const DateTime tuesday = DateTime::Of(2026, 5, 5, 12), wednesday = DateTime::Of(2026, 5, 6, 12);

PlayerSaveableMetaData& Purse() { return Records().PlayerData()->saveables; }
int Xp() { return Records().SurvivorsData()->GetSurvivorByHeroName("Harper")->saveables.xp; }
int Items() { return static_cast<int>(Records().UpgradeItemsData()->saveable.upgradeItems.size()); }
bool CanTap(const std::string& button) { return ReachFor("SupplyRunEnd/" + button).hindrance.empty(); }

// On its easy level the crate holds 10 experience, 40 cash and one item.
class SupplyRunEnd : public Mission {
protected:
    void Begin(DateTime now, int runsLeft = 5, bool isFirstRun = false) {
        missionData = "campaign/Airdrop";
        Time::SetUtcNow(now);
        Start(R"({"name": "Days", "components": ["DoubleRewardDaysManager"]},
                 {"name": "Group", "components": [{"EnemyGroupBehaviour": {"enemyList": ["#Group/Slowie"]}}],
                  "children": [{"template": "zombies/Slowie", "position": [18, 18]}]})",
              R"({"name": "Outcome", "components": [{"MapDataManager": {"enemyGroupEasyGO": "#Group"}}]})");
        Records().GlobalLearningData()->GetPhase(firstRun)->hasLearned = !isFirstRun;
        // Set after Start(), with one key of each kind so that a test can see which one is spent,
        // and no cash so that the balance afterwards equals the reward.
        Purse().availableRunsLeftToday = runsLeft;
        Purse().aluKeyNum = Purse().goldKeyNum = 1;
        Purse().moneyNum = 0;
    }
    void Win() {
        Destroy(Find("Group/Slowie"));
        WaitFor("OpenWithGold");
    }
    void WaitFor(const std::string& button) {
        PlayUntil([&] { return CanTap(button); }, button + " is offered", 30);
        Play(0.4f);
    }
    static void Look(const std::string& name) {
        // Pictures are saved only when the environment variable PICTURES names a folder; the check
        // that the screen fits runs either way.
        if (const char* folder = std::getenv("PICTURES")) Player::SavePicture(folder + ("/" + name + ".png"));
        ExpectScreenFits(Screen().object);
    }
    static SupplyRunEndUIBehaviour& Screen() {
        return *MapDataManager::SharedInstance->GetMissionEndUI()->GetInChildren<SupplyRunEndUIBehaviour>();
    }
    static std::string Captions() {
        return Screen().rewardButtonInstructionTxt->text + " " + Screen().doubleRewardButtonInstructionTxt->text;
    }
};

struct Opening {
    const char* name;
    DateTime now;
    int runsLeft;
    bool withGold;
    int times, runsAfter;
    const char* captions;
};

class CrateOpening : public SupplyRunEnd, public testing::WithParamInterface<Opening> {};

TEST_P(CrateOpening, TheKeyAndTheDayEachDoubleWhatTheCrateHolds) {
    const auto& [name, now, runsLeft, withGold, times, runsAfter, captions] = GetParam();
    Begin(now, runsLeft);
    Win();
    Look(std::string("Crate ") + name);
    EXPECT_EQ(Captions(), captions);
    // Experience and items may not start at zero, so their gain is measured from here; cash was
    // set to 0 by Begin().
    const int xp = Xp(), items = Items();
    Tap(withGold ? "OpenWithGold" : "SupplyRunEnd/Open");
    // Right after the tap none of the three buttons may work, or the crate could be opened twice
    // or left half opened.
    EXPECT_FALSE(CanTap("Open") || CanTap("OpenWithGold") || CanTap("Leave"));
    WaitFor("Again");
    Look(std::string("Opened ") + name);
    EXPECT_EQ(Xp() - xp, 10 * times);
    EXPECT_EQ(Purse().moneyNum, 40 * times);
    EXPECT_EQ(Items() - items, times);
    EXPECT_EQ(Purse().availableRunsLeftToday, runsAfter);
    EXPECT_EQ(Purse().aluKeyNum, withGold ? 1 : 0);
    EXPECT_EQ(Purse().goldKeyNum, withGold ? 0 : 1);
}

// On Wednesday a run left doubles the reward and is used up by the opening, and gold doubles it
// again: DayAndGold pays 2 * 2 * 40 = 160 cash and goes from 1 run to 0. With no runs left
// Wednesday pays like a Tuesday, so gold makes it 80.
INSTANTIATE_TEST_SUITE_P(, CrateOpening,
                         testing::Values(Opening{"Plain", tuesday, 5, false, 1, 5, "Reward: 2x Reward:"},
                                         Opening{"Day", wednesday, 5, false, 2, 4, "2x Reward: 4x Reward:"},
                                         Opening{"DayAndGold", wednesday, 1, true, 4, 0, "2x Reward: 4x Reward:"},
                                         Opening{"NoRunsLeft", wednesday, 0, true, 2, 0, "Reward: 2x Reward:"}),
                         [](const auto& row) { return row.param.name; });

TEST_F(SupplyRunEnd, TheFullestCrateFitsTheScreen) {
    Begin(wednesday);
    MapDataManager::Mission()->selectedDifficult = MissionDifficulty::NIGHTMARE;
    Win();
    Tap("OpenWithGold");
    WaitFor("Again");
    Look("Fullest");
    EXPECT_TRUE(Screen().diffNightmareGO->IsActive() && !Screen().diffEasyGO->IsActive());
    // 200 cash at this level, doubled by the day and again by the gold key, makes 800.
    EXPECT_EQ(Purse().moneyNum, 4 * 200);
    EXPECT_EQ(Screen().rewardIconList.size(), 1u + 4 * 3);
}

TEST_F(SupplyRunEnd, ACrateThatIsOpenedAtOnceIsNotOfferedForGoldAsWell) {
    Begin(tuesday);
    Destroy(Find("Group/Slowie"));
    // Win() would wait for the gold button; here the plain one is tapped as soon as it can be.
    PlayUntil([&] { return CanTap("Open"); }, "the crate can be opened", 30);
    Tap("SupplyRunEnd/Open");
    Play(0.3f);
    EXPECT_FALSE(CanTap("OpenWithGold"));
}

TEST_F(SupplyRunEnd, WithoutAKeyTheCrateStaysShut) {
    Begin(wednesday);
    Purse().aluKeyNum = Purse().goldKeyNum = 0;
    Win();
    Tap("SupplyRunEnd/Open");
    Tap("OpenWithGold");
    const Ref<SceneObject> warning = Screen().noGoldKeyWarningGO;
    ASSERT_TRUE(warning);
    // A second request while the warning is shown must keep the same object and not stack another
    // on top.
    Screen().ClickDoubleReward();
    EXPECT_EQ(Screen().noGoldKeyWarningGO, warning);
    Play(0.4f);
    Look("No key");
    EXPECT_TRUE(SceneObject::FindByName("NoKey"));
    EXPECT_EQ(Purse().moneyNum, 0);
    EXPECT_EQ(Purse().availableRunsLeftToday, 5);
    EXPECT_TRUE(CanTap("Leave") && CanTap("Open"));
    PlayUntil([&] { return !warning; }, "the warning is gone, so that it can come again", 6);
}

TEST_F(SupplyRunEnd, TheDoubleRewardsEndWithTheDay) {
    Begin(wednesday, 3);
    Win();
    EXPECT_EQ(Screen().availableTxt->text, "Available today: 3/5");
    EXPECT_TRUE(Screen().endTimeTxt->text.starts_with("11h 59m"));
    // The last second of Wednesday already counts as over, and the 3 runs that were left drop to
    // 0.
    Time::SetUtcNow(DateTime::Of(2026, 5, 6, 23, 59, 59));
    Frames(2);
    EXPECT_EQ(Screen().doubleRewardDescTitleTxt->text, "Event has ended for you.");
    EXPECT_EQ(Captions(), "Reward: 2x Reward:");
    EXPECT_EQ(Purse().availableRunsLeftToday, 0);
}

TEST_F(SupplyRunEnd, AfterASleepThroughTheDaysEndItPromisesNoMoreThanItPays) {
    Begin(wednesday, 3);
    Win();
    // Jumps straight to Thursday noon, so the screen never sees the moment the day ends. The gold
    // key alone doubles now: 2 * 40 = 80.
    Time::SetUtcNow(wednesday.PlusDays(1));
    Frames(2);
    EXPECT_EQ(Captions(), "Reward: 2x Reward:");
    EXPECT_FALSE(Screen().doubleRewardEventHeaderGO->IsActive());
    Tap("OpenWithGold");
    EXPECT_EQ(Purse().moneyNum, 80);
}

TEST_F(SupplyRunEnd, TheFirstRunShowsNoDoubleRewardsButOpensThemUp) {
    Begin(wednesday, 5, true);
    Win();
    // Although it is Wednesday with 5 runs left, the header stays hidden on this first run;
    // reaching its end marks the phase as learned.
    EXPECT_FALSE(Screen().doubleRewardEventHeaderGO->IsActive());
    EXPECT_TRUE(Records().GlobalLearningData()->HasLearned(firstRun));
}

TEST_F(SupplyRunEnd, ADefeatHasNoCrate) {
    Begin(tuesday);
    MapDataManager::SharedInstance->ForceFail();
    WaitFor("Again");
    Look("Defeat");
    EXPECT_TRUE(CanTap("Continue"));
    EXPECT_FALSE(Screen().crateGO->IsActive() || CanTap("Open") || CanTap("OpenWithGold"));
    EXPECT_EQ(Purse().moneyNum, 0);
}

}  // namespace
