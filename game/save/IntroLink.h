#pragma once
#include "engine/core/Ref.h"

namespace GVLEngine::SaveGame {

// The "Intro" scene, which may stop the start for an update of the game. Loading goes on when it permits.
class IntroLink {
public:
    inline static Ref<IntroLink> SharedInstance;
    virtual void TryShowNewUpdateWindow() = 0;

protected:
    ~IntroLink() = default;
};

}  // namespace GVLEngine::SaveGame
