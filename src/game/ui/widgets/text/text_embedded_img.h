#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Puts pictures into the text on the same object: "play {bomb}", with the path of a sprite for "bomb". The text's
// object has no other children.
class TextEmbeddedImg : public Component
{
    FIELDS(TextEmbeddedImg, Component, size, offset, imageCharLength)
public:
    void SetText(std::string_view text, OrderedMap<std::string, std::string> images);

    Vec2 size{0}; // of each picture
    Vec2 offset{0};
    int imageCharLength = 4; // blanks that make room for one

protected:
    void Created() override { targetText = Get<Text>(); }
    void Started() override;

private:
    struct EmbeddedImagePlaceholder
    {
        int charIndex;
        std::string placeholder, spritePath;
    };
    Routine SetUITextThatHasImg(Ref<Text> textToEdit, std::string inputString);
    std::vector<EmbeddedImagePlaceholder> FindPlaceholders(const std::string& inputString) const;
    void PlaceImage(const EmbeddedImagePlaceholder& placeholder, Text& text) const;

    OrderedMap<std::string, std::string> imgDict; // sprites by placeholder, each once in a text
    Ref<Text> targetText;
    int textsSet = 0;
};

// Shows how it is used.
class TextEmbeddedImgSample : public Component
{
    FIELDS(TextEmbeddedImgSample, Component)
protected:
    void Started() override;
};

} // namespace NerioGame
