/*
 * Common ground for the lessons about an outpost's ring: it looks up the button that carries the
 * taught item and reads how many support item slots the player has unlocked.
 */
#include "game/battle/scripting/tutorials/outposts/OutpostLesson.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(OutpostLesson, CoachedLesson, deployableData)

void OutpostLesson::FindFunctionButton() {
    const Ref<SceneObject> buttons = OutpostUIBehaviour::SharedInstance->buttonTr;
    // If several buttons carry the item, the last one wins. If none does, the button from an
    // earlier search stays.
    for (const auto button : buttons->GetAllInChildren<Management::GUI::Outpost::OutpostFunctionBehaviour>(true))
        if (button->deployableData == deployableData) outpostFunctionBehaviour = button;
}

int OutpostLesson::SlotCount() {
    return DataManager::SharedInstance->PlayerData()->saveables.unlockedSupportItemSlotCount;
}

}  // namespace GVLEngine::PlayState::Events
