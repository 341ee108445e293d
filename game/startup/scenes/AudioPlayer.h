/*
 * Gives each cutscene sound a method without parameters that an animation event can call. Most
 * hand their field to Play and drop the source; the footsteps keep theirs, so that a later event
 * can stop them.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::CutScene {

// The sounds that a cutscene's clip asks for, heard from this object's place.
class AudioPlayer : public Component {
public:
    Ref<Sound> arriveSound, engineCrashSound, openBusDoorSound, popupSound;
    Ref<Sound> zombie1Sound, zombie2Sound, zombie3Sound, zombie4Sound, zombie5Sound, zombie6Sound;
    Ref<Sound> footStepSound, environmentSound, musicSound;
    // Set while the scene runs and therefore not listed in FIELDS.
    Ref<SoundSource> footStepAudioSource;

    // A new sound needs its field, a method here, and entries in both FIELDS and EVENTS.
    void PlayArriveSound() { Play(arriveSound); }
    void PlayEngineCrashSound() { Play(engineCrashSound); }
    void PlayOpenBusDoorSound() { Play(openBusDoorSound); }
    void PlayPopupSound() { Play(popupSound); }
    void PlayZombie1Sound() { Play(zombie1Sound); }
    void PlayZombie2Sound() { Play(zombie2Sound); }
    void PlayZombie3Sound() { Play(zombie3Sound); }
    void PlayZombie4Sound() { Play(zombie4Sound); }
    void PlayZombie5Sound() { Play(zombie5Sound); }
    void PlayZombie6Sound() { Play(zombie6Sound); }
    // A second call replaces the source, so StopFootStepSound reaches only the latest one.
    void PlayFootStepSound() { footStepAudioSource = Play(footStepSound); }
    void StopFootStepSound();
    void PlayEnvironmentSound();
    void PlayMusicSound();
    DESCRIBED

private:
    Ref<SoundSource> Play(Ref<Sound> sound);
};

}  // namespace GVLEngine::CutScene
