#include "game/battle/control/input/ClickManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::Weapon::TargetingToolBehaviour;
using Management::GUI::GUIManager;

ENUM(ControlMode, MOVE_YOUR_SQUAD, DO_SPECIAL, ON_WINDOW_OPENED, ON_DIALOGUE, ON_SPECIAL_TUTORIAL,
     ON_SUPPLY_USAGE_TUTORIAL, ON_OUTPOST_USAGE, ON_CINEMATIC, ON_POWERUP_USAGE, ON_PAUSE_GAME, ON_PLAY_SUPPLY_RUN)
FIELDS(ClickManager)

Ref<ClickManager> ClickManager::SharedInstance;

void ClickManager::OnWake() { BecomeShared(SharedInstance, this); }

void ClickManager::SwitchToDoSpecial(std::function<void()>) {
    if (!GUIManager::IsTacticalModeOn()) Time::SetScale(0.4f);
    controlMode = ControlMode::DO_SPECIAL;
}

void ClickManager::LeaveDoSpecial() {
    if (!GUIManager::IsTacticalModeOn()) Time::SetScale(1);
    DeleteTargetingToolIfExist();
}

void ClickManager::DeleteTargetingToolIfExist() {
    if (!GUIManager::IsTacticalModeOn() && TargetingToolBehaviour::SharedInstance)
        TargetingToolBehaviour::SharedInstance->Kill();
}

void ClickManager::OnFrame() {}
void ClickManager::OnLateFrame() {}
void ClickManager::SwitchToOutpostUsage(Ref<Management::GUI::Outpost::OutpostFunctionBehaviour>) {}
void ClickManager::LeaveOutpostUsage() {}
void ClickManager::SwitchToPowerUpUsage(Ref<PowerUpThumbBehaviour>) {}
void ClickManager::LeavePowerUpUsage() {}
void ClickManager::ResetTime() {}
void ClickManager::ForceDeleteTargetingToolIfExist() {}
void ClickManager::SwitchToSpecialTutorialMode(Ref<SpecialTutorialTrigger>) {}
void ClickManager::SwitchToSupplyUsageTutorialMode(Ref<SupplyUsageTutorialTrigger>) {}
void ClickManager::ClearTutorialEvent() {}
bool ClickManager::DoubleClick() { return {}; }
void ClickManager::ClearPointerState() {}
void ClickManager::RayCastGameObjects() {}
const RefList<SceneObject>& ClickManager::RayCastAllGameObjects() { return clickedGameObjects; }
void ClickManager::RayCastWindowObjectOnly() {}
void ClickManager::RaycastUIElements() {}
void ClickManager::ClaimTouch() {}
void ClickManager::ReleaseTouch() {}
void ClickManager::CastInto(unsigned) {}
void ClickManager::LeavePlacement(ControlMode, InputEventHandler&) {}
void ClickManager::KillTimerBar() {}

}  // namespace GVLEngine::PlayState::Events
