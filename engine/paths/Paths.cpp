#include "engine/paths/Paths.h"

#include "engine/paths/PathAgent.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathRequester.h"

#include <cmath>

namespace engine {

float Paths::Add(PathAgent& agent) {
    agents.Add(&agent);
    constexpr float goldenRatio = 0.618034f;  // spreads any number of them evenly
    return lastShare = std::fmod(lastShare + goldenRatio, 1.f);
}

void Paths::Remove(PathAgent& agent) { agents.Remove(&agent); }

void Paths::OnStage(Stage stage) {
    // Requests of the late parts of a frame have their answers before the next per-frame callbacks, too.
    if (stage != Stage::Pointer && stage != Stage::Paths) return;
    if (PathGraph::SharedInstance) PathGraph::SharedInstance->Flush();
    Answer();
    if (stage != Stage::Paths) return;
    for (Ref<PathAgent> agent : agents) agent->Step();
}

// Requests that a callback makes wait for the next answers.
void Paths::Answer() {
    for (const Request& request : std::exchange(requests, {})) {
        if (!request.from) continue;
        try {
            request.callback(request.from->Find(request.start, request.end));
        } catch (const std::exception& error) {
            ReportFailure(*request.from.Last(), "path callback", error);
        }
    }
}

}  // namespace engine
