/*
 * Shows one tutorial window at a time as a page with a counter. FlipBy does all the drawing: the
 * first frame calls it with 0 to show the page in currentID, the buttons with -1 or 1.
 */
#include "game/meta/pages/TutorialsLayerBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Backdrop.h"
#include "engine/ui/Text.h"
#include "game/battle/control/windows/WindowBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/player/TutorialListData.h"
#include "game/startup/settings/SettingsUI.h"

namespace GVLEngine::LocationStage {

FIELDS(TutorialsLayerBehaviour, contentTr, pageCounterText, currentID)
OPERATIONS(TutorialsLayerBehaviour, FlipLeft, FlipRight, OpenSettings)

void TutorialsLayerBehaviour::FlipBy(int pages) {
    const std::vector<Ref<SceneObject>>& windows = DataManager::SharedInstance->TutorialListData()->tutorialWindows;
    const int count = static_cast<int>(windows.size());
    if (count == 0) return;
    // Adding the count keeps the remainder from going negative: with 5 windows, one step left from
    // 0 gives (0 - 1 + 5) % 5 = 4.
    currentID = (currentID + pages + count) % count;
    pageCounterText->text = std::to_string(currentID + 1) + "/" + std::to_string(count);

    Destroy(currentGO);
    currentGO = MakeCopy(windows[currentID], contentTr);
    const Ref<WindowBehaviour> window = currentGO->Get<WindowBehaviour>();
    // The copy serves as a plain page, so it loses the parts that make it a window of its own.
    for (const Ref<SceneObject>& part : {window->bg, window->closeBtn, window->controlPanelGO}) Destroy(part);
    Destroy(Ref<Component>(currentGO->Get<engine::Backdrop>()));
}

void TutorialsLayerBehaviour::OpenSettings() {
    if (Utils::SettingsUI::SharedInstance) Utils::SettingsUI::SharedInstance->OpenSettingsWindow();
}

}  // namespace GVLEngine::LocationStage
