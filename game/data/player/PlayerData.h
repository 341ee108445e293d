/*
 * Holds what the game knows of a player: identity, stored progress and currencies, and marks that
 * last for one session. `PlayerData` joins the three, and its methods either search the boxes in
 * `saveables` or compute totals from other records. The split matters when adding a field, because
 * the session part is not stored.
 */
#pragma once
#include "game/data/economy/LootContent.h"

namespace GVLEngine::Data {

struct MissionData;

enum class CurrencyType { CASH, ALU_KEY, DIESEL, POWERUP, BRASS_KEY, GOLD_KEY, EVENT_TICKET, REROLL_POINT };
enum class SKILL_AIM_CONTROL { SLINGSHOT, DRAG_TO_AIM, JOYSTICK };

// Kept apart from the progress, and with a Firestore counterpart of its own.
struct UserMeta {
    std::string userID, userEmail, userName;
    DateTime lastDate;
    DESCRIBED
};

struct PlayerSaveableMetaData {
    // A stored number that can differ from what `GetRank` computes.
    int rank = 0;
    std::vector<Shared<LootContent>> lootBoxes;  // in the order received
    int gasolineNum = 0;                         // not stored
    int moneyNum = 0;
    int dieselNum = 0;
    int aluKeyNum = 0;  // at most 99
    DateTime aluKeyReloadStartDate;  // UTC
    std::string aluKeyReloadStartDateStr;  // not stored
    bool hasAluKeyUIPanelUnlocked = false;
    int brassKeyNum = 0;
    int goldKeyNum = 0;
    bool hasGoldKeyUIPanelUnlocked = false;
    int eventTicketNum = 0;
    bool hasEventTicketUIPanelUnlocked = false;
    int rerollPointNum = 0;
    bool hasRerollPointUIPanelUnlocked = false;
    int doubleRewardEventStartDayOfYear = -1;  // UTC; -1: none
    int availableRunsLeftToday = 5;
    std::string selectedAdventure;  // its UID
    int unlockedSupportItemSlotCount = 0;
    bool newSupportItemSlotHasntSeenBefore = false;
    int reviewWindowCounter = 0;
    bool isReviewGiven = false;
    // Starts as the first value, `SLINGSHOT`.
    SKILL_AIM_CONTROL skillAimControl{};
    std::string currentVersion;
    bool isCommunityBonusRedditClaimed = false, isCommunityBonusDiscordClaimed = false;
    std::string latestNewsID;
    bool hasReadTheLatestNews = false;
    DESCRIBED
};

// The player's profile and wallet. No operation saves; callers do.
struct PlayerData : Record {
    UserMeta userMeta;
    PlayerSaveableMetaData saveables;
    // ---- never stored
    Ref<MissionData> missionDataToLoad;  // where the next scene change leads
    LOOTBOX_CLASS lootboxClassToHandle{};
    bool promotionHasShowedInThisSession = false;
    bool doubleRewardPromotionHasShowedInThisSession = false;
    bool weekendOfferPromotionHasShowedInThisSession = false;
    int shopAdWatchInThisSession = 0;
    int shopAdWatchMaxInASession = 3;

    // Must not be given an empty pointer, since `GetALootBox` reads the class of the boxes it
    // passes without a check.
    void AddLootBox(Shared<LootContent> lootBox);
    // The one received last; empty when there is none.
    Shared<LootContent> GetALootBox(LOOTBOX_CLASS lootboxClass) const;
    int GetBoxCount(LOOTBOX_CLASS lootboxClass) const;
    // This and the next four are shorthands for `GetBoxCount`, each with a fixed class.
    int GetCommonBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::COMMON_BOX); }
    int GetUncommonBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::UNCOMMON_BOX); }
    int GetRareBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::RARE_BOX); }
    int GetEpicBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::EPIC_BOX); }
    int GetLegendaryBoxCount() const { return GetBoxCount(LOOTBOX_CLASS::LEGENDARY_BOX); }

    int GetStars() const;
    int GetAllAvailableStars() const;
    // Adds up each mission's `MostStars()`, where `GetStars` adds `starsEarned`.
    int GetStarsEarnedLatest() const;
    int GetRank() const;
    // A whole number despite its type, because the fraction is dropped before the conversion.
    float GetProgressionStatus() const;
    int GetDayOfYear() const;  // local, 1 to 366
    // By the device's week rule; 0 while `userMeta.lastDate` is not set.
    int GetWeekOfYear() const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
