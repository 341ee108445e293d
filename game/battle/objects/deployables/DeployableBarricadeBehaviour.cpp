/*
 * Prepares a placed barricade on its first frame, taking its hit points from the table row for the
 * player's level and its hot zone from its object.
 */
#include "game/battle/objects/deployables/DeployableBarricadeBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"

namespace GVLEngine::Entity::Buildables::Outpost::Barricade {

DERIVED_FIELDS(DeployableBarricadeBehaviour, DeployedItem, originalBarricadeData)

void DeployableBarricadeBehaviour::OnFirstFrame() {
    if (originalBarricadeData) maxHp = hp = RowAtPlayersLevel(originalBarricadeData).hp;
    hotZone = HotZone(*object);
    // Register() also initialises the hit point bar, so hp and maxHp must be set before it.
    Register(DeployableType::BARRICADE);
}

}  // namespace GVLEngine::Entity::Buildables::Outpost::Barricade
