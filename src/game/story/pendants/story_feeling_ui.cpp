#include "game/story/pendants/story_feeling_ui.h"

#include "game/story/talk/story_talk_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryFeelingUI);

void StoryFeelingUI::Update()
{
    if (OwnerTalkUI->IsLeaving()) Owner().Destroy();
}

} // namespace NerioGame
