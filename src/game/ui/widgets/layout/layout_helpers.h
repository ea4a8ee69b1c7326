#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lays out every element below that sizes itself once more, at the end of the frame in which it is shown.
class RebuildLayoutOnEnable : public Component
{
    FIELDS(RebuildLayoutOnEnable, Component)
protected:
    void Activated() override;

private:
    Routine Rebuild();
};

// Takes its width from code: as the layout element on its object and as its rectangle.
class ScreenWidthUI : public Component
{
    FIELDS(ScreenWidthUI, Component)
public:
    void UpdateWidth(float width);
};

} // namespace NerioGame
