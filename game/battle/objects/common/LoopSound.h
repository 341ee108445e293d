#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A sound that is heard while something goes on, and never twice at once. Its owner stops it when it goes.
class LoopSound {
public:
    void Play(Ref<Sound> sound, Vector3 position);  // starts it, resumes it, or starts it again when it has ended
    void Pause();
    void Stop();
    bool IsPlaying() const;

private:
    Ref<SoundSource> source;
};

}  // namespace GVLEngine
