/*
 * Pins the conventions for colours and rotations that other code has to agree with: rounding to
 * bytes, the order of the turns, and the range of the angles that come back.
 */
#include "engine/core/math.h"

#include <glm/gtc/quaternion.hpp>
#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Math, ColoursTurnIntoBytesHalfToEven)
{
    EXPECT_EQ(ToBytes({0.5f, 2.5f / 255, 3.5f / 255, 1}), (Color32{128, 2, 4, 255})); // 127.5 goes to the even side
    // Values outside 0 to 1 are clamped, and NaN becomes 0.
    EXPECT_EQ(ToBytes({-1, 2, NAN, 0}), (Color32{0, 255, 0, 0}));
    for (int byte = 0; byte < 256; ++byte) {
        Color32 grey{uint8_t(byte), uint8_t(byte), uint8_t(byte), uint8_t(byte)};
        EXPECT_EQ(ToBytes(FromBytes(grey)), grey);
    }
    // Products are divided by 256 and cut, so 255 * 255 gives 254 and 255 * 1 gives 0.
    EXPECT_EQ((Color32{255, 128, 0, 255} * Color32{255, 128, 255, 1}), (Color32{254, 64, 0, 0}));
}

TEST(Math, TurnsAboutZThenXThenY)
{
    Vec3 turned = FromAngles({90, 0, 90}) * Vec3(1, 0, 0); // z takes it to y, x on to z
    EXPECT_NEAR(glm::distance(turned, Vec3(0, 0, 1)), 0, 1e-6f);
    turned = FromAngles({90, 90, 90}) * Vec3(1, 0, 0); // and y on to x
    EXPECT_NEAR(glm::distance(turned, Vec3(1, 0, 0)), 0, 1e-6f);
}

TEST(Math, AnglesComeBackBetween0And360)
{
    auto same = [](Vec3 angles, Vec3 expected) {
        return glm::distance(ToAngles(FromAngles(angles)), expected) < 0.01f;
    };
    EXPECT_TRUE(same({0, 0, 0}, {0, 0, 0}));
    EXPECT_TRUE(same({10, 200, 300}, {10, 200, 300}));
    EXPECT_TRUE(same({-10, -20, 370}, {350, 340, 10}));
    EXPECT_TRUE(same({90, 30, 0}, {90, 30, 0}));
    // With x at 270, y and z turn about the same axis. Their sum 30 + 20 is given back as y, and z
    // is 0.
    EXPECT_TRUE(same({270, 30, 20}, {270, 50, 0}));
}

} // namespace
} // namespace engine
