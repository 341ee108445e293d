#include "game/battle/units/heroes/HeroStaminaController.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero {

DERIVED_FIELDS(HeroStaminaController, BarControllerBase)

void HeroStaminaController::OnFirstFrame() {}
void HeroStaminaController::Init() {}
void HeroStaminaController::Refresh() {}
void HeroStaminaController::ForcedRefresh() {}
bool HeroStaminaController::TakeDamage(float, DamageType) { return false; }
bool HeroStaminaController::DecreaseStamina(DamageType, float) { return false; }
void HeroStaminaController::IncreaseStamina(int) {}
void HeroStaminaController::IncreaseStaminaByOne() {}
void HeroStaminaController::SetStamina(int) {}

}  // namespace GVLEngine::Entity::Hero
