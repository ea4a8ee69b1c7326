/*
 * Declares a widget whose picture, text and size are set separately, so a caller sets all three
 * when it uses an icon for another item.
 */
#pragma once

#include <string_view>

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// An item's picture with its count.
class ItemIcon : public Component
{
    FIELDS(ItemIcon, Component, imageIcon, textCount)
public:
    void SetIcon(Ptr<Sprite> sprite);
    void SetText(int number); // "x5"
    // Shown as it is, without the "x".
    void SetText(std::string_view text);
    void SetSize(float size);

private:
    Ref<Image> imageIcon;
    Ref<Text> textCount;
};

} // namespace NerioGame
