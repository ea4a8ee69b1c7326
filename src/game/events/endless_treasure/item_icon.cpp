/*
 * Passes an item's picture, count and size on to its two widgets.
 */
#include "game/events/endless_treasure/item_icon.h"

#include "engine/core/rectangle.h"

namespace NerioGame {

REGISTER_TYPE(ItemIcon);

void ItemIcon::SetIcon(Ptr<Sprite> sprite)
{
    imageIcon->SetSprite(sprite);
}

void ItemIcon::SetText(int number)
{
    textCount->SetText("x" + std::to_string(number));
}

void ItemIcon::SetText(std::string_view text)
{
    textCount->SetText(text);
}

void ItemIcon::SetSize(float size)
{
    // One number for both sides: 48 gives a square of 48 by 48.
    imageIcon->Rect()->SetSize(Vec2(size));
}

} // namespace NerioGame
