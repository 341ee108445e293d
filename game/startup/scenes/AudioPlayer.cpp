/*
 * Passes a cutscene's sounds on to the shared AudioManager. Effects go through Play and, like the
 * environment sound, carry this object's position; music is played without one. When there is no
 * AudioManager, the requests are dropped silently.
 */
#include "game/startup/scenes/AudioPlayer.h"

#include "engine/audio/SoundSource.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::CutScene {

FIELDS(AudioPlayer, arriveSound, engineCrashSound, openBusDoorSound, popupSound, zombie1Sound, zombie2Sound,
       zombie3Sound, zombie4Sound, zombie5Sound, zombie6Sound, footStepSound, environmentSound, musicSound)
EVENTS(AudioPlayer, PlayArriveSound, PlayEngineCrashSound, PlayOpenBusDoorSound, PlayPopupSound, PlayZombie1Sound,
       PlayZombie2Sound, PlayZombie3Sound, PlayZombie4Sound, PlayZombie5Sound, PlayZombie6Sound, PlayFootStepSound,
       StopFootStepSound, PlayEnvironmentSound, PlayMusicSound)

Ref<SoundSource> AudioPlayer::Play(Ref<Sound> sound) {
    const auto audio = AudioManager::SharedInstance;
    // The source goes back to the caller so that the sound can be stopped later. It is null
    // without a manager.
    return audio ? audio->PlaySFX(sound, object->Position()) : nullptr;
}

void AudioPlayer::StopFootStepSound() {
    // Empty if no footsteps were started or no source came back, so a stop event may come first.
    if (footStepAudioSource) footStepAudioSource->Stop();
}

void AudioPlayer::PlayEnvironmentSound() {
    if (const auto audio = AudioManager::SharedInstance) audio->PlayEnvironment(environmentSound, object->Position());
}

void AudioPlayer::PlayMusicSound() {
    if (const auto audio = AudioManager::SharedInstance) audio->PlayMusic(musicSound);
}

}  // namespace GVLEngine::CutScene
