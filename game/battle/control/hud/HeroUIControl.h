#pragma once
#include "game/battle/Common.h"

namespace engine {
class ArcLayout;
}
namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::Entity::Hero::UI {

class StaminaControllerUI;

// A hero's thumb in the hero bar: a tap selects or follows the hero, a drag out of it sends the selection somewhere.
class HeroUIControl : public Component {
public:
    Ref<StaminaControllerUI> staminaBar;
    Ref<Toggle> thumb;

    Ref<HeroData> heroData;  // these two are given by the squad, before the first frame
    Ref<SceneObject> hero;
    Ref<HeroAIBehaviour> heroAI;
    bool isDragged = false, isPointerExit = false, isDragStartedInCorrectControlMode = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDrag(engine::PointerEvent&) override { DrawLine(); }

    void SetActive();  // it can be used
    void SetInactive();

    // ---- bound to the thumb
    void OnValueChange();
    void PointerDown();
    void PointerUp();
    void PointerClick();
    void BeginDrag();
    void PointerExit();
    void EndDrag();
    DESCRIBED

private:
    bool IsSeated() const;
    bool MaySend() const;  // the drag has left the thumb
    void DrawLine();
};

// A free slot of the hero bar.
class EmptyHeroUIControl : public Component {
public:
    Ref<engine::ArcLayout> specialRadialLayout;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::UI
