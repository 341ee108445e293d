/*
 * Counts real time in each frame, shows the progress, and ends once the time is up or the player
 * skips.
 */
#include "services/advertisements/PlaceholderClip.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/ProgressBar.h"

#include <fmt/format.h>

namespace services {

FIELDS(PlaceholderClip, seconds, progress)
OPERATIONS(PlaceholderClip, Skip)

void PlaceholderClip::OnWake() { object->Root()->KeepAcrossScenes(); }

void PlaceholderClip::OnFrame() {
    played += engine::Time::UnscaledFrame();
    if (played >= seconds) return End(true);
    progress->value = played / seconds;
    // Rounding up keeps the label from reaching 0 early: 4.2 s left of 5 shows 5.
    progress->label = fmt::format("Your reward in {} s", std::ceil(seconds - played));
}

void PlaceholderClip::End(bool wasWatched) {
    Destroy(engine::Ref<engine::SceneObject>(object));
    // Emptying `onEnd` before the call lets it report only once, even if `End` runs again.
    if (onEnd) std::exchange(onEnd, nullptr)(wasWatched);
}

}  // namespace services
