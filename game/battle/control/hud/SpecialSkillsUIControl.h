#pragma once
#include "game/battle/control/hud/SpecialSkillsUI.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Hero::Weapon {
class HeroWeaponHandler;
}

namespace GVLEngine::Entity::Hero::UI {

// The hero whose specials are shown, and the joystick that aims them. They are shown exactly while one hero is selected
// who can use them, but for cinematics and the end of the mission.
class SpecialSkillsUIControl : public Component {
public:
    static Ref<SpecialSkillsUIControl> SharedInstance;

    Ref<SceneObject> specialsGO;
    Ref<SpecialSkillsUI> specialsSkillsUI;
    Ref<SceneObject> joystickGO, joystickPanGO;  // its base and its knob
    Ref<SceneObject> joystickTutorialPrefab, joystickTapTutorialPrefab;

    Ref<HeroData> heroData;
    Ref<SceneObject> hero;
    Ref<HeroWeaponHandler> heroWeaponHandler;
    Ref<HeroAIBehaviour> heroAI;
    Ref<SceneObject> joystickTutorialGO;

    void OnWake() override;
    void OnFrame() override;

    void Show(Ref<SceneObject> shownHero);
    void Hide();

    // ---- the joystick; places are the world's
    void ShowJoystick(float x, float y);
    void HideJoystick();
    Vector2 GetJoystickPos() const;
    void SetJoysticPanPos(float x, float y);

    // ---- hints over a button. They are made hidden; while one is alive, asking for another only removes it.
    void CreateJoystickTutorialForDragToAim(Ref<SceneObject> targetBtn);
    void CreateJoystickTutorialForTapToShoot(Ref<SceneObject> targetBtn);
    void KillJoystickTutorial();
    void ShowJoystickTutorial();
    void HideJoystickTutorial();
    DESCRIBED

private:
    void CreateHint(Ref<SceneObject> original, Ref<SceneObject> targetBtn);
};

}  // namespace GVLEngine::Entity::Hero::UI
