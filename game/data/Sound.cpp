/*
 * Lists a sound's authored values; clip and source are not among them.
 */
#include "game/data/Sound.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(Sound, name, volume, pitch, loop, spatialBlend)

}  // namespace GVLEngine
