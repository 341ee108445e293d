/*
 * Gives survivors their stamina, death, facing and search for zombies. TakeDamage lowers the
 * stamina, refreshes the bar and at 0 calls Die, which shows an effect and hands the object to the
 * team. The bar gets its numbers through a reader that is registered here for creatures of kind
 * NPC.
 */
#include "game/battle/units/survivors/RescuedSurvivor.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/units/survivors/StaminaController.h"
#include "game/battle/units/targets/AttackerSlotController.h"

namespace GVLEngine::Entity::NPC {

using PlayState::Management::Team::TeamController;

ENUM(NPC_TYPE, STATIC_WITH_DIALOGUE, DYNAMIC_WITH_DIALOGUE, FIGHTER_WITH_DIALOGUE, DIALOGUE_WITH_ANIMATION_ON_END)
FIELDS(RescuedSurvivor, helperGFX, animator, staminaController, markerPortrait, name, npcType, maxStamina, stamina,
       speed, damage, attackDelay, attackRange, chaseRange, isAttackable)

namespace {

// The variable is there so that the registration runs during static initialization. An entity
// without a RescuedSurvivor yields a default Source.
const bool hasBar = Deprecated::StaminaController::AddReader(CREATURE_TYPE::NPC, [](const SceneObject& entity) {
    const Ref<RescuedSurvivor> survivor = entity.Get<RescuedSurvivor>();
    if (!survivor) return Deprecated::StaminaController::Source();
    return Deprecated::StaminaController::Source{static_cast<float>(survivor->stamina),
                                                 static_cast<float>(survivor->maxStamina)};
});

}  // namespace

void RescuedSurvivor::OnFirstFrame() {
    spriteFlash = GetInChildren<SpriteFlash>();
    if (staminaController) staminaController->Init();
}

bool RescuedSurvivor::TakeDamage(int hit) {
    if (spriteFlash) spriteFlash->Flash({1, 0, 0, 1});
    // Stamina stops at 0: with 5 left, a hit of 8 gives 0 and not -3. The bar is refreshed
    // afterwards, so it shows the new value even for the last hit.
    stamina = std::max(stamina - hit, 0);
    if (staminaController) staminaController->Refresh();
    if (stamina > 0) return false;
    Die();
    return true;
}

void RescuedSurvivor::Die() {
    ShowPooled("HeroDeathEffect", object->Position());
    // The object is not destroyed here; that side is left to the team. Without a TeamController
    // only the effect appears.
    if (const Ref<TeamController> team = TeamController::SharedInstance) team->KillNPC(object);
}

Ref<SceneObject> RescuedSurvivor::FindClosestEnemy(float min, float max) const {
    return NearestZombie(object->Position(), min, max);
}

void RescuedSurvivor::SetBodyDirection(float direction) {
    // Directions near 0 keep the last facing, so a walk that is almost vertical does not flip the
    // body back and forth.
    if (!helperGFX || std::abs(direction) < 0.01f) return;
    // The picture faces left, so a walk to the right mirrors it: 0.5 gives a scale of -1, and -0.5
    // gives 1. The whole scale is replaced, so another size set on the body would be lost.
    helperGFX->SetLocalScale({direction > 0 ? -1.0f : 1.0f, 1, 1});
}

Ref<AttackerSlotController> RescuedSurvivor::GetAttackerSlots() { return OnSameObject(*this, attackerSlotController); }

}  // namespace GVLEngine::Entity::NPC
