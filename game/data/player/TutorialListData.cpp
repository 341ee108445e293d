/*
 * Names the one field of the tutorial record, its windows.
 */
#include "game/data/player/TutorialListData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(TutorialListData, tutorialWindows)

}  // namespace GVLEngine::Data
