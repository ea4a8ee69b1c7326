#pragma once

#include <cstdint>
#include <memory>

#include "engine/core/math.h"

namespace engine {

class Camera;
class Material;
class Texture;

// The graphics card. Without a context of the window's, as in most tests, nothing of this does anything.
class Graphics
{
public:
    static bool IsReady();

    static void DrawFrame();          // all running cameras, in order
    static void Draw(Camera& camera); // into its target
    static std::shared_ptr<Texture> Screenshot();

    // Draws a whole picture over another; null is the screen, which can't be copied to itself.
    static void Copy(const Texture* from, Texture* to, const Material* material = nullptr, int pass = 0);
    static void CopyPart(const Texture& from, Box uv, Texture& to); // uv from the texture's upper left

    // Brings a picture onto the card bit by bit, some each frame: its first drawing then waits for nothing.
    static void PutAhead(Texture& texture);
    static bool IsPuttingAhead();
    // How many frames in a row, up to the last one, weren't shown because pictures are still being read.
    static int HeldBack();
    // Whether the last frame wasn't shown for lack of pictures, or something in it was left out.
    static bool LacksPictures();
    static void ReleaseCompiler(); // frees some MB, which the next new shader needs again

    struct Figures
    {
        int drawCalls = 0;
        int triangles = 0;
        double ownSeconds = 0; // s that the game took before its first call to the card
    };
    static const Figures& LastFrame();
};

} // namespace engine
