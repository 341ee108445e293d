/*
 * Runs the lobby's refresh as a chain of coroutines: prequel cards, then story cards, then the
 * tutorial pointer. Each card is actualized first and scrolled into view only if it has an
 * animation to play. For that time the control mode of the shared ClickManager is ON_WAIT, which
 * withholds its touch handler. The card lists are gathered once, on the first frame.
 */
#include "game/legacy/lobby/LobbyGUIManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/legacy/data/EpisodeData.h"
#include "game/legacy/data/GlobalLearningData.h"
#include "game/legacy/lobby/EpisodeCard.h"
#include "game/legacy/lobby/LobbyInput.h"
#include "game/legacy/ui/UITutorialLabelBehaviour.h"
#include "game/startup/ui/CameraEdgeSmooth.h"

namespace GVLEngine::Deprecated::LobbyState {

DERIVED_FIELDS(LobbyGUIManager, OldStage, storyCardLayer, survivorCardLayer)
FIELDS(LobbyTutorialManager, globalLearningData, tutorialEventsTransform, firstStoryEnterButtonRef,
       firstStoryEnterTutorialPrefab, lockedFunkcionInfoLabelPrefab)
OPERATIONS(LobbyTutorialManager, KillFirstStoryEnterTutorial)

Ref<LobbyGUIManager> LobbyGUIManager::SharedInstance;
Ref<LobbyTutorialManager> LobbyTutorialManager::SharedInstance;

using engine::RectPlace;
using enum Data::Deprecated::GLOBAL_LEARNING_STATE;

void LobbyGUIManager::OnWake() { BecomeShared(SharedInstance, this); }

void LobbyGUIManager::OnFirstFrame() {
    OldStage::OnFirstFrame();
    storyCards = storyCardLayer->GetAllInChildren<StorySeasonCard>();
    survivorCards = survivorCardLayer->GetAllInChildren<SurvivorPrequelCard>();
    // Must follow the two lists above, which the routines walk.
    RefreshGUI();
}

Routine LobbyGUIManager::DoRefresh() {
    // Set before the first wait, so no touch slips in between. Each way out of this routine must
    // reach the return to BASE below, or the lobby stays deaf to touches.
    Events::ClickManager::SharedInstance->controlMode = Events::ControlMode::ON_WAIT;
    co_await RefreshSurvivorCards();
    co_await RefreshStoryCards();
    // Comes last so that the pointer appears once the ribbons have come to rest.
    LobbyTutorialManager::SharedInstance->Refresh();
    Events::ClickManager::SharedInstance->controlMode = Events::ControlMode::BASE;
}

Routine LobbyGUIManager::RefreshSurvivorCards() {
    for (const Ref<SurvivorPrequelCard> card : survivorCards) {
        card->Actualize();
        // Cards with nothing to play cost no scrolling and no delay.
        if (card->CompletionCheck()) continue;
        co_await ScrollRibbon(survivorCardLayer, card);
        card->TryComplete();
        co_await Seconds(0.5f);
    }
}

Routine LobbyGUIManager::RefreshStoryCards() {
    co_await Seconds(1);
    for (const Ref<StorySeasonCard> card : storyCards) {
        card->Actualize();
        // A story can have both animations due; the completion plays first, with its own pauses,
        // then the unlock.
        if (!card->CompletionCheck()) {
            co_await ScrollRibbon(storyCardLayer, card);
            co_await Seconds(1);
            card->TryComplete();
            co_await Seconds(2);
        }
        // Also true for a card that is still locked, so such a card is passed over without a
        // scroll.
        if (card->UnlockCheck()) {
            card->DoNothing();
            continue;
        }
        co_await ScrollRibbon(storyCardLayer, card);
        card->TryUnlock();
        co_await Seconds(0.5f);
    }
}

Routine LobbyGUIManager::ScrollRibbon(Ref<SceneObject> ribbon, Ref<EpisodeCard> card) {
    co_await NextFrame();
    const CameraEdgeSmooth& edges = *ribbon->Get<CameraEdgeSmooth>();
    // The clamp keeps the ribbon within its edges, and the minimum below keeps it from moving
    // right. With edges -900 and 0 and the ribbon at -500, a card at -1200 scrolls it to -900,
    // while one at -300 leaves it at -500.
    const float target = std::clamp(PlaceToShow(*card->Get<RectPlace>()), edges.minPositionX, edges.maxPositionX);
    co_await ScrollRibbonTo(ribbon->Get<RectPlace>(), std::min(target, ribbon->Get<RectPlace>()->AnchoredPosition().x));
}

void LobbyTutorialManager::OnWake() { BecomeShared(SharedInstance, this); }

void LobbyTutorialManager::Refresh() {
    globalLearningData->lobbyMenuHaveVisited = true;
    globalLearningData->Reach(LOBBY_NAVIGATION_LEARNED);
    // Reach has just raised any earlier state to this one, so a difference here means the player
    // is already further on.
    if (globalLearningData->state != LOBBY_NAVIGATION_LEARNED) return;
    // The second test keeps a repeated refresh from making another pointer while one is on screen.
    if (globalLearningData->firstStoryCardVisited || firstStoryEnterTutorial) return;
    firstStoryEnterTutorial =
        UITutorialLabelBehaviour::Make(firstStoryEnterTutorialPrefab, tutorialEventsTransform, firstStoryEnterButtonRef)
            ->object;
}

void LobbyTutorialManager::KillFirstStoryEnterTutorial() {
    Destroy(firstStoryEnterTutorial);
    // Either this flag or the milestone below is enough to stop Refresh from bringing the pointer
    // back.
    globalLearningData->firstStoryCardVisited = true;
    globalLearningData->Reach(WAIT_FOR_LEARN_TEAM_MANAGEMENT);
}

void LobbyTutorialManager::AddUnlockedFunctionLabel(Ref<SceneObject> target, const std::string& text) {
    const auto label = UITutorialLabelBehaviour::Make(lockedFunkcionInfoLabelPrefab, tutorialEventsTransform, target);
    label->SetText(text);
    lockedFunkcionInfoLabel = label->object;
}

}  // namespace GVLEngine::Deprecated::LobbyState
