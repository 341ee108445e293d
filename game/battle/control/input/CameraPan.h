#pragma once

namespace GVLEngine::PlayState::Events {

class ClickManager;

// Moves the camera against the hub's drag, so that the ground follows the finger. It does not depend on the game's
// speed, and so works in a pause too.
struct CameraPan {
    static void Step(ClickManager& hub);   // one frame of a drag; nothing else moves the camera any more
    static bool Glide(ClickManager& hub);  // one frame after it; false once the drag has died away
};

}  // namespace GVLEngine::PlayState::Events
