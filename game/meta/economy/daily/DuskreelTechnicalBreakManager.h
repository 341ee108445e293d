#pragma once
#include "game/Common.h"

namespace GVLEngine::Business::Marketing {

// The cinema's break; so far only what the map asks of it.
class DuskreelTechnicalBreakManager : public Component {
public:
    static inline Ref<DuskreelTechnicalBreakManager> SharedInstance;

    bool isInTechnicalBreak = false;

    int GetAvailableCinemaOffers() const { return 0; }
};

}  // namespace GVLEngine::Business::Marketing
