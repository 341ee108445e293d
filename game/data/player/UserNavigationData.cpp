/*
 * Names the values of the two navigation commands and the fields of the record that carries them
 * between scenes.
 */
#include "game/data/player/UserNavigationData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

ENUM(MapCommand, NO_COMMAND, GO_TO_WEEKLY_EVENT_LOBBY, SHOW_REVIEW_WINDOW, NO_COMMAND_FROM_APP_START)
ENUM(CutsceneCommand, TO_MISSION, TO_LOCATION_MAP)

FIELDS(UserNavigationData, command, commandParameter, cutsceneCommand)

}  // namespace GVLEngine::Data
