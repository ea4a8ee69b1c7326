#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A gift of the tile collection's ladder: the thing itself, or the box that several come in
class CollectGift : public Component
{
    FIELDS(CollectGift, Component, picture, numTxt, thingSize, boxSize)
public:
    void Show(int level);
    bool IsBox() const { return isBox; }
    const Object& Picture() const { return picture->Owner(); }

private:
    Ref<Image> picture;
    Ref<Text> numTxt;
    float thingSize = 45, boxSize = 35;

    bool isBox = false;
};

} // namespace NerioGame
