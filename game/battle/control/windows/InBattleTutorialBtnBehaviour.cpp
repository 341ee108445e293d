#include "game/battle/control/windows/InBattleTutorialBtnBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void InBattleTutorialBtnBehaviour::Init(Ref<SceneObject>) {}
void InBattleTutorialBtnBehaviour::PointerDown() {}
void InBattleTutorialBtnBehaviour::PointerUp() {}
void InBattleTutorialBtnBehaviour::PointerClick() {}
FIELDS(InBattleTutorialBtnBehaviour)
void InBattleTutorialBtnBehaviour::ShowLabel() {}

}  // namespace GVLEngine::PlayState::Management::GUI
