#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}
namespace GVLEngine::Entity::Hero::UI {
class StaminaControllerUI;
}

namespace GVLEngine::Entity::Hero::UI::Deprecated {

// One look of a button, which is paled while the button can't be used.
class HeroUIButton : public Component {
public:
    void SetAlpha(float alpha);
    DESCRIBED
};

enum class ThumbStatus { OFF, ON };
enum class SpecialStatus { DISABLED, OFF, ON };

// The earlier button of a live hero: a portrait, and one for each special unless the hero is a mechanic.
class HeroUIControl : public Component {
public:
    struct Special {
        Ref<SceneObject> disabled, on, off;  // its looks
        Ref<Image> reloadProgress;
        SpecialStatus status = SpecialStatus::OFF;
        DESCRIBED
    };

    Ref<HeroData> heroData;
    Ref<SceneObject> hero;
    Ref<SceneObject> thumbOn, thumbOff;
    Special special1, special2;
    Ref<StaminaControllerUI> staminaBar;

    ThumbStatus thumbStatus{};
    Ref<HeroAIBehaviour> heroAI;
    bool isActive = true, isSpecialsActive = true;

    void OnFirstFrame() override;
    void OnFrame() override;

    void SetSpecialsInactive();
    void SetSpecialsActive();
    void SetInactive();

    void OnClickHeroThumbBtn();
    void OnClickHeroSpecial1ThumbBtn();
    void OnClickHeroSpecial2ThumbBtn();
    DESCRIBED

private:
    bool HasSpecials() const;
    void ShowThumb(ThumbStatus status);
    void PaleSpecials(float alpha);
    bool TryEnter(const Special& special);  // false too when the touch has left it instead
};

}  // namespace GVLEngine::Entity::Hero::UI::Deprecated
