/*
 * Plays recordings by the real clock: `position` is the place reached at the time `positionAt`,
 * and the present place follows from the time since then and the pitch. Starting and resuming both
 * make a new voice from there, while pausing and stopping give the voice up. Each late frame
 * brings the position up to date and sets the voice anew, or ends the recording once the clock is
 * past its length.
 */
#include "engine/audio/SoundSource.h"

#include "engine/audio/Audio.h"
#include "engine/content/Content.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"

namespace engine {

FIELDS(Sound, clip, name, volume, pitch, loop, spatialBlend)
FIELDS(SoundSource, clip, volume, pitch, loop, spatialBlend, maxDistance, group)
OPERATIONS(SoundSource, Play, Pause, Resume, Stop)
FIELDS(SoundListener)

static const ContentCheck soundsCanBePlayed([](std::vector<std::string>& problems) {
    for (const Ref<Sound> sound : Content::All<Sound>()) {
        if (sound->clip.empty()) continue;
        try {
            Audio::Read(Content::PathOf("sounds/" + sound->clip + ".wav"));
        } catch (const std::runtime_error& error) {
            problems.push_back(sound->recordName + ": clip: " + error.what());
        }
    }
});

void SoundSource::Use(Ref<Sound> sound) {
    clip = sound->clip;
    volume = sound->volume;
    pitch = sound->pitch;
    loop = sound->loop;
    spatialBlend = sound->spatialBlend;
}

void SoundSource::Play() { Start(clip, loop); }
void SoundSource::PlayOnce(const std::string& recording) { Start(recording, false); }

void SoundSource::Start(const std::string& recording, bool repeated) {
    // Comes before the tests, so playing an empty clip still silences the one before.
    Stop();
    if (!IsActive() || recording.empty()) return;
    current = Audio::Current().Find(recording);
    if (!current) return;
    repeats = repeated;
    position = 0;
    GoOn();
}

void SoundSource::GoOn() {
    state = State::Playing;
    positionAt = Time::RealClock();
    voice = Audio::Current().MakeVoice(*current, repeats, position);
    // Before the start, so the first moment already has the right volume.
    UpdateVoice();
    Audio::Current().StartVoice(voice);
}

void SoundSource::Pause() {
    if (!IsPlaying()) return;
    // Fixes the place now; otherwise the time spent paused would count as played.
    Advance();
    state = State::Paused;
    Audio::Current().StopVoice(std::exchange(voice, 0));
}

void SoundSource::Resume() {
    if (state == State::Paused) GoOn();
}

void SoundSource::Stop() {
    state = State::Stopped;
    if (voice) Audio::Current().StopVoice(std::exchange(voice, 0));
}

bool SoundSource::IsPlaying() const {
    return state == State::Playing && (repeats || Position() < current->seconds);
}

// At pitch 2, 3 s of real time are 6 s of the recording.
double SoundSource::Position() const { return position + (Time::RealClock() - positionAt) * pitch; }

void SoundSource::Advance() {
    position = Position();
    // 2.5 s into a loop of 2 s becomes 0.5, a place from which a new voice can start.
    if (repeats) position = std::fmod(position, current->seconds);
    positionAt = Time::RealClock();
}

void SoundSource::OnLateFrame() {
    if (state != State::Playing) return;
    if (IsPlaying()) {
        Advance();
        return UpdateVoice();
    }
    state = State::Stopped;
    Audio::Current().LetEnd(std::exchange(voice, 0));
}

void SoundSource::OnDisable() { Stop(); }

void SoundSource::UpdateVoice() {
    if (!voice) return;
    Audio& audio = Audio::Current();
    // Without a listener the sound is in the middle and at full volume, if `maxDistance` is above
    // 0.
    const Vector2 way = audio.listener ? object->Position() - audio.listener->Position() : Vector3();
    const float distance = maxDistance > 0 ? std::min(way.Length() / maxDistance, 1.0f) : 1;
    const float side = std::clamp(way.x / std::max(maxDistance, 0.01f), -1.0f, 1.0f);
    // Fully spatial, 125 to the right with a `maxDistance` of 500: distance and side are both
    // 0.25, so 0.75 of the volume is left.
    audio.SetVoice(voice, volume * audio.Gain(group) * (1 - spatialBlend * distance), pitch, side * spatialBlend);
}

void SoundListener::OnEnable() { Audio::Current().listener = object; }

}  // namespace engine
