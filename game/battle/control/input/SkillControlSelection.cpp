/*
 * Lets the player pick one of two aiming styles by toggle. The first frame marks the toggle of the
 * stored setting, OnFrame shows the continue button only while some toggle is on, and Select hands
 * the choice to Store, which changes the player data and asks for a save.
 */
#include "game/battle/control/input/SkillControlSelection.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Toggle.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine {

using namespace Data;

FIELDS(SkillControlSelection, continueBtnGO, toggleGroup, slingshotOptionGO, dragToAimOptionGO)
OPERATIONS(SkillControlSelection, Select)

void SkillControlSelection::OnFirstFrame() {
    const SKILL_AIM_CONTROL present = DataManager::SharedInstance->PlayerData()->saveables.skillAimControl;
    const Ref<SceneObject> option = present == SKILL_AIM_CONTROL::SLINGSHOT     ? slingshotOptionGO
                                    : present == SKILL_AIM_CONTROL::DRAG_TO_AIM ? dragToAimOptionGO
                                                                                : nullptr;
    // A stored value other than these two leaves the option null, and then no toggle is marked
    // here.
    if (const Ref<Toggle> toggle = option ? option->Get<Toggle>() : nullptr) toggle->SetSilently(true);
}

void SkillControlSelection::OnFrame() { continueBtnGO->SetActive(static_cast<bool>(toggleGroup->ActiveToggle())); }

static void Store(SKILL_AIM_CONTROL choice) {
    const Ref<PlayerData> player = DataManager::SharedInstance->PlayerData();
    // Confirming the setting that is already stored ends here, without a save.
    if (player->saveables.skillAimControl == choice) return;
    player->saveables.skillAimControl = choice;
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
}

void SkillControlSelection::Select() {
    if (const Ref<Toggle> chosen = toggleGroup->ActiveToggle()) {
        const Ref<SceneObject> option = chosen->object;
        if (option == slingshotOptionGO) Store(SKILL_AIM_CONTROL::SLINGSHOT);
        else if (option == dragToAimOptionGO) Store(SKILL_AIM_CONTROL::DRAG_TO_AIM);
    }
    // The window goes even when no toggle is on; the setting then stays as it was.
    Destroy(object);
}

}  // namespace GVLEngine
