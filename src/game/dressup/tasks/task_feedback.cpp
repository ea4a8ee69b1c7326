#include "game/dressup/tasks/task_feedback.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/input.h"
#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

REGISTER_TYPE(TaskFeedback);

void TaskFeedback::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    viewModel = userData.As<TaskFeedbackData>();
    isOver = true; // until it can be seen

    bool isJapanese = GameEntry::Localization()->CurrentLanguage() == app::Language::Japanese;
    ContentLab->SetStyle(isJapanese ? "feedback-japanese" : "feedback");
    ContentLab->SetText(viewModel.text);
    Ptr<Sprite> icon;
    if (!viewModel.SpriteName.empty())
        icon = Assets::Load<Sprite>(Format("Sprites/HomeUI/FeedBackIcon/{0}", viewModel.SpriteName));
    Icon->SetSprite(icon ? icon : defalutSprite);

    StartRoutine(SlideIn());
}

Routine TaskFeedback::SlideIn()
{
    constexpr float below = -100, inSight = 28, seconds = 0.2f;
    KillTweens(*ContainView);
    ContainView->Rect()->SetPosition({0, below});
    while (IsComing()) co_await NextFrame();
    isOver = false;
    seenSince = Clock::Now();
    AnchorYTo(*ContainView, inSight, seconds);
}

void TaskFeedback::Update()
{
    if (Input::WentDown()) OnClickClose();
}

// A press on the bubble itself calls this twice, and the next bubble may open in between. So each bubble ends only
// once.
void TaskFeedback::OnClickClose()
{
    constexpr double untilSeen = 0.4; // s; whoever pressed before that hasn't read a word
    if (Clock::Now() - seenSince < untilSeen) return;
    if (std::exchange(isOver, true)) return;
    Action<> after = std::exchange(viewModel.closeBlock, {});
    Close();
    after();
}

} // namespace NerioGame
