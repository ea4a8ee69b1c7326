/*
 * Carries the public fields over to the widgets, so Show has to be called again after they change.
 */
#include "game/dressup/spare/dress_item_display.h"

#include "game/ui/elements/ui_rotate.h"

namespace NerioGame {

REGISTER_TYPE(DressItemDisplay);

void DressItemDisplay::Show()
{
    if (ItemSprite) {
        ItemImage->SetSprite(ItemSprite);
        if (auto waits = ItemImage->Get<UIRotate>()) waits->Destroy();
        // Without this the picture would stay at the angle where the spinning stopped.
        ItemImage->Owner().SetLocalRotation(Quat(1, 0, 0, 0));
    }
    ItemPriceText->SetText(std::to_string(Price));
    ItemPriceText->SetEnabled(!Owned);
    ItemPriceImage->SetEnabled(!Owned);
    OwnedImage->SetEnabled(Owned);
    // A StarLevel of 3 lights the first two images, since 3 is above 1 and 2 but not above 3.
    for (size_t i = 0; i < StartImages.size(); ++i) StartImages[i]->SetEnabled(StarLevel > i + 1);
}

} // namespace NerioGame
