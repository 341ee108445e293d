/*
 * Holds one sound source and starts another only while it holds none, so `Play` can be called in
 * every frame.
 */
#include "game/battle/objects/common/LoopSound.h"

#include "engine/audio/SoundSource.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

void LoopSound::Play(Ref<Sound> sound, Vector3 position) {
    if (!source) source = PlaySound(sound, position);
}

void LoopSound::Stop() { StopSound(source); }

// A source that is held may still be silent, so both are checked.
bool LoopSound::IsPlaying() const { return source && source->IsPlaying(); }

}  // namespace GVLEngine
