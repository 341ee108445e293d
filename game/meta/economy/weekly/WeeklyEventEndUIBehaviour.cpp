/*
 * Closes a run of a weekly event by paying the milestones it passed, adding its points to the
 * saved score and then playing the result. The order in OnFirstFrame matters: CalculateRewards
 * works out the passed milestones from the score before the run, so it must come before SaveScore
 * raises that score. DoAnimation starts last and only displays, with the records already up to
 * date. ShowPassing sends a reward icon to the counter of its kind, which Grant has to have made
 * by then.
 */
#include "game/meta/economy/weekly/WeeklyEventEndUIBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/control/counters/BattleCurrencyUIPanel.h"
#include "game/battle/control/counters/IngameResourceIconMover.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/economy/weekly/WeeklyChallengeManager.h"
#include "game/meta/economy/weekly/WeeklyEventUserRow.h"
#include "game/meta/economy/weekly/WeeklyResultBarBehaviour.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

DERIVED_FIELDS(WeeklyEventEndUIBehaviour, EndScreen, headerGO, headerPic, weeklyEventNameTxt, weeklyResultBarGO,
               yourUserRowGO, continueBtnGO, moneyIconPrefab, dieselIconPrefab, aluKeyIconPrefab, brassKeyIconPrefab,
               goldKeyIconPrefab, rareBoxIconPrefab, epicBoxIconPrefab, legedaryBoxIconPrefab)

namespace {

using Screen = WeeklyEventEndUIBehaviour;
using Mover = IngameResourceIconMover;

// Ties a kind of reward to its counter on this screen and to the icon that flies there. It holds
// member pointers instead of objects, so the table can be constant and is applied to whichever
// screen and mover exist at the time.
struct RewardLook {
    RewardType type;
    Ref<SceneObject> Screen::* counter;
    Ref<SceneObject> Mover::* flyingIcon;
};
// In the order of `WeeklyRewardType`.
constexpr RewardLook rewardLooks[] = {
    {RewardType::MONEY, &Screen::moneyIconPrefab, &Mover::cashPrefab},
    {RewardType::DIESEL, &Screen::dieselIconPrefab, &Mover::dieselPrefab},
    {RewardType::RARE_BOX, &Screen::rareBoxIconPrefab, &Mover::rareBoxPrefab},
    {RewardType::EPIC_BOX, &Screen::epicBoxIconPrefab, &Mover::epicBoxPrefab},
    {RewardType::LEGENDARY_BOX, &Screen::legedaryBoxIconPrefab, &Mover::legendaryBoxPrefab},
    {RewardType::ALU_KEY, &Screen::aluKeyIconPrefab, &Mover::aluKeyPrefab},
    {RewardType::BRASS_KEY, &Screen::brassKeyIconPrefab, &Mover::brassKeyPrefab},
    {RewardType::GOLD_KEY, &Screen::goldKeyIconPrefab, &Mover::goldKeyPrefab},
    {RewardType::MONEY, &Screen::moneyIconPrefab, &Mover::cashPrefab},
    {RewardType::DIESEL, &Screen::dieselIconPrefab, &Mover::dieselPrefab},
};

// The value of the enum is the index, so a kind added to `WeeklyRewardType` needs its row at the
// same place in the table. Several kinds may share a look: values 0 and 8 both lead to MONEY.
const RewardLook& LookOf(const Data::PersonalMilestone& milestone) {
    return rewardLooks[static_cast<int>(milestone.personalMilestoneRewardType)];
}

}  // namespace

void WeeklyEventEndUIBehaviour::OnFirstFrame() {
    currentEvent = Records().WeeklyEventOrderData()->GetMetaDataOfCurrentlyOngoingWeeklyEvent();
    // Without a known event nothing is paid or saved. The button is shown right here because
    // DoAnimation, which otherwise shows it, isn't started.
    if (!currentEvent) return continueBtnGO->SetActive(true);
    headerPic->picture = currentEvent->headerPic;
    weeklyEventNameTxt->text = currentEvent->weeklyEventNameStr;
    CalculateRewards();
    SaveScore();
    StartRoutine(DoAnimation());
}

int WeeklyEventEndUIBehaviour::PointsOfTheRun() { return Result().personalCollectibles; }

void WeeklyEventEndUIBehaviour::ShowPassing(const Data::PersonalMilestone& milestone, Ref<SceneObject> marker) {
    Shake();
    const Ref<Mover> mover = Mover::SharedInstance;
    const RewardLook& look = LookOf(milestone);
    // The mover is dereferenced first, then the member pointer picks its icon. The routine is
    // started on the mover, not on this screen, and it needs the counter from IconOf to exist
    // already.
    mover->StartRoutine(mover->DoCollect(*mover.*look.flyingIcon, milestone.personalMilestoneRewardValue, marker,
                                         IconOf(look.type)->Get<BattleCurrencyUIPanel>()));
}

void WeeklyEventEndUIBehaviour::CalculateRewards() {
    // The old score is excluded and the new one included, so successive runs neither skip a
    // milestone nor pay it twice. With 80 before and a run of 50, the milestones at 100 and 130
    // are paid, while the one at 80 belonged to an earlier run and the one at 131 is still ahead.
    const int before = Records().CurrentWeeklyEventPlayerData()->highScore, after = before + PointsOfTheRun();
    for (const Data::PersonalMilestone& milestone : currentEvent->personalMilestoneList)
        if (before < milestone.reachableScore && milestone.reachableScore <= after) Grant(milestone);
    collectedResourcesGO->SetActive(!rewardIconList.empty());
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

void WeeklyEventEndUIBehaviour::Grant(const Data::PersonalMilestone& milestone) {
    const Data::WeeklyRewardType kind = milestone.personalMilestoneRewardType;
    const int value = milestone.personalMilestoneRewardValue;
    // There is one counter for each RewardType: a second money milestone in the same run finds the
    // first one's counter and adds no other.
    if (const RewardLook& look = LookOf(milestone); !IconOf(look.type)) {
        AddReward(look.type, this->*look.counter, value);
        SetActive(IconOf(look.type), true);
    }
    // A kind that is a currency is earned as one sum. For the others the value is a number of
    // boxes, each generated separately, so a value of 3 adds three boxes.
    if (const auto currency = Wallet::CurrencyOf(kind)) return Wallet::Earn(*currency, value);
    for (int i = 0; i < value; ++i)
        Records().PlayerData()->AddLootBox(Shop::LootBoxGenerator::GeneratePercentageTypeBox(Wallet::BoxOf(kind)));
}

// Together with the rewards: a game that ended between the two would pay the same milestones again.
void WeeklyEventEndUIBehaviour::SaveScore() {
    // Despite its name, highScore is a running total: 80 and a run of 50 make 130, whatever the
    // best single run was.
    Records().CurrentWeeklyEventPlayerData()->highScore += PointsOfTheRun();
    // This changes the entry only in memory, so it has to come before the save that follows.
    Multiplayer::WeeklyChallengeManager::RefreshPlayerDeckDataForWeeklyEvent();
    TrySave(&SaveGame::GameSaveManager::SaveCurrentWeeklyEventPlayerToFirestore,
            Data::WeeklyChallengeLink::SharedInstance->GetOngoingEvent());
}

Routine WeeklyEventEndUIBehaviour::DoAnimation() {
    headerGO->SetActive(true);
    co_await Seconds(1);
    Shake();
    SetActive(MapDataManager::SharedInstance->weeklyConfettiGO, true);
    weeklyResultBarGO->SetActive(true);
    yourUserRowGO->SetActive(true);
    // No standings are read on this screen, so dots take the place of the position.
    yourUserRowGO->Get<LocationStage::WeeklyEventUserRow>()->IngameInit("...",
                                                                        *Records().CurrentWeeklyEventPlayerData());
    co_await NextFrame();
    co_await weeklyResultBarGO->Get<Multiplayer::WeeklyResultBarBehaviour>()->DoAnimation();
    Shake();
    // The button comes last on this path, so the player can't continue while the result bar is
    // still moving.
    continueBtnGO->SetActive(true);
}

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
