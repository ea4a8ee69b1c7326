#pragma once

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// "+4" with a picture, that rises from the board and fades
class MatchFloatingIcon : public Component
{
    FIELDS(MatchFloatingIcon, Component, imageIcon, textNum, group)
public:
    void DoFloatingAnimation(Ptr<Sprite> picture, Vec2 from, int count, Action<> done);

private:
    Ref<Image> imageIcon;
    Ref<Text> textNum;
    Ref<CanvasGroup> group;
};

} // namespace NerioGame
