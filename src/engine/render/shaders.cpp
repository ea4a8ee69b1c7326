/*
 * Holds the shaders' source in pieces, and a table of looks to search by name. A fragment shader
 * is meant to be joined from the head, one of the two versions of `PictureAt`, a look's body and
 * one of the three feet, in this order, since GLSL wants a function declared before it is called.
 * Colours are premultiplied from the vertex shader onwards, and each piece has to keep them so.
 */
#include "engine/render/shaders.h"

#include <string>

#include "engine/core/error.h"

namespace engine {

// Multiplies the colour by its alpha: (1, 0, 0, 0.5) goes on as (0.5, 0, 0, 0.5). There is no
// object matrix, so positions must arrive in world units; `place` hands them on for the soft mask.
// The outputs have to match the inputs of `fragmentHead` in name and type.
const std::string_view vertexSource = R"(#version 300 es
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec2 inUv;
layout(location = 3) in vec2 inUv1;
uniform mat4 viewProjection;
uniform vec2 offset;
out vec4 tint;
out vec2 uv;
out vec2 uv1;
out vec2 place;

void main()
{
    gl_Position = viewProjection * vec4(inPosition, 1.0);
    tint = vec4(inColor.rgb * inColor.a, inColor.a);
    uv = inUv + offset;
    uv1 = inUv1;
    place = inPosition.xy;
}
)";

// `#version` must be on the first line of the source, so nothing may be put before this piece, not
// even a line break.
const std::string_view fragmentHead = R"(#version 300 es
precision highp float;
in vec4 tint;
in vec2 uv;
in vec2 uv1;
in vec2 place;
uniform sampler2D picture;
out vec4 color;
)";

// A little sharper than the card would choose by itself among the smaller copies.
const std::string_view colorsSource = R"(
vec4 PictureAt(vec2 at)
{
    return texture(picture, at, -0.5);
}
)";

// Letters are distances to their edge, in steps of 4 texels.
const std::string_view lettersSource = R"(
vec4 PictureAt(vec2 at)
{
    vec2 texels = at * vec2(textureSize(picture, 0));
    vec2 right = dFdx(texels), up = dFdy(texels);
    float texelsPerPixel = max(sqrt(abs(right.x * up.y - right.y * up.x)), 0.001); // also when they are turned
    float inside = (texture(picture, at).r - 0.5) * 8.0;
    return vec4(clamp(inside / texelsPerPixel + 0.5, 0.0, 1.0));
}
)";

const std::string_view fragmentFoot = R"(
void main()
{
    color = Paint();
}
)";

// `at` runs from 0 to 1 over the area: with left 2 and width 4, a place at 3 gives 0.25. Outside
// it the steps give 0 and hide the pixel, whatever the texture holds at its edge. All four
// channels are scaled alike, which keeps the colour premultiplied.
const std::string_view softMaskFoot = R"(
uniform sampler2D softMask;
uniform vec4 softMaskArea; // left, bottom, width, height in the world
uniform vec4 softMaskUv;   // left, top, width, height

void main()
{
    vec2 at = (place - softMaskArea.xy) / softMaskArea.zw;
    vec2 inside = step(vec2(0.0), at) * step(at, vec2(1.0));
    float shown = texture(softMask, softMaskUv.xy + vec2(at.x, 1.0 - at.y) * softMaskUv.zw).a;
    color = Paint() * shown * inside.x * inside.y;
}
)";

// A discarded pixel writes neither colour nor depth nor stencil, so what has less than half alpha
// stays out of the mask's shape.
const std::string_view maskFoot = R"(
void main()
{
    color = Paint();
    if (color.a < 0.5) discard;
}
)";

namespace {

// Some bodies rest on sums that must change together. "sprite" scales its emission by alpha, so
// clear pixels get no light, and "closed" caps colour at alpha to stay premultiplied. "outline"
// takes the greatest alpha of eight neighbours; 0.7071 puts the diagonal ones at the same distance
// as the others. "glow" divides by 33, its centre and 4 rings of 8 samples. "blur" divides by the
// sum of its weights, so brightness stays the same for any radius.
const Shader shaders[] = {
    // What nearly everything is drawn with: "sprite" with its initial values.
    {"plain",
     R"(
vec4 Paint()
{
    return PictureAt(uv) * tint;
}
)",
     {}},

    {"sprite",
     R"(
uniform float _AllAlpha;
uniform vec4 _Emission2;
vec4 Paint()
{
    vec4 c = PictureAt(uv) * tint;
    return vec4(c.rgb + _Emission2.rgb * c.a, c.a) * _AllAlpha;
}
)",
     {{"_AllAlpha", Vec4(1)}, {"_Emission2", {0, 0, 0, 1}}}},

    {"grey",
     R"(
vec4 Paint()
{
    vec4 c = PictureAt(uv) * tint;
    return vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a);
}
)",
     {}},

    {"closed",
     R"(
vec4 Paint()
{
    vec4 c = PictureAt(uv) * tint;
    float light = 1.08 * dot(c.rgb, vec3(0.299, 0.587, 0.114));
    return vec4(min(vec3(0.085, 0.035, 0.125) * c.a + light, c.a), c.a);
}
)",
     {}},

    {"outline",
     R"(
uniform float _Outline;
uniform vec4 _OutlineColor;
uniform float _OutlineSize;
uniform vec4 _Rect;

// Its neighbours in the texture don't show.
vec4 SpriteAt(vec2 at)
{
    vec2 inside = step(_Rect.xy, at) * step(at, _Rect.zw);
    return PictureAt(at) * inside.x * inside.y;
}

float AlphaAt(vec2 at)
{
    return SpriteAt(at).a;
}

vec4 Paint()
{
    vec4 c = SpriteAt(uv);
    vec2 step1 = _OutlineSize / vec2(textureSize(picture, 0));
    vec2 step2 = step1 * 0.7071;
    float around = 0.0;
    for (int i = -1; i <= 1; i += 2) {
        float s = float(i);
        around = max(around, max(AlphaAt(uv + vec2(step1.x * s, 0.0)), AlphaAt(uv + vec2(0.0, step1.y * s))));
        around = max(around, max(AlphaAt(uv + step2 * s), AlphaAt(uv + vec2(step2.x, -step2.y) * s)));
    }
    float line = around * _OutlineColor.a * (1.0 - c.a) * _Outline;
    return (c + vec4(_OutlineColor.rgb, 1.0) * line) * tint;
}
)",
     {{"_Outline", Vec4(1)}, {"_OutlineColor", Vec4(1)}, {"_OutlineSize", Vec4(1)}, {"_Rect", {0, 0, 1, 1}}}},

    // The picture is opaque; all that isn't the shape is black.
    {"glow",
     R"(
uniform vec4 _GlowColor;
uniform float _GlowSize;
uniform float _GlowStrength;

float IsShape(vec2 at)
{
    vec4 c = PictureAt(at);
    return step(0.01, max(c.r, max(c.g, c.b)));
}

vec4 Paint()
{
    vec2 reach = _GlowSize * 10.0 / vec2(textureSize(picture, 0));
    float sum = IsShape(uv);
    for (int ring = 1; ring <= 4; ++ring) {
        for (int i = 0; i < 8; ++i) {
            float angle = 0.7854 * (float(i) + 0.5 * float(ring));
            sum += IsShape(uv + vec2(cos(angle), sin(angle)) * reach * float(ring) * 0.25);
        }
    }
    float alpha = clamp(sum / 33.0 * 2.0 * _GlowStrength, 0.0, 1.0) * _GlowColor.a;
    return vec4(_GlowColor.rgb * alpha, alpha) * tint;
}
)",
     {{"_GlowColor", Vec4(1)}, {"_GlowSize", Vec4(1.5f)}, {"_GlowStrength", Vec4(0.5f)}}},

    {"blur",
     R"(
uniform int pass;
uniform float _Radius;

vec4 Paint()
{
    vec2 reach = (pass == 0 ? vec2(1.0, 0.0) : vec2(0.0, 1.0)) * _Radius / 8.0 / vec2(textureSize(picture, 0));
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = -8; i <= 8; ++i) {
        float weight = exp(-float(i * i) / 24.0);
        sum += PictureAt(uv + reach * float(i)) * weight;
        weights += weight;
    }
    return sum / weights * tint;
}
)",
     {{"_Radius", Vec4(8)}}},

    {"emoji",
     R"(
uniform sampler2D _SecondTexture;
vec4 Paint()
{
    return uv1 == vec2(0.0) ? PictureAt(uv) * tint : texture(_SecondTexture, uv1) * tint.a;
}
)",
     {}},
};

} // namespace

// Points into the shader's own list; null means that the look has no value of this name.
const ShaderValue* Shader::Find(std::string_view value) const
{
    for (const ShaderValue& known : values) {
        if (known.name == value) return &known;
    }
    return nullptr;
}

// Names must match exactly, capitals included. The reference leads into the constant table, so it
// may be kept.
const Shader& FindShader(std::string_view name)
{
    for (const Shader& shader : shaders) {
        if (shader.name == name) return shader;
    }
    throw Error("There is no shader \"" + std::string(name) + "\".");
}

} // namespace engine
