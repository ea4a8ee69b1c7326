/*
 * Shows one message at a time and keeps further ones in a static queue. ShowMessage sizes the box,
 * sets the text and schedules dismiss, which shows the next in the queue or closes the form.
 * Closing empties the queue, so nothing left over appears at the next opening.
 */
#include "game/ui/global_toast.h"

#include <algorithm>
#include <deque>

#include "engine/core/per_run.h"
#include "engine/core/rectangle.h"
#include "game/ui/reading_time.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

REGISTER_TYPE(GlobalToast);

static constexpr float shortest = 2; // s
static PerRun<std::deque<std::string>> waiting;

void GlobalToast::ShowLater(std::string_view message)
{
    // Only the last in the queue is compared: A, A is kept once, but A, B, A stays as three.
    if (waiting->empty() || waiting->back() != message) waiting->emplace_back(message);
}

void GlobalToast::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    ShowMessage(userData.Or(std::string()));
}

void GlobalToast::OnClose(bool isShutdown, const Any& userData)
{
    waiting->clear();
    UGuiForm::OnClose(isShutdown, userData);
}

void GlobalToast::ShowMessage(const std::string& message)
{
    Vec2 size = FitText(message);
    const Edges& padding = MaskLayout->Padding();
    MaskTransform->SetSize(size + Vec2(padding.Horizontal(), padding.Vertical()));
    txt->SetText(message);
    // A dismissal still pending from the message before would cut this one short.
    CancelCalls();
    CallLater(std::max(shortest, ReadingTime(message)), Bind(this, &GlobalToast::dismiss));
}

void GlobalToast::dismiss()
{
    while (!waiting->empty() && waiting->front() == txt->GetText()) waiting->pop_front(); // a button tapped again
    if (waiting->empty()) return Close();
    // Copied, because pop_front destroys the string in the queue.
    std::string next = waiting->front();
    waiting->pop_front();
    ShowMessage(next);
}

// A text stands in one line as long as the greatest width allows. If it then needs more than the greatest height, its
// letters shrink.
Vec2 GlobalToast::FitText(std::string_view message)
{
    txt->SetBestFit(false);
    float width = std::clamp(txt->SizeOf(message).x, MinSize.x, MaxSize.x);
    float height = txt->SizeOf(message, width).y;
    if (height > MaxSize.y) {
        txt->SetBestFit(true);
        height = txt->SizeOf(message, width).y;
    }
    return {width, std::clamp(height, MinSize.y, MaxSize.y)};
}

} // namespace NerioGame
