/*
 * Glides the scrollbar to the card whose index matches the clicked button's place among its
 * siblings. A click restarts a one-second run, and each enabling leads to one automatic click on
 * the layer's current button.
 */
#include "game/meta/adventures/Swiper.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Scrollbar.h"
#include "game/meta/adventures/AdventuresLayerBehaviour.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::Adventures {

FIELDS(Swiper, scrollbar, contentRT, cardRTList, adventuresLayerBehaviourRef)

void Swiper::OnFrame() {
    if (!runIt) return;
    // Covers a tenth of the remaining way per frame: from 0 towards 1 it gives 0.1, then 0.19.
    scrollbar->Set(engine::Lerp(scrollbar->Value(), ScrollValueOf(btnNumber), 0.1f));
    time += Time::Frame();
    runIt = time <= 1;
}

void Swiper::OnLateFrame() {
    if (!std::exchange(firstScroll, true)) WhichBtnClicked(adventuresLayerBehaviourRef->currentButton);
}

void Swiper::WhichBtnClicked(Ref<Button> button) {
    PlayUISound("Click1");
    PlayUISound("OpenWindow2");
    btnNumber = button->object->SiblingIndex();
    time = 0;
    runIt = true;
}

float Swiper::ScrollValueOf(int stop) const {
    constexpr float margin = 240;
    // With a content width of 2240 and a card at 1240, this gives 1000 / 2000 = 0.5.
    return (cardRTList.at(stop)->AnchoredPosition().x - margin) / (contentRT->Size().x - margin);
}

}  // namespace GVLEngine::LocationStage::Adventures
