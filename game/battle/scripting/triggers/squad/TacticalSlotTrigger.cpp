/*
 * Offers tactical buttons while a hero stands in the slot, and draws a line from that hero to an
 * option. The area callbacks keep heroesStepin, which decides whether the UI shows and whether the
 * line is updated. A click on one button hides the others.
 */
#include "game/battle/scripting/triggers/squad/TacticalSlotTrigger.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "engine/render/LineRenderer.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;

FIELDS(TacticalSlotTrigger, lineRenderer, uiGO, special1BtnGO, special2BtnGO, waitBtnGO, moveBtnGO)

void TacticalSlotTrigger::OnFirstFrame() {
    // OnFrame writes points 0 and 1 by index, so both must exist first.
    lineRenderer->points.resize(2);
    lineRenderer->startWidth = lineRenderer->endWidth = 0.1f;
    uiGO->SetActive(false);
    for (const Ref<SceneObject>& option : {special1BtnGO, special2BtnGO, waitBtnGO, moveBtnGO})
        if (const Ref<Button> button = option ? option->Get<Button>() : nullptr)
            button->onClick.Add(this, [this, option] { HideOtherTacticalOptions(option); });
}

void TacticalSlotTrigger::OnAreaEnter(Collider& other) {
    // Only the first hero opens the UI; one who enters later is added by OnAreaStay.
    if (other.object->Tag() != "Hero" || !heroesStepin.IsEmpty()) return;
    heroesStepin.Add(other.object);
    uiGO->SetActive(true);
}

void TacticalSlotTrigger::OnAreaStay(Collider& other) {
    if (other.object->Tag() == "Hero") heroesStepin.AddOnce(other.object);
}

void TacticalSlotTrigger::OnAreaLeave(Collider& other) {
    // The UI stays up until the last hero has left.
    if (heroesStepin.Remove(other.object) && heroesStepin.IsEmpty()) uiGO->SetActive(false);
}

void TacticalSlotTrigger::OnFrame() {
    // With no hero, or with more than one, the line keeps its last points.
    if (heroesStepin.Count() != 1) return;
    lineRenderer->points[0] = heroesStepin.First()->Get<HeroAIBehaviour>()->GetSelectionPivotPoint();
    // The wait button is left out, so if it is the one chosen, the line's end stays where it was.
    for (const Ref<SceneObject>& option : {special1BtnGO, special2BtnGO, moveBtnGO})  // the last one wins
        if (option && option->IsActiveSelf()) lineRenderer->points[1] = option->Position();
}

// The chosen option stays active, and unless it is the wait button, OnFrame then ends the line
// there.
void TacticalSlotTrigger::HideOtherTacticalOptions(Ref<SceneObject> selected) {
    for (const Ref<SceneObject>& option : {special1BtnGO, special2BtnGO, waitBtnGO, moveBtnGO})
        if (option && option != selected) option->SetActive(false);
}

}  // namespace GVLEngine::PlayState::Events
