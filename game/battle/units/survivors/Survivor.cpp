/*
 * Supplies the field list of a survivor and its few short methods: it refuses damage and finds its
 * attacker slots on its own object.
 */
#include "game/battle/units/survivors/Survivor.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/battle/units/AttackerSlotController.h"
#include "game/battle/units/Lookup.h"
#include "game/battle/units/survivors/StaminaController.h"

namespace GVLEngine::Entity::NPC {

ENUM(NPC_TYPE, STATIC_WITH_DIALOGUE, DYNAMIC_WITH_DIALOGUE, FIGHTER_WITH_DIALOGUE, DIALOGUE_WITH_ANIMATION_ON_END)
FIELDS(Survivor, helperGFX, animator, staminaController, markerPortrait, name, npcType, maxStamina, stamina, speed,
       damage, attackDelay, attackRange, chaseRange, isAttackable)

void Survivor::OnFirstFrame() {}
// The amount is ignored and stamina stays as it is, so a caller gets false for a hit of any size.
bool Survivor::TakeDamage(int) { return false; }
Ref<AttackerSlotController> Survivor::GetAttackerSlots() { return OnSameObject(*this, attackerSlotController); }

}  // namespace GVLEngine::Entity::NPC
