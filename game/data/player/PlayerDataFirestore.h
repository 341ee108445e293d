/*
 * Mirrors the stored parts of the player's record in the form Firestore takes. Dates and loot
 * boxes have types of their own here, so they need converting, while the other fields keep the
 * types they have in `PlayerData.h`.
 */
#pragma once
#include "game/data/FirestoreDateTime.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Data {

struct PlayerDataFirestore {
    int rank = 0;
    std::vector<Shared<LootContentFirestore>> lootBoxes;
    int moneyNum = 0;
    int dieselNum = 0;
    int aluKeyNum = 0;
    bool hasAluKeyUIPanelUnlocked = false;
    Utils::FirestoreDateTime aluKeyReloadStartDate;
    int brassKeyNum = 0;
    int goldKeyNum = 0;
    bool hasGoldKeyUIPanelUnlocked = false;
    int eventTicketNum = 0;
    bool hasEventTicketUIPanelUnlocked = false;
    int rerollPointNum = 0;
    bool hasRerollPointUIPanelUnlocked = false;
    // Starts at 0, whereas the game's record uses -1 for no event; likewise the runs below start
    // at 0 instead of 5. A blank object therefore doesn't describe a new player.
    int doubleRewardEventStartDayOfYear = 0;
    int availableRunsLeftToday = 0;
    std::string selectedAdventure;
    int unlockedSupportItemSlotCount = 0;
    bool newSupportItemSlotHasntSeenBefore = false;
    int reviewWindowCounter = 0;
    bool isReviewGiven = false;
    SKILL_AIM_CONTROL skillAimControl{};
    std::string currentVersion;
    bool isCommunityBonusRedditClaimed = false, isCommunityBonusDiscordClaimed = false;
    std::string latestNewsID;
    bool hasReadTheLatestNews = false;
    DESCRIBED
};

struct UserMetaFirestore {
    std::string userID, userEmail, userName;
    Utils::FirestoreDateTime lastDate;
    DESCRIBED
};

}  // namespace GVLEngine::Data
