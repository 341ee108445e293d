#pragma once
#include "engine/core/SceneObject.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine {

using Entity::Hero::UnitVision;

// A source of sight that is no hero, such as an outpost or the bus.
// One that is there from the start needs the tag "StaticVision".
class StaticVision : public Component {
public:
    float radius = 1;
    bool makesObjectVisible = false;  // else its ground only starts out as discovered

    UnitVision unitVision;

    void OnEnable() override;
    void OnFirstFrame() override { unitVision = {radius, object->Position()}; }
    void OnFrame() override { SetUnitVisionPosition(object->Position()); }

    UnitVision GetUnitVision() const { return unitVision; }
    void SetUnitVisionPosition(Vector2 position) { unitVision.position = position; }
    DESCRIBED
};

}  // namespace GVLEngine
