/*
 * Gets an answer's words from its text id and its plain text.
 */
#include "game/story/model/story_selection.h"

#include "game/story/model/story_text.h"

namespace NerioGame {

std::string StorySelection::LocalizationText() const
{
    return StoryText(textLocalizationId, text);
}

} // namespace NerioGame
