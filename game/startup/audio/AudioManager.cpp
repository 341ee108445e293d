#include "game/startup/audio/AudioManager.h"

#include "engine/audio/SoundSource.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(AudioManager, sounds)

Ref<AudioManager> AudioManager::SharedInstance;

void AudioManager::OnWake() { BecomeShared(SharedInstance, this); }

namespace {

// Removes a sound's object when the sound has ended.
class SoundEnd : public Component {
public:
    void OnFrame() override {
        if (const Ref<SoundSource> source = Get<SoundSource>(); !source || !source->IsPlaying()) Destroy(object);
    }
    DESCRIBED
};
FIELDS(SoundEnd)

}  // namespace

Ref<SoundSource> AudioManager::PlaySFX(Ref<Sound> sound, Vector2 position) {
    if (!sound) return nullptr;
    const Ref<SceneObject> place = SceneObject::Make("sfx");
    place->SetPosition(position);
    const Ref<SoundSource> source = place->Add<SoundSource>();
    source->Use(sound);
    source->maxDistance = 25;
    source->Play();
    place->Add<SoundEnd>();
    audioSources.Add(source);
    return source;
}

Ref<SoundSource> AudioManager::PlayUISFX2(const std::string& name) {
    for (const Ref<Sound>& sound : sounds) {
        if (!sound || sound->name != name) continue;
        if (!sound->source) {
            sound->source = object->Add<SoundSource>();
            sound->source->Use(sound);
        }
        sound->source->Play();
        return sound->source;
    }
    return nullptr;
}

void PlayUISound(const std::string& name) {
    if (AudioManager::SharedInstance) AudioManager::SharedInstance->PlayUISFX2(name);
}

}  // namespace GVLEngine
