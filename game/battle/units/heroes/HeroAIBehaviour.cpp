/*
 * Runs a hero through a mission, from his record to his orders, seat, voice and planned steps.
 * InitHeroParameters comes first: it copies the record and derives levels, stamina and speed from
 * it. An order goes to the target checker and the path agent, while hasManualTarget marks him as
 * busy. A tactical plan is a chain of routines: DoNextStep sends him off, CheckStepMove waits for
 * the arrival, CheckStepActionCompletion acts and calls DoNextStep again until the steps run out.
 * Component getters fill cached fields, which the code then reads directly, so the getter has to
 * come before the field.
 */
#include "game/battle/units/heroes/HeroAIBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/content/Record.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/DestinationSetter.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathRequester.h"
#include "engine/physics/Collider.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/StaminaControllerUI.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/objects/common/ClickableUnit.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/heroes/HeroBodyOnAnimationEvent.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/heroes/HeroStaminaController.h"
#include "game/battle/units/heroes/HeroTargetChecker.h"
#include "game/battle/units/heroes/PanicController.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/DataManager.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine::Entity::Hero {

using PlayState::Events::ClickManager;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::Tactical::TacticalController;
using PlayState::Management::Tactical::TacticalOptionType;
using PlayState::Management::Team::TeamController;

ENUM(HERO_LOCATION, BATTLEFIELD, TURRET)
FIELDS(HeroAIBehaviour, originalHeroData, bodyGFX, bodyAnimator, selection, targetSprite, tacticalFlagGO, synergyIconGO,
       gearIconGO, synergyIconSprite, lineRendererAttack, lineRendererMove, displayDraggableAttackAimIconGO,
       tacticalDisplayUIGO, tacticalDisplayUI, tacticalDragTutorialGO, tacticalDragAimTutorialGO,
       tacticalDragTargetTutorialGO)

void HeroAIBehaviour::OnFrame() {
    // Set again in every frame of a running plan, so whatever clears the flag in between does not
    // free him to pick fights before the last step is done.
    if (tacticalStepsIsUnderExecuting) hasManualTarget = true;
    SetActive(selection, selected);
    if (!isRunning || Time::Scale() == 0) StopSound(footStepSound);  // as while a supply run is planned
    // Keeps the sight centred on the hero as he walks; its range is set apart from this, in
    // SetUnitVision.
    unitVision.position = object->Position();
}

void HeroAIBehaviour::OnLateFrame() { shootsFirst = false; }
void HeroAIBehaviour::OnDisable() { StopSound(footStepSound); }
// The target location is made under "_Dynamic" and not under the hero, so it would outlive him if
// it were not destroyed here.
void HeroAIBehaviour::OnDestroy() { Destroy(targetLocation); }

// ---- set-up

void HeroAIBehaviour::InitHeroParameters(Ref<HeroData> data) {
    // Must be set before SetParameters, which makes the hero's own copy from it and reads that
    // copy without a null check.
    originalHeroData = data;
    SetParameters();
    // The first look-up of each prepares it.
    GetHeroStaminaController();
    GetPanicController();
    GetEffectDurationController();

    // Made once; a second call keeps the object, so a walk towards it does not lose its goal.
    if (!targetLocation) targetLocation = SceneObject::Make(name + "Target", SceneObject::FindByName("_Dynamic"));
    for (const auto& line : {lineRendererAttack, lineRendererMove}) {
        if (!line) continue;
        // Both ends start on the hero, so the line has no length until a way is planned.
        line->points.assign(2, object->Position());
        line->startWidth = line->endWidth = 0.1f;
    }
    SetActive(tacticalFlagGO, false);
    ShowSynergy();
}

// The icon stays hidden when the records, the equipment data or a synergy for this hero is
// missing.
void HeroAIBehaviour::ShowSynergy() {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const Ref<UpgradeItemsData> equipment = records ? records->UpgradeItemsData() : nullptr;
    const auto synergy = equipment ? equipment->GetSynergyTypeOfHero(originalHeroData) : nullptr;
    if (synergy && synergyIconSprite) synergyIconSprite->picture = synergy->icon;
    SetActive(synergyIconGO, synergy != nullptr);
}

// A thumb without HeroUIControl, or no thumb at all, replaces heroUI but leaves the earlier
// stamina bar in place.
void HeroAIBehaviour::SetHeroUI(Ref<SceneObject> thumb) {
    heroUI = thumb;
    const Ref<UI::HeroUIControl> control = thumb ? thumb->Get<UI::HeroUIControl>() : nullptr;
    if (control) staminaControllerUI = control->staminaBar;
}

void HeroAIBehaviour::SetUnitVision() {
    const int range = GetInstantiatedHeroData()->characterParameters.At(enduranceLvl).chaseRange;
    // He sees 200 data units further than he chases: a chaseRange of 300 gives a sight of 500 /
    // pixelsPerUnit, against 300 / pixelsPerUnit in SetParameters.
    unitVision = {static_cast<float>(range + 200) / pixelsPerUnit, object->Position()};
}

// Copies the record at the first call and returns that same copy from then on; null as long as
// there is no original. The weapons are copied one by one too, so that a change to a weapon in
// battle stays with this hero.
Ref<HeroData> HeroAIBehaviour::GetInstantiatedHeroData() {
    if (heroData || !originalHeroData) return heroData;
    heroData = MakeRecordCopy(originalHeroData);
    for (Ref<WeaponData>* weapon : {&heroData->baseWeapon, &heroData->special1Weapon, &heroData->special2Weapon})
        if (*weapon) *weapon = MakeRecordCopy(*weapon);
    return heroData;
}

// Also refills stamina to its maximum, so calling it in mid-battle heals the hero.
void HeroAIBehaviour::SetParameters() {
    const Ref<HeroData> own = GetInstantiatedHeroData();
    const Ref<DataManager> records = DataManager::SharedInstance;
    name = own->name;

    const Ref<SurvivorsData> roster = records ? records->SurvivorsData() : nullptr;
    const Shared<Survivor> survivor = roster ? roster->GetSurvivorByHeroData(own) : nullptr;
    // Without a roster or an entry for this hero the default levels apply.
    const SurvivorSaveableMetaData levels = survivor ? survivor->saveables : SurvivorSaveableMetaData();
    lvl = levels.heroLvl;
    // The endurance level is taken from the saved level of the base weapon. It then picks the row
    // of characterParameters, for the chase range below and for the sight in SetUnitVision.
    enduranceLvl = levels.baseWeaponLvl;
    special1Lvl = levels.special1WeaponLvl;
    special2Lvl = levels.special2WeaponLvl;

    // The maximum comes from lastCharacterParameter and not from the row of the endurance level.
    // For the hero named "Rira" the skill's health at its saved level replaces it, which has to
    // happen before stamina is filled from it.
    staminaMax = own->lastCharacterParameter.stamina;
    if (const Ref<MikesSkillData> skill = records ? records->MikesSkillData() : nullptr; skill && name == "Rira")
        staminaMax = skill->parameters.At(skill->saveables.lvl).health;
    stamina = staminaMax;
    speed = own->speed;
    if (GetAIPath()) aiPath->maxSpeed = speed;
    chaseRange = static_cast<float>(own->characterParameters.At(enduranceLvl).chaseRange) / pixelsPerUnit;
}

// ---- orders

void HeroAIBehaviour::MoveToPosition(Vector3 position) {
    Log::Message("!!!!!!!!!!!itt még van target");
    // A tap or a portrait names no new target: the old place moves along, and a zombie or a turret is called off.
    const Shared<Target> target = GetTargetChecker() ? targetChecker->GetTarget() : nullptr;
    // A POSITION target is changed in place, so the object that DoNextStep has just set stays the
    // one CheckStepMove watches.
    if (target && target->targetType == TARGET_TYPE::POSITION) target->targetPosition = position;
    else if (target) targetChecker->ClearTarget();
    hasManualTarget = true;
    if (GetAttackerSlots()) attackerSlotController->ClearAll();
    // Before InitHeroParameters there is no place to walk to: the order is noted, but no walk
    // starts.
    if (!targetLocation) return;
    targetLocation->SetPosition({position.x, position.y});
    GoTo(GetAIPath(), targetLocation);
}

void HeroAIBehaviour::MoveToPositionWithTargetPin(Vector3 position) {
    MoveToPosition(position);
    if (!targetSprite) return;
    // Outside the tactical pause a pin is dropped at the goal; within it the flag and the line
    // show the way instead.
    if (!GUIManager::IsTacticalModeOn()) {
        MakeDynamic(targetSprite, {position.x, position.y});
        return;
    }
    // The flag has to be active before PlanWay, which moves it only when it is already shown.
    SetActive(tacticalFlagGO, true);
    PlanWay(position);
}

void HeroAIBehaviour::PlanWay(Vector2 goal) {
    if (lineRendererMove) lineRendererMove->points = {GetSelectionPivotPoint(), goal};
    if (tacticalFlagGO && tacticalFlagGO->IsActiveSelf()) tacticalFlagGO->SetPosition(goal);
}

void HeroAIBehaviour::HideWay() {
    if (lineRendererMove) lineRendererMove->points.clear();
    SetActive(tacticalFlagGO, false);
}

// Leaves hasManualTarget as it is, so whoever calls this decides whether the walk counts as an
// order. A null target is still handed to the checker, but starts no walk.
void HeroAIBehaviour::MoveToTarget(Shared<Target> target) {
    if (GetTargetChecker()) targetChecker->SetTarget(target);
    if (target) GoTo(GetAIPath(), target->targetEntity);
}

// Within a plan the flag stays set, and CheckStepMove takes a missing target for an arrival, so
// the plan moves on to the step's action instead of waiting for a place he no longer walks to.
void HeroAIBehaviour::EndOrder() {
    hasManualTarget = tacticalStepsIsUnderExecuting;  // a plan goes on between its walks
    if (GetTargetChecker()) targetChecker->ClearTarget();
    Stand(GetAIPath());
}

// ---- selection, seat and state

Vector2 HeroAIBehaviour::GetSelectionPivotPoint() const {
    return selection ? selection->Position() : object->Position();
}

template <class T>
static Ref<SceneObject> ObjectOf(Ref<T> component) {
    return component ? Ref<SceneObject>(component->object) : nullptr;
}

void HeroAIBehaviour::SitInTurret(Ref<InteractiveTurretBehaviour> turret) {
    seat = turret;
    selected = false;
    if (GetHeroRangeCircleBehaviour()) heroRangeCircleBehaviour->Hide();
    SetSeated(true);
}

void HeroAIBehaviour::SitOutTurret() {
    seat = nullptr;
    // The body and the collider come back before the Idle trigger and the selection, both of which
    // are meant for a hero on the ground.
    SetSeated(false);
    Log::Message("IDLE: HeroState");
    Animate("Idle");
    if (TeamController::SharedInstance) TeamController::SharedInstance->SelectHero(object);
}

// Switches parts of the hero and not his object, which stays active where he left the ground. That
// is why WhereSeen looks at the seat.
void HeroAIBehaviour::SetSeated(bool seated) {
    location = seated ? HERO_LOCATION::TURRET : HERO_LOCATION::BATTLEFIELD;
    isSpecialsActive = !seated;
    if (GetAttackerSlots()) attackerSlotController->isUnusable = seated;
    if (const auto collider = Get<engine::CircleCollider>()) collider->SetEnabled(!seated);
    SetActive(bodyGFX, !seated);
    SetActive(ObjectOf(GetClickableUnit()), !seated);
    SetActive(ObjectOf(GetHeroStaminaController()), !seated);
}

void HeroAIBehaviour::SetBodyDirection(float direction) {
    // Directions below 0.01 in size keep the last facing, so he does not flip back and forth when
    // he hardly moves sideways. A direction of 0.5 mirrors the body with an x scale of -1.2; -0.5
    // shows it as drawn, with 1.2.
    if (!bodyGFX || std::abs(direction) < 0.01f) return;
    bodyGFX->SetLocalScale({direction > 0 ? -1.2f : 1.2f, 1.2f, 1});
}
void HeroAIBehaviour::ResetBodyDirection() { SetBodyDirection(-1); }

void HeroAIBehaviour::TryShowTacticalDragTutorials() { SetActive(tacticalDragTutorialGO, true); }
void HeroAIBehaviour::TryShowTacticalDragAimTutorials() { SetActive(tacticalDragAimTutorialGO, true); }
void HeroAIBehaviour::TryShowTacticalDragTargetTutorials() { SetActive(tacticalDragTargetTutorialGO, true); }
void HeroAIBehaviour::TryHideTacticalDragTutorials() { SetActive(tacticalDragTutorialGO, false); }
void HeroAIBehaviour::TryHideTacticalDragAimTutorials() { SetActive(tacticalDragAimTutorialGO, false); }
void HeroAIBehaviour::TryHideTacticalDragTargetTutorials() { SetActive(tacticalDragTargetTutorialGO, false); }

// ---- the body

void HeroAIBehaviour::Animate(const std::string& trigger) {
    // A trigger that arrives during a pose is replaced and not kept for later, so an attack asked
    // for in that time does not play afterwards.
    if (bodyAnimator) bodyAnimator->SetTrigger(isPosing ? "CinematicIdle" : trigger);
}

void HeroAIBehaviour::TakePose() {
    isPosing = object->IsActive();  // one who is still in the bus walks out during the scene
    Animate("CinematicIdle");
}

void HeroAIBehaviour::LeavePose() {
    // Cleared first, or Animate would turn the Idle below into the pose again.
    isPosing = false;
    if (bodyAnimator) bodyAnimator->ResetTrigger("CinematicIdle");  // of this very frame, which would win
    Animate("Idle");
}

// ---- down, revived, dead

bool HeroAIBehaviour::IsInPanic() { return GetPanicController() && panicController->object->IsActiveSelf(); }

// Does nothing for a hero who is not in panic. The new stamina is capped: 150 with a maximum of
// 100 gives 100. Stamina is a plain field, so both bars have to be refreshed by hand after it
// changes.
void HeroAIBehaviour::Revive(float newStamina) {
    if (!IsInPanic()) return;
    panicController->CancelPanic();
    stamina = std::min(newStamina, staminaMax);
    if (GetHeroStaminaController()) heroStaminaController->Refresh();
    if (GetStaminaControllerUI()) staminaControllerUI->Refresh();
    ShowPooled("HealEffect", object->Position());
    ForceSpeechVoice(heroData->healSound);
}

void HeroAIBehaviour::Die() {
    // heroData is read directly here and in Revive, so the copy must already exist, as it does
    // after InitHeroParameters.
    ForceSpeechVoice(heroData->deathSound);
    ShowPooled("HeroDeathEffect", object->Position());
    if (GetHeroWeaponHandler() && ClickManager::SharedInstance)
        ClickManager::SharedInstance->DeleteTargetingToolIfExist();
    // Comes last, after the steps that still need the hero's place and voice.
    if (TeamController::SharedInstance) TeamController::SharedInstance->KillHero(object);
}

// ---- voice lines

void HeroAIBehaviour::TrySpeechVoice(Ref<Sound> sound) {
    // While a line is playing the new one is dropped, not queued.
    if (!speechVoiceSound) speechVoiceSound = PlaySound(sound, object->Position());
}

void HeroAIBehaviour::TrySpeechVoice(Ref<Sound> sound, bool notEveryTime) {
    // Ten calls are swallowed between two spoken ones. As the counter starts at 3, the first seven
    // calls only raise it to 10 and the eighth speaks; after that it is every eleventh. The
    // counter restarts even if TrySpeechVoice then drops the line because another one is playing.
    if (notEveryTime && moveToPositionSoundCounter < 10) {
        ++moveToPositionSoundCounter;
        return;
    }
    if (notEveryTime) moveToPositionSoundCounter = 0;
    TrySpeechVoice(sound);
}

void HeroAIBehaviour::ForceSpeechVoice(Ref<Sound> sound) {
    // The running line has to end first, since TrySpeechVoice stays silent while there is one.
    StopSound(speechVoiceSound);
    TrySpeechVoice(sound);
}

// ---- attacks

Shared<WeaponObject> HeroAIBehaviour::GetBaseWeapon() {
    const Shared<WeaponObject> weapon = GetHeroWeaponHandler() ? heroWeaponHandler->GetBaseWeaponObject() : nullptr;
    return weapon && weapon->weaponData ? weapon : nullptr;
}
// Without a usable weapon the range is 0, and IsBaseWeaponReady below answers false.
float HeroAIBehaviour::GetBaseRange() { return GetBaseWeapon() ? GetBaseWeapon()->GetRange() : 0; }
bool HeroAIBehaviour::IsBaseWeaponReady() {
    const Shared<WeaponObject> weapon = GetBaseWeapon();
    return weapon && weapon->CheckIfCanAttack(this, false);
}

void HeroAIBehaviour::PlayAttackAnimation(Shared<WeaponObject> weaponObject, Ref<HeroAIBehaviour> hero,
                                          Vector3 aimingDirection) {
    // Returns at once; the attack trigger follows a frame later in the routine.
    StartRoutine(PlayAttackFromIdle(weaponObject, hero, aimingDirection));
}

// Idle gets a frame of its own, so the attack trigger does not compete with it in the same frame.
// The parameters are taken by value because the routine goes on after its caller has returned,
// when references could dangle.
Routine HeroAIBehaviour::PlayAttackFromIdle(Shared<WeaponObject> weaponObject, Ref<HeroAIBehaviour> hero,
                                            Vector3 aimingDirection) {
    hero->Animate("Idle");
    co_await NextFrame();
    weaponObject->aimingDirection = aimingDirection;
    Log::Message("trigger: " + weaponObject->animationTriggerStr);
    hero->Animate(weaponObject->animationTriggerStr);
}

// ---- tactical steps

void HeroAIBehaviour::DoTacticalOrders() {
    // Starts at currentTacticalStepID, which is not reset here.
    tacticalStepsIsUnderExecuting = true;
    DoNextStep();
}

void HeroAIBehaviour::DoNextStep() {
    const Ref<TacticalController> plans = TacticalController::SharedInstance;
    const auto step = plans ? plans->GetOptionOfHero(object, currentTacticalStepID) : nullptr;
    // No step at this index, or no controller, ends the plan and lets him fight by himself again.
    if (!step) {
        tacticalStepsIsUnderExecuting = hasManualTarget = false;
        return;
    }
    currentStep = step;
    if (GetTargetChecker()) {
        // Each step gets a new target, so a hasReached left from the step before cannot end this
        // walk early. It is set before MoveToPosition, which keeps a POSITION target but clears
        // other kinds; without one, CheckStepMove would see an arrival at once.
        const auto target = New<Target>();
        target->targetType = TARGET_TYPE::POSITION;
        target->targetPosition = step->position;
        targetChecker->SetTarget(target);
    }
    MoveToPosition(step->position);
    StartRoutine(CheckStepMove());
}

Routine HeroAIBehaviour::CheckStepMove() {
    const auto hasArrived = [](HeroAIBehaviour& hero) {
        const Shared<Target> target = hero.GetTargetChecker() ? hero.targetChecker->GetTarget() : nullptr;
        // A target that has been called off counts as reached, or the plan would wait forever.
        return !target || target->hasReached;
    };
    while (!hasArrived(*this)) co_await NextFrame();
    co_await NextFrame();
    StartRoutine(CheckStepActionCompletion());
}

// Carries out the action of the step he has reached, waits until isInTacticalShot is false, and
// then goes on to the next step or ends the plan.
Routine HeroAIBehaviour::CheckStepActionCompletion() {
    switch (currentStep->tacticalOptionType) {
        case TacticalOptionType::NONE: isInTacticalShot = false; break;
        case TacticalOptionType::WAIT:
            co_await Seconds(2);
            isInTacticalShot = false;
            break;
        case TacticalOptionType::ATTACK_SPECIAL1:
        case TacticalOptionType::ATTACK_SPECIAL2: {
            // Without a handler or the weapon the step is passed over, and the plan still goes on
            // below.
            if (!GetHeroWeaponHandler()) break;
            const bool isFirst = currentStep->tacticalOptionType == TacticalOptionType::ATTACK_SPECIAL1;
            const Shared<WeaponObject> weapon =
                isFirst ? heroWeaponHandler->GetSpecial1WeaponObject() : heroWeaponHandler->GetSpecial2WeaponObject();
            if (!weapon) break;
            weapon->aimingPoint = currentStep->shotPosition;
            weapon->SetReadyToAttack();
            // From the pivot to the planned point, with length 1: pivot (1, 1) and point (4, 5)
            // give (3, 4) / 5 = (0.6, 0.8).
            const Vector2 direction = (currentStep->shotPosition - GetSelectionPivotPoint()).Normalized();
            // Awaited, unlike in PlayAttackAnimation, so the wait for the shot below starts only
            // after the attack has been triggered.
            co_await PlayAttackFromIdle(weapon, this, direction);
            break;
        }
    }
    co_await NextFrame();  // by now the attack has begun
    while (isInTacticalShot) co_await NextFrame();
    co_await Seconds(0.1);

    Log::Message(name + " finish currentTacticalStepID: " + std::to_string(currentTacticalStepID));
    const Ref<TacticalController> plans = TacticalController::SharedInstance;
    // With three steps, indices 0 and 1 move on and 2 ends the plan. DoNextStep starts a new
    // routine, so this one finishes instead of nesting deeper with each step.
    if (plans && currentTacticalStepID < plans->GetStepCountOfHero(object) - 1) {
        ++currentTacticalStepID;
        DoNextStep();
    } else {
        tacticalStepsIsUnderExecuting = hasManualTarget = false;
    }
}

// ---- its components

Ref<PausableObject> HeroAIBehaviour::GetPausableObject() { return OnSameObject(*this, pausableObject); }
Ref<PathRequester> HeroAIBehaviour::GetSeeker() { return OnSameObject(*this, seeker); }
Ref<PathAgent> HeroAIBehaviour::GetAIPath() { return OnSameObject(*this, aiPath); }
Ref<DestinationSetter> HeroAIBehaviour::GetAIDestinationSetter() { return OnSameObject(*this, aiDestinationSetter); }
Ref<HeroTargetChecker> HeroAIBehaviour::GetTargetChecker() { return OnSameObject(*this, targetChecker); }
Ref<AttackerSlotController> HeroAIBehaviour::GetAttackerSlots() { return OnSameObject(*this, attackerSlotController); }
Ref<HeroRangeCircleBehaviour> HeroAIBehaviour::GetHeroRangeCircleBehaviour() {
    return AmongChildren(*this, heroRangeCircleBehaviour);
}
Ref<SpriteFlash> HeroAIBehaviour::GetSpriteFlash() { return AmongChildren(*this, spriteFlash); }
Ref<HeroStaminaController> HeroAIBehaviour::GetHeroStaminaController() {
    // Init runs once, when the look-up first succeeds; if nothing is found, the next call searches
    // again.
    if (!heroStaminaController && AmongChildren(*this, heroStaminaController)) heroStaminaController->Init();
    return heroStaminaController;
}
Ref<PanicController> HeroAIBehaviour::GetPanicController() {
    // IsInPanic reads an active object as panic, so it is switched off when first found. Later
    // calls leave it alone, or asking about the panic would end it.
    if (!panicController && AmongChildren(*this, panicController)) panicController->object->SetActive(false);
    return panicController;
}
Ref<EffectDurationController> HeroAIBehaviour::GetEffectDurationController() {
    // Switched off only when first found, so a later look-up does not cut a running effect short.
    if (!effectDurationController && AmongChildren(*this, effectDurationController))
        effectDurationController->object->SetActive(false);
    return effectDurationController;
}
Ref<ClickableUnit> HeroAIBehaviour::GetClickableUnit() { return AmongChildren(*this, clickable); }
Ref<HeroWeaponHandler> HeroAIBehaviour::GetHeroWeaponHandler() { return AmongChildren(*this, heroWeaponHandler); }
Ref<HeroBodyOnAnimationEvent> HeroAIBehaviour::GetHeroBodyOnAnimationEvent() {
    return AmongChildren(*this, heroBodyOnAnimationEvent);
}
Ref<AllieRadar> HeroAIBehaviour::GetHeroRadar() { return AmongChildren(*this, heroRadar); }
// SetHeroUI fills the same field from the thumb in the squad bar.
Ref<UI::StaminaControllerUI> HeroAIBehaviour::GetStaminaControllerUI() {
    return AmongChildren(*this, staminaControllerUI);
}

// Null gives null, and a unit that is no hero, or a hero without a seat, comes back unchanged.
Ref<SceneObject> WhereSeen(Ref<SceneObject> unit) {
    const auto hero = unit ? unit->Get<HeroAIBehaviour>() : nullptr;
    return hero && hero->seat ? hero->seat->object : unit;
}

}  // namespace GVLEngine::Entity::Hero
