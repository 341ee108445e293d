/*
 * Switches a placement ghost between its allowed and forbidden looks and sizes its range circle to
 * the item's reach at the player's level. ReachOf() picks the reach by the table's concrete type,
 * OnFirstFrame() turns it into a scale, and Show() stores the verdict and switches the objects to
 * match.
 */
#include "game/battle/objects/deployables/DeployableHologramBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"

namespace GVLEngine {

using namespace Data;

FIELDS(DeployableHologramBehaviour, deployableData, enabledGO, disabledGO, rangeCircle)

// In pixels.
static std::optional<float> ReachOf(Ref<SupportItemTable> table) {
    const int level = SupportItemLevel(table);
    SupportItemTable* kind = table.Get();
    if (const auto* turret = dynamic_cast<TurretData*>(kind)) return turret->parameters.At(level).range;
    if (const auto* bogey = dynamic_cast<ElectricBogeyData*>(kind)) return bogey->parameters.At(level).range;
    if (const auto* trap = dynamic_cast<BeartrapData*>(kind)) return trap->parameters.At(level).range;
    if (const auto* tank = dynamic_cast<NitrogenTankData*>(kind)) return tank->parameters.At(level).range;
    if (const auto* grenade = dynamic_cast<PoisonGrenadeData*>(kind)) return grenade->parameters.At(level).range;
    if (const auto* barrel = dynamic_cast<ExpBarrelData*>(kind)) return barrel->parameters.At(level).aoe;
    return std::nullopt;
}

// The first verdict on its place comes before this, and stands.
void DeployableHologramBehaviour::OnFirstFrame() {
    if (const std::optional<float> reach = rangeCircle && deployableData ? ReachOf(deployableData) : std::nullopt) {
        // The reach is a radius, so the scale is twice that in world units. If pixelsPerUnit were
        // 100, a reach of 300 would give 6.
        const float across = 2 * *reach / pixelsPerUnit;
        rangeCircle->SetLocalScale({across, across, 1});
    }
    // With no verdict yet, isAllowed is still true and the ghost shows as allowed.
    Show(isAllowed);
}

void DeployableHologramBehaviour::Show(bool allowed) {
    isAllowed = allowed;
    SetActive(enabledGO, allowed);
    SetActive(disabledGO, !allowed);
    SetActive(rangeCircle, allowed);
}

}  // namespace GVLEngine
