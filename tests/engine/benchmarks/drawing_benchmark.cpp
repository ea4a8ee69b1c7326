/*
 * Compares a whole engine frame of 2000 drifting sprites and 100 texts with a bare loop over the
 * same triangles. Both benchmarks build the same Scenery, whose window has to exist for as long as
 * they call OpenGL. EngineDraws steps real frames, while BareLoopDraws lets the drawables fill the
 * Batches once, copies the result into static buffers and repeats a single draw call. Both end a
 * round with glFinish, so that the drawing counts towards the round that asked for it.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/core/random.h"
#include "engine/core/rectangle.h"
#include "engine/render/batches.h"
#include "engine/render/camera.h"
#include "engine/render/drawables.h"
#include "engine/render/graphics.h"
#include "engine/render/sprite_renderer.h"
#include "engine/render/window.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"

namespace engine {

namespace {

constexpr int spriteCount = 2000, textCount = 100;

// Shifts its object by the same way in each frame, so the positions are always new while the
// picture hardly changes: with at most 1e-4 per axis, a thousand frames make 0.1 units.
struct Drift : Component
{
    Vec3 way{0};

private:
    void Update() override { Owner().SetLocalPosition(Owner().LocalPosition() + way); }
};

std::shared_ptr<Texture> MakeAtlas()
{
    auto atlas = std::make_shared<Texture>(1024, 1024);
    for (int y = 0; y < 1024; ++y) {
        for (int x = 0; x < 1024; ++x) {
            // Each cell of 128 pixels holds a disc of radius 60 with a soft edge. At the centre
            // 3600 / 4 = 900 is clamped to 255, alpha begins to fall at a radius of about 51, and
            // at 60 it is 0.
            int dx = x % 128 - 64, dy = y % 128 - 64, alpha = std::clamp((60 * 60 - dx * dx - dy * dy) / 4, 0, 255);
            atlas->SetPixel(x, y, {uint8_t(x / 4), uint8_t(y / 4), 160, uint8_t(alpha)});
        }
    }
    atlas->Apply();
    return atlas;
}

// A board's worth of sprites, many times over, under a page of texts on a phone's screen.
struct Scenery
{
    Scenery() : window({.width = 375, .height = 812, .scale = 2, .offscreen = true})
    {
        // A fixed seed puts the sprites in the same places for both benchmarks.
        Random::Seed(1);
        camera = Object::Create("Camera").Add<Camera>();
        camera->Owner().SetPosition({0, 0, -10});
        auto atlas = MakeAtlas();
        for (int i = 0; i < spriteCount; ++i) {
            auto sprite = std::make_shared<Sprite>();
            sprite->texture = atlas;
            sprite->size = {48, 48};
            sprite->drawn = {0, 0, 48, 48};
            // Walks through the 8 by 8 cells of the atlas, row by row. Sprite 13 gets column 5 and
            // row 1, which is 0.625 and 0.125.
            sprite->uv = {float(i % 8) / 8, float(i / 8 % 8) / 8, 0.125f, 0.125f};
            Object& object = Object::Create("Piece");
            object.SetPosition({Random::Between(-2.0f, 2.0f), Random::Between(-4.5f, 4.5f), 0});
            object.Add<SpriteRenderer>()->SetSprite(sprite);
            object.Add<Drift>()->way = {Random::Between(-1e-4f, 1e-4f), Random::Between(-1e-4f, 1e-4f), 0};
        }
        Object& page = Object::Create("Page");
        page.Add<Canvas>()->SetCamera(camera);
        page.Get<Canvas>()->SetOrder(1);
        page.Add<CanvasScaler>();
        for (int i = 0; i < textCount; ++i) {
            Object& object = page.AddChild("text");
            object.Add<Text>()->SetText(Format("Level {0}", 1000 + i));
            // The column is a whole number but the height is not: the division is done in float,
            // so each text is 7.2 higher than the one before it.
            object.Rect()->SetPosition({float(i % 5) * 70 - 140, float(i) / 5 * 36 - 360});
        }
    }
    // This runs before the members are destroyed, so the new run begins while the window still
    // exists.
    ~Scenery() { Run::BeginNew(); }

    Window window;
    Ref<Camera> camera;
};

uint32_t MakeBareProgram()
{
    // The version has to be on the very first line of a shader, so the text begins right after the
    // bracket.
    const char* vertex = R"(#version 300 es
layout(location = 0) in vec3 place;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 at;
uniform mat4 matrix;
out vec4 tint;
out vec2 uv;
void main() { gl_Position = matrix * vec4(place, 1.0); tint = color; uv = at; })";
    const char* fragment = R"(#version 300 es
precision highp float;
in vec4 tint;
in vec2 uv;
uniform sampler2D picture;
out vec4 color;
void main() { color = texture(picture, uv) * tint; })";
    uint32_t program = glCreateProgram();
    for (auto [kind, source] : {std::pair(GL_VERTEX_SHADER, vertex), std::pair(GL_FRAGMENT_SHADER, fragment)}) {
        uint32_t shader = glCreateShader(kind);
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
        // An attached shader is only marked here. It goes when the program is deleted.
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    return program;
}

uint32_t MakeBarePicture()
{
    constexpr int side = 512;
    // White leaves the vertex colour as it is, yet the texture is still read for every pixel.
    std::vector<uint32_t> pixels(side * side, 0xFFFFFFFF);
    uint32_t picture;
    glGenTextures(1, &picture);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, picture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, side, side, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // The default filter wants mipmaps. With level 0 alone the texture would be incomplete and
    // would read as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    return picture;
}

void EngineDraws(benchmark::State& state)
{
    Scenery scenery;
    // One frame ahead of the timing keeps the work of the first frame out of the result.
    Frame::Step(1.0 / 45);
    double own = 0;
    for (auto _ : state) {
        Frame::Step(1.0 / 45);
        own += Graphics::LastFrame().ownSeconds;
        // OpenGL may return before anything is drawn. Waiting keeps unfinished work from piling up
        // into later rounds.
        glFinish();
    }
    state.counters["draw calls"] = Graphics::LastFrame().drawCalls;
    state.counters["own ms"] = own * 1000 / double(state.iterations());
}
// Counts the processor time of all threads in the process, so work that a driver moves to threads
// of its own is included.
BENCHMARK(EngineDraws)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

// To compare: the same triangles from a prepared array, without the engine.
void BareLoopDraws(benchmark::State& state)
{
    Scenery scenery;
    Frame::Step(1.0 / 45);
    Batches batches;
    batches.Begin(*scenery.camera);
    for (auto& entry : Drawables::Get().All()) entry.drawable->Draw(batches);
    auto& vertices = batches.Vertices();
    std::vector<uint32_t> indices;
    // The indices of all batches point into one shared vertex array, so they can be joined without
    // an offset. Joining them in order also keeps the order of drawing.
    for (auto& batch : batches.All()) indices.insert(indices.end(), batch.indices.begin(), batch.indices.end());

    uint32_t array, buffers[2];
    glGenVertexArrays(1, &array);
    glBindVertexArray(array);
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_STATIC_DRAW);
    // The vertex array remembers this binding, so it has to be bound first, and the timed loop
    // needs no further binding of buffers.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint32_t), indices.data(), GL_STATIC_DRAW);
    glEnableVertexAttribArray(0);
    glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(Vertex), nullptr);
    glEnableVertexAttribArray(1);
    // Four bytes for a colour, scaled from 0..255 to 0..1 by the `true`.
    glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex),
                          reinterpret_cast<void*>(offsetof(Vertex, color)));
    glEnableVertexAttribArray(2);
    glVertexAttribPointer(2, 2, GL_FLOAT, false, sizeof(Vertex), reinterpret_cast<void*>(offsetof(Vertex, uv)));
    uint32_t picture = MakeBarePicture(), program = MakeBareProgram();
    glUseProgram(program);
    Mat4 matrix = scenery.camera->ViewProjection();
    glUniformMatrix4fv(glGetUniformLocation(program, "matrix"), 1, false, &matrix[0][0]);

    for (auto _ : state) {
        glClear(GL_COLOR_BUFFER_BIT);
        glDrawElements(GL_TRIANGLES, static_cast<int>(indices.size()), GL_UNSIGNED_INT, nullptr);
        glFinish();
    }
    // The window goes with the scenery at the end of the function, so these can still be deleted
    // here.
    glDeleteTextures(1, &picture);
    glDeleteProgram(program);
    glDeleteBuffers(2, buffers);
    glDeleteVertexArrays(1, &array);
}
BENCHMARK(BareLoopDraws)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

} // namespace

} // namespace engine
