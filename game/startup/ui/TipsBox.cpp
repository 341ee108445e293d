/*
 * Puts a random entry of the tip list into the text; asking for another also replays the
 * animation.
 */
#include "game/startup/ui/TipsBox.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

namespace GVLEngine::Utils {

FIELDS(TipsBox, tipData, tipText, animator)
OPERATIONS(TipsBox, NextTip)

void TipsBox::NextTip() {
    ShowTip();
    if (animator) animator->SetTrigger("Replay");
}

void TipsBox::ShowTip() {
    const std::vector<std::string>& tips = tipData->tipList;
    // The same tip may come twice running. An empty list makes at() throw.
    tipText->text = tips.at(Random::Int(0, static_cast<int>(tips.size())));
}

}  // namespace GVLEngine::Utils
