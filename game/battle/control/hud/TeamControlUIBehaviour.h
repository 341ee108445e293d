/*
 * Declares the component that slides the battle's controls and remembers whether they are in or
 * out. The ways of going out differ in their animation but share one status.
 */
#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Utils {
class ToggleGroupExtended;
}

namespace GVLEngine::PlayState::Management::GUI::TeamControlUI {

enum class TeamControlUIStatus { IN, OUT };

// The root of the battle's controls. The `GUIManager` slides it in and out.
class TeamControlUIBehaviour : public Component {
public:
    Ref<SceneObject> blackCover;
    Ref<Utils::ToggleGroupExtended> heroUIToggleGroup;

    // `OUT` until the first `OnUIComeIn`; it does not tell which kind of exit was taken.
    TeamControlUIStatus uiStatus = TeamControlUIStatus::OUT;

    Ref<AnimationMachine> GetAnimator();
    TeamControlUIStatus GetUIStatus() const { return uiStatus; }
    Ref<Utils::ToggleGroupExtended> GetHeroUIToggleGroup() const { return heroUIToggleGroup; }

    void OnUIComeIn();
    void OnUIGoOut();
    void OnUIGoOutForAiming();
    void OnUIGoOutForPowerUp();
    void OnBlackCoverFadeIn();  // to black
    void OnBlackCoverFadeOut();
    DESCRIBED

private:
    void Slide(TeamControlUIStatus status, const char* trigger);

    // Reached through `GetAnimator`, which has to be called before the field is used.
    Ref<AnimationMachine> animator;
};

}  // namespace GVLEngine::PlayState::Management::GUI::TeamControlUI
