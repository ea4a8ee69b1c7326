#pragma once

#include "engine/ui/image.h"

namespace NerioGame {

// An image that shows only outside of the masks around it. With a mask on its own object it is a plain one.
class RevertMask : public engine::Image
{
    FIELDS(RevertMask, Image)
protected:
    void Activated() override;
};

} // namespace NerioGame
