#pragma once
#include "engine/content/Record.h"
#include "engine/data/Described.h"

namespace engine {

class SoundSource;

// How a recording is played.
class Sound : public Record {
public:
    std::string clip;  // "Click" is content/sounds/Click.wav; empty: nothing to hear
    std::string name;
    float volume = 1;
    float pitch = 1;
    bool loop = false;
    float spatialBlend = 1;  // 0: the same everywhere; 1: by the place it comes from
    DESCRIBED

    Ref<SoundSource> source;  // set by whoever plays it on a source of its own
};

}  // namespace engine
