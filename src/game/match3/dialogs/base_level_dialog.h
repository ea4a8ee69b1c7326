#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lets a small dialog show how hard the present level is, for players who take part in the experiment.
class BaseLevelDialog : public Component
{
    FIELDS(BaseLevelDialog, Component, bg, titleBg, title)
protected:
    void Activated() override;

private:
    Ref<Image> bg, titleBg;
    Ref<Text> title;
};

} // namespace NerioGame
