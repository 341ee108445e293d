/*
 * Lists the learning states and the fields of the record that holds them for the data description;
 * nothing here sets or tests them.
 */
#include "game/legacy/data/GlobalLearningData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data::Deprecated {

// `state` holds one of these at a time, while the other fields are separate from it. Moving to
// another state therefore does not by itself change a field such as shopHaveSeen.
ENUM(GLOBAL_LEARNING_STATE, NEW_GAME_STARTED, PROLOGUE_MISSION_1_OK, PROLOGUE_MISSION_2_OK, PROLOGUE_MISSION_3_OK,
     LOBBY_NAVIGATION_LEARNED, WAIT_FOR_LEARN_TEAM_MANAGEMENT, WAIT_FOR_LEARN_BOXES_MARKET_AND_EQUIPS, PASSED)
FIELDS(GlobalLearningData, state, heroIntroductionWindowHaveSeen, supportItemIntroductionHaveSeen, firstHeroHaveGotten,
       heroSkillUsageLearning, secondHeroIsOnTheTeam, firstMainMissionHasUnlocked, teamManagementHaveLearned,
       equipMenuHaveVisited, equipIntroductionWindowHaveSeen, powerUpTapToShowInfoHaveLearned,
       powerUpDragToEquipHaveLearned, junkMarketHaveVisited, junkMarketIntroductionWindowHaveSeen,
       rescueMissionWindowHaveSeen, luckyWheelHaveSeen, shopHaveSeen, dailyRewardHaveSeen, lobbyMenuHaveVisited,
       firstStoryCardVisited, firstJunkBoxOpened, firstLegendaryBoxOpened, firstBusShieldHasTaken,
       garageMenuHaveVisited, cashFarmIsAvailable, starRequirementForCashFarm, cashFarmHasVisited, gasFarmIsAvailable,
       starRequirementForGasFarm, gasFarmHasVisited)

}  // namespace GVLEngine::Data::Deprecated
