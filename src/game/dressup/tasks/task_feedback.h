#pragma once

#include <string>

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// What she says about a task that is done. The last bubble of a row hands over to whoever opened them.
struct TaskFeedbackData
{
    std::string text;
    std::string SpriteName; // empty: the usual icon
    Action<> closeBlock;
};

// One such bubble: it slides in, and a tap anywhere ends it.
class TaskFeedback : public UGuiForm
{
    FIELDS(TaskFeedback, UGuiForm, ContainView, ContentLab, Icon, defalutSprite)
    ACTIONS(OnClickClose)
public:
    void OnClickClose();

protected:
    void OnOpen(const Any& userData) override;

private:
    void Update() override;
    Routine SlideIn();

    Ref<Object> ContainView;
    Ref<Text> ContentLab;
    Ref<Image> Icon;
    Ptr<Sprite> defalutSprite;
    TaskFeedbackData viewModel;
    bool isOver = false;
    double seenSince = 0;
};

} // namespace NerioGame
