/*
 * Compares an effect's distance from the listener with its maxDistance in each frame, and stops,
 * restarts or removes it accordingly.
 */
#include "game/startup/audio/CheckIfAudible.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundSource.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(CheckIfAudible)

void CheckIfAudible::OnFirstFrame() { audioSource = Get<SoundSource>(); }

void CheckIfAudible::OnFrame() {
    if (!audioSource) return;
    const Ref<SceneObject> listener = engine::Audio::Current().listener;
    distanceFromPlayer = listener ? Distance(object->Position(), listener->Position()) : 0;
    // Leaving here keeps a silenced effect from being taken for a finished one. Back within
    // hearing, a looping effect starts again and another is removed.
    if (distanceFromPlayer > audioSource->maxDistance) return audioSource->Stop();
    if (audioSource->IsPlaying()) return;
    if (audioSource->loop) audioSource->Play();
    else Destroy(object);
}

}  // namespace GVLEngine
