#include "engine/animation/key_frames.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

KeyFrames Read(std::string_view text)
{
    KeyFrames frames;
    EXPECT_TRUE(ReadLiteral(text, frames)) << text;
    return frames;
}

TEST(KeyFrames, FlowsThroughItsKeys)
{
    struct Case
    {
        std::string_view keys;
        float time, value;
    } cases[] = {
        {"7", 3, 7},                        // a single value: it never changes
        {"0 0, 1 10", -1, 0},               //
        {"0 0, 1 10", 0.25f, 1.5625f},      // starts and ends slowly
        {"0 0, 1 10", 0.5f, 5},             //
        {"0 0, 1 10", 2, 10},               //
        {"0 0, 1 10, 2 20", 1, 10},         // it passes the middle key without slowing down
        {"0 0, 1 10, 2 20", 1.5f, 16.25f},  //
        {"0 0, 1 10, 2 10, 3 0", 1.5f, 10}, // nothing swings above two equal keys
        {"0 0, 1 10 InQuad", 0.5f, 2.5f},   //
        {"0 0, 1 10 Hold", 0.99f, 0},       //
        {"0 0, 1 10 Hold", 1, 10},          //
        {"0 0, 1 1, 3 -1, 4 0", 0, 0},      // ends as it begins, so it repeats without a jolt: its slope there is 1
        {"0 0, 1 1, 3 -1, 4 0", 0.5f, 0.625f},
    };
    for (auto& [keys, time, value] : cases) EXPECT_FLOAT_EQ(Read(keys).At(time), value) << keys << " at " << time;
}

TEST(KeyFrames, RefusesWhatMakesNoSense)
{
    for (std::string_view text : {"", "a", "0 1, 2", "0 1, 0 2", "1 1, 0 2", "0 1 Soft", "0 1,"}) {
        KeyFrames frames;
        EXPECT_FALSE(ReadLiteral(text, frames)) << text;
    }
}

TEST(Switches, ChangeAtTheirTimes)
{
    Switches eyes;
    ASSERT_TRUE(ReadLiteral("0 open, 0.3 closed, 0.42 -", eyes));
    EXPECT_EQ(eyes.At(-1), "open");
    EXPECT_EQ(eyes.At(0.29f), "open");
    EXPECT_EQ(eyes.At(0.3f), "closed");
    EXPECT_EQ(eyes.At(9), "");
}

} // namespace
} // namespace engine
