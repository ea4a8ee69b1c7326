/*
 * Types the narrator's words and ends the talk on a tap. The first tap completes the text, which
 * leads to OnTyped; a later one calls `endAction`, unless the talk ends by itself.
 */
#include "game/story/widgets/story_narattor_ui.h"

#include <utility>

#include "engine/core/error.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/story/widgets/fades.h"
#include "game/story/widgets/sentence_lines.h"

namespace NerioGame {

REGISTER_TYPE(StoryNarattorUI);

void StoryNarattorUI::StartPrefab(StoryTalk& talk, Ptr<StoryTalk>, Action<> end)
{
    endAction = std::move(end);
    isAutoEnd = talk.isAutoEnd;
    auto* narrator = dynamic_cast<StoryNarattor*>(talk.foreground->prefabData.get());
    if (!narrator) throw Error("prefabData必须是Narattor");
    isTyping = true;
    auto& box = *typewriter->TextBox();
    // The full width is read before the box is narrowed to suit the lines, because the lines are
    // set for the full one.
    float width = box.Rect()->Width();
    std::string text = WithSentenceLines(narrator->LocalizationContent(), box, width);
    box.Rect()->SetWidth(EvenWidth(text, box, width));
    typewriter->ShowText(text, Bind(this, &StoryNarattorUI::OnTyped), true);
}

void StoryNarattorUI::OnTyped()
{
    isTyping = false;
    // A talk that ends by itself isn't announced as said, and HandleOwnClick leaves its taps to
    // others.
    if (!isAutoEnd) talkUI->AllIsSaid();
}

bool StoryNarattorUI::HandleOwnClick()
{
    if (isTyping) {
        typewriter->StopTextAnim();
        return true;
    }
    if (isAutoEnd || !endAction) return false;
    endAction();
    return true;
}

void StoryNarattorUI::EndPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> endCompleted)
{
    FadeOut(this, Drawn(Owner()), 0.3f).OnComplete(std::move(endCompleted));
}

} // namespace NerioGame
