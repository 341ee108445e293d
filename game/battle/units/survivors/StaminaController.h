#pragma once
#include "game/battle/units/bars/CatchingUpBar.h"
#include "game/battle/units/bars/EffectDurationController.h"

#include <functional>

namespace GVLEngine::Entity::Deprecated {

// The older health bar, which survivors and the units of the earlier game flow have.
class StaminaController : public Tools::CatchingUpBar {
public:
    // What a unit shows on its bar.
    struct Source {
        float current = 0, maximum = 0;
    };

    Tools::CREATURE_TYPE creatureType{};
    Ref<SceneObject> entity;
    Ref<SceneObject> heroUI;

    // How the values of a kind of creature are found; each kind adds its own.
    using Reader = std::function<Source(const SceneObject& entity)>;
    static bool AddReader(Tools::CREATURE_TYPE type, Reader reader);

    void Init();
    void Refresh();  // the maximum stays as it was
    DESCRIBED

private:
    Source Read() const;
};

}  // namespace GVLEngine::Entity::Deprecated
