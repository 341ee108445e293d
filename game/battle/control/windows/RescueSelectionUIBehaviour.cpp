#include "game/battle/control/windows/RescueSelectionUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void RescueSelectionUIBehaviour::OnFrame() {}
void RescueSelectionUIBehaviour::Init(Ref<SceneObject>, int) {}
void RescueSelectionUIBehaviour::Opened() {}
bool RescueSelectionUIBehaviour::CheckIfThereIsSelectedOption() const { return {}; }
void RescueSelectionUIBehaviour::ResetOptionCards() {}
void RescueSelectionUIBehaviour::OnClickGo() {}
void RescueSelectionUIBehaviour::Close() {}
void RescueSelectionUIBehaviour::Closed() {}
DERIVED_FIELDS(RescueSelectionUIBehaviour, PausingWindow)

}  // namespace GVLEngine::PlayState::Management::GUI
