#include "game/story/widgets/story_regional_look_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryRegionalLookUI);

} // namespace NerioGame
