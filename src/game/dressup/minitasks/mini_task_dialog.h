#pragma once

#include <string>
#include <utility>

#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

struct DRTasks;

// A small game that a bought task leads to. It can be left at any time, and tells whoever opened it once at most,
// whatever closes it first. The task was paid: whoever leaves without having chosen gets what is selected, or else the
// first choice.
class MiniTaskDialog : public UGuiForm
{
    FIELDS(MiniTaskDialog, UGuiForm, HomeTitle)
    ACTIONS(CloseView)
public:
    virtual void CloseView() = 0;

protected:
    static constexpr int choiceTapped = 2005, choiceConfirmed = 2004; // sounds

    static void RunOnce(Action<>& block) { std::exchange(block, {})(); }

    void ShowTitle(const std::string& text, int32_t key); // "-1.0": no title
    void PlayTaskSound(const DRTasks& task);
    // The change has played: the view closes, after what she has to say about it.
    void EndWithBubbles(const DRTasks& task, Action<>& closeAction);

private:
    Ref<Text> HomeTitle; // its parent is the title's box
};

} // namespace NerioGame
