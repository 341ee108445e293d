#include "game/battle/control/input/PowerUpThumbBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(PowerUpThumbBehaviour)

void PowerUpThumbBehaviour::Init(Shared<Data::PowerUpInventoryItem>) {}
void PowerUpThumbBehaviour::PointerDown() {}
void PowerUpThumbBehaviour::PointerUp() {}
void PowerUpThumbBehaviour::PointerClick() {}
void PowerUpThumbBehaviour::Use() {}
void PowerUpThumbBehaviour::StartPlacementMethod() {}
void PowerUpThumbBehaviour::StopPlacementMethod() {}
void PowerUpThumbBehaviour::DecreaseVolumen() {}
void PowerUpThumbBehaviour::PauseExecution() {}
void PowerUpThumbBehaviour::TryRestartExecution() {}
bool PowerUpThumbBehaviour::IsEmpty() const { return {}; }
void PowerUpThumbBehaviour::ShowAmount() {}

}  // namespace GVLEngine
