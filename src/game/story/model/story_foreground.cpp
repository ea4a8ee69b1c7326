/*
 * Finds a character's picture by the name of the face; another type, no character or an unknown
 * name gives nothing.
 */
#include "game/story/model/story_foreground.h"

namespace NerioGame {

Ptr<Sprite> StoryForeground::GetStatusSprite() const
{
    if (type != ForegroundType::Character || !character) return nullptr;
    auto found = character->GetStatus(status);
    return found ? found->statusSprite : nullptr;
}

} // namespace NerioGame
