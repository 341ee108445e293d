#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

enum class MapCommand { NO_COMMAND, GO_TO_WEEKLY_EVENT_LOBBY, SHOW_REVIEW_WINDOW, NO_COMMAND_FROM_APP_START };
enum class CutsceneCommand { TO_MISSION, TO_LOCATION_MAP };

// What one scene asks of the next.
struct UserNavigationData : Record {
    MapCommand command{};
    std::string commandParameter;
    CutsceneCommand cutsceneCommand{};
    DESCRIBED
};

}  // namespace GVLEngine::Data
