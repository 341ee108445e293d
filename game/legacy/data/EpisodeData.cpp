/*
 * Lists the names and fields of episodes and their missions for the data description.
 */
#include "game/legacy/data/EpisodeData.h"

#include "engine/data/Fields.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Data::Deprecated {

// Position is not value here: 3 is unused, SURVIVOR_PACK is 4 and HEROES 5.
ENUM(EpisodeCostType, FREE, GASOLINE, STAR, SURVIVOR_PACK, HEROES)
FIELDS(MissionObject, data, status, earnedStar)
FIELDS(EpisodeData, typeText, titleText, costType, cost, costEpisode, requiredHeroes, isUnlocked,
       isUnlockedAnimationPlayed, isCompleted, isCompletedAnimationPlayed, mapPrefab, heroesToUnlock)

}  // namespace GVLEngine::Data::Deprecated
