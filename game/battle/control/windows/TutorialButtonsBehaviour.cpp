#include "game/battle/control/windows/TutorialButtonsBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

Ref<TutorialButtonsBehaviour> TutorialButtonsBehaviour::SharedInstance;
void TutorialButtonsBehaviour::OnWake() { BecomeShared(SharedInstance, this); }
void TutorialButtonsBehaviour::AddTutorialButton(Ref<SceneObject>) {}
FIELDS(TutorialButtonsBehaviour)

}  // namespace GVLEngine::PlayState::Management::GUI
