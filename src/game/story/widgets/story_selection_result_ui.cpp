/*
 * Plays one short message as a single sequence: it grows in, waits, drifts off and switches its
 * object off at the end.
 */
#include "game/story/widgets/story_selection_result_ui.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/story/model/story_text.h"
#include "game/ui/reading_time.h"

namespace NerioGame {

REGISTER_TYPE(StorySelectionResultUI);

void StorySelectionResultUI::ShowText(const std::string& content, int32_t contentId)
{
    Owner().SetActive(true);
    text->SetText(StoryText(contentId, content));
    // The last run left the text moved away and transparent, or was cut off midway, so each run
    // sets its start anew. The wait is the longer of `stayInterval` and the reading time.
    rt->Rect()->SetPosition({0, 0});
    rt->SetLocalScale({0.1f, 0.1f, 0});
    alphaGroup->SetAlpha(0);
    sequence.Kill();
    sequence = Sequence(this)
                   .Append(ScaleTo(*rt, 1, showInterval).Ease(showCurve))
                   .Join(FadeTo(*alphaGroup, 1, showInterval).Ease(Ease::Linear))
                   .Wait(std::max(stayInterval, ReadingTime(text->GetText())))
                   .Append(AnchorPositionTo(*rt, hideAnchoredPos, hideInterval).Ease(Ease::InOutCirc))
                   .Join(FadeTo(*alphaGroup, 0, hideInterval).Ease(Ease::Linear))
                   .OnComplete(Bind(this, &StorySelectionResultUI::OnHidden));
}

} // namespace NerioGame
