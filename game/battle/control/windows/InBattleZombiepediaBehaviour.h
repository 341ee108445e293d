#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Management::GUI {

// The encyclopedia button. It counts the kinds of zombie that wait to be looked at, and hides when there is none.
class InBattleZombiepediaBehaviour : public Component {
public:
    Ref<Text> volumenText;

    void OnFrame() override;

    void SetVolumen(int volumen);
    void PointerDown();
    void PointerClick();
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Management::GUI
