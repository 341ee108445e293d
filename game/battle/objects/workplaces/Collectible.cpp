/*
 * Takes an item from hidden to shown to collected. Show starts the appearing clip and opens the
 * item for work, WorkOf describes that work to the base class, and Complete ends it through
 * Collect. Apart from this, SetSeen moves the ring and the area marks in and out of sight without
 * touching the progress.
 */
#include "game/battle/objects/workplaces/Collectible.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine {

ENUM(RepairPartStartStatus, HIDE, SHOW)
DERIVED_FIELDS(Collectible, WorkedObject, status, animator, UIController, usageArea, sensorAreaPrefab,
               usageSensorPrefab, collectTime)

static const engine::GraphCheck<Collectible> collectibleGraph({.triggers = {"OnAppear", "OnCollect"},
                                                               .events = {"DeleteFromScene"}},
                                                              &Collectible::animator);

void Collectible::OnFirstFrame() {
    // The status alone shows nothing: an item that starts as SHOW still needs the clip and the
    // icon.
    if (status == RepairPartStartStatus::SHOW) Show();
}

void Collectible::Show() {
    if (isCollected) return;  // it would never finish the clip that removes it
    Animate(animator, "OnAppear");
    status = RepairPartStartStatus::SHOW;
    if (UIController) UIController->ShowIconOnly();
}

void Collectible::Collect() {
    if (usageSensor) usageSensor->Kill();
    PlayUISound("TakeUpRepairPart");
    if (UIController) UIController->ShowIconOnly();
    // From here on WorkOf reports the work as over, and Show returns at once.
    isCollected = true;
    Animate(animator, "OnCollect");
}

void Collectible::SetSeen(bool isSeen) {
    // An item that waits for Show is left alone, so coming into sight can't reveal it early.
    if (status != RepairPartStartStatus::SHOW) return;
    if (UIController) isSeen ? UIController->SetVisibleOn() : UIController->SetVisibleOff();
    if (!usageArea) return;
    // Virtual, so that a subclass can move further marks along with these.
    MoveMarksTo(isSeen ? "Triggers" : hiddenLayer);
    SetLayer({usageArea}, isSeen ? defaultLayer : hiddenLayer);
}

WorkedObject::Work Collectible::WorkOf(ProgressRule rule) {
    return {.elapsed = elapsedTime,
            .duration = collectTime,
            .ring = UIController,
            .isOver = isCollected || status != RepairPartStartStatus::SHOW,
            .progressRule = rule,
            .ringView = RingView::WithIcon};
}

void Collectible::OnProgress() { BusPanel::ShowWork(Percent()); }
void Collectible::OnIdle() { BusPanel::ShowMark(false); }

void Collectible::MoveMarksTo(const char* layer) { SetLayer({usageSensorPrefab, sensorAreaPrefab}, layer); }

}  // namespace GVLEngine
