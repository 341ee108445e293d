/*
 * Describes the player's record and answers questions about the loot boxes in it. Boxes are
 * appended as they are won or given, and the lookups read the same list by class without changing
 * it.
 */
#include "game/data/PlayerData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/MissionData.h"
#include "game/data/daily/DailyCycle.h"

#include <algorithm>

namespace GVLEngine::Data {

ENUM(CurrencyType, CASH, ALU_KEY, DIESEL, POWERUP, BRASS_KEY, GOLD_KEY, EVENT_TICKET, REROLL_POINT)
ENUM(SKILL_AIM_CONTROL, SLINGSHOT, DRAG_TO_AIM, JOYSTICK)

FIELDS(UserMeta, userID, userEmail, userName, lastDate)
FIELDS(PlayerSaveableMetaData, rank, lootBoxes, gasolineNum, moneyNum, dieselNum, aluKeyNum, aluKeyReloadStartDate,
       aluKeyReloadStartDateStr, hasAluKeyUIPanelUnlocked, brassKeyNum, goldKeyNum, hasGoldKeyUIPanelUnlocked,
       eventTicketNum, hasEventTicketUIPanelUnlocked, rerollPointNum, hasRerollPointUIPanelUnlocked,
       doubleRewardEventStartDayOfYear, availableRunsLeftToday, selectedAdventure, unlockedSupportItemSlotCount,
       newSupportItemSlotHasntSeenBefore, reviewWindowCounter, isReviewGiven, skillAimControl, currentVersion,
       isCommunityBonusRedditClaimed, isCommunityBonusDiscordClaimed, latestNewsID, hasReadTheLatestNews)
FIELDS(PlayerData, userMeta, saveables, missionDataToLoad, lootboxClassToHandle,
       doubleRewardPromotionHasShowedInThisSession, shopAdWatchInThisSession, shopAdWatchMaxInASession)

void PlayerData::AddLootBox(Shared<LootContent> lootBox) { saveables.lootBoxes.push_back(std::move(lootBox)); }

// Gives the box of this class added last, or nothing when there is none. The box stays in the
// list, so a second call returns the same one.
Shared<LootContent> PlayerData::GetALootBox(LOOTBOX_CLASS lootboxClass) const {
    const auto& boxes = saveables.lootBoxes;
    // Searching from the back finds the newest first: among boxes of classes X, Y, X, asking for X
    // gives the third. Every entry passed on the way must be present, since box is dereferenced
    // untested.
    const auto last = std::find_if(boxes.rbegin(), boxes.rend(),
                                   [&](const auto& box) { return box->lootBoxClass == lootboxClass; });
    return last == boxes.rend() ? nullptr : *last;
}

// Unlike GetALootBox, this skips empty entries, because CountOf tests each one first.
int PlayerData::GetBoxCount(LOOTBOX_CLASS lootboxClass) const {
    return CountOf(saveables.lootBoxes, [&](const LootContent& box) { return box.lootBoxClass == lootboxClass; });
}

// Takes the day from DailyCycle, so it follows that class's idea of when a day begins.
int PlayerData::GetDayOfYear() const { return DailyCycle::Today(); }

}  // namespace GVLEngine::Data
