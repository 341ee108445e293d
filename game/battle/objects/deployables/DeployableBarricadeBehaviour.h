/*
 * Declares a breakable barricade that can tell whether an object stands in its hot zone and pick a
 * random spot there.
 */
#pragma once
#include "game/battle/objects/base/HotZone.h"
#include "game/battle/objects/deployables/DeployedItem.h"

namespace GVLEngine::Data {
struct BarricadeData;
}

namespace GVLEngine::Entity::Buildables::Outpost::Barricade {

// Keeps zombies busy.
class DeployableBarricadeBehaviour : public DeployedItem {
public:
    Ref<BarricadeData> originalBarricadeData;

    void OnFirstFrame() override;

    bool CheckIfIAmInTheHotZone(Ref<SceneObject> entity) const { return hotZone.Contains(entity); }
    Vector2 GetRandomPosition() const { return hotZone.RandomSpot(); }
    DESCRIBED

private:
    // Holds a default zone until OnFirstFrame() builds it from the object.
    HotZone hotZone;
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::Barricade
