#pragma once

#include "engine/core/fields.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A small button that grows pale under the pointer. It answers to the press, not to the release.
class CommonButton : public Component,
                     public PointerEnterHandler,
                     public PointerExitHandler,
                     public PointerDownHandler,
                     public PointerUpHandler
{
    FIELDS(CommonButton, Component, m_OnHover, m_OnClick)
public:
    static constexpr float FadeTime = 0.3f, OnHoverAlpha = 0.7f, OnClickAlpha = 0.6f;

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    void Created() override;
    void Deactivated() override;

private:
    void FadeTo(float alpha);

    Action<> m_OnHover, m_OnClick;
    Ref<CanvasGroup> m_CanvasGroup;
};

} // namespace NerioGame
