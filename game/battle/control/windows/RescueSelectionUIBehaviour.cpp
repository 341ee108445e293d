/*
 * Runs the window that offers a choice about a locked reward. Init() stores the reward object, the
 * Opened event pauses the battle, and OnFrame() shows the go button while a card is selected.
 * OnClickGo() then takes one of two paths: TakeReward() marks the source's event as complete and
 * hides the window, while Close() starts the closing animation, whose Closed event advances the
 * reward, resumes the battle and destroys the window.
 */
#include "game/battle/control/windows/RescueSelectionUIBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/windows/IngameOptionCard.h"
#include "game/battle/objects/field/LockedReward.h"
#include "game/battle/scripting/cinematics/Cinematics.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/scripting/framework/MapDataManager.h"

namespace GVLEngine::PlayState::Management::GUI {

DERIVED_FIELDS(RescueSelectionUIBehaviour, PausingWindow, animator, optionCardList, okBtn)
OPERATIONS(RescueSelectionUIBehaviour, OnClickGo, Close)
EVENTS(RescueSelectionUIBehaviour, Opened, Closed)
static const engine::GraphCheck<RescueSelectionUIBehaviour> graphCheck(
    {.triggers = {"Close"}, .events = {"Opened", "Closed"}}, &RescueSelectionUIBehaviour::animator);

void RescueSelectionUIBehaviour::OnFrame() { SetActive(okBtn, CheckIfThereIsSelectedOption()); }

void RescueSelectionUIBehaviour::Init(Ref<SceneObject> rewardObject, int offeredReward) {
    rewardObjectRef = rewardObject;
    reward = offeredReward;
    // Without a LockedReward on the object, initialReward keeps the value it had, 0 in a new
    // window.
    if (const Ref<LockedReward> source = Source()) initialReward = source->initialReward;
}

Ref<LockedReward> RescueSelectionUIBehaviour::Source() const {
    return rewardObjectRef ? rewardObjectRef->Get<LockedReward>() : nullptr;
}

// The work goes on for a moment after a defeat, and a pause would stop the end screen for good.
void RescueSelectionUIBehaviour::Opened() {
    if (MapDataManager::IsDecided()) Destroy(object);
    else PauseBattle(Events::ControlMode::ON_WINDOW_OPENED);
}

bool RescueSelectionUIBehaviour::CheckIfThereIsSelectedOption() const {
    return std::ranges::any_of(optionCardList, [](const Ref<IngameOptionCard>& card) { return card->isSelect; });
}

void RescueSelectionUIBehaviour::ResetOptionCards() {
    for (const Ref<IngameOptionCard>& card : optionCardList) card->Unselect();
}

void RescueSelectionUIBehaviour::OnClickGo() {
    // A card with a rewardText takes the reward, one without it closes the window. The loop
    // doesn't stop at the first selected card, so it counts on there being one at most.
    for (const Ref<IngameOptionCard>& card : optionCardList)
        if (card->isSelect) card->rewardText ? TakeReward() : Close();
}

// The game stays paused: the mission's script takes over from here. It sees only the window's mode, so what was being
// placed beneath is called off now.
void RescueSelectionUIBehaviour::TakeReward() {
    Events::TakeControl(Events::ControlMode::ON_WINDOW_OPENED);
    if (const Ref<LockedReward> source = Source()) source->gameEventStatus->isComplete = true;
    // Hidden, not closed: this path doesn't go through Closed(), so ProgressReward() and
    // ResumeBattle() aren't called.
    object->SetActive(false);
}

void RescueSelectionUIBehaviour::Close() { animator->SetTrigger("Close"); }

void RescueSelectionUIBehaviour::Closed() {
    if (const Ref<LockedReward> source = Source()) source->ProgressReward();
    if (GUIManager::SharedInstance) GUIManager::SharedInstance->TryShowGUI();
    ResumeBattle();
    Destroy(object);
}

}  // namespace GVLEngine::PlayState::Management::GUI
