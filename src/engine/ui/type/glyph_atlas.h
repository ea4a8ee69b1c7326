#pragma once

#include <memory>

#include "engine/render/texture.h"
#include "engine/ui/font.h"

namespace engine {

// Somebody who remembers where letters lie in the atlas, and is told when they have moved.
struct GlyphUser
{
    virtual void GlyphsMoved() = 0;

protected:
    ~GlyphUser() = default;
};

// All letters that were drawn so far, in one texture that grows. When it can't grow any more, it is emptied and filled
// anew.
class GlyphAtlas
{
public:
    struct Glyph
    {
        Box box; // around the letter's origin, share of the size
        Box uv;  // from the texture's upper left
    };
    static const Glyph& Find(const GlyphKey& key);
    static const std::shared_ptr<Texture>& Picture();

    static uint32_t Version(); // changes when the letters have moved
    static void Join(GlyphUser& user);
    static void Leave(GlyphUser& user);
};

} // namespace engine
