/*
 * Sound sources are played against simulated time, and the mixer's voices against OpenAL. The
 * fixture writes one valid and one broken recording into a content folder, loads it and makes a
 * source. Tests of the source step frames and measure how long it plays; tests of the mixer talk
 * to Audio directly and ask OpenAL what it was told.
 */
#include "engine/audio/Audio.h"
#include "engine/audio/SoundSource.h"
#include "engine/content/Content.h"
#include "engine/core/App.h"
#include "tests/kit/Game.h"

#include <AL/al.h>

#include <cmath>
#include <cstdlib>

using namespace engine;

namespace {

// One second of silence.
std::string Recording() {
    // 16-bit mono at 8000 samples a second takes two bytes a sample, so one second is 16000 bytes.
    constexpr int rate = 8000, size = 2 * rate;
    // Writes the low byte first, as WAV wants it: number(8000, 4) gives the bytes 40 1F 00 00 in
    // hexadecimal.
    const auto number = [](int value, int bytes) {
        std::string text;
        for (int i = 0; i < bytes; ++i) text += static_cast<char>(value >> 8 * i);
        return text;
    };
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(rate, 4) +
           number(2 * rate, 4) + number(2, 2) + number(16, 2) + "data" + number(size, 4) + std::string(size, '\0');
}

class SoundTest : public Game {
protected:
    Ref<SoundSource> source;
    SoundTest() {
        ReplaceFile(folder.path + "/sounds/Second.wav", Recording());
        ReplaceFile(folder.path + "/sounds/Broken.wav", "no recording");
        Content::Load(folder.path);
        source = SceneObject::Make("source")->Add<SoundSource>();
    }
    // Loaded content is global and would otherwise still be there for the next test.
    ~SoundTest() override { Content::Clear(); }
    // To the nearest frame.
    float SecondsUntilSilent() {
        int frames = 0;
        // The cap of 500 frames ends the loop even if a sound never does.
        for (; source->IsPlaying() && frames < 500; ++frames) Frames();
        return static_cast<float>(frames) * Time::fixedStep;
    }
};

TEST_F(SoundTest, ARecordingLastsItsLengthInRealTime) {
    // Game time stands still throughout, so the lengths measured here can only come from real
    // time.
    Time::SetScale(0);
    source->clip = "Second";
    source->Play();
    Play(0.4f);
    source->Pause();
    EXPECT_FALSE(source->IsPlaying());
    // Two seconds of pause use up nothing: 0.4 of the one second were played, and 0.6 are left.
    Play(2);
    source->Resume();
    EXPECT_NEAR(SecondsUntilSilent(), 0.6f, 0.021f);
    // Resume continues only what was paused; a recording that has run out stays silent.
    source->Resume();
    EXPECT_FALSE(source->IsPlaying());
    source->Play();
    EXPECT_NEAR(SecondsUntilSilent(), 1, 0.021f);
    source->pitch = 2;
    source->Play();
    EXPECT_NEAR(SecondsUntilSilent(), 0.5f, 0.021f);
}

TEST_F(SoundTest, LoopsAndSingleShots) {
    source->loop = true;
    // A single shot ignores `loop` and leaves `clip` as it was.
    source->PlayOnce("Second");
    EXPECT_EQ(source->clip, "");
    EXPECT_NEAR(SecondsUntilSilent(), 1, 0.021f);
    source->Play();  // nothing to play
    EXPECT_FALSE(source->IsPlaying());
    source->clip = "Second";
    source->Play();
    Play(5);
    EXPECT_TRUE(source->IsPlaying());
    // Deactivation stops the sound for good; activating the object again doesn't restart it, not
    // even a loop.
    source->object->SetActive(false);
    source->object->SetActive(true);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, AMissingOrBrokenRecordingIsLoggedAndSilent) {
    Log::ExpectError("Missing.wav");
    Log::ExpectError("Broken.wav");
    source->PlayOnce("Missing");
    EXPECT_FALSE(source->IsPlaying());
    source->PlayOnce("Broken");
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(SoundTest, ADeviceIsToldOfEachVoiceAndLosesNone) {
    // Chooses OpenAL Soft's null output, so no sound hardware is needed. It has to be set before
    // the device is opened.
    setenv("ALSOFT_DRIVERS", "null", 1);
    Audio& audio = Audio::Current();
    audio.OpenDevice();
    const unsigned voice = audio.MakeVoice(*audio.Find("Second"), true);
    audio.SetVoice(voice, 3, 1, -1);
    float gain = 0;
    alGetSourcef(voice, AL_GAIN, &gain);
    EXPECT_EQ(gain, 1);
    audio.StopVoice(voice);
    // The voice's number is an OpenAL source name. Reading a deleted source would leave `gain` at
    // 1, so the 0 shows a voice that is muted but still there.
    alGetSourcef(voice, AL_GAIN, &gain);
    EXPECT_EQ(gain, 0) << "taken away at once, it clicks";

    // While the device is paused no playback time passes, so the starting offset can be compared
    // exactly.
    audio.PauseDevice();
    const unsigned resumed = audio.MakeVoice(*audio.Find("Second"), false, 0.4);
    audio.StartVoice(resumed);
    float seconds = 0;
    alGetSourcef(resumed, AL_SEC_OFFSET, &seconds);
    EXPECT_FLOAT_EQ(seconds, 0.4f);
    audio.ResumeDevice();

    source->clip = "Second";
    for (int i = 0; i < 1000; ++i) source->Play();  // more than a device has
    EXPECT_NE(audio.MakeVoice(*audio.Find("Second"), false), 0u);
}

TEST_F(SoundTest, GroupsFollowTheOnesAboveThem) {
    Audio& audio = Audio::Current();
    // Volumes are decibels and multiply down the path: -20 is a factor of 0.1, so Battle has 0.1 *
    // 0.1 = 0.01. Interface has no volume of its own and takes 0.1 from Effects.
    audio.SetVolume("Effects", -20);
    audio.SetVolume("Effects/Battle", -20);
    EXPECT_NEAR(audio.Gain("Effects/Battle"), 0.01f, 1e-5f);
    EXPECT_NEAR(audio.Gain("Effects/Interface"), 0.1f, 1e-5f);
    EXPECT_EQ(audio.Gain("Music"), 1);
    audio.SetVolume("Effects", -INFINITY);
    EXPECT_EQ(audio.Gain("Effects/Battle"), 0);
    EXPECT_EQ(audio.Volume("Effects"), -INFINITY);
}

}  // namespace
