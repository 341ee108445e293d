#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// What the button of every placement does. Developers are paid at once; players get a video, or the warning after a
// lost connection, or nothing while the advertising is not ready.
//     VideoOffer{.placementID = "Shop_FreeCash", .waiter = overlay, .screen = this, .pay = [this] { Pay(); }}.Take();
struct VideoOffer {
    std::string placementID;
    Ref<SceneObject> waiter;  // the overlay that is shown until the video is over
    Ref<Component> screen;    // nothing is paid once it is gone
    std::function<void()> pay;

    static bool PaysAtOnce();
    void Take() const;
};

}  // namespace GVLEngine::Utils
