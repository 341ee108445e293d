#pragma once
#include "game/Common.h"

namespace GVLEngine {

// All sounds of a scene; they end with it. Scenes include the template "startup/Audio".
class AudioManager : public Component {
public:
    static constexpr int order = -100;  // others play sounds as they wake
    static Ref<AudioManager> SharedInstance;

    std::vector<Ref<Sound>> sounds;  // of the interface, found by name

    RefList<SoundSource> audioSources;  // the positioned effects
    std::vector<Ref<SoundSource>> trackList;
    int currentTrackID = 0;
    bool isMusicPlayed = false;  // the playlist runs
    bool isIngameVolumeMuted = false;
    float originalVolume = 0;  // decibels, from before the muting

    void OnWake() override;
    void OnFrame() override;
    void OnDestroy() override;

    // ---- the interface; each name has one voice, and an unknown name plays nothing
    void PlayUISFX(const std::string& name) { PlayUISFX2(name); }
    Ref<SoundSource> PlayUISFX2(const std::string& name);
    void PlayUISFX3(Ref<Sound> sound);

    // ---- the world; each answers none for an absent sound
    // An effect that doesn't loop is gone once it has ended within hearing. Other sources stay as long as their object.
    Ref<SoundSource> PlaySFX(Ref<Sound> sound, Vector2 position);
    Ref<SoundSource> PlayEnvironment(Ref<Sound> sound, Vector2 position);
    void PauseAllSFX();
    void UnPauseAllSFX();  // not to be called while a battle's tactical pause lasts

    // ---- one piece of music, apart from the playlist
    Ref<SoundSource> PlayMusic(Ref<Sound> sound);
    void PauseMusic();
    void UnPauseMusic();

    // ---- the playlist: from a random track on, round and round
    void AddTrack(Ref<Sound> sound);
    void StartMusic();
    void StartMusic(int trackID);
    void StopAllMusic();
    void KillAllTracks();
    DESCRIBED

private:
    Ref<SoundSource> music;
};

void PlayUISound(const std::string& name);  // as the manager does; nothing without one

}  // namespace GVLEngine
