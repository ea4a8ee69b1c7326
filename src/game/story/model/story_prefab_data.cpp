/*
 * Registers two kinds of prefab data and gets the words of the one with text.
 */
#include "game/story/model/story_prefab_data.h"

#include "game/story/model/story_text.h"

namespace NerioGame {

REGISTER_TYPE(StoryNarattor);
REGISTER_TYPE(StoryImageSelections);

std::string StoryNarattor::LocalizationContent() const
{
    return StoryText(contentLocalizationId, content);
}

} // namespace NerioGame
