#include "game/battle/control/hud/GameSpeed.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/GUIManager.h"

namespace GVLEngine {

using PlayState::Management::GUI::GUIManager;

float GameSpeed::Current() { return Time::Scale(); }
void GameSpeed::Set(float speed) { Time::SetScale(speed); }
void GameSpeed::SlowDown(float speed) { if (!GUIManager::IsTacticalModeOn()) Set(speed); }
void GameSpeed::Reset() { if (!GUIManager::IsTacticalModeOn()) Set(normal); }
bool GameSpeed::Pause() { return {}; }
bool GameSpeed::Resume() { return {}; }
void GameSpeed::ForceNormal() { Set(normal); }
void GameSpeed::GuardCinematics() {}
Routine GameSpeed::EaseToStop(float) { co_return; }

}  // namespace GVLEngine
