#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A piece of the wardrobe that is shown as it is told, whatever the tables say.
class DressItemDisplay : public Component
{
    FIELDS(DressItemDisplay, Component, ItemImage, ItemPriceImage, OwnedImage, ItemPriceText, StartImages)
public:
    void Show();

    std::string ItemID, ItemSpriteID;
    Ptr<Sprite> ItemSprite; // none: the picture stays
    bool Owned = false;
    uint32_t Price = 0;
    uint32_t StarLevel = 0; // one more than stars show
    int64_t DressOnlineTime = 0;

private:
    Ref<Image> ItemImage, ItemPriceImage, OwnedImage;
    Ref<Text> ItemPriceText;
    std::vector<Ref<Image>> StartImages; // stars
};

} // namespace NerioGame
