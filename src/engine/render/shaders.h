#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/core/math.h"

namespace engine {

struct ShaderValue
{
    std::string_view name;
    Vec4 initial;
};

// A look: the body of `vec4 Paint()`, which gives a premultiplied colour, and the named values it reads.
struct Shader
{
    std::string_view name;
    std::string_view body;
    std::initializer_list<ShaderValue> values;

    const ShaderValue* Find(std::string_view value) const;
};

extern const std::string_view vertexSource, fragmentHead, fragmentFoot, softMaskFoot, maskFoot;
extern const std::string_view colorsSource, lettersSource; // what `PictureAt` reads

const Shader& FindShader(std::string_view name); // raises an Error when there is none

} // namespace engine
