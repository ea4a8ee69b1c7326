#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Chooses the width of the cells in a scroll view's grid so that rows fill the view.
class ContentSizeAdapt : public Component
{
    FIELDS(ContentSizeAdapt, Component, LineCellCount, AdaptWidth)
public:
    int LineCellCount = -1; // cells in a row; below 1: as many as come closest to squares
    bool AdaptWidth = true;

protected:
    void Activated() override;

private:
    Routine Adapt();
};

} // namespace NerioGame
