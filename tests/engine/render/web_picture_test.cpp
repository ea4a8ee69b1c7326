/*
 * Checks that ReadWebPicture reads PNG, WebP and JPEG from their bytes alone and gives nothing for
 * other or cut-off data. Texture writes the PNG sample itself; the other two are spelled out in
 * hex digits.
 */
#include "engine/render/web_picture.h"

#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace engine {
namespace {

std::string Bytes(std::string_view digits)
{
    std::string bytes;
    // Two digits make one byte, so the digits must come in pairs.
    for (size_t i = 0; i < digits.size(); i += 2) {
        bytes += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    }
    return bytes;
}

std::string Png()
{
    auto bytes = Texture(3, 2).ToPng();
    return {bytes.begin(), bytes.end()};
}

// All of 3 x 2 pixels
const std::string redWebP = Bytes("524946461c000000574542505650384c0f0000002f024000000710fd8ffe0722a2ff0100");
const std::string greyJpeg =
    Bytes("ffd8ffe000104a46494600010100000100010000ffdb004300") + std::string(64, '\xff') +
    Bytes("ffc0000b080002000301011100ffc40014000100000000000000000000000000000000ffc400141001000000000000000000000000"
          "00000000ffda0008010100003f003fffd9");

TEST(WebPictureTest, TheWebsUsualKindsAreRead)
{
    struct
    {
        // The temporary from Png() lives as long as the array, because brace initialization of an
        // aggregate prolongs it.
        const std::string& bytes;
        Color32 color;
    } cases[] = {{Png(), {255, 255, 255, 255}}, {redWebP, {255, 0, 0, 255}}, {greyJpeg, {128, 128, 128, 255}}};
    for (auto& each : cases) {
        auto picture = ReadWebPicture(each.bytes);
        ASSERT_TRUE(picture);
        EXPECT_EQ(picture->Size(), Vec2(3, 2));
        EXPECT_EQ(picture->Pixel(2, 1), each.color);
    }
}

TEST(WebPictureTest, WhatIsNoneOrBrokenOffInItsHeadIsRefused)
{
    // Twenty bytes of a PNG end after the width and before the height.
    for (auto& bytes :
         {std::string(), std::string("<html>"), Png().substr(0, 20), redWebP.substr(0, 24), greyJpeg.substr(0, 60)}) {
        EXPECT_FALSE(ReadWebPicture(bytes));
    }
}

} // namespace
} // namespace engine
