/*
 * Draws the picture through the material twice: with pass 0 into a texture in between, and with
 * pass 1 from there to the target.
 */
#include "game/ui/widgets/effects/post_processing_blur.h"

#include "engine/render/graphics.h"

namespace NerioGame {

REGISTER_TYPE(PostProcessingBlur);

void PostProcessingBlur::Process(const Texture& seen, Texture* target)
{
    // Made on first use, and again when the picture changes its size.
    if (!halfway || halfway->Size() != seen.Size()) {
        halfway = std::make_unique<Texture>(seen.Width(), seen.Height(), Texture::Options{.keepsPixels = false});
    }
    Graphics::Copy(&seen, halfway.get(), postprocessMaterial.Get(), 0);
    Graphics::Copy(halfway.get(), target, postprocessMaterial.Get(), 1);
}

} // namespace NerioGame
