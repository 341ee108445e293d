#include "game/battle/control/hud/GUIManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

Ref<GUIManager> GUIManager::SharedInstance;
bool GUIManager::IsTeamShown() { return SharedInstance && SharedInstance->teamGO && SharedInstance->teamGO->IsActive(); }
void GUIManager::OnWake() { BecomeShared(SharedInstance, this); }
void GUIManager::OnFirstFrame() {}
void GUIManager::OnFrame() {}
bool GUIManager::TryShowGUI() { return {}; }
bool GUIManager::TryHideGUI() { return {}; }
bool GUIManager::TryHideGUI(bool) { return {}; }
void GUIManager::EntitiesLeaveCinematicState() {}
void GUIManager::ShowCountdownUI() {}
void GUIManager::HideCountdownUI() {}
void GUIManager::TryShowBaseCampUI() {}
void GUIManager::TryHideBaseCampUI() {}
void GUIManager::TryShowZombiepediaBtn() {}
void GUIManager::HideZombiepediaBtn() {}
void GUIManager::ShowExternalWaiterUI() {}
void GUIManager::HideExternalWaiterUI() {}
void GUIManager::HideExternalWaiterUIStatusInfo() {}
void GUIManager::ShowTacticelHelpLayer() {}
void GUIManager::HideTacticelHelpLayer() {}
void GUIManager::SetCinematicContinueBubbleOn() {}
void GUIManager::SetCinematicContinueBubbleOff() {}
void GUIManager::PauseSpeed() {}
void GUIManager::HalfSpeed() {}
void GUIManager::DoubleSpeed() {}
void GUIManager::PauseGame() {}
void GUIManager::ResumeGame() {}
Routine GUIManager::PostFxFadeIn() { co_return; }
Routine GUIManager::PostFxFadeOut() { co_return; }
Routine GUIManager::StartCinematic(bool, bool) { co_return; }
Routine GUIManager::EndCinematic() { co_return; }
void GUIManager::Talk(Ref<SceneObject>, const std::string&) {}
void GUIManager::Talk(Ref<SceneObject> entity, const std::string& sentence, float) { if (entity) ShowText(sentence, entity->Position()); }
Ref<DialogueSpeechBubble> GUIManager::GetDialogueSpeechBubble() { return {}; }
void GUIManager::HideDialogueBubble() {}
void GUIManager::TryResetHeroUIButtons() {}
void GUIManager::SetHeroUINotClickable() {}
void GUIManager::DeveloperForceWin() {}
void GUIManager::DeveloperForceLose() {}
void GUIManager::ManualZoomIn() {}
void GUIManager::ManualZoomOut() {}
FIELDS(GUIManager, teamGO)
void GUIManager::SetUpForMission() {}
bool GUIManager::TryBeginHiding() { return {}; }
void GUIManager::LeaveTacticalMode() {}
void GUIManager::ShowPauseButton(bool) {}
Routine GUIManager::SlideBars(float, float) { co_return; }
Routine GUIManager::HideBubbleAfter(float) { co_return; }

}  // namespace GVLEngine::PlayState::Management::GUI
