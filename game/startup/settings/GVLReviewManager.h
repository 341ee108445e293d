#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Review {

// Asks the player for a rating: first in the game's own window, then in the store's.
class GVLReviewManager : public Component {
public:
    static Ref<GVLReviewManager> SharedInstance;

    Ref<SceneObject> reviewWindowPrefab;
    Ref<SceneObject> instantiatedWindow;

    void OnWake() override;

    // At a point of the story: it counts as an offer, and a player who has rated is not asked.
    void TryShowReviewWindow(Ref<SceneObject> parent);
    void ForceToShowReviewWindow(Ref<SceneObject> parent);
    void TryStartReview();
    DESCRIBED

private:
    Routine ReviewFlow();
};

}  // namespace GVLEngine::LocationStage::Review
