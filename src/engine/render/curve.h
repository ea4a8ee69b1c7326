#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// A value along a life or a length, 0 to 1, straight between its keys. Written "0 1, 0.5 1.4, 1 0", or "2" when it
// never changes.
struct Curve
{
    struct Key
    {
        float at, value;
    };

    Curve(float value = 1) : keys{{0, value}} {}
    Curve(std::initializer_list<Key> keys) : keys(keys) {}
    float At(float place) const;

    std::vector<Key> keys; // in order of `at`
};

// The same for colours: "0 #FFFFFF, 1 #FFC933", or "#FFFFFF".
struct ColorCurve
{
    struct Key
    {
        float at;
        Color color;
    };

    ColorCurve(const Color& color = Color::white) : keys{{0, color}} {}
    ColorCurve(std::initializer_list<Key> keys) : keys(keys) {}
    Color At(float place) const;

    std::vector<Key> keys;
};

bool ReadLiteral(std::string_view text, Curve& curve);
bool ReadLiteral(std::string_view text, ColorCurve& curve);
std::string WriteLiteral(const Curve& curve);
std::string WriteLiteral(const ColorCurve& curve);

} // namespace engine
