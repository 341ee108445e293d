/*
 * Runs a looping hand demonstration beside the coach and decides in each check whether it goes on.
 * Activation greets, finds the hero and starts the loop; CheckCompletion stops it while the player
 * is busy, starts it again afterwards and closes the lesson once the derived class reports the
 * goal. The demonstration reads the hero anew in each round, since ChooseHero may change him.
 */
#include "game/battle/scripting/tutorials/DragLesson.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;

DERIVED_FIELDS(DragLesson, CoachedLesson, handCursorGO, targetGO, tutorializedHeroName)

void DragLesson::OnActivated() {
    Open(longPause);
    actualTutorializedHeroGO = FindHeroToShow();
    demonstration = StartRoutine(ShowTapAndDragToPosition());
}

void DragLesson::CheckCompletion() {
    // A goal reached during the greeting is noticed only after it.
    if (!IsTeaching()) return;
    coach.FollowTouch();
    const bool isDone = IsGoalReached();
    // Without a hero the routine runs out after half a second and is started again, which shows
    // nothing.
    if (isDone || IsPlayerBusy()) StopDemonstration();
    else if (!demonstration.IsRunning()) demonstration = StartRoutine(ShowTapAndDragToPosition());
    if (isDone) Close();
}

bool DragLesson::IsHeroWalking() const {
    return actualTutorializedHeroGO && actualTutorializedHeroGO->Get<HeroAIBehaviour>()->isRunning;
}

Ref<SceneObject> DragLesson::FindHeroToShow() const {
    if (!targetGO || !handCursorGO || tutorializedHeroName.empty())
        Log::Error(Describe(*this) + ": one or more of the required scene objects are not assigned");
    else if (!handCursorGO->Get<HandCursor>())
        Log::Error(Describe(*this) + ": the hand object carries no HandCursor component");
    else if (const auto hero = NamedHero(*this, tutorializedHeroName)) return hero->object;
    return nullptr;
}

void DragLesson::StopDemonstration() {
    demonstration.Stop();
    SetActive(handCursorGO, false);
}

Routine DragLesson::ShowTapAndDragToPosition() {
    // After an interruption too, the hand stays away for this half second.
    co_await Seconds(0.5);
    while (actualTutorializedHeroGO && targetGO) {
        ChooseHero();
        const Ref<HandCursor> hand = handCursorGO->Get<HandCursor>();
        handCursorGO->SetPosition(actualTutorializedHeroGO->Position());
        hand->SetTr2Follow(actualTutorializedHeroGO);
        hand->OnRelease();
        handCursorGO->SetActive(true);
        co_await Seconds(0.35);
        hand->OnTap();
        co_await Seconds(0.35);
        // From here on the tween places the hand, so it must stop following the hero.
        hand->RemoveTr2Follow();
        co_await MoveHandCursorToPosition(actualTutorializedHeroGO, targetGO, 0.75f, true);
        co_await Seconds(0.35);
        hand->OnRelease();
        // The hand goes back released and without a line; a round takes about 2.2 seconds.
        co_await MoveHandCursorToPosition(targetGO, actualTutorializedHeroGO, 0.4f, false);
    }
    SetActive(handCursorGO, false);
}

Routine DragLesson::MoveHandCursorToPosition(Ref<SceneObject> start, Ref<SceneObject> end, float time, bool drawLine) {
    co_await Tween(time, Clock::Game, [&](float share) {
        if (!start || !end) return;
        handCursorGO->SetPosition(Lerp(start->Position(), end->Position(), share));
        // With the base class's IsPlayerBusy the hand goes on while a finger is down, so the line
        // has to be held back here.
        if (drawLine && !ClickManager::SharedInstance->isMousePressed && !IsHeroWalking())
            Line::SharedInstance->DrawDashedLine(start->Position(), handCursorGO->Position(), "TrajectoryDash");
    });
}

}  // namespace GVLEngine::PlayState::Events
