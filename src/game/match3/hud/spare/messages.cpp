/*
 * Shows passing pictures, words and darkness over a level. The picture and the mask fade by tween
 * sequences, while a message runs as a routine that is stopped and begun anew when other words
 * arrive.
 */
#include "game/match3/hud/spare/messages.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/tween/tweens.h"

namespace MatchGame::UI {

REGISTER_TYPE(EncourgeText);
REGISTER_TYPE(LevelMessageHandler);

void EncourgeText::Activated()
{
    // StartAnimation leaves the picture at alpha 0, so it has to be made visible again for the
    // next use.
    encourgeImage->SetAlpha(1);
}

void EncourgeText::SetEncourgeType(EncourgeType /*type*/)
{
    encourgeImage->SetSprite(goalCompleteSprite);
    encourgeImage->SetNativeSize();
}

void EncourgeText::StartAnimation()
{
    constexpr float stays = 1, fades = 0.5f; // s
    Sequence(this).Wait(stays).Append(FadeTo(*encourgeImage, 0, fades).Ease(Ease::InOutSine));
}

void LevelMessageHandler::ShowMessage(std::string_view text, float seconds)
{
    // The text is remembered until it has faded out; after that the same words can be shown again.
    if (text == shown) return;
    shown = text;
    messageText->SetText(shown);
    StopRoutines();
    StartRoutine(ComeAndGo(seconds));
}

Routine LevelMessageHandler::ComeAndGo(float seconds)
{
    constexpr float speed = 3; // a third of a second each way
    auto step = [] { return speed * static_cast<float>(Clock::Delta()); };
    for (float alpha = 0; alpha < 1; alpha += step()) {
        SetAlpha(alpha);
        co_await NextFrame();
    }
    // The loop ends without drawing the full value: at 60 frames a second alpha grows by 0.05 a
    // frame, and the step that reaches 1 leaves the loop.
    SetAlpha(1);
    co_await Seconds(seconds);
    for (float alpha = 1; alpha > 0; alpha -= step()) {
        SetAlpha(alpha);
        co_await NextFrame();
    }
    SetAlpha(0);
    shown.clear();
}

void LevelMessageHandler::SetAlpha(float alpha)
{
    messageText->SetAlpha(alpha);
    backgroundImage->SetAlpha(alpha);
}

void LevelMessageHandler::ShowMask()
{
    constexpr float dark = 218 / 255.0f, comes = 0.01f, stays = 3.5f, goes = 0.4f; // s
    if (!mask) return;
    mask->Owner().SetActive(true);
    Sequence(mask.Get())
        .Append(FadeTo(*mask, dark, comes))
        .Wait(stays - comes)
        .Append(FadeTo(*mask, 0, goes))
        .OnComplete(Bind(this, [this] { mask->Owner().SetActive(false); }));
}

} // namespace MatchGame::UI
