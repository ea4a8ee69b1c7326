/*
 * Registers the type of this pendant, whose behaviour stands inline in its class.
 */
#include "game/story/pendants/story_feeling_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryFeelingUI);

} // namespace NerioGame
