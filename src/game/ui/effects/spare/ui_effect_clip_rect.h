#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/rectangle.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Cuts the effects below it at a scroll view, which masks alone don't do. It follows the view: a
// dialog that springs in has no size at first.
class UIEffectClipRect : public Component
{
    FIELDS(UIEffectClipRect, Component, m_ScrollView)
private:
    void LateUpdate() override;

    Ref<Rectangle> m_ScrollView;
    Vec4 clipRect{0}; // left, bottom, right, top in the world
};

} // namespace NerioGame
