#pragma once
#include "game/data/Common.h"

namespace engine {
class AudioClip;
class AudioSource;
}  // namespace engine

namespace GVLEngine {

// One authored sound. Without a clip it is an absent one.
struct Sound {
    Ref<engine::AudioClip> clip;
    std::string name;  // interface sounds are found by it
    float volume = 1;
    float pitch = 1;
    bool loop = false;
    float spatialBlend = 1;  // 0: heard alike everywhere, 1: from its place
    Ref<engine::AudioSource> source;  // of an interface sound, made at run time
    DESCRIBED
};

}  // namespace GVLEngine
