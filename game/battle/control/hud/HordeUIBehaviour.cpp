/*
 * Plays the horde banner's two sounds at its own position when asked, and destroys the whole scene
 * object, not just this component, in the first frame that finds the mission ended.
 */
#include "game/battle/control/hud/HordeUIBehaviour.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/scripting/framework/MapDataManager.h"

namespace GVLEngine {

FIELDS(HordeUIBehaviour, kongSound, warningSound)
EVENTS(HordeUIBehaviour, PlayKongSound, PlayWarningSound)

void HordeUIBehaviour::OnFrame() {
    if (PlayState::Management::MapDataManager::HasEnded()) Destroy(object);
}

void HordeUIBehaviour::PlayKongSound() { PlaySound(kongSound, object->Position()); }
void HordeUIBehaviour::PlayWarningSound() { PlaySound(warningSound, object->Position()); }

}  // namespace GVLEngine
