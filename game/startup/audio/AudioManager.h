#pragma once
#include "game/Common.h"

namespace GVLEngine {

// All sounds of a scene.
class AudioManager : public Component {
public:
    static Ref<AudioManager> SharedInstance;

    std::vector<Ref<Sound>> sounds;  // of the interface, found by name
    RefList<SoundSource> audioSources;

    void OnWake() override;
    // The source is gone once its sound has ended; none for an absent sound.
    Ref<SoundSource> PlaySFX(Ref<Sound> sound, Vector2 position);
    Ref<SoundSource> PlaySFX(Ref<Sound> sound, float x, float y) { return PlaySFX(sound, {x, y}); }
    Ref<SoundSource> PlayUISFX2(const std::string& name);
    DESCRIBED
};

void PlayUISound(const std::string& name);  // as the manager does; nothing without one

}  // namespace GVLEngine
