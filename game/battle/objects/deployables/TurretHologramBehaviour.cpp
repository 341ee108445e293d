/*
 * Sets a circle's scale once, on the first frame, so that its width is twice the level 1 range,
 * converted from pixels to world units.
 */
#include "game/battle/objects/deployables/TurretHologramBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/gear/SupportItemTable.h"

namespace GVLEngine::Entity::Buildables::Outpost::Turret {

FIELDS(TurretHologramBehaviour, originalTurretData, rangeCircle)

void TurretHologramBehaviour::OnFirstFrame() {
    if (!originalTurretData || !rangeCircle) return;
    const float across = 2 * originalTurretData->parameters.At(1).range / pixelsPerUnit;
    rangeCircle->SetLocalScale({across, across, 1});
}

}  // namespace GVLEngine::Entity::Buildables::Outpost::Turret
