#include "game/story/phone/story_ins_chat_ui.h"

#include "game/story/phone/show_off_emoji.h"
#include "game/story/widgets/fades.h"
#include "game/story/widgets/screen_room.h"

namespace NerioGame {

REGISTER_TYPE(StoryInsChatUI);

// It keeps its distance from the lower edge.
void StoryInsChatUI::PlacePhone()
{
    ScreenRoom room(*PhoneHold);
    auto rect = PhoneHold->Rect();
    rect->SetPosition({rect->Position().x, (room.reference.y - room.size.y) / 2});
}

std::string StoryInsChatUI::ShowNotice(const StoryMessageTalk& notice)
{
    BubbleName->SetText("[" + notice.targetName + "]" + notice.LocalizationName());
    ShowChatText(BubbleContent, notice.LocalizationContent());
    return BubbleContent->GetText();
}

std::vector<Graphic*> StoryInsChatUI::Fading(const Object& part) const
{
    return Drawn(part);
}

} // namespace NerioGame
