#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shows emojis, which fonts lack, in the text on the same object: "\U0001F600" makes room, and a picture comes there.
class ShowOffEmoji : public Component
{
    FIELDS(ShowOffEmoji, Component, size, offset)
public:
    static bool HasEmoji(std::string_view inputString);
    // With two letters for each of them: as wide as they need.
    static std::string GetPlaceHolderString(std::string_view inputString);

    void SetText(std::string_view s);
    void DestroyAllChildren();

private:
    struct EmojiReplacement
    {
        int index; // in the shown text
        Box uv;
    };
    Routine SetUITextThatHasEmoji(std::vector<EmojiReplacement> replacements);
    void PlacePicture(const EmojiReplacement& replacement);

    Vec2 size{20}, offset{0}; // of each picture
    RoutineHandle placing;
};

// In a box that may show emojis, or in a plain one.
void ShowChatText(Ref<Text> box, const std::string& text);

} // namespace NerioGame
