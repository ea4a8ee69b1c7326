#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/rectangle.h"

namespace NerioGame {

// Cuts the effects below it at a scroll view, which masks alone don't do. It follows the view: a
// dialog that springs in has no size at first.
class UIEffectClipRect : public engine::Component
{
    FIELDS(UIEffectClipRect, Component, m_ScrollView)
private:
    void LateUpdate() override;

    engine::Ref<engine::Rectangle> m_ScrollView;
    engine::Vec4 clipRect{0}; // left, bottom, right, top in the world
};

} // namespace NerioGame
