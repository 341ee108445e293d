/*
 * Keeps recordings by name, works out how loud a group is, and hands out OpenAL sources as voices.
 * A recording is read at its first use and then kept; its samples go to the device with the first
 * voice made for it. A voice is made, set and then started, and both ways to end it put it into a
 * queue from which the oldest is deleted. Without a context `MakeVoice` returns 0, which the other
 * voice calls ignore.
 */
#include "engine/audio/Audio.h"

#include "engine/content/Content.h"
#include "engine/core/Log.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <SDL2/SDL_audio.h>
#include <SDL2/SDL_error.h>

#include <cmath>

namespace engine {

Audio& Audio::Current() { return Runtime::Current().Part<Audio>(); }

// ---- groups

float Audio::Volume(const std::string& group) const {
    const auto entry = volumes.find(group);
    // A group that was never set counts as 0 decibels, so it leaves the volume of those above it
    // unchanged.
    return entry == volumes.end() ? 0 : entry->second;
}

void Audio::SetVolume(const std::string& group, float decibels) { volumes[group] = decibels; }

// Adds the decibels along the path: for "Effects/Battle" first those of "Effects", then those of
// the whole name. With -6 and -14 the sum is -20, a factor of 0.1.
float Audio::Gain(const std::string& group) const {
    float decibels = 0;
    for (std::size_t end = 0; end != std::string::npos;) {
        end = group.find('/', end + 1);
        decibels += Volume(group.substr(0, end));
    }
    return std::pow(10.0f, decibels / 20);
}

// ---- recordings

Clip Audio::Read(const std::string& path) {
    SDL_AudioSpec format;
    Uint8* samples = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV(path.c_str(), &format, &samples, &size)) throw std::runtime_error(path + ": " + SDL_GetError());
    // Frees the samples on each way out, also when the format is refused below.
    const std::unique_ptr<Uint8, void (*)(Uint8*)> owned(samples, SDL_FreeWAV);
    if (format.format != AUDIO_S16LSB || format.channels > 2)
        throw std::runtime_error(path + ": must have 16 bits a sample and one or two channels");
    Clip clip{.channels = format.channels, .rate = format.freq, .samples = {samples, samples + size}};
    // Two bytes a sample: 176400 bytes in stereo at 44100 Hz are 1 second.
    clip.seconds = static_cast<double>(size) / (2.0 * clip.channels * clip.rate);
    return clip;
}

const Clip* Audio::Find(const std::string& name) {
    auto entry = clips.find(name);
    if (entry == clips.end()) {
        // The empty clip goes in before the reading, so a file that fails is tried and logged
        // once; later calls find 0 seconds and return null.
        entry = clips.emplace(name, Clip()).first;
        try {
            entry->second = Read(Content::PathOf("sounds/" + name + ".wav"));
        } catch (const std::runtime_error& error) {
            Log::Error(error.what());
        }
    }
    return entry->second.seconds > 0 ? &entry->second : nullptr;
}

// ---- the device

void Audio::OpenDevice() {
    if (device) return;
    setenv("ALSOFT_CONF", Content::PathOf("sounds/openal.conf").c_str(), false);  // unless the player has named one
    device = alcOpenDevice(nullptr);
    context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (!context || !alcMakeContextCurrent(context)) return Log::Warning("There is no sound device: all is silent.");
    alDistanceModel(AL_NONE);  // sources know how loud they are
}

void Audio::PauseDevice() {
    if (device) alcDevicePauseSOFT(device);
}

void Audio::ResumeDevice() {
    if (device) alcDeviceResumeSOFT(device);
}

Audio::~Audio() {
    if (context) {
        // A context has to be released before it is destroyed, and destroyed before its device is
        // closed.
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
    }
    if (device) alcCloseDevice(device);
}

unsigned Audio::MakeVoice(const Clip& clip, bool repeats, double from) {
    if (!context) return 0;
    // All voices of a clip share this buffer.
    if (!clip.buffer) {
        alGenBuffers(1, &clip.buffer);
        alBufferData(clip.buffer, clip.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, clip.samples.data(),
                     static_cast<ALsizei>(clip.samples.size()), clip.rate);
    }
    unsigned voice = 0;
    alGenSources(1, &voice);
    if (alGetError() != AL_NO_ERROR) return 0;  // all of them are in use
    alSourcei(voice, AL_BUFFER, static_cast<ALint>(clip.buffer));
    alSourcei(voice, AL_LOOPING, repeats);
    alSourcei(voice, AL_SAMPLE_OFFSET, static_cast<ALint>(from * clip.rate));
    // The position set in `SetVoice` is thus seen from the ear, wherever that is.
    alSourcei(voice, AL_SOURCE_RELATIVE, AL_TRUE);
    return voice;
}

void Audio::SetVoice(unsigned voice, float gain, float pitch, float side) {
    if (!voice) return;
    alSourcef(voice, AL_GAIN, std::clamp(gain, 0.0f, 1.0f));
    alSourcef(voice, AL_PITCH, std::max(pitch, 0.01f));
    // A point at distance 1 in front of the ear: 0.6 gives (0.6, 0, -0.8). Beyond -1 to 1 the root
    // would not be a number.
    alSource3f(voice, AL_POSITION, side, 0, -std::sqrt(1 - side * side));
}

void Audio::StartVoice(unsigned voice) {
    if (voice) alSourcePlay(voice);
}

// The device fades a voice that gets silent; one that is taken away clicks.
void Audio::StopVoice(unsigned voice) {
    if (voice) alSourcef(voice, AL_GAIN, 0);
    LetEnd(voice);
}

void Audio::LetEnd(unsigned voice) {
    constexpr std::size_t most = 32;  // far more than end within the moment that the device needs
    if (!voice) return;
    ending.push_back(voice);
    if (ending.size() <= most) return;
    // The 33rd voice pushes out the first.
    alDeleteSources(1, &ending.front());
    ending.erase(ending.begin());
}

}  // namespace engine
