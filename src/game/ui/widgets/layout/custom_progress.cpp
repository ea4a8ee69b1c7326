/*
 * Both forms of SetCurrent turn the number into text and hand it to Show, which writes the label,
 * if there is one, and sets the bar through SetProgress. SetMax only stores its value, which shows
 * from the next SetCurrent on.
 */
#include "game/ui/widgets/layout/custom_progress.h"

#include "engine/core/format.h"

namespace NerioGame {

REGISTER_TYPE(CustomProgress);

void CustomProgress::SetProgress(float fraction)
{
    if (fraction >= 0 && fraction <= 1) progressRectTransform->SetWidth(maxLength * fraction);
}

void CustomProgress::SetCurrent(int current)
{
    Show(static_cast<float>(current), std::to_string(current));
}

void CustomProgress::SetCurrent(float current)
{
    Show(current, Format("{0}", current));
}

void CustomProgress::Show(float current, std::string_view number)
{
    auto greatest = static_cast<float>(maxValue);
    if (progressText)
        progressText->SetText(flipText ? Format("{0}/{1}", maxValue, number) : Format("{0}/{1}", number, maxValue));
    // 3 of 10 gives 0.3. With a maximum of 0, a current of 3 gives 1 without a division.
    SetProgress(current <= 0 ? 0 : current >= greatest ? 1 : current / greatest);
}

} // namespace NerioGame
