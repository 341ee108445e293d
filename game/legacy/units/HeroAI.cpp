/*
 * Holds an old hero's numbers and body, and carries out what `HeroFSM` decides: finding enemies,
 * striking with the base weapon, and getting in and out of a turret. `OnWake` binds the weapons
 * and the panic handler; `OnFirstFrame` then fills the numbers from the saved levels. Stamina
 * changes pass through `SetStamina`, which keeps both bars in step.
 */
#include "game/legacy/units/HeroAI.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/waves/EnemyController.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/survivors/StaminaController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/DataManager.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/units/EnemyAI.h"
#include "game/legacy/units/HeroFSM.h"
#include "game/legacy/units/RangeHandler.h"

namespace GVLEngine::Entity::Hero::Deprecated {

using PlayState::Management::EnemyController;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::Team::TeamController;

FIELDS(HeroAI, heroData, selection, rangeHandler, heroGFX, heroFSM, panicController, staminaController,
       heroWeaponHandler, clickableUnitRef, heroReloadManagerRef)
FIELDS(HeroBackpack)

static const bool hasBar = StaminaController::AddReader(CREATURE_TYPE::HERO, [](const SceneObject& entity) {
    const Ref<HeroAI> hero = entity.Get<HeroAI>();
    return StaminaController::Source{hero->stamina, hero->staminaMax};
});

void HeroAI::OnWake() {
    heroWeaponHandler->Bind(heroData);
    // The callback keeps a plain pointer to this hero, so it must not be called after the hero is
    // gone.
    panicController->Bind(Get<PausableObject>(), [this] { Die(); });
}

void HeroAI::OnFirstFrame() {
    DataManager::SharedInstance->SurvivorsData()->InitLastParameters();  // the weapons reload by them
    name = heroData->name;
    const SurvivorSaveableMetaData& levels = LevelsOf(heroData);
    lvl = levels.heroLvl;
    // The base weapon's level, not the hero's own, picks the row for stamina and chase range: a
    // weapon level of 3 reads row 3 even if `lvl` differs.
    enduranceLvl = levels.baseWeaponLvl;
    special1Lvl = levels.special1WeaponLvl;
    special2Lvl = levels.special2WeaponLvl;
    const CharacterParameter& row = heroData->characterParameters.At(enduranceLvl);
    stamina = staminaMax = row.stamina;
    chaseRange = row.chaseRange;
    speed = heroData->speed;

    // Parented first and then set to zero, so that the graphics sit exactly on the unit wherever
    // they were placed before.
    heroGFX->SetParent(object);
    heroGFX->SetLocalPosition({});
    animator = heroGFX->Get<AnimationMachine>();
    // Sight reaches 200 pixels beyond the chase range: a chase range of 300 gives 500 pixels,
    // converted to units.
    unitVision = {InUnits(chaseRange + 200), object->Position()};
    selected = false;
    staminaController->Init();
    if (TeamController::SharedInstance) TeamController::SharedInstance->attackableAllies.AddOnce(object);
}

void HeroAI::OnFrame() {
    // `Select` and `Unselect` only set the flag; the marker follows it here on the next frame.
    selection->SetActive(selected);
    // The vision holds a copy of the position, which has to be renewed as the hero walks.
    unitVision.position = object->Position();
}

void HeroAI::SetHeroUI(Ref<SceneObject> thumb) {
    heroUI = thumb;
    staminaControllerUI = thumb->Get<UI::HeroUIControl>()->staminaBar;
}

Vector2 HeroAI::GetSelectionPivotPoint() const { return selection->Position(); }

void HeroAI::SetTrigger(const char* triggerName) { Animate(animator, triggerName); }

void HeroAI::ResetBodyDirection() { heroGFX->SetLocalScale({1, 1, 1}); }

// ---- fighting

Ref<SceneObject> HeroAI::FindClosestEnemy(float min, float max) const {
    PathGraph& ground = *PathGraph::SharedInstance;
    Ref<SceneObject> closest;
    float best = anyDistance;
    for (const auto& enemy : EnemyController::SharedInstance->enemyList) {
        if (!enemy.GO || !enemy.GO->IsActive()) continue;
        const float distance = Distance(object->Position(), enemy.GO->Position());
        // Both ends of the range count as inside. Of two enemies equally far away, the one earlier
        // in the list is kept.
        if (distance < min || distance > max || distance >= best) continue;
        // Set before the way is tested, so list order matters. An unreachable enemy at 5 listed
        // before a reachable one at 8 gives none; listed after it, the one at 8 is returned.
        best = distance;
        if (ground.IsWay(ground.Nearest(object->Position()), ground.Nearest(enemy.GO->Position()))) closest = enemy.GO;
    }
    return closest;
}

float HeroAI::BaseWeaponRange() const {
    // The level is read at each call, so a changed weapon level counts at once, unlike
    // `chaseRange`, which is set on the first frame.
    return InUnits(heroData->baseWeapon->parameters.At(LevelsOf(heroData).baseWeaponLvl).range);
}

// `enemy` must not be null. One without an `EnemyAI` costs no cooldown.
void HeroAI::TryBaseAttack(Ref<SceneObject> enemy) {
    const Shared<WeaponObject> weapon = heroWeaponHandler->GetBaseWeaponObject();
    const auto victim = enemy->Get<Enemy::Deprecated::EnemyAI>();
    if (!victim || !weapon->IsReady()) return;
    weapon->coolDownElapsed = 0;
    // Only the difference in x turns the body: an enemy at 2 and a hero at 5 give -3.
    SetBodyDirection(enemy->Position().x - object->Position().x);
    SetTrigger("Attack");
    PlaySound(weapon->weaponData->shotSound, object->Position());
    victim->TakeDamage(weapon->Row().damageValue);
}

// ---- stamina

void HeroAI::IncreaseStamina(int amount) { SetStamina(stamina + static_cast<float>(amount)); }

void HeroAI::SetStamina(float value) {
    // Caps at the top only: 90 plus 20 with a maximum of 100 gives 100.
    stamina = std::min(value, staminaMax);
    staminaController->Refresh();
    if (staminaControllerUI) staminaControllerUI->Show(stamina, staminaMax);
}

// Panic has no flag here; it lasts as long as the controller's own object is switched on.
bool HeroAI::IsInPanic() const { return panicController && panicController->object->IsActiveSelf(); }

void HeroAI::Revive(float newStamina) {
    if (!IsInPanic()) return;
    panicController->CancelPanic();
    SetStamina(newStamina);
    ShowPooled("HealEffect", object->Position());
    if (GUIManager::SharedInstance) GUIManager::SharedInstance->Talk(object, "Thanks for saving my ass, bro.", 3);
}

void HeroAI::Die() {
    ShowPooled("HeroDeathEffect", object->Position());
    // A tool still aiming for this hero is ended before the squad removes the hero.
    if (const Ref<SceneObject> tool = heroWeaponHandler->GetTargetingTool())
        if (const auto aiming = tool->Get<TargetingToolBehaviour>()) aiming->Kill();
    TeamController::SharedInstance->KillHero(object);
}

// ---- the turret

void HeroAI::SitInTurret() {
    SetOnFoot(false);
    selected = false;
    rangeHandler->Hide();
}

void HeroAI::SitOutTurret() {
    SetOnFoot(true);
    heroFSM->states = HERO_STATE::IDLE;
    // Selection passes to the hero that got out, and the other old heroes lose it. Allies without
    // a `HeroAI` are skipped.
    for (const Ref<SceneObject> ally : TeamController::SharedInstance->attackableAllies)
        if (const Ref<HeroAI> hero = ally->Get<HeroAI>()) hero->selected = hero == this;
}

bool HeroAI::IsSittingInTurret() const { return heroFSM->states == HERO_STATE::SIT_IN_TURRET; }

// Switches the parts and the collider but leaves the unit's own object alone, so its state machine
// can go on watching the turret.
void HeroAI::SetOnFoot(bool onFoot) {
    for (const Ref<SceneObject>& part : {heroGFX, clickableUnitRef, heroReloadManagerRef}) SetActive(part, onFoot);
    staminaController->object->SetActive(onFoot);
    Get<engine::CircleCollider>()->SetEnabled(onFoot);
}

}  // namespace GVLEngine::Entity::Hero::Deprecated
