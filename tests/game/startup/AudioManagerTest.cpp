/*
 * Checks which sound sources AudioManager starts, reuses, cuts off, replaces and mutes. A test
 * takes its manager from a copy of a content template, starts sounds, plays time forward and then
 * asks the returned references whether the source still plays or still exists. The clip lengths
 * and the time steps belong together, so changing one means working out the other again.
 */
#include "game/startup/audio/AudioManager.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundSource.h"
#include "engine/content/Content.h"
#include "game/startup/audio/Mixer.h"
#include "tests/kit/Game.h"

using namespace engine;
using namespace GVLEngine;

namespace {

class Sounds : public Game {
protected:
    Ref<AudioManager> audio;

    Sounds() {
        Content::Reload("content");
        audio = MakeCopy(Content::Template("startup/Audio"))->Get<AudioManager>();
    }
    static Ref<Sound> Named(const std::string& name) { return Content::Find<Sound>("sounds/" + name); }
};

TEST_F(Sounds, AnInterfaceSoundHasOneVoiceThatStartsOver) {
    const Ref<SoundSource> voice = audio->PlayUISFX2("GetSpirit");  // 0.37 s
    Play(0.3f);
    EXPECT_EQ(audio->PlayUISFX2("GetSpirit"), voice);
    // 0.6 s after the first call the 0.37 s clip can still be heard only if the second call began
    // it again.
    Play(0.3f);
    EXPECT_TRUE(voice->IsPlaying());
    EXPECT_FALSE(audio->PlayUISFX2("getspirit"));
}

TEST_F(Sounds, EffectsOutOfHearingAreCutOffAndLoopsComeBack) {
    const Ref<SceneObject> ear = SceneObject::Make("ear");
    ear->Add<SoundListener>();
    const Ref<SoundSource> near = audio->PlaySFX(Named("Zombie1"), {24, 0});
    const Ref<SoundSource> far = audio->PlaySFX(Named("Zombie1"), {26, 0});
    const Ref<SoundSource> burst = audio->PlaySFX(Named("GunBurst"), {26, 0});
    Frames(2);
    EXPECT_TRUE(near->IsPlaying());
    far->Resume();  // it was stopped, not paused
    EXPECT_FALSE(far->IsPlaying() || burst->IsPlaying());

    // The sources at 26 are now 24 away, a distance that was heard before: the loop returns, the
    // single sound that was cut off is gone.
    ear->SetPosition({2, 0});
    Frames();
    EXPECT_FALSE(far);
    Play(1);
    EXPECT_FALSE(near);
    EXPECT_TRUE(burst->IsPlaying());
}

TEST_F(Sounds, ThePlaylistGoesRoundFromTheTrackAfterTheDrawnOne) {
    for (int i = 0; i < 3; ++i) audio->AddTrack(Named("GunBurst"));  // a loop of 0.42 s, played once
    const int drawn = audio->currentTrackID;
    audio->StartMusic();
    Play(0.1f);
    // With drawn = 2 the turns expect tracks 0, 1, 2 and 0. The checks fall at 0.1, 0.54, 0.98 and
    // 1.42 s, each inside its own 0.42 s stretch.
    for (int turn = 1; turn <= 4; ++turn, Play(0.44f))
        for (int i = 0; i < 3; ++i) EXPECT_EQ(audio->trackList[i]->IsPlaying(), i == (drawn + turn) % 3) << turn;

    audio->StopAllMusic();
    Frames(2);
    for (const Ref<SoundSource>& track : audio->trackList) EXPECT_FALSE(track->IsPlaying());
    audio->StartMusic();
    audio->KillAllTracks();
    Frames(2);
}

TEST_F(Sounds, NewMusicReplacesTheOldAndCanPause) {
    const Ref<SoundSource> calm = audio->PlayMusic(Named("MapMusic"));
    const Ref<SoundSource> wild = audio->PlayMusic(Named("BattleMusic"));
    EXPECT_FALSE(calm);
    audio->PauseMusic();
    EXPECT_FALSE(wild->IsPlaying());
    audio->UnPauseMusic();
    EXPECT_TRUE(wild->IsPlaying());
}

TEST_F(Sounds, MutingSparesTheInterfaceAndEndsWithTheScene) {
    Audio& mixer = Audio::Current();
    mixer.SetVolume(Mixer::effects, -20);
    mixer.SetVolume(Mixer::ingame, -6);
    audio->PauseAllSFX();
    // A second pause must not take the muted volume for the one to restore.
    audio->PauseAllSFX();
    EXPECT_LT(mixer.Gain(audio->PlaySFX(Named("Shot"), {})->group), 0.0001f);
    // -20 dB is a gain of 10^(-20/20) = 0.1, so the effects volume counts here and the muting does
    // not.
    EXPECT_FLOAT_EQ(mixer.Gain(audio->PlayUISFX2("Click3")->group), 0.1f);
    audio->UnPauseAllSFX();
    EXPECT_EQ(mixer.Volume(Mixer::ingame), -6);

    audio->PauseAllSFX();
    Destroy(audio->object);
    Frames();
    EXPECT_EQ(mixer.Volume(Mixer::ingame), -6);
}

}  // namespace
