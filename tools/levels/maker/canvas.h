#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace levels {

struct Spot
{
    int x, y;
    bool operator==(const Spot&) const = default;
};

// A board that is being drawn. Whatever is placed is placed on both sides: the right half mirrors the left one.
class Canvas
{
public:
    Canvas(int width, int height) : width(width), height(height), m_words(static_cast<size_t>(width * height), "?") {}

    std::string& At(Spot spot) { return m_words[static_cast<size_t>(spot.x + spot.y * width)]; }
    const std::string& At(Spot spot) const { return m_words[static_cast<size_t>(spot.x + spot.y * width)]; }
    bool IsInside(Spot spot) const { return spot.x >= 0 && spot.x < width && spot.y >= 0 && spot.y < height; }
    bool IsOpen(Spot spot) const { return IsInside(spot) && At(spot) != "#"; }
    bool IsFree(Spot spot) const { return IsInside(spot) && At(spot) == "?"; }
    Spot Mirrored(Spot spot) const { return {width - 1 - spot.x, spot.y}; }
    int CountOpen() const;
    int Count(std::string_view part) const; // cells whose word holds it

    void Put(Spot spot, const std::string& word); // and its mirror image
    std::string Drawing() const;                  // rows, below the letters that stand for longer words

    const int width, height;

private:
    std::vector<std::string> m_words;
};

} // namespace levels
