/*
 * Plays the clip of WriteTestClip in a VideoPlayer and checks pictures, events and sound after
 * steps of set length. The fixture writes the clip once for all tests, collects the player's
 * events as words in `told` and the sounds in `heard`. Tests advance through StepDecoded and
 * recognise a picture by its green: 140 means (140 - 100) / 10 = 4.
 */
#include "engine/video/video_player.h"

#include <unistd.h>

#include <filesystem>

#include <gtest/gtest.h>

#include "engine/audio/sound.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "tests/engine/audio/recording_output.h"
#include "tests/engine/video/test_clip.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

class VideoTest : public EngineTest
{
protected:
    static void SetUpTestSuite() { WriteTestClip(File()); }
    static void TearDownTestSuite() { std::filesystem::remove(File()); }
    // The process id keeps test processes that run at the same time from sharing, and removing,
    // one file.
    static std::string File() { return testing::TempDir() + Format("nerio-clip-{0}.mkv", getpid()); }

    VideoTest()
    {
        Audio::SetOutput(std::make_unique<RecordingOutput>(heard));
        player = Object::Create("video").Add<VideoPlayer>();
        player->SetPicture(std::make_shared<Texture>(32, 32));
        player->onReady = Bind(this, [this] { told += "ready "; });
        player->onEnded = Bind(this, [this] { told += "ended "; });
        player->onFailed = Bind(this, [this] { told += "failed "; });
        Frame::Step(0.1);
    }

    // Background work is finished before the step, so that results don't depend on how fast this
    // machine decodes.
    void StepDecoded(double seconds)
    {
        Background::Finish();
        Frame::Step(seconds);
    }
    // The brightness of the green tells which picture it is.
    int Shown() const { return (player->Picture()->Pixel(16, 16).g - 100) / 10; }

    Recording heard;
    Ref<VideoPlayer> player;
    std::string told;
};

TEST_F(VideoTest, ShowsEachPictureInItsTimeAndFillsTheFrame)
{
    player->Open(File());
    player->Play();
    EXPECT_EQ(told, "");
    StepDecoded(0.1);
    EXPECT_EQ(told, "ready ");
    EXPECT_DOUBLE_EQ(player->Length(), 1);
    EXPECT_EQ(player->Picture()->Pixel(16, 16), (Color32{0, 100, 0, 255}));
    // A clip of 96 x 32 fills 32 x 32 at full height when only columns 32 to 63 stay, which are
    // all green.
    EXPECT_EQ(player->Picture()->Pixel(1, 1), (Color32{0, 100, 0, 255})) << "its sides are cut off";
    StepDecoded(0.1);
    EXPECT_EQ(Shown(), 1);
    StepDecoded(0.3);
    EXPECT_EQ(Shown(), 4);
    player->Pause();
    StepDecoded(0.3);
    EXPECT_EQ(Shown(), 4);
    player->Play();
    StepDecoded(0.1); // begins again
    for (int i = 0; i < 5; ++i) StepDecoded(0.1);
    EXPECT_EQ(Shown(), 9);
    EXPECT_TRUE(player->IsPlaying());
    StepDecoded(0.1);
    EXPECT_EQ(told, "ready ended ");
    EXPECT_FALSE(player->IsPlaying());
}

TEST_F(VideoTest, LoopsWithoutAGap)
{
    player->loops = true;
    player->Open(File());
    player->Play();
    // Step 10 has to show picture 0 again right after picture 9, so 25 steps cover two and a half
    // rounds.
    for (int i = 0; i < 25; ++i) {
        StepDecoded(0.1);
        EXPECT_EQ(Shown(), i % 10);
    }
    EXPECT_EQ(told, "ready ");
}

TEST_F(VideoTest, EachSoundTrackHasItsVolume)
{
    player->SetVolume(1, 0.25f);
    player->Open(File());
    player->Play();
    StepDecoded(0.1);
    ASSERT_EQ(heard.sounds.size(), 2u);
    // The sounds are ordered, so the first entry is track 0 and the last is track 1, whose volume
    // was set before opening.
    EXPECT_EQ(heard.sounds.begin()->second.voice.volume, 1);
    EXPECT_EQ(heard.sounds.rbegin()->second.voice.volume, 0.25f);
    player->SetVolume(0, 0.5f);
    StepDecoded(0.1);
    EXPECT_EQ(heard.sounds.begin()->second.voice.volume, 0.5f);
    player->Stop();
    StepDecoded(0.1);
    EXPECT_TRUE(heard.sounds.empty());
}

TEST_F(VideoTest, AFileThatIsNoVideoFails)
{
    for (const char* file : {"/no/such/file.mp4", "/etc/passwd"}) {
        player->Open(file);
        player->Play();
        StepDecoded(0.1);
        // Emptying `told` lets the second file, which exists but holds text, be judged by itself.
        EXPECT_EQ(std::exchange(told, {}), "failed ");
        EXPECT_FALSE(player->IsPlaying());
    }
}

TEST_F(VideoTest, MayBeDestroyedWhileItIsBeingOpened)
{
    player->Open(File());
    // The player goes before the opened file can be reported, so no callback may come after it.
    player->Owner().Destroy();
    StepDecoded(0.1);
    EXPECT_EQ(told, "");
}

} // namespace
} // namespace engine
