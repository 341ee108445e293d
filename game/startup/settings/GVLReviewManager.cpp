/*
 * Copies the rating window under a given parent, and runs the store's review flow on request.
 * TryShowReviewWindow does nothing without player data or after a rating, and otherwise counts the
 * offer and saves; the forced call skips these checks and counts nothing.
 */
#include "game/startup/settings/GVLReviewManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/PlayerData.h"
#include "services/phone/StoreReview.h"

namespace GVLEngine::LocationStage::Review {

using Data::SaveManagerLink;

FIELDS(GVLReviewManager, reviewWindowPrefab)

Ref<GVLReviewManager> GVLReviewManager::SharedInstance;

namespace {

// The settings also open in scenes without a data manager, and a scene started alone has no save manager.
Ref<Data::PlayerData> Player() {
    if (SaveManagerLink::SharedInstance) return SaveManagerLink::SharedInstance->playerData;
    return Utils::DataManager::SharedInstance ? Utils::DataManager::SharedInstance->playerData : nullptr;
}

}  // namespace

void GVLReviewManager::OnWake() { BecomeSharedForever(SharedInstance, this); }

void GVLReviewManager::TryShowReviewWindow(Ref<SceneObject> parent) {
    const auto player = Player();
    if (!player || player->saveables.isReviewGiven) return;
    ForceToShowReviewWindow(parent);
    ++player->saveables.reviewWindowCounter;
    Data::TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
}

void GVLReviewManager::ForceToShowReviewWindow(Ref<SceneObject> parent) {
    // Only one copy lives at a time; the one left from an earlier call goes first.
    Destroy(instantiatedWindow);
    instantiatedWindow = MakeCopy(reviewWindowPrefab, parent);
}

void GVLReviewManager::TryStartReview() { StartRoutine(ReviewFlow()); }

Routine GVLReviewManager::ReviewFlow() {
    services::StoreReview& store = services::StoreReview::Current();
    try {
        const std::string flow = co_await store.RequestFlow();
        co_await store.Launch(flow);
    } catch (const services::ServiceError&) {
        // A failed request or launch leaves isReviewGiven as it was, so the player can be asked
        // again.
        co_return;
    }
    // Means that the store's flow ended without an error, not that a rating was written.
    if (const auto player = Player()) player->saveables.isReviewGiven = true;
    Data::TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
}

}  // namespace GVLEngine::LocationStage::Review
