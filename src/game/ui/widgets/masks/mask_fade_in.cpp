/*
 * Both fades run on each activation; the first, all zeros, clears the image so that the second can
 * bring it in.
 */
#include "game/ui/widgets/masks/mask_fade_in.h"

#include "engine/ui/image.h"
#include "game/ui/widgets/tween/tween_fade_extension.h"

namespace NerioGame {

REGISTER_TYPE(MaskFadeIn);

void MaskFadeIn::Activated()
{
    auto image = Get<Image>();
    TweenFadeExtension::DOFadeEase(*image, 0, 0);
    TweenFadeExtension::DOFadeEase(*image, 0.39f, 0.4f);
}

} // namespace NerioGame
