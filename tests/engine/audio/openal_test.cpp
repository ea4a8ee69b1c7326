/*
 * Drives the real OpenAL output on a silent device and asks the library itself what has become of
 * the sources and buffers. The tests choose the ids for Start, Change and Stop, but expect the
 * library to count its own names from 1. Clips from the assets are decoded in the background, so a
 * test calls Background::Finish and then Step before it looks at the result.
 */
#include <cstdlib>

#include <al.h>

#include "engine/assets/assets.h"
#include "engine/audio/audio_output.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

// Plays on a device of the library that makes no sound.
struct OpenAlOutputTest : EngineTest
{
    OpenAlOutputTest() { EXPECT_TRUE(output); }
    static std::unique_ptr<AudioOutput> OpenSilentDevice()
    {
        // The library reads this when it chooses a driver, so it has to be set before the device
        // is opened.
        setenv("ALSOFT_DRIVERS", "null", 1);
        return AudioOutput::OpenDevice();
    }
    std::unique_ptr<AudioOutput> output = OpenSilentDevice();
};

// The library reports an error for whatever it doesn't know.
TEST_F(OpenAlOutputTest, TakesWhatAudioAsksFor)
{
    AudioClip clip;
    clip.channels = 2;
    // One second of stereo at 44100 Hz. Started at 0.5 s, the source stands at sample 22050 or
    // later, since an offset counts both channels as one.
    clip.samples = std::make_shared<const AudioClip::Samples>(44100 * 2);
    output->Start(1, clip, true, 0.5, {.volume = 0.5f, .pitch = 1.1f});
    output->Start(2, *Assets::Load<AudioClip>("Sound/level-won"), false, 0,
                  {.position = {1, 2, 3}, .spatialBlend = 0.5f});
    ALint state = 0, offset = 0;
    ALuint first = 1; // the first source of a device
    alGetSourcei(first, AL_SOURCE_STATE, &state);
    alGetSourcei(first, AL_SAMPLE_OFFSET, &offset);
    EXPECT_EQ(state, AL_PLAYING);
    EXPECT_GE(offset, 22050);

    output->Change(1, {.isPaused = true});
    alGetSourcei(first, AL_SOURCE_STATE, &state);
    EXPECT_EQ(state, AL_PAUSED);
    ALuint second = 2;
    output->Change(2, {});
    alGetSourcei(second, AL_SOURCE_STATE, &state);
    EXPECT_EQ(state, AL_INITIAL) << "while it is being decoded";
    Background::Finish();
    Step();
    output->Change(2, {});
    alGetSourcei(second, AL_SOURCE_STATE, &state);
    EXPECT_EQ(state, AL_PLAYING);

    output->MoveListener({0, 0, -10}, {0, 1, 0});
    output->Pause(true);
    output->Pause(false);
    output->Finish(2);
    output->Stop(1);
    output->Stop(7);
    EXPECT_FALSE(alIsSource(first));
    EXPECT_EQ(alGetError(), AL_NO_ERROR);
}

TEST_F(OpenAlOutputTest, KeepsAnEffectForAMinute)
{
    auto coin = Assets::Load<AudioClip>("Sound/coin-1"), snow = Assets::Load<AudioClip>("Sound/snow");
    auto play = [&](AudioClip& clip) {
        output->Start(1, clip, false, 0, {});
        output->Stop(1);
        Background::Finish(); // the thread that decodes the clip also keeps it alive
        Step();
    };
    play(*coin);
    constexpr ALuint buffer = 1;
    // The minute counts from the last use: coin is played again after 59 s, so at 118 s it has
    // rested for only 59. Two seconds later it is past 60, and the next play finds its buffer
    // gone.
    Frame::Step(59);
    play(*coin);
    Frame::Step(59);
    play(*snow);
    EXPECT_TRUE(alIsBuffer(buffer));
    Frame::Step(2);
    play(*snow);
    EXPECT_FALSE(alIsBuffer(buffer));
}

TEST_F(OpenAlOutputTest, HoldsOnlyTheNextSecondsOfMusic)
{
    auto music = Assets::Load<AudioClip>("Music/level");
    // Half a second before the end, so the queued seconds have to run across the loop's seam.
    output->Start(1, *music, true, music->Length() - 0.5, {});
    ALuint source = 1;
    for (int i = 0; i < 10; ++i) {
        Background::Finish();
        Step();
        output->Change(1, {});
    }
    ALint state = 0, queued = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    alGetSourcei(source, AL_BUFFERS_QUEUED, &queued);
    EXPECT_EQ(state, AL_PLAYING);
    EXPECT_EQ(queued, 4) << "a second each";
    output->Stop(1);
    EXPECT_EQ(alGetError(), AL_NO_ERROR);
}

} // namespace
} // namespace engine
