#pragma once
#include "engine/audio/Sound.h"
#include "engine/core/Component.h"

namespace engine {

struct Clip;

// Plays one recording at a time, in real time, as long as it is active. The clock alone decides when a recording is
// over, so a game without a sound device runs the same.
class SoundSource : public Component {
public:
    std::string clip;
    float volume = 1;
    float pitch = 1;
    bool loop = false;
    float spatialBlend = 0;
    float maxDistance = 500;  // from the listener; silent from there on, when fully spatial
    std::string group;        // see Audio::SetVolume
    DESCRIBED

    // Takes over the recording and its settings.
    void Use(Ref<Sound> sound);

    void Play();  // from the beginning
    void PlayOnce(const std::string& recording);  // without a loop; `clip` stays as it is
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const;  // not while paused

    void OnLateFrame() override;
    void OnDisable() override;

private:
    enum class State { Stopped, Playing, Paused };
    void Start(const std::string& recording, bool repeated);
    void GoOn();  // from `position`
    double Position() const;  // seconds of the recording
    void Advance();
    void UpdateVoice();

    State state = State::Stopped;
    const Clip* current = nullptr;
    bool repeats = false;
    double position = 0, positionAt = 0;  // at that time of the real clock
    unsigned voice = 0;
};

// The one ear of the game; the one enabled last counts.
class SoundListener : public Component {
public:
    DESCRIBED
    void OnEnable() override;
};

}  // namespace engine
