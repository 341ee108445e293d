/*
 * Names the fields of the Firestore forms of the player's progress and identity.
 */
#include "game/data/player/PlayerDataFirestore.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

// `gasolineNum` and `aluKeyReloadStartDateStr` of `PlayerSaveableMetaData` have no place here,
// which is why they are not stored. A new stored field belongs in both lists.
FIELDS(PlayerDataFirestore, rank, lootBoxes, moneyNum, dieselNum, aluKeyNum, hasAluKeyUIPanelUnlocked,
       aluKeyReloadStartDate, brassKeyNum, goldKeyNum, hasGoldKeyUIPanelUnlocked, eventTicketNum,
       hasEventTicketUIPanelUnlocked, rerollPointNum, hasRerollPointUIPanelUnlocked, doubleRewardEventStartDayOfYear,
       availableRunsLeftToday, selectedAdventure, unlockedSupportItemSlotCount, newSupportItemSlotHasntSeenBefore,
       reviewWindowCounter, isReviewGiven, skillAimControl, currentVersion, isCommunityBonusRedditClaimed,
       isCommunityBonusDiscordClaimed, latestNewsID, hasReadTheLatestNews)
FIELDS(UserMetaFirestore, userID, userEmail, userName, lastDate)

}  // namespace GVLEngine::Data
