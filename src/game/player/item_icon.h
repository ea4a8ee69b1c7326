/*
 * Declares a component that refers to one image and one text, through which callers set an item's
 * picture, its count or other wording, and its size.
 */
#pragma once

#include <string_view>

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace NerioGame {

// An item's picture with its count.
class ItemIcon : public engine::Component
{
    FIELDS(ItemIcon, Component, imageIcon, textCount)
public:
    void SetIcon(engine::Ptr<engine::Sprite> sprite);
    void SetText(int number); // "x5"
    void SetText(std::string_view text);
    void SetSize(float size);

private:
    engine::Ref<engine::Image> imageIcon;
    engine::Ref<engine::Text> textCount;
};

} // namespace NerioGame
