#include "game/story/widgets/story_close_up_ui.h"

#include "engine/ui/canvas.h"

namespace NerioGame {

REGISTER_TYPE(StoryCloseUpUI);

void StoryCloseUpUI::Show(const StoryForeground& foreground, bool /*animation*/)
{
    Owner().SetActive(true);
    image->SetSprite(foreground.closeUp);
    Rect()->SetPosition(foreground.closeUpOffset);
}

void StoryCloseUpUI::Hide(Action<> end)
{
    Owner().SetActive(false);
    end();
}

void StoryCloseUpUI::SetOrder(int order)
{
    Get<Canvas>()->SetOrder(order);
}

} // namespace NerioGame
