/*
 * Small helpers that the old units share for turning, flashing, looking up saved levels and
 * sliding after a push.
 */
#include "game/legacy/units/OldUnit.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/data/DataManager.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::Entity::Deprecated {

FIELDS(Momentum)

void Face(Ref<SceneObject> body, float direction) {
    // The mirrored scale turns the body right: 0.5 gives -1, -0.5 gives 1, and 0.005 changes
    // nothing.
    if (std::abs(direction) >= 0.01f) body->SetLocalScale({direction > 0 ? -1.f : 1.f, 1, 1});
}

void FlashRed(Ref<SpriteFlash> flash) {
    if (flash) flash->Flash({1, 0, 0, 1});
}

const SurvivorSaveableMetaData& LevelsOf(Ref<HeroData> hero) {
    return DataManager::SharedInstance->SurvivorsData()->GetSurvivorByHeroData(hero)->saveables;
}

void Momentum::OnFixedStep() {
    // Nothing slows the velocity down, so pushes add up and last until Stop.
    if (velocity != Vector2()) object->SetPosition(object->Position() + Vector3(velocity * Time::fixedStep));
}

}  // namespace GVLEngine::Entity::Deprecated
