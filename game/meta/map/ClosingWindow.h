#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// The base of windows that are made for one use. It stands beside the machine of a "ui/Window", which calls `Opened`,
// and `Closed` at the end of the closing.
class ClosingWindow : public Component {
public:
    virtual void Opened() {}
    virtual void Close();   // with the usual sounds; a second call does nothing
    virtual void Closed();  // destroys the window
    virtual void Shake();

    bool IsClosing() const { return isClosing; }
    DESCRIBED

protected:
    // For a window with sounds of its own. False when it is closing already.
    bool StartClosing();

private:
    bool isClosing = false;
};

}  // namespace GVLEngine::LocationStage
