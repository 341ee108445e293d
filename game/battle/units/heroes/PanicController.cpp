#include "game/battle/units/heroes/PanicController.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero {

FIELDS(PanicController, panicTime, panicBarDisplayRef)

void PanicController::OnEnable() {}
void PanicController::StartPanic() {}
void PanicController::StopPanic() {}
void PanicController::CancelPanic() {}

}  // namespace GVLEngine::Entity::Hero
