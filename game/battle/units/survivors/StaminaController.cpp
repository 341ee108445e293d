#include "game/battle/units/survivors/StaminaController.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"

namespace GVLEngine::Entity::Deprecated {

DERIVED_FIELDS(StaminaController, CatchingUpBar, creatureType, entity)

void StaminaController::Init() {}
void StaminaController::Refresh() {}

}  // namespace GVLEngine::Entity::Deprecated
