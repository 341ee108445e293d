#pragma once
#include "engine/ui/layout/RectPlace.h"
#include "game/Common.h"

namespace engine {
class Scrollbar;
}

namespace GVLEngine::LocationStage::Adventures {

class AdventuresLayerBehaviour;

// Lets the row of adventures glide to one of its cards.
class Swiper : public Component {
public:
    Ref<engine::Scrollbar> scrollbar;
    Ref<engine::RectPlace> contentRT;
    std::vector<Ref<engine::RectPlace>> cardRTList;  // the stops
    Ref<AdventuresLayerBehaviour> adventuresLayerBehaviourRef;

    int btnNumber = 0;
    bool firstScroll = false, runIt = false;
    float time = 0;

    void OnEnable() override { firstScroll = false; }
    void OnFrame() override;
    void OnLateFrame() override;

    void WhichBtnClicked(Ref<Button> button);  // its place among its siblings is the stop
    DESCRIBED

private:
    float ScrollValueOf(int stop) const;
};

}  // namespace GVLEngine::LocationStage::Adventures
