#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A sound that is heard while something goes on, and never twice at once. Its owner stops it when it goes.
class LoopSound {
public:
    void Play(Ref<Sound> sound, Vector3 position);  // unless it is still playing
    void Stop();  // also for a break: a positioned loop that is only paused starts again by itself
    bool IsPlaying() const;

private:
    Ref<SoundSource> source;
};

}  // namespace GVLEngine
