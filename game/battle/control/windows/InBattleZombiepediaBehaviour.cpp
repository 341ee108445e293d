#include "game/battle/control/windows/InBattleZombiepediaBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void InBattleZombiepediaBehaviour::OnFrame() {}
void InBattleZombiepediaBehaviour::SetVolumen(int) {}
void InBattleZombiepediaBehaviour::PointerDown() {}
void InBattleZombiepediaBehaviour::PointerUp() {}
void InBattleZombiepediaBehaviour::PointerClick() {}
FIELDS(InBattleZombiepediaBehaviour)

}  // namespace GVLEngine::PlayState::Management::GUI
