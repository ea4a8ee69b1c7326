/*
 * Checks the sounds that load first and play afterwards, and the groups they belong to. Play gives
 * an id at once, while the engine starts its own voice only after loading and a frame.
 */
#include "app/sounds.h"

#include "app/framework.h"
#include "engine/core/main_thread.h"
#include "tests/harness/engine_test.h"

namespace app {
namespace {

using namespace engine;

struct SoundsTest : EngineTest
{
    void Settle()
    {
        Background::Finish();
        Step();
    }

    Ref<Sounds> sounds = Framework::Add<Sounds>();
    const int firstVoice = 1; // the engine counts what it plays
};

TEST_F(SoundsTest, ASoundPlaysOnceItHasLoaded)
{
    // Looped, so the voice can't run out by itself and only Stop can silence it.
    int id = sounds->Play("Sound/coin-1", "Sound", 0, {.loop = true});
    EXPECT_TRUE(sounds->IsLoading(id));
    EXPECT_FALSE(Audio::IsPlaying(firstVoice));
    Settle();
    EXPECT_FALSE(sounds->IsLoading(id));
    EXPECT_TRUE(Audio::IsPlaying(firstVoice));
    EXPECT_TRUE(sounds->Stop(id));
    // The voice falls silent with the next frame, but the id is used up at once.
    Step();
    EXPECT_FALSE(Audio::IsPlaying(firstVoice));
    EXPECT_FALSE(sounds->Stop(id));
}

TEST_F(SoundsTest, OneThatIsStoppedWhileItLoadsIsNeverHeard)
{
    EXPECT_TRUE(sounds->Stop(sounds->Play("Sound/coin-1", "Sound", 0, {.loop = true})));
    Settle();
    EXPECT_FALSE(Audio::IsPlaying(firstVoice));
}

TEST_F(SoundsTest, EachGroupHasItsOwnMuteAndVolumeAndOthersDontExist)
{
    sounds->SetMuted("Music", true);
    sounds->SetVolume("Sound", 0.5f);
    // "Voices" is no group: setting its volume does nothing, it reads as 0, and playing in it
    // gives the id 0.
    sounds->SetVolume("Voices", 0.5f);
    EXPECT_TRUE(sounds->IsMuted("Music"));
    EXPECT_FALSE(sounds->IsMuted("Sound"));
    EXPECT_EQ(sounds->Volume("Music"), 1);
    EXPECT_EQ(sounds->Volume("Sound"), 0.5f);
    EXPECT_EQ(sounds->Volume("Voices"), 0);
    EXPECT_EQ(sounds->Play("Sound/coin-1", "Voices"), 0);
}

} // namespace
} // namespace app
