#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/rectangle.h"

namespace NerioGame {

// Cuts the effects below it at a scroll view, which masks alone don't do. The view's place is taken once.
class UIEffectClipRect : public engine::Component
{
    FIELDS(UIEffectClipRect, Component, m_ScrollView)
protected:
    void Started() override;

private:
    engine::Ref<engine::Rectangle> m_ScrollView;
};

} // namespace NerioGame
