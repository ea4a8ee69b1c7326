#pragma once

#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// An image that shows only outside of the masks around it. With a mask on its own object it is a plain one.
class RevertMask : public Image
{
    FIELDS(RevertMask, Image)
protected:
    void Activated() override;
};

} // namespace NerioGame
