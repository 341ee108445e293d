#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

// One hero in the fan of member buttons.
class MemberSelectionButton : public Component {
public:
    Ref<Data::HeroData> heroData;  // the fan gives it, unless it is authored
    Ref<Image> image;              // shows the hero's portrait

    void OnFirstFrame() override;

    void SetAlpha(float alpha);
    void PointerDown();
    void PointerClick();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
