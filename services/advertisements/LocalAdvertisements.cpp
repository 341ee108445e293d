/*
 * Acts out the life of a rewarded video through delayed answers: initializing may start a load, a
 * load permits one showing, and a showing plays the clip and may start the next load.
 */
#include "services/advertisements/LocalAdvertisements.h"

#include "engine/content/Content.h"
#include "services/advertisements/PlaceholderClip.h"

namespace services {

std::unique_ptr<Advertisements> Advertisements::MakeLocal() { return std::make_unique<LocalAdvertisements>(); }

void LocalAdvertisements::Initialize(const std::string& applicationKey) {
    if (initialization.Fails()) return;
    Answer(initialization, [this] {
        // A repeated call neither loads nor reports again.
        if (std::exchange(isInitialized, true)) return;
        if (loadsByItself) Load();
        onInitialized.Raise();
    });
}

void LocalAdvertisements::Load() {
    Answer(loading.OnlySlow(), [this, fails = loading.Fails()] {
        if (fails) onFailedToLoad.Raise();
        else isLoaded = true;
    });
}

void LocalAdvertisements::Show(const std::string& placement) {
    // The loaded video is used up at the call, even when the showing fails; without a loaded one
    // the showing always fails.
    const bool fails = !std::exchange(isLoaded, false) || showing.Fails();
    Answer(showing.OnlySlow(), [this, fails] {
        if (fails || !Play()) onShowFailed.Raise();
        // The next load starts while the clip may still be playing, and also after a failure.
        if (loadsByItself) Load();
    });
}

bool LocalAdvertisements::Play() {
    const auto original = engine::Content::Template("startup/PlaceholderClip");
    if (!original) return false;
    MakeCopy(original)->Get<PlaceholderClip>()->onEnd = [this](bool wasWatched) {
        if (wasWatched) onFinished.Raise();
        onClosed.Raise();
    };
    return true;
}

}  // namespace services
