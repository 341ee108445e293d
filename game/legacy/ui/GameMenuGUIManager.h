/*
 * Declares a button that swaps its icons and badge on request, and a manager that drives such
 * buttons from the game's data every frame.
 */
#pragma once
#include "engine/core/SceneObject.h"
#include "game/Common.h"

namespace GVLEngine {
struct JunkListData;
}
namespace GVLEngine::Data {
struct EnemyCollectionData;
struct PowerUpInventoryData;
}  // namespace GVLEngine::Data

namespace GVLEngine::Deprecated::States {

// A button of the menu, with a badge.
class GameMenuAlertedButton : public Component {
public:
    Ref<SceneObject> onReleasedIcon, onPressedIcon, alertedGO;
    Ref<Text> volumenText;

    void OnPressed() { ShowPressed(true); }
    void OnRelease() { ShowPressed(false); }
    void OnAlerted() { SetActive(alertedGO, true); }
    void HideAlert() { SetActive(alertedGO, false); }
    // Sets the number only; OnAlerted has to show the badge.
    void SetVolumen(int volumen);
    DESCRIBED

private:
    void ShowPressed(bool isPressed);
};

// Keeps the badges of the menu up to date.
class GameMenuGUIManager : public Component {
public:
    static Ref<GameMenuGUIManager> SharedInstance;

    // The sources for the junk, equipment and zombiepedia badges; the other badges get theirs
    // through shared instances.
    Ref<JunkListData> junkListData;
    Ref<Data::PowerUpInventoryData> powerUpList;
    Ref<Data::EnemyCollectionData> enemyCollection;
    Ref<GameMenuAlertedButton> zombiepediaBtn, survivorsBtn, supportItemsBtn, equipmentBtn, sellJunksBtn, junkBoxBtn,
        legendaryBoxBtn;

    void OnWake() override;
    // Polled, so a change in the data shows at the next refresh without anyone reporting it.
    void OnFrame() override { SetButtonStatus(); }

    void SetButtonStatus();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated::States
