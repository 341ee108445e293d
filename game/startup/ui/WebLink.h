#pragma once
#include "game/Common.h"

namespace GVLEngine {

// On a button that only leads to a web page: it is not shown while the settings have no address for that page.
class WebLink : public Component {
public:
    std::string address;  // a name under "addresses"

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine
