/*
 * Starts tweens on how things look: tint, alpha, fill, slider value, scroll position, letters
 * shown and material numbers. The functions hand `StartTween` a target with one function that
 * reads the present value and one that writes it. Those functions hold references, so the object
 * has to be there whenever they are called.
 */
#include "engine/tween/tween_player.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"

namespace engine {

Tween ColorTo(Tinted& drawn, Color color, float seconds)
{
    // `Tinted` is cast across to the `Tracked` part of the same object; the result is null if it
    // has none.
    return StartTween(
        dynamic_cast<Tracked*>(&drawn), color, seconds, [&drawn] { return drawn.Tint(); },
        [&drawn](const Color& value) { drawn.SetTint(value); });
}

Tween FadeTo(Tinted& drawn, float alpha, float seconds)
{
    return StartTween(
        dynamic_cast<Tracked*>(&drawn), alpha, seconds, [&drawn] { return drawn.Tint().a; },
        [&drawn](float value) { drawn.SetAlpha(value); });
}

Tween FadeTo(CanvasGroup& group, float alpha, float seconds)
{
    return StartTween(
        &group, alpha, seconds, [&group] { return group.Alpha(); }, [&group](float value) { group.SetAlpha(value); });
}

Tween FillTo(Image& image, float amount, float seconds)
{
    return StartTween(
        &image, amount, seconds, [&image] { return image.FillAmount(); },
        [&image](float value) { image.SetFillAmount(value); });
}

Tween ValueTo(Slider& slider, float value, float seconds)
{
    return StartTween(
        &slider, value, seconds, [&slider] { return slider.Value(); },
        [&slider](float present) { slider.SetValue(present); });
}

Tween ScrollTo(ScrollView& view, Vec2 position, float seconds)
{
    return StartTween(
        &view, position, seconds, [&view] { return view.Position(); },
        [&view](Vec2 present) {
            // A drag wins over the tween: the position isn't written, and the tweens of the view
            // are killed.
            if (view.IsDragging()) return KillTweens(view);
            view.SetPosition(present);
        });
}

// The whole text is laid out from the start, so no line moves while it appears.
Tween RevealText(Text& text, std::string full, float seconds)
{
    // Reading the start value also puts the text in, so `LetterCount` in `show` counts the new
    // letters.
    auto begin = [&text, full = std::move(full)] {
        text.SetText(full);
        return 0.0f;
    };
    auto show = [&text](float share) {
        // Rounds down: 10 letters at 0.55 show 5. At the end -1 goes in instead of a count.
        text.SetShownLetters(share < 1 ? static_cast<int>(static_cast<float>(text.LetterCount()) * share) : -1);
    };
    return StartTween(&text, 1.0f, seconds, begin, show).Ease(Ease::Linear);
}

Tween FloatTo(Material& material, std::string_view name, float value, float seconds)
{
    // The name is copied because the view's characters may be gone when the functions run.
    return StartTween(
        &material, value, seconds, [&material, name = std::string(name)] { return material.GetFloat(name); },
        [&material, name = std::string(name)](float present) { material.SetFloat(name, present); });
}

} // namespace engine
