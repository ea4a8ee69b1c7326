/*
 * Fades a message strip and a ticket in and out, one step of a routine per frame. ShowMessage
 * stops what runs and starts FadeMessage, which ends in Reset; the ticket has its own routine and
 * its own alpha.
 */
#include "game/ui/message_handler.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/rectangle.h"
#include "engine/ui/canvas.h"

namespace NerioGame {

REGISTER_TYPE(MessageHandler);

static constexpr float messageFade = 3; // levels a second
static constexpr float ticketHold = 2, ticketFade = 0.5f;

void MessageHandler::Created()
{
    InScene::Created();
    // Kept because ShowMessageAtPosition moves the strip, and the next plain message must find its
    // way back.
    defaultBackgroundPosition = backgroundImage->Rect()->Position();
}

void MessageHandler::ShowMessage(std::string_view text, float duration, const Color&)
{
    // The text already on show is not started again, and its time is not extended. Reset clears
    // currentText, after which the same text can appear anew.
    if (text == currentText) return;
    currentText = text;
    messageText->SetText(text);
    StopRoutines();
    StartRoutine(FadeMessage(duration));
    backgroundImage->Rect()->SetPosition(defaultBackgroundPosition);
}

void MessageHandler::ShowMessageAtPosition(std::string_view text, Vec2 anchoredPosition)
{
    ShowMessage(text);
    // Must come after ShowMessage, which puts the strip at its default position.
    backgroundImage->Rect()->SetPosition(anchoredPosition);
}

Routine MessageHandler::FadeMessage(float duration)
{
    float level = 0;
    while (level < 1) {
        // At 3 levels a second a fade takes a third of a second, whatever the frame rate.
        level += static_cast<float>(Clock::Delta()) * messageFade;
        ShowLevel(level);
        co_await NextFrame();
    }
    co_await Seconds(duration);
    while (level > 0) {
        level -= static_cast<float>(Clock::Delta()) * messageFade;
        ShowLevel(level);
        co_await NextFrame();
    }
    Reset();
}

void MessageHandler::ShowLevel(float level)
{
    messageText->SetTint(Color::white.WithAlpha(level));
    backgroundImage->SetTint(Color::black.WithAlpha(level * 0.5f));
}

void MessageHandler::Reset()
{
    StopRoutines();
    ShowLevel(0);
    currentText.clear();
    ticket->SetActive(false);
}

void MessageHandler::ShowTicketMessage(int count)
{
    ticketText->SetText(Format("{0}枚提现券已入账", count));
    ticket->SetActive(true);
    StartRoutine(FadeTicket());
}

Routine MessageHandler::FadeTicket()
{
    auto group = ticket->Get<CanvasGroup>();
    float elapsed = 0;
    while (elapsed < ticketFade) {
        elapsed += static_cast<float>(Clock::Delta());
        // The last frame usually oversteps: 0.51 s of 0.5 would give 1.02, so the value is
        // clamped.
        group->SetAlpha(std::clamp(elapsed / ticketFade, 0.0f, 1.0f));
        co_await NextFrame();
    }
    co_await Seconds(ticketHold);
    elapsed = ticketFade;
    while (elapsed > 0) {
        elapsed -= static_cast<float>(Clock::Delta());
        group->SetAlpha(std::clamp(elapsed / ticketFade, 0.0f, 1.0f));
        co_await NextFrame();
    }
}

} // namespace NerioGame
