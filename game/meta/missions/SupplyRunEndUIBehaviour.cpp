/*
 * Runs the screen after a supply run, from showing the outcome to paying out the crate.
 * DoAnimation shows victory or defeat and, on a win, brings up the buttons one after another; a
 * click on a reward button leads to OpenCrate, which spends the key, works out the two factors,
 * books the rewards and starts the routine that shows them. The mission result is the shared
 * record: the mission is read from it and the rewards are written to it. Meanwhile OnFrame keeps
 * the countdown going and withdraws the promise of doubled rewards when the time is up.
 */
#include "game/meta/missions/SupplyRunEndUIBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/counters/UpgradeItemRewardIcon.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/MissionResult.h"
#include "game/battle/scripting/outcome/XpCountUp.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/TipData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/economy/daily/DoubleRewardDaysManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/ui/TimeSpanText.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

DERIVED_FIELDS(SupplyRunEndUIBehaviour, EndScreen, titleGO, crateGO, victoryBgGO, defeatBgGO, victoryGO, defeatGO,
               missionNameTxt, diffEasyGO, diffNormalGO, diffHardGO, diffNightmareGO, doubleRewardEventHeaderGO,
               timerWatchGO, timerPanelGO, endTimeTxt, availableTxt, doubleRewardDescTitleTxt, moneyIconPrefab,
               upgradeItemIconPrefab, tipData, tipLineGO, tipText, exitButtonGO, rewardButtonGO, doubleRewardButtonGO,
               afterOpenExitButtonGO, afterOpenRetryButtonGO, rewardButtonInstructionTxt,
               doubleRewardButtonInstructionTxt, noGoldKeyWarningPrefab)
OPERATIONS(SupplyRunEndUIBehaviour, ClickReward, ClickDoubleReward)

namespace {

using Business::Marketing::DoubleRewardDaysManager;
using Data::CurrencyType;

// GiveXp and ShowHeroes both get this rate, so the booking and the display of XP work with the
// same value.
constexpr float xpCountRate = 0.5f;

// Returns a reference into the player's save, so a decrement through it changes the stored count
// itself.
int& RunsLeft() { return Records().PlayerData()->saveables.availableRunsLeftToday; }

void SavePlayer() { TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore); }

// Without a manager there is no event, so the answer is false and not a null access.
bool IsDoubleRewardDay() {
    return DoubleRewardDaysManager::SharedInstance && DoubleRewardDaysManager::SharedInstance->IsEventOngoing();
}

}  // namespace

void SupplyRunEndUIBehaviour::OnFrame() {
    const Ref<DoubleRewardDaysManager> days = DoubleRewardDaysManager::SharedInstance;
    // The countdown needs the manager; without one the texts stay as ShowDoubleRewards left them.
    if (!days) return;
    const double timeLeft = days->GetTimeUntilEndOfDayUtc();
    endTimeTxt->text = TimeSpanText(timeLeft);
    // The check for remaining runs keeps this from being called on each further frame once the
    // count has reached zero.
    if (timeLeft <= 0 && RunsLeft() > 0) days->EndTodaysRuns();
    // The timer panel doubles as the record of what the texts currently promise, since
    // ShowDoubleRewards switches it together with them. The texts are thus redrawn when the time
    // runs out under a promise, and not on every frame.
    const bool promisesDouble = timerPanelGO->IsActiveSelf();
    if (promisesDouble && !DoubleRewardDaysManager::HasTimeLeft()) ShowDoubleRewards();
}

Routine SupplyRunEndUIBehaviour::DoAnimation() {
    ShowOutcome(Result().success);
    ShowDoubleRewards();
    if (Result().success) {
        Shake();
        SetActive(MapDataManager::SharedInstance->weeklyConfettiGO, true);
        co_await Seconds(1);
        exitButtonGO->SetActive(true);
        co_await Seconds(0.2f);
        rewardButtonGO->SetActive(true);
        co_await Seconds(0.2f);
        // The reward button has been clickable for 0.2 seconds by now. If the crate was opened in
        // that time, OpenCrate has already hidden the buttons, and showing this one again would
        // offer a second key for the same crate.
        doubleRewardButtonGO->SetActive(!isOpened);
    } else {
        titleGO->SetPosition(titleGO->Position() + Vector3(0, -1.5f));
        // After a defeat there is no crate to open, so the buttons that otherwise follow the
        // rewards come at once.
        co_await ShowWaysOn();
    }
    tipText->text = tipData->tipList.at(Random::Int(0, static_cast<int>(tipData->tipList.size())));
    tipLineGO->SetActive(true);
    co_await NextFrame();
    Records().GlobalLearningData()->LearnOnce(Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_DO_FIRST_AIRDROP_RUN);
}

void SupplyRunEndUIBehaviour::ShowOutcome(bool isWon) {
    for (const Ref<SceneObject>& part : {victoryBgGO, victoryGO, crateGO}) SetActive(part, isWon);
    for (const Ref<SceneObject>& part : {defeatBgGO, defeatGO}) SetActive(part, !isWon);
    const Data::MissionData& mission = *Result().missionData;
    missionNameTxt->text = mission.title;
    const Ref<SceneObject> badges[] = {diffEasyGO, diffNormalGO, diffHardGO, diffNightmareGO};
    // The array must keep the order of the difficulty's enum values, as the index is compared with
    // the value. A value of 2 lights diffHardGO and turns the other three off.
    for (int i = 0; i < std::ssize(badges); ++i) SetActive(badges[i], i == static_cast<int>(mission.selectedDifficult));
}

void SupplyRunEndUIBehaviour::ShowDoubleRewards() {
    const bool isDoubled = DoubleRewardDaysManager::DoesNextRunPayDouble();
    doubleRewardEventHeaderGO->SetActive(IsDoubleRewardDay());
    availableTxt->text = "Available today: " + std::to_string(RunsLeft()) + "/5";
    doubleRewardDescTitleTxt->text =
        isDoubled ? "All rewards are doubled for a limited time." : "Event has ended for you.";
    SetActive(timerWatchGO, isDoubled);
    SetActive(timerPanelGO, isDoubled);
    rewardButtonInstructionTxt->text = isDoubled ? "2x Reward:" : "Reward:";
    // The gold key's factor of 2 multiplies with that of the day: 2 x 2 gives 4x while the event
    // pays, and 1 x 2 gives 2x otherwise.
    doubleRewardButtonInstructionTxt->text = isDoubled ? "4x Reward:" : "2x Reward:";
}

void SupplyRunEndUIBehaviour::OpenCrate(CurrencyType key) {
    const Data::MissionData& mission = *Result().missionData;
    // Looked up before the key is spent: at() throws if the list has no entry for this difficulty,
    // and then no key is lost.
    const Data::MissionRewardObj& entry = mission.rewardSupplyRun.at(static_cast<int>(mission.selectedDifficult));
    if (!Wallet::Spend(key, 1)) {
        // At most one warning is made while an earlier one still exists. A failed payment leaves
        // the crate closed and the buttons in place.
        if (key == CurrencyType::GOLD_KEY && !noGoldKeyWarningGO)
            noGoldKeyWarningGO = MakeCopy(noGoldKeyWarningPrefab, object);
        return;
    }
    // Set before anything else happens, because DoAnimation may still be waiting to show the gold
    // key button.
    isOpened = true;
    for (const Ref<SceneObject>& button : {exitButtonGO, rewardButtonGO, doubleRewardButtonGO})
        button->SetActive(false);
    // The day's factor is fetched just once per crate, since fetching it uses up a run. It is also
    // fetched before CalculateRewards saves, so the lowered count is saved along with the money.
    CalculateRewards(entry, GetDoubleRewardMultiplicator(), key == CurrencyType::GOLD_KEY ? 2 : 1);
    StartRoutine(DoShowRewards());
}

// Not a plain getter: while the event pays, each call lowers the stored count and redraws it. With
// 3 runs left it writes 2/5 and returns 2; otherwise it returns 1 and changes nothing.
int SupplyRunEndUIBehaviour::GetDoubleRewardMultiplicator() {
    if (!DoubleRewardDaysManager::DoesNextRunPayDouble()) return 1;
    availableTxt->text = "Available today: " + std::to_string(--RunsLeft()) + "/5";
    return 2;
}

void SupplyRunEndUIBehaviour::CalculateRewards(const Data::MissionRewardObj& entry, int byDay, int byKey) {
    Data::MissionResultData& result = Result();
    // The day's factor goes in before the hero bonus and the key's factor is applied after it. For
    // 100 money on a double day with a gold key, the bonus is worked out on 200 and its result is
    // then doubled. An entry without money puts 0 into the bonus.
    result.moneyReward = byKey * WithHeroCashBonus(entry.moneyReward ? byDay * entry.moneyRewardVolumen : 0);
    if (result.moneyReward > 0) AddReward(RewardType::MONEY, moneyIconPrefab, result.moneyReward);
    Records().PlayerData()->saveables.moneyNum += result.moneyReward;
    // The run count and the money lie in the same player record, so this one save covers both.
    SavePlayer();

    // Each hero of the team gets the full amount; it is not shared out. An entry of 50 XP with
    // both factors at 2 gives every hero 200.
    if (entry.xpReward)
        for (const std::string& name : Records().TeamData()->saveables.heroes)
            GiveXp(result.heroXPRewardList.emplace_back(Records().SurvivorsData()->GetHeroDataByName(name),
                                                        byDay * byKey * entry.xpRewardVolumen),
                   xpCountRate);
    if (!entry.upgradeItems) return;
    for (const Data::MissionRewardUpgradeItemObj& kind : entry.upgradeItemList) {
        // The factors multiply the number of items, not their strength: a volume of 3 with both
        // factors at 2 generates 12 items, each with an icon of its own.
        for (int i = 0; i < kind.volumen * byDay * byKey; ++i) {
            result.upgradeItems.push_back(Records().UpgradeItemsData()->GenerateUpgradeItem(kind.synergy, true));
            AddReward(RewardType::UPGRADE_ITEM, upgradeItemIconPrefab, 1);
            // The icon at the back is the one that AddReward has just made, and the item at the
            // back is its item, so these three steps have to stay together and in this order.
            rewardIconList.back().icon->Get<UpgradeItemRewardIcon>()->Init(result.upgradeItems.back());
        }
    }
}

Routine SupplyRunEndUIBehaviour::DoShowRewards() {
    crateGO->Get<AnimationMachine>()->SetTrigger("CrateOpen");
    co_await Seconds(0.5f);
    co_await ShowHeroes(0.2f, xpCountRate);
    co_await Seconds(0.2f);
    // An entry that pays just XP leaves no icons, and the routine goes straight on to the buttons.
    if (!rewardIconList.empty()) co_await ShowRewards();
    co_await ShowWaysOn();
}

Routine SupplyRunEndUIBehaviour::ShowWaysOn() {
    afterOpenExitButtonGO->SetActive(true);
    co_await Seconds(0.2f);
    afterOpenRetryButtonGO->SetActive(true);
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
