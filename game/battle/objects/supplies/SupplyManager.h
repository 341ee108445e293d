#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// What comes of using a carried supply.
class SupplyManager : public Component {
public:
    static Ref<SupplyManager> SharedInstance;

    void OnWake() override;

    bool UseKey() const { return true; }  // whether the squad keeps it
    DESCRIBED
};

}  // namespace GVLEngine
