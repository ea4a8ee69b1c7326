/*
 * Fills one viewer's line with the coloured sender and the words, then makes it as high as the
 * wrapped text and its padding need.
 */
#include "game/story/pendants/story_bullet_ui.h"

#include "engine/core/format.h"
#include "game/story/model/story_text.h"
#include "game/story/story_play_settings.h"

namespace NerioGame {

REGISTER_TYPE(StoryBulletUI);

void StoryBulletUI::UpdateUI(const StoryBulletScreen& entry)
{
    bool isPreview = StoryPlaySettings::Instance().PreviewMode;
    // In a preview the id counts as 0, so StoryText returns the content as it was written.
    FullText = Format("<color=#77FFFF>{0}: </color>{1}", entry.sender,
                      StoryText(isPreview ? 0 : entry.contentLocalizationId, entry.content));
    emoji->SetText(FullText);
    outerRT->SetHeight(GetPreferHeight());
}

float StoryBulletUI::GetPreferHeight() const
{
    auto& padding = innerLayoutGroup->Padding();
    float width = outerRT->Width() - padding.Horizontal();
    // Measured with placeholders, because the long escapes of emojis would wrap differently from
    // the pictures shown.
    return text->SizeOf(ShowOffEmoji::GetPlaceHolderString(FullText), width).y + padding.Vertical();
}

} // namespace NerioGame
