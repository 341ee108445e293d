#pragma once
#include "game/battle/units/bars/CatchingUpBar.h"

namespace GVLEngine::Entity::Tools {

// The bar of a unit: health, shield, armour ... A derived bar copies its unit's values before it calls these.
class BarControllerBase : public CatchingUpBar {
public:
    virtual void Init();
    virtual void Refresh();        // lets the bar catch up
    virtual void ForcedRefresh();  // at once
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
