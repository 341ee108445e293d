/*
 * Describes the single field of the hero upgrade cost record.
 */
#include "game/data/HeroUpgradeCostData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(HeroUpgradeCostData, upgradeCost)

}  // namespace GVLEngine::Data
