/*
 * Checks that a clip's length, channels and music flag can be read from the asset before its
 * samples are unpacked, then decodes them to compare.
 */
#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/audio/audio_clip.h"
#include "engine/audio/ogg_reader.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using SoundsTest = EngineTest;

TEST_F(SoundsTest, AreKnownBeforeTheyAreDecoded)
{
    auto won = Assets::Load<AudioClip>("Sound/level-won"), tap = Assets::Load<AudioClip>("Sound/button-tap");
    ASSERT_TRUE(won && tap);
    EXPECT_TRUE(won->quietensMusic);
    EXPECT_FALSE(tap->quietensMusic);
    EXPECT_EQ(won->channels, 2);
    AudioClip::Samples samples = DecodeOgg(*won->packed);
    // The samples of both channels lie in one row, so 88200 of them make one second.
    EXPECT_FLOAT_EQ(static_cast<float>(samples.size()) / 2 / 44100, won->Length());
    EXPECT_TRUE(std::ranges::any_of(samples, [](int16_t sample) { return std::abs(sample) > 1000; }));
}

TEST_F(SoundsTest, VaryWhereTheyHaveNoNote)
{
    EXPECT_GT(Assets::Load<AudioClip>("Sound/snow")->vary, 0);
    EXPECT_EQ(Assets::Load<AudioClip>("Sound/coin-1")->vary, 0);
}

} // namespace
} // namespace engine
