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
    static int HeldBack();         // frames up to the last one that weren't shown, because pictures are being read
    static bool LacksPictures();   // the last frame did, or something stayed away for want of them
    static void ReleaseCompiler(); // some MB, which come back with the next new look

    struct Figures
    {
        int drawCalls = 0;
        int triangles = 0;
        double ownSeconds = 0; // before the first call to the card
    };
    static const Figures& LastFrame();
};

} // namespace engine
