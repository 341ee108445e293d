#pragma once
#include "engine/core/SceneObject.h"
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {
class HeroWeaponHandler;
}

namespace GVLEngine::Entity::Deprecated {

// A circle of unit diameter that opens to a radius in real time. It starts hidden.
class GrowingRing : public Component {
public:
    float openTime = 1;
    float range = 1, endRange = 1;  // the radius now and at the end, in world units

    void OnFirstFrame() override { object->SetActive(false); }
    DESCRIBED

protected:
    void Open();

private:
    Routine Actualize();
    void Draw(float radius);
};

// How far the selected weapon of an old hero reaches.
class RangeHandler : public GrowingRing {
public:
    Ref<Hero::HeroWeaponHandler> weaponHandler;

    bool isOnTheScreen = false;
    float zoomFactor = 1;

    void OnFirstFrame() override;

    void Show();
    void Hide();
    DESCRIBED
};

// How far an old enemy chases.
class EnemyRangeHandler : public GrowingRing {
public:
    void SetRange(int pixels);
    void Show() { Open(); }
    void Hide();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Deprecated
