#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Review {

// The question whether the player wants to rate the game.
class ReviewWindowBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;
    bool closeWithReview = false;

    void Close(bool withReview);

    // ---- called by its clips
    void Init();
    void Shake();
    void Opened() {}
    void Closed();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Review
