/*
 * Lets a caller ask for a sound every frame, starting one only while no source is held.
 */
#pragma once
#include "game/battle/Effects.h"

namespace GVLEngine {

class GunLoop {
public:
    void Play(Ref<Sound> sound, Vector3 position) {
        if (!source) source = PlaySound(sound, position);
    }
    void Pause() { Stop(); }
    void Stop() { StopSound(source); }

private:
    Ref<SoundSource> source;
};

}  // namespace GVLEngine
