/*
 * Moves a group of panels in and out together by tweening position and opacity. Add takes the
 * panel's position at that moment as its resting place, so it has to be called while the panel
 * stands there. Slide ends by calling Show, which sets the exact end state.
 */
#include "game/home/sliding_panels.h"

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"

namespace NerioGame {

void SlidingPanels::Add(Ref<Object> panel, Vec2 away)
{
    panels.push_back({panel, panel->GetOrAdd<CanvasGroup>(), panel->Rect()->Position(), away});
}

void SlidingPanels::Show(bool show)
{
    for (auto& panel : panels) {
        // Tweens still running would go on moving and fading the panel after it was set.
        KillTweens(*panel.object);
        KillTweens(*panel.group);
        panel.object->Rect()->SetPosition(panel.rest);
        panel.group->SetAlpha(1);
        panel.group->SetBlocksHits(true);
        panel.object->SetActive(show);
    }
}

Sequence SlidingPanels::Slide(bool show)
{
    constexpr float seconds = 0.3f;
    Sequence slide(this);
    for (auto& panel : panels) {
        // A panel that is still active keeps its present position and opacity as the start of the
        // slide.
        if (show && !panel.object->IsActiveItself()) {
            panel.object->Rect()->SetPosition(panel.rest + panel.away);
            panel.group->SetAlpha(0);
            panel.object->SetActive(true);
        }
        panel.group->SetBlocksHits(false);
        Vec2 goal = show ? panel.rest : panel.rest + panel.away;
        slide.Insert(0, AnchorPositionTo(*panel.object, goal, seconds).Ease(Ease::InOutQuad));
        slide.Insert(0, FadeTo(*panel.group, show ? 1 : 0, seconds));
    }
    slide.Call(Bind(this, [this, show] { Show(show); }));
    return slide;
}

} // namespace NerioGame
