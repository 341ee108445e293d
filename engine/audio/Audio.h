#pragma once
#include "engine/core/Runtime.h"
#include "engine/core/Vector.h"

#include <AL/alc.h>  // its versions name the structs differently, so they can't be declared ahead

#include <map>

namespace engine {

// A recording from content/sounds/.
struct Clip {
    double seconds = 0;
    int channels = 1, rate = 0;
    std::vector<std::uint8_t> samples;  // 16 bits each
    mutable unsigned buffer = 0;        // on the device
};

// The recordings of the running game, how loud its groups are, and the sound device. Without one it is just silent.
class Audio : public RuntimePart {
public:
    static Audio& Current();
    ~Audio() override;

    void OpenDevice();
    void PauseDevice();  // all voices stand still until it goes on
    void ResumeDevice();

    // In decibels: 0 as recorded, minus infinity silent. The volume of "Effects" also holds for "Effects/Battle".
    float Volume(const std::string& group) const;
    void SetVolume(const std::string& group, float decibels);
    float Gain(const std::string& group) const;  // the factor of it and of all above it

    Ref<SceneObject> listener;

    // Null, with an error in the log, when it can't be read.
    const Clip* Find(const std::string& name);
    // Throws for a file that is no recording we can play.
    static Clip Read(const std::string& path);

    // Voices of the device; 0 is none.
    unsigned MakeVoice(const Clip& clip, bool repeats, double from = 0);  // seconds
    void SetVoice(unsigned voice, float gain, float pitch, float side);  // from -1, left, to 1
    void StartVoice(unsigned voice);
    void StopVoice(unsigned voice);
    void LetEnd(unsigned voice);  // plays what the device still has of it

private:
    std::map<std::string, float> volumes;
    std::map<std::string, Clip> clips;
    std::vector<unsigned> ending;  // the oldest first
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
};

}  // namespace engine
