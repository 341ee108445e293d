#pragma once
#include "game/Common.h"

namespace engine {
class Control;
}

namespace GVLEngine::LocationStage {

// On every menu layer, the shop and the chest screen. The map takes no touches while one is open, and is brought up to
// date when the last has closed.
class LocationUILayerControl : public Component {
public:
    Ref<Button> closeBtn;

    bool isInitialized = false;
    bool isSilent = false;  // another layer stays open, so the next closing leaves the map alone

    void OnEnable() override;
    void OnFrame() override;

    void Close();  // of one that lives in the scene
    void CloseWithDestroy();
    void SetSilent() { isSilent = true; }
    void ClearSilent() { isSilent = false; }

    // ---- all toggles, buttons and pointer bindings in the layer. Unlocking gives back what the lock has taken, so
    // that what the screen itself had made unusable stays so. A lock replaces the one before.
    void SetAllButtonsInactiveExceptForThese(const std::vector<Ref<Button>>& buttons);
    void SetAllButtonsInactiveExceptForThis(Ref<Button> button) { SetAllButtonsInactiveExceptForThese({button}); }
    void SetAllButtonsActive();
    DESCRIBED

private:
    void Lock(Ref<engine::Control> control);
    void GiveMapBack();
    Routine DestroyNextFrame();

    engine::RefList<engine::Control> locked;
    bool isClosing = false;
};

}  // namespace GVLEngine::LocationStage
