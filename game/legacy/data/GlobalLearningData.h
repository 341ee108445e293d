/*
 * Keeps tutorial progress in two forms: one milestone that moves forward through Reach, and
 * independent flags that callers set directly. LobbyTutorialManager reads both, so its pointer to
 * the first story depends on the milestone as well as on firstStoryCardVisited. The star
 * requirements for the farms are kept with the flags.
 */
#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data::Deprecated {

// Declaration order is the order of progress, because Reach compares the values. A new milestone
// has to stand at its place in the flow, not simply at the end.
enum class GLOBAL_LEARNING_STATE {
    NEW_GAME_STARTED, PROLOGUE_MISSION_1_OK, PROLOGUE_MISSION_2_OK, PROLOGUE_MISSION_3_OK, LOBBY_NAVIGATION_LEARNED,
    WAIT_FOR_LEARN_TEAM_MANAGEMENT, WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS, PASSED,
};

// How far the tutorials of the earlier game flow have come.
struct GlobalLearningData : Record {
    GLOBAL_LEARNING_STATE state{};
    bool heroIntroductionWindowHaveSeen = false;
    bool supportItemIntroductionHaveSeen = false;
    bool firstHeroHaveGotten = false;
    bool heroSkillUsageLearning = false;
    bool secondHeroIsOnTheTeam = false;
    bool firstMainMissionHasUnlocked = false;
    bool teamManagementHaveLearned = false;
    bool equipMenuHaveVisited = false;
    bool equipIntroductionWindowHaveSeen = false;
    bool powerUpTapToShowInfoHaveLearned = false;
    bool powerUpDragToEquipHaveLearned = false;
    bool junkMarketHaveVisited = false;
    bool junkMarketIntroductionWindowHaveSeen = false;
    bool rescueMissionWindowHaveSeen = false;
    bool luckyWheelHaveSeen = false;
    bool shopHaveSeen = false;
    bool dailyRewardHaveSeen = false;
    bool lobbyMenuHaveVisited = false;
    bool firstStoryCardVisited = false;
    bool firstJunkBoxOpened = false;
    bool firstLegendaryBoxOpened = false;
    bool firstBusShieldHasTaken = false;
    bool garageMenuHaveVisited = false;
    // ---- the episode map opens a farm when the stars reach its requirement
    bool cashFarmIsAvailable = false;
    int starRequirementForCashFarm = 12;
    bool cashFarmHasVisited = false;
    bool gasFarmIsAvailable = false;
    int starRequirementForGasFarm = 18;
    bool gasFarmHasVisited = false;

    // Takes the later of the two, so a repeated or late call cannot undo progress: at PASSED,
    // Reach(LOBBY_NAVIGATION_LEARNED) leaves PASSED.
    void Reach(GLOBAL_LEARNING_STATE milestone) { state = std::max(state, milestone); }
    DESCRIBED
};

}  // namespace GVLEngine::Data::Deprecated
