/*
 * Plays a scene's sounds: interface sounds by name, positioned effects, surroundings, a single
 * piece of music and a playlist. Each voice is a SoundSource in a mixer group, so effects are
 * muted through the volume of their group and not one by one. Interface sounds and tracks sit on
 * the manager's own object, the others on objects made for them. While isMusicPlayed is set,
 * OnFrame moves the playlist on.
 */
#include "game/startup/audio/AudioManager.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundSource.h"
#include "engine/core/Random.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/CheckIfAudible.h"
#include "game/startup/audio/Mixer.h"

namespace GVLEngine {

using engine::Audio;

FIELDS(AudioManager, sounds)
OPERATIONS(AudioManager, PlayUISFX)

Ref<AudioManager> AudioManager::SharedInstance;

namespace {

// Handed to each effect as its maxDistance, beyond which CheckIfAudible stops it.
constexpr float hearingDistance = 25;

Ref<SoundSource> AddSource(Ref<SceneObject> holder, Ref<Sound> sound, const char* group) {
    const Ref<SoundSource> source = holder->Add<SoundSource>();
    source->Use(sound);
    source->group = group;
    return source;
}

// Equally loud everywhere, whatever the sound says.
Ref<SoundSource> AddFlatSource(Ref<SceneObject> holder, Ref<Sound> sound, const char* group) {
    const Ref<SoundSource> source = AddSource(holder, sound, group);
    source->spatialBlend = 0;
    return source;
}

Ref<SceneObject> MakeAt(const char* name, Vector2 position) {
    const Ref<SceneObject> place = SceneObject::Make(name);
    place->SetPosition(position);
    return place;
}

}  // namespace

void AudioManager::OnWake() {
    BecomeShared(SharedInstance, this);
    // The voices are made ahead, so PlayUISFX2 just has to start one. Empty entries are passed
    // over.
    for (const Ref<Sound>& sound : sounds)
        if (sound) sound->source = AddSource(object, sound, Mixer::ui);
}

void AudioManager::OnFrame() {
    // A silent track means that it has ended, so the next one starts. The flag must be cleared
    // before tracks are stopped or removed, or this would start the music again or reach into an
    // empty list.
    if (isMusicPlayed && !trackList[currentTrackID]->IsPlaying()) StartMusic();
}

// The mixer outlives the scene, and the next scene's manager knows of no muting.
void AudioManager::OnDestroy() { UnPauseAllSFX(); }

// ---- the interface

Ref<SoundSource> AudioManager::PlayUISFX2(const std::string& name) {
    // The first sound with the name wins, so a later entry with the same name is not reached.
    for (const Ref<Sound>& sound : sounds) {
        if (!sound || sound->name != name) continue;
        if (sound->source) sound->source->Play();
        return sound->source;
    }
    return nullptr;
}

void AudioManager::PlayUISFX3(Ref<Sound> sound) {
    if (!sound) return;
    sound->source = AddSource(object, sound, Mixer::ui);
    sound->source->Play();
}

void PlayUISound(const std::string& name) {
    if (AudioManager::SharedInstance) AudioManager::SharedInstance->PlayUISFX(name);
}

// ---- the world

Ref<SoundSource> AudioManager::PlaySFX(Ref<Sound> sound, Vector2 position) {
    if (!sound) return nullptr;
    // Each effect gets an object of its own, which CheckIfAudible can remove whole when the effect
    // is over.
    const Ref<SoundSource> source = AddSource(MakeAt("sfx", position), sound, Mixer::ingame);
    source->maxDistance = hearingDistance;
    source->object->Add<CheckIfAudible>();
    source->Play();
    audioSources.AddOnce(source);  // looking through the list drops those that are over
    return source;
}

Ref<SoundSource> AudioManager::PlayEnvironment(Ref<Sound> sound, Vector2 position) {
    if (!sound) return nullptr;
    const Ref<SoundSource> source = AddFlatSource(MakeAt("environment", position), sound, Mixer::environment);
    source->Play();
    return source;
}

void AudioManager::PauseAllSFX() {
    // A second pause has to end here, or it would note the silence of -80 decibels as the original
    // volume and unpausing would bring that back.
    if (std::exchange(isIngameVolumeMuted, true)) return;
    originalVolume = Audio::Current().Volume(Mixer::ingame);
    Audio::Current().SetVolume(Mixer::ingame, Mixer::silence);
}

void AudioManager::UnPauseAllSFX() {
    // Without a pause before it this does nothing, so OnDestroy can call it in either state.
    if (std::exchange(isIngameVolumeMuted, false)) Audio::Current().SetVolume(Mixer::ingame, originalVolume);
}

// ---- one piece of music

Ref<SoundSource> AudioManager::PlayMusic(Ref<Sound> sound) {
    if (!sound) return nullptr;
    // The object was made for this music alone, so it goes together with its source.
    if (music) Destroy(music->object);
    music = AddFlatSource(SceneObject::Make("music"), sound, Mixer::music);
    music->Play();
    return music;
}

void AudioManager::PauseMusic() {
    if (music) music->Pause();
}

void AudioManager::UnPauseMusic() {
    if (music) music->Resume();
}

// ---- the playlist

void AudioManager::AddTrack(Ref<Sound> sound) {
    if (!sound) return;
    trackList.push_back(AddFlatSource(object, sound, Mixer::music));
    currentTrackID = Random::Int(0, static_cast<int>(trackList.size()));
}

void AudioManager::StartMusic() {
    if (trackList.empty()) return;
    // Steps on before playing: with three tracks, index 2 leads to (2 + 1) % 3 = 0, the first one.
    currentTrackID = (currentTrackID + 1) % static_cast<int>(trackList.size());
    const Ref<SoundSource> track = trackList[currentTrackID];
    if (track->clip.empty()) return;
    track->PlayOnce(track->clip);
    isMusicPlayed = true;
}

void AudioManager::StartMusic(int trackID) {
    // An index outside the list throws here, before anything has changed.
    const Ref<SoundSource> track = trackList.at(trackID);
    currentTrackID = trackID;
    if (track->clip.empty()) return;
    track->Play();
    isMusicPlayed = true;
}

void AudioManager::StopAllMusic() {
    isMusicPlayed = false;
    for (const Ref<SoundSource>& track : trackList) track->Stop();
}

void AudioManager::KillAllTracks() {
    isMusicPlayed = false;
    // The list is emptied before the sources go, so it holds none that are destroyed. The cast
    // picks the component as what is destroyed; the object is the manager's own and has to stay.
    for (const Ref<SoundSource>& track : std::exchange(trackList, {})) Destroy(Ref<Component>(track));
}

}  // namespace GVLEngine
