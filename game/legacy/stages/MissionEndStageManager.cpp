/*
 * Plays the end of a mission step by step: header, money rows, experience of each hero, then a tip
 * or an offer of extra money. Clips and routines take turns: a clip starts a count through
 * MissionEndStageEvents, and when the count is done the routine calls the next step itself. The
 * position is kept in currentRewardID, nextRewardID, currentHeroID and adCounter, so each must
 * move on before the step that reads it. Money is paid as soon as it is known and the labels only
 * catch up, while levels and experience are written as the count runs and ends.
 */
#include "game/legacy/stages/MissionEndStageManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/TipData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/ui/FlyingUIIcon.h"
#include "game/legacy/ui/IconFlight.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

FIELDS(HeroXPRewardContainer, xpBar, xpLevelText, portrait, animator)
DERIVED_FIELDS(MissionEndStageManager, OldStage, playerData, missionResultData, mainMissionHeaderSUCCESS_prefab,
               heroMissionHeaderSUCCESS_prefab, sideMissionHeaderSUCCESS_prefab, missionHeaderFAIL_prefab,
               headerTransform, moneyIcon_prefab, rewardListTransform, heroPanel_prefab, heroListTransform,
               tipLineAnimator, continueBtnAnimator, advert, tipText, tipData, flyingUIIcon)
OPERATIONS(MissionEndStageManager, GetMoneyReward)
FIELDS(MissionEndStageEvents)
EVENTS(MissionEndStageEvents, ShowNextReward, ShowCurrentRewardValue, ShowCurrentHeroXPValue, ShowContinueBtn)

Ref<MissionEndStageManager> MissionEndStageManager::SharedInstance;

// With a table of ten, level 9 can still rise and level 10 is the last. Callers check this before
// they ask for level + 1, so they never ask beyond the table's size.
static bool IsLastLevel(const Data::HeroData& hero, int level) { return level >= std::ssize(hero.xpLevelTable); }

void MissionEndStageManager::OnWake() { BecomeShared(SharedInstance, this); }

void MissionEndStageManager::OnFirstFrame() {
    OldStage::OnFirstFrame();
    // Without money there is no row, and ShowNextReward goes straight on to the heroes.
    if (const int money = missionResultData->moneyReward; money > 0) {
        rewardIconList.push_back({RewardType::MONEY, MakeCopy(moneyIcon_prefab, rewardListTransform), money});
        rewardIconList.back().icon->SetActive(false);
        // Paid here and not at the end of the count, so the sum does not depend on the clips being
        // played through.
        playerData->saveables.moneyNum += money;
    }
    ShowHeader();
}

void MissionEndStageManager::ShowHeader() {
    using enum Data::MissionType;
    const Data::MissionType type = missionResultData->missionType;
    // Failure is tested first and overrides the mission type. Its header hangs below an object
    // found by name, the others below headerTransform, and a successful supply run gets none.
    if (!missionResultData->success) MakeCopy(missionHeaderFAIL_prefab, SceneObject::FindByName("MissionEndUI"));
    else if (type == SURVIVOR_PREQUEL_MISSION) MakeCopy(heroMissionHeaderSUCCESS_prefab, headerTransform);
    else if (type == STORY_EPISODE_MISSION) MakeCopy(mainMissionHeaderSUCCESS_prefab, headerTransform);
    else if (type != SUPPLY_RUN) MakeCopy(sideMissionHeaderSUCCESS_prefab, headerTransform);
}

// ---- rewards

void MissionEndStageManager::ShowNextReward() {
    if (nextRewardID >= std::ssize(rewardIconList)) return ShowNextHeroXPResult();
    PlayUISound("CurrencyReward");
    Shake();
    // The first call leaves current at 0 and next at 1, so the clip that follows counts the row
    // just shown.
    currentRewardID = nextRewardID++;
    rewardIconList[currentRewardID].icon->SetActive(true);
}

Routine MissionEndStageManager::CountRewardValue() {
    // A copy, because the routine outlives this call and RewardProcess may raise the value in the
    // list meanwhile.
    const RewardData row = rewardIconList.at(currentRewardID);
    PlayUISound("CountCurrencyReward");
    co_await CountLabel(row.icon->GetInChildren<Text>(), 0, row.value, 50);
    ShowNextReward();
}

// ---- heroes

void MissionEndStageManager::ShowNextHeroXPResult() {
    // After the last hero, an offer of extra money brings the continue button in directly; without
    // one the tip line comes instead.
    if (currentHeroID >= std::ssize(missionResultData->heroXPRewardList)) {
        if (missionResultData->adsMoneyReward.empty()) return ShowTipLine();
        advert->object->SetActive(true);
        return ShowContinueBtn();
    }
    const Ref<Data::HeroData> hero = missionResultData->heroXPRewardList[currentHeroID].heroData;
    const Data::SurvivorSaveableMetaData& progress = Data::PlayersSurvivor(hero)->saveables;
    Shake();
    // The new panel must be stored before ShowXP, which writes to whichever panel is current.
    heroXPRewardContainer = MakeCopy(heroPanel_prefab, heroListTransform)->Get<HeroXPRewardContainer>();
    heroXPRewardContainer->portrait->picture = hero->heroUIThumbOffSprite;
    // Shows the state before the reward; the bar moves once the clip calls ShowCurrentHeroXPValue.
    ShowXP(*hero, progress.heroLvl, static_cast<float>(progress.xp));
}

void MissionEndStageManager::ShowCurrentHeroXPValue() {
    Shake();
    StartRoutine(CountHeroXPValue());
}

// A level is reached only when the count has passed its threshold by 1.
Routine MissionEndStageManager::CountHeroXPValue() {
    const Data::HeroXPReward reward = missionResultData->heroXPRewardList.at(currentHeroID);
    const Data::HeroData& hero = *reward.heroData;
    // A reference into the player's own data, so a level gained during the count is there at once.
    Data::SurvivorSaveableMetaData& progress = Data::PlayersSurvivor(reward.heroData)->saveables;
    const int total = progress.xp + reward.xpValue;
    PlayUISound("CountCurrencyReward");
    co_await CountTowards(static_cast<float>(progress.xp), static_cast<float>(total), 50, [&](float counted) {
        // From 90 with a reward of 20 and the next level at 100, the level rises at the first step
        // that shows 101 or more. One step gives at most one level.
        if (!IsLastLevel(hero, progress.heroLvl) &&
            counted >= static_cast<float>(hero.xpLevelTable.At(progress.heroLvl + 1) + 1)) {
            ++progress.heroLvl;
            progress.xpCoinNum += 3;
            PlayUISound("CurrencyReward");
            heroXPRewardContainer->animator->SetTrigger("LevelUp");
        }
        // Drawn after the level check, so the bar is measured against the new level's thresholds.
        ShowXP(hero, progress.heroLvl, counted);
    });
    // The exact whole number is stored, not the counted float. It comes before the next hero, so a
    // hero listed twice goes on from the new total.
    progress.xp = total;
    // Without this step the next call would show and count the same hero again.
    ++currentHeroID;
    ShowNextHeroXPResult();
}

void MissionEndStageManager::ShowXP(const Data::HeroData& hero, int level, float xp) {
    // At the last level there is no next threshold to divide by, so the bar stays full.
    float fill = 1;
    if (!IsLastLevel(hero, level)) {
        const auto low = static_cast<float>(hero.xpLevelTable.At(level)),
                   high = static_cast<float>(hero.xpLevelTable.At(level + 1));
        // Between thresholds 100 and 300, an xp of 150 fills a quarter. The clamp holds the bar at
        // full while the count has reached the threshold but the level has not yet risen.
        fill = std::clamp((xp - low) / (high - low), 0.0f, 1.0f);
    }
    heroXPRewardContainer->xpBar->SetLocalScale({fill, 1, 1});
    heroXPRewardContainer->xpLevelText->text = std::to_string(level);
}

// ---- the end

void MissionEndStageManager::ShowTipLine() {
    PlayUISound("CurrencyReward");
    tipText->text = tipData->tipList.at(Random::Int(0, static_cast<int>(tipData->tipList.size())));
    tipLineAnimator->SetTrigger("MoveIn");
}

void MissionEndStageManager::ShowContinueBtn() { continueBtnAnimator->SetTrigger("MoveIn"); }

void MissionEndStageManager::GetReward(RewardType rewardType) {
    // The order matters: isRewarding is set only if an extra reward is left, otherwise it would
    // stay true with no routine to clear it. If it was already true, the call ends here.
    if (adCounter >= std::ssize(missionResultData->adsMoneyReward) || std::exchange(isRewarding, true)) return;
    PlayUISound("HeroAppear");
    // Must come before the routine, which moves adCounter on to the next reward.
    if (rewardType == RewardType::MONEY) playerData->saveables.moneyNum += missionResultData->adsMoneyReward[adCounter];
    advert->SetTrigger("GetReward");
    StartRoutine(RewardProcess(rewardType));
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

Routine MissionEndStageManager::RewardProcess(RewardType rewardType) {
    flyingUIIcon->CreateFlyingIcon();
    // The labels wait until the icon has landed.
    co_await flyingUIIcon->StartFly();
    for (RewardData& row : rewardIconList) {
        if (row.type != rewardType) continue;
        row.icon->GetInChildren<AnimationMachine>()->SetTrigger("Paff");
        PlayUISound("CountCurrencyReward");
        // The row keeps the new sum and the label counts up from the old one: 200 with 50 more
        // runs from 200 to 250. The count is started without waiting for it.
        const int before = std::exchange(row.value, row.value + missionResultData->adsMoneyReward[adCounter]);
        StartRoutine(CountLabel(row.icon->GetInChildren<Text>(), before, row.value, 100));
    }
    co_await NextFrame();
    // Moved on only after the loop has read the current amount, and before isRewarding lets the
    // next request in.
    ++adCounter;
    isRewarding = false;
    advert->SetTrigger("MoveOut");
}

}  // namespace GVLEngine::Deprecated
