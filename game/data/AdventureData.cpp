/*
 * Names the described fields of an adventure and its saved flags, and gives an adventure a fresh
 * identifier. Assigning one overwrites the old value, so anything that still holds the old
 * identifier no longer matches.
 */
#include "game/data/AdventureData.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/data/HeroData.h"
#include "game/data/MissionData.h"
#include "game/data/MissionRewardData.h"

namespace GVLEngine::Data {

ENUM(AdventureCostType, FREE, STAR, DOLLAR, HEROES)

FIELDS(AdventureSaveableMetaData, isAdventureStarted, isAdventureRewardClaimed)
FIELDS(AdventureData, UID, saveables, alwaysAvailable, adventureName, locationID, flyingCardPrefab, unlockUILayerPrefab,
       adventureCostType, requiredHeroes, missionDataList, missionRewardDataList)

void AdventureData::AssignNewUID() { UID = engine::Random::NewGuid(); }

}  // namespace GVLEngine::Data
