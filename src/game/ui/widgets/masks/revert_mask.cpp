/*
 * Chooses the mask mode on each activation, before the base class runs its own.
 */
#include "game/ui/widgets/masks/revert_mask.h"

#include "engine/ui/mask.h"

namespace NerioGame {

REGISTER_TYPE(RevertMask);

void RevertMask::Activated()
{
    SetMaskMode(Get<Mask>() ? MaskMode::None : MaskMode::Outside);
    Image::Activated();
}

} // namespace NerioGame
