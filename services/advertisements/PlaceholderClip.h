#pragma once
#include "engine/core/Component.h"
#include "engine/core/Ref.h"

namespace engine {
class ProgressBar;
}

namespace services {

// Stands in for a video: it covers the screen, whatever scene comes and however fast the game runs, until its time is
// up or the player skips it.
class PlaceholderClip : public engine::Component {
public:
    static constexpr int order = -1;  // the game takes its cover away in the frame in which the clip goes

    float seconds = 5;
    engine::Ref<engine::ProgressBar> progress;
    std::function<void(bool wasWatched)> onEnd;

    void OnWake() override;
    void OnFirstFrame() override { OnFrame(); }
    void OnFrame() override;

    void Skip() { End(false); }
    DESCRIBED

private:
    void End(bool wasWatched);

    float played = 0;
};

}  // namespace services
