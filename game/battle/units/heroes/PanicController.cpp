/*
 * Counts down the time in which a fallen hero can be revived. Enabling the object starts DoPanic,
 * which updates the bar and the revive sign until panicTime has passed; StopPanic then lets the
 * hero die and destroys the object. CancelPanic only deactivates it, so that a later fall can
 * start the count again.
 */
#include "game/battle/units/heroes/PanicController.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/control/counters/CommonInventoryManager.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Hero {

FIELDS(PanicController, panicTime, panicBarDisplayRef, reviveSign)

void PanicController::OnEnable() {
    ai = GetInParents<HeroAIBehaviour>();
    // Without a hero in the parents, what Bind has set stays in force.
    if (ai) pausableObject = ai->GetPausableObject();
    StartPanic();
}

void PanicController::Bind(Ref<PausableObject> pause, std::function<void()> die) {
    pausableObject = pause;
    boundDeath = std::move(die);
}

void PanicController::StartPanic() {
    ShowSynergyIcon(false);
    StartRoutine(DoPanic());
}

// Nobody dies while people talk, behind a window or as the bus takes everybody away, when no help could come.
bool PanicController::IsHeld() const {
    const auto hud = PlayState::Management::GUI::GUIManager::SharedInstance;
    return (pausableObject && pausableObject->isPaused) || (ai && ai->isPosing) || (hud && hud->isPaused) ||
           PlayState::Management::MapDataManager::HasEnded();
}

Routine PanicController::DoPanic() {
    // Frames spent in the inner wait add nothing to elapsed, so a pause costs no time. Unscaled
    // time keeps the count independent of the game's speed.
    for (float elapsed = 0; elapsed < panicTime; elapsed += Time::UnscaledFrame()) {
        ShowReviveSign();
        while (IsHeld()) co_await NextFrame();
        // With a panicTime of 10 and 4 seconds gone, the bar shows 0.6.
        ShowTimeLeft(1 - elapsed / panicTime);
        co_await NextFrame();
    }
    ShowTimeLeft(0);
    StopPanic();
}

void PanicController::StopPanic() {
    ShowSynergyIcon(false);
    // When called before the time is up, this keeps the countdown from bringing death a second
    // time.
    StopAllRoutines();
    // The hero's own Die goes first; the bound handler serves only where there is no ai.
    if (ai) ai->Die();
    else if (boundDeath) boundDeath();
    Destroy(object);
}

void PanicController::CancelPanic() {
    ShowSynergyIcon(true);
    StopAllRoutines();
    object->SetActive(false);
}

void PanicController::ShowTimeLeft(float share) {
    if (panicBarDisplayRef) panicBarDisplayRef->SetLocalScale({share, 1, 1});
}

void PanicController::ShowReviveSign() {
    const Ref<CommonInventoryManager> backpack = CommonInventoryManager::SharedInstance;
    // CanRevive needs a hero, so without ai the sign stays hidden.
    SetActive(reviveSign, ai && backpack && backpack->CanRevive(*ai));
}

void PanicController::ShowSynergyIcon(bool shown) {
    if (ai && ai->synergyIconGO) ai->synergyIconGO->SetActive(shown);
}

}  // namespace GVLEngine::Entity::Hero
