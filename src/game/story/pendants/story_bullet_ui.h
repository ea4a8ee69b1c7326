/*
 * A row for one comment of a stream; UpdateUI has to run before GetPreferHeight, which measures
 * the text kept from it.
 */
#pragma once

#include <string>

#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_pendant.h"
#include "game/story/phone/show_off_emoji.h"

namespace NerioGame {

// What one viewer writes under a stream.
class StoryBulletUI : public Component
{
    FIELDS(StoryBulletUI, Component, text, emoji, outerRT, innerLayoutGroup)
public:
    void UpdateUI(const StoryBulletScreen& entry);
    float GetPreferHeight() const;

private:
    Ref<Text> text;
    Ref<ShowOffEmoji> emoji;
    Ref<Rectangle> outerRT;
    Ref<LayoutGroup> innerLayoutGroup;
    // Holds the sender, the colour tags and the emojis still as escapes.
    std::string FullText;
};

} // namespace NerioGame
