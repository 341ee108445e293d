/*
 * Lists the value names of both enums, in the header's order.
 */
#include "game/data/UnitStatus.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

ENUM(UnitStatus, LOCKED, UNLOCKED_NEW_UNSEEN, UNLOCKED_NEW, UNLOCKED)
ENUM(AcquisitionType, STAR_REWARD, MISSION_REWARD, ELITE, PREMIUM)

}  // namespace GVLEngine::Data
