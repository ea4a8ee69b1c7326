/*
 * Gets a dialog's words from its text id and its plain text.
 */
#include "game/story/model/story_dialog.h"

#include "game/story/model/story_text.h"

namespace NerioGame {

std::string StoryDialog::LocalizationText() const
{
    return StoryText(textLocalizationId, text);
}

} // namespace NerioGame
