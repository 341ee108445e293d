#include "game/battle/objects/base/BaseCampBehaviour.h"

#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/SpriteFlash.h"

namespace GVLEngine::Entity::BaseCamp {

FIELDS(BaseCampBehaviour, attackable, health, maxHealth)

Ref<BaseCampBehaviour> BaseCampBehaviour::SharedInstance;

void BaseCampBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

bool BaseCampBehaviour::CheckIfIAmInTheHotZone(Ref<SceneObject> entity) const {
    const Ref<engine::BoxCollider> zone = Get<engine::BoxCollider>();
    return entity && zone && zone->Bounds().Contains(entity->Position());
}

Vector2 BaseCampBehaviour::GetRandomPosition() const {
    const Ref<engine::BoxCollider> zone = Get<engine::BoxCollider>();
    if (!zone) return object->Position();
    const engine::Rect box = zone->Bounds();
    const float x = Random::Float(box.x, box.x + box.width);
    return {x, Random::Float(box.y, box.y + box.height)};
}

Ref<BreakableBar> BaseCampBehaviour::GetBaseCampHPController() {
    if (!hpController && AmongChildren(*this, hpController)) hpController->Init();
    return hpController;
}

void BaseCampBehaviour::FlashBody(Colour colour) {
    for (Ref<SpriteFlash> flash : object->GetAllInChildren<SpriteFlash>()) flash->Flash(colour);
}

void BaseCampBehaviour::Die() { Destroy(object); }

}  // namespace GVLEngine::Entity::BaseCamp
