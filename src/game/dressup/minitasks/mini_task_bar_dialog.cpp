/*
 * Moves the bar and the figure of a small game and sets the bar's words. ComeCloser leaves the
 * figure lowered and enlarged, so OnOpen puts it back.
 */
#include "game/dressup/minitasks/mini_task_bar_dialog.h"

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/data/row_text.h"

namespace NerioGame {

void MiniTaskBarDialog::OnOpen(const Any& userData)
{
    MiniTaskDialog::OnOpen(userData);
    // A tween still running would go on moving the figure after the reset.
    KillTweens(*figurePlace);
    figurePlace->Rect()->SetPosition({0, 0});
    figurePlace->SetLocalScale(1);
}

void MiniTaskBarDialog::ShowWords(int32_t title, int32_t confirm)
{
    ShowTitle({}, title);
    ShowConfirmWord(confirm);
}

void MiniTaskBarDialog::ShowConfirmWord(int32_t key)
{
    ConfrimBtn->GetBelow<Text>(true)->SetText(RowText({}, key));
}

Routine MiniTaskBarDialog::ShowBottomBarAnimation(bool show)
{
    constexpr float delay = 0.2f, below = -200, seconds = 0.3f;
    if (!show) {
        BottomeBar->SetActive(false);
        co_return;
    }
    co_await Seconds(delay);
    // Placed while still hidden, so the bar doesn't flash at its final place. It is up about 0.5 s
    // after the call: 0.2 s of waiting, 0.3 s of sliding.
    BottomeBar->Rect()->SetPosition({0, below});
    BottomeBar->SetActive(true);
    AnchorPositionTo(*BottomeBar, {0, 0}, seconds);
}

void MiniTaskBarDialog::ComeCloser()
{
    constexpr float down = -108, larger = 1.2f, seconds = 0.4f;
    AnchorPositionTo(*figurePlace, {0, down}, seconds);
    ScaleTo(*figurePlace, larger, seconds);
}

Routine MiniTaskBarDialog::AutoClose()
{
    constexpr float seconds = 1.5f;
    BottomeBar->SetActive(false);
    co_await Seconds(seconds);
    CloseView();
}

} // namespace NerioGame
