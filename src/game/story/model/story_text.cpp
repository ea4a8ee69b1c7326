#include "game/story/model/story_text.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

std::string StoryText(int32_t localizationId, const std::string& text)
{
    auto localization = GameEntry::Localization();
    return localization && localizationId > 0 ? localization->Get(std::to_string(localizationId)) : text;
}

} // namespace NerioGame
