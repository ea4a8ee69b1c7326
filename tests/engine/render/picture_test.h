#pragma once

#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/render/camera.h"
#include "engine/render/graphics.h"
#include "engine/render/screen.h"
#include "engine/render/sprite_renderer.h"
#include "engine/render/window.h"
#include "tests/harness/engine_test.h"

namespace engine {

// A screen of 20 x 10 pixels. Its camera shows one world unit per pixel, with the origin at the lower left.
class PictureTest : public EngineTest
{
protected:
    // All tests share one window, since opening one takes long.
    static void SetUpTestSuite() { window = new Window({.width = 20, .height = 10, .offscreen = true}); }
    static void TearDownTestSuite() { delete std::exchange(window, nullptr); }

    PictureTest()
    {
        Screen::SetSize(20, 10);
        Frame::SetDrawing(true);
    }

    static Camera& MakeCamera(int depth = 0)
    {
        Object& object = Object::Create("Camera");
        object.SetPosition({10, 5, -10});
        auto camera = object.Add<Camera>();
        camera->viewSize = 5;
        camera->depth = depth;
        return *camera;
    }

    // A plain box in world units.
    static SpriteRenderer& MakeBox(Box box, Color color, int order = 0)
    {
        static PerRun<std::shared_ptr<Sprite>> plain;
        if (!*plain) *plain = Sprite::FromTexture(std::make_shared<Texture>(1, 1));
        Object& object = Object::Create("Box");
        object.SetPosition(Vec3(box.Centre(), 0));
        object.SetLocalScale({box.width * 100, box.height * 100, 1});
        auto renderer = object.Add<SpriteRenderer>();
        renderer->SetSprite(*plain);
        renderer->SetTint(color);
        renderer->SetOrder(order);
        return *renderer;
    }

    // One letter a pixel, the upper row first: r, g, b, w(hite), . (black), ? for all others.
    std::vector<std::string> Draw()
    {
        Step();
        return Read(*Graphics::Screenshot());
    }

    static std::vector<std::string> Read(const Texture& texture)
    {
        std::vector<std::string> rows;
        for (int y = 0; y < texture.Height(); ++y) {
            std::string& row = rows.emplace_back();
            for (int x = 0; x < texture.Width(); ++x) row += Letter(texture.Pixel(x, y));
        }
        return rows;
    }

    static char Letter(Color32 color)
    {
        constexpr std::pair<Color32, char> letters[] = {{{255, 0, 0, 255}, 'r'}, {{0, 255, 0, 255}, 'g'},
                                                        {{0, 0, 255, 255}, 'b'}, {{255, 255, 255, 255}, 'w'},
                                                        {{0, 0, 0, 255}, '.'},   {{0, 0, 0, 0}, ' '}};
        for (auto& [known, letter] : letters) {
            if (known == color) return letter;
        }
        return '?';
    }

    static constexpr Color red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1}, white = Color::white;
    static inline Window* window = nullptr;
};

} // namespace engine
