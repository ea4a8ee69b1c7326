#pragma once

#include <string>
#include <vector>

#include "drawing.h"

namespace content {

class Output;

// A square picture for lists, put together from drawings of one canvas that are made already.
struct Card
{
    struct Layer
    {
        std::string file, key;              // of the drawing
        float left = 0, top = 0, scale = 1; // its corner on the canvas, in units; its texels for each
    };
    std::vector<Layer> layers; // the first at the back
    bool runsOut = false;      // what is long stays large, and leaves the card at its lower edge

    struct Disc
    {
        float x = 0, y = 0, radius = 0; // 0 = everything is shown
    } disc;

    std::string Key() const;
};

inline constexpr float cardSize = 96; // units of its design

Drawing Join(const Card& card, int size, const Output& output);

} // namespace content
