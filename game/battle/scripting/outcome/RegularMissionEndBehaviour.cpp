/*
 * Plays the end of a regular mission as one routine: background, stars, heroes, rewards, and then
 * an offer, a tip and the button. It reads the mission result and pays nothing of it out again;
 * only the money for advertisements is added here. The offers form a chain: `TryShowNextAd` puts
 * up a panel, `ShowAnAd` starts the video, `GetReward` pays, and `FlyAdMoney` moves on to the next
 * offer. `adCounter` and `isOfferOpen` hold the chain together: the first names the current offer,
 * the second lets it be paid once.
 */
#include "game/battle/scripting/outcome/RegularMissionEndBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/counters/IngameResourceIconMover.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/outcome/AdwertPanel.h"
#include "game/battle/scripting/outcome/Payout.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/TipData.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/platform/VideoOffer.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

using Business::Marketing::AdwertPanel;
using Data::TrySave;
using SaveGame::GameSaveManager;

DERIVED_FIELDS(RegularMissionEndBehaviour, EndScreen, defeatGO, hintBuffGO, victoryBgGO, starsGO, stars0GO, stars1GO,
               stars2GO, stars3GO, paffTr1, paffTr2, paffTr3, moneyIconPrefab, adTransform, advertPrefab, tipData,
               tipLineGO, tipText, okButtonMiddleGO)

namespace {

// Compared with the stars of the player as a whole, not with those of this mission: at 9 there is
// no offer, at 10 there is.
constexpr int starsForOffers = 10;

Data::PlayerData& Player() { return *DataManager::SharedInstance->PlayerData(); }

}  // namespace

void RegularMissionEndBehaviour::OnFirstFrame() {
    mission = MapDataManager::Mission();
    // Without a mission neither rewards nor the animation are set up.
    if (!mission) return;
    // A defeat counts as no stars, whatever number the result carries.
    starsCollected = Result().success ? Result().starsEarnedLatest : 0;
    if (Result().moneyReward > 0) AddReward(RewardType::MONEY, moneyIconPrefab, Result().moneyReward);
    if (Result().busShieldReward && mission->busShieldData)
        AddReward(RewardType::BUSSHIELD, mission->busShieldData->shieldRewardGO, 1);
    StartRoutine(DoAnimation());
}

// ---- the sequence

Routine RegularMissionEndBehaviour::DoAnimation() {
    const bool success = Result().success;
    SetActive(success ? victoryBgGO : defeatGO, true);
    // Only a won story mission has the row of stars. Other victories go straight on to the heroes,
    // and a defeat pauses briefly instead.
    if (!success) co_await Seconds(0.2);
    else if (mission->missionType == Data::MissionType::STORY_EPISODE_MISSION) co_await ShowStars();
    // This is the rate that `PayOut` hands to `GiveXp`, so what is shown and what was given are
    // counted at the same pace.
    co_await ShowHeroes(0.1f, regularXpCountRate);
    if (!success) SetActive(hintBuffGO, true);
    if (!rewardIconList.empty()) co_await ShowRewards();
    // The offer isn't awaited: tip and button follow at once, and the player needn't take it.
    if (Player().GetStars() >= starsForOffers) TryShowNextAd();
    ShowTip();
    co_await Seconds(0.1);
    SetActive(okButtonMiddleGO, true);
}

Routine RegularMissionEndBehaviour::ShowStars() {
    const Ref<SceneObject> looks[] = {stars0GO, stars1GO, stars2GO, stars3GO}, places[] = {paffTr1, paffTr2, paffTr3};
    SetActive(starsGO, true);
    // Each round swaps one look of the row for the next. With 2 stars, `stars0GO` gives way to
    // `stars1GO` with a puff at `paffTr1`, then that to `stars2GO` with a puff at `paffTr2`. The
    // limit of 3 keeps `shown + 1` within the four looks.
    for (int shown = 0; shown < std::min(starsCollected, 3); ++shown) {
        PlayUISound("GetStar");
        co_await Seconds(0.2);
        SetActive(looks[shown], false);
        SetActive(looks[shown + 1], true);
        Puff(places[shown]);
    }
    // Lifts the wait that `CheckingThreeStarsAchievement` set on the battle's object, now that the
    // last star is in.
    Data::LetAchievementCardsWaitFor(nullptr);
}

void RegularMissionEndBehaviour::ShowTip() {
    if (!tipData || tipData->tipList.empty()) return;
    tipText->text = tipData->tipList[Random::Int(0, static_cast<int>(tipData->tipList.size()))];
    SetActive(tipLineGO, true);
}

// ---- offers

void RegularMissionEndBehaviour::TryShowNextAd() {
    const std::vector<int>& amounts = Result().adsMoneyReward;
    Log::Message("TryShowNextAd()");
    // This comes before the check of the counter, so that the panel of the last offer goes away
    // too when no other follows.
    if (advert) Destroy(advert->object);
    Log::Message("adCounter: " + std::to_string(adCounter));
    Log::Message("MapDataManager.SharedInstance.missionResultDataObject.adsMoneyReward.Count: " +
                 std::to_string(amounts.size()));
    // With two amounts, the counter values 0 and 1 each bring an offer, and 2 ends the chain. An
    // empty list ends it at once.
    if (adCounter >= std::ssize(amounts)) return;

    Log::Message("OKAY! ");
    PlayUISound("AdAppear");
    advert = MakeCopy(advertPrefab, adTransform)->Get<AdwertPanel>();
    Log::Message("advert: " + advert->object->Name());
    advert->Init(amounts[adCounter], adCounter == 0 ? "LevelCompleteFirstReward" : "LevelCompleteSecondReward", this);
    // Set only when the new panel is ready, since `GetReward` works on `advert`.
    isOfferOpen = true;
}

void RegularMissionEndBehaviour::ShowAnAd(const std::string& placementID) {
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    advert->object->SetActive(false);  // without its button it would look as if it had been paid; `GetReward` shows it
    Utils::VideoOffer{.placementID = placementID,
                      .waiter = gui ? gui->externalWaiterUIGO : nullptr,
                      .screen = this,
                      .pay = [this] { GetReward(RewardType::MONEY); }}
        .Take();
}

void RegularMissionEndBehaviour::GetReward(RewardType rewardType) {
    // The type is tested first, so a call for another reward leaves the offer open. The exchange
    // closes it in the same step, and a repeated call for money finds it closed.
    if (rewardType != RewardType::MONEY || !std::exchange(isOfferOpen, false)) return;
    // The counter still names the paid offer here; `FlyAdMoney` raises it only after the coins
    // have flown.
    const int amount = Result().adsMoneyReward[adCounter];
    PlayUISound("Tick1");
    advert->object->SetActive(true);
    // Stops the panel's own animation while the reward is taken off it. `FlyAdMoney` switches it
    // on again.
    advert->Get<AnimationMachine>()->SetEnabled(false);
    SetActive(advert->rewardGO, false);
    Puff(advert->paffTransform);
    StartRoutine(FlyAdMoney(amount));
    // Paid and saved without waiting for the flight, so leaving the screen while the coins are in
    // the air costs the player nothing.
    Player().saveables.moneyNum += amount;
    TrySave(&GameSaveManager::SavePlayerDataToFirestore);
}

// A replay that brought no money has no icon to fly to.
Routine RegularMissionEndBehaviour::FlyAdMoney(int amount) {
    Log::Message("ad _value = " + std::to_string(amount));
    // Looked up first because the flight needs both a mover and an icon. If either is lacking,
    // only the flight is skipped and the chain still goes on.
    const Ref<SceneObject> icon = IconOf(RewardType::MONEY);
    if (const auto mover = IngameResourceIconMover::SharedInstance; mover && icon)
        co_await mover->DoCollectMoney(amount, advert->paffTransform, icon->Get<BattleCurrencyUIPanel>());
    co_await Seconds(0.1);
    // Raised once the flight is done and before `TryShowNextAd`, which would otherwise offer the
    // same amount again.
    ++adCounter;
    const Ref<AnimationMachine> animator = advert->Get<AnimationMachine>();
    // `GetReward` had switched the animation off, and the trigger needs it running.
    animator->SetEnabled(true);
    animator->SetTrigger("MoveOut");
    co_await Seconds(0.1);
    TryShowNextAd();
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
