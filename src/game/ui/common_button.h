/*
 * Declares a button that takes the four pointer events itself, with two actions as its fields, one
 * for the hover and one for the press.
 */
#pragma once

#include "engine/core/fields.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events.h"

namespace NerioGame {

// A small button that grows pale under the pointer. It answers to the press, not to the release.
class CommonButton : public engine::Component,
                     public engine::PointerEnterHandler,
                     public engine::PointerExitHandler,
                     public engine::PointerDownHandler,
                     public engine::PointerUpHandler
{
    FIELDS(CommonButton, Component, m_OnHover, m_OnClick)
public:
    // `FadeTime` is in seconds, the other two are alphas: a pressed button is paler than one that
    // is only pointed at, 0.6 against 0.7.
    static constexpr float FadeTime = 0.3f, OnHoverAlpha = 0.7f, OnClickAlpha = 0.6f;

    void OnPointerEnter(const engine::PointerEvent& event) override;
    void OnPointerExit(const engine::PointerEvent& event) override;
    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;

protected:
    void Created() override;
    void Deactivated() override;

private:
    void FadeTo(float alpha);

    engine::Action<> m_OnHover, m_OnClick;
    // The one group whose alpha stands for the button and what is drawn below it.
    engine::Ref<engine::CanvasGroup> m_CanvasGroup;
};

} // namespace NerioGame
