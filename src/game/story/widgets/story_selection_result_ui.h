#pragma once

#include <cstdint>
#include <string>

#include "engine/tween/ease_curve.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What pops up once a choice was paid for: it grows, stays until it is read and drifts away.
class StorySelectionResultUI : public Component
{
    FIELDS(StorySelectionResultUI, Component, text, rt, alphaGroup, showCurve, hideAnchoredPos, showInterval,
           hideInterval, stayInterval)
public:
    void ShowText(const std::string& content, int32_t contentId);

private:
    void OnHidden() { Owner().SetActive(false); }

    Ref<Text> text;
    Ref<Object> rt;
    Ref<CanvasGroup> alphaGroup;
    EaseCurve showCurve;
    Vec2 hideAnchoredPos{0, 40};
    float showInterval = 0.6f, hideInterval = 0.6f, stayInterval = 0.6f; // s; it stays at least that long

    Tween sequence;
};

} // namespace NerioGame
