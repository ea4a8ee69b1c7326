#include "game/story/widgets/story_selection_result_ui.h"

namespace NerioGame {

REGISTER_TYPE(StorySelectionResultUI);

} // namespace NerioGame
