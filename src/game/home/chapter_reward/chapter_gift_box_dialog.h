#pragma once

#include <optional>

#include "engine/core/routine.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/scenes/way.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// A chapter's gift box flies to the middle of the screen, and a tap opens it. What was in it, and how it is taken, is
// for those who derive; in the end they go on to the story.
class ChapterGiftBoxDialog : public UGuiForm
{
    FIELDS(ChapterGiftBoxDialog, UGuiForm, Background, Panel, GiftBox, GiftBoxFinalPos, GiftBoxBgLight, GiftBoxOpen,
           GiftBoxLand, TitleImg, TxtTapToOpen, TxtTapToContinue)
    ACTIONS(OnTapToContinue)
public:
    void OnTapToContinue();
    bool IsClickDisable() const { return way.has_value(); }

protected:
    void OnOpen(const Any& userData) override; // expects a `Vec3`: the place in the world from which the box flies
    void OnClose(bool isShutdown, const Any& userData) override;

    virtual void ResetView();
    virtual void OnBoxOpened() = 0;
    virtual void TakeNext() = 0; // at each tap after the one that opened the box

    void TakeTaps() { way.reset(); } // the next tap counts; from then on none does until this is called again
    void HideGiftBox();              // taps count again after a second
    void TapColse();                 // closes and goes on to the story
    static void PopIn(Object& reward);
    template<class F> void After(float seconds, F action) // unless the dialog closes before
    {
        StartRoutine(DelayDo(seconds, Bind(this, std::move(action))));
    }

    Ref<Image> Background;
    Ref<Object> Panel; // the box and what was in it

private:
    void PlayStartAnimation(Vec3 from);
    void LandGiftBox();
    void ShowFor(Ref<Object> effect, float seconds);
    Routine DelayDo(float seconds, Action<> action);

    Ref<Object> GiftBox, GiftBoxFinalPos, TitleImg;
    Ref<Object> GiftBoxBgLight, GiftBoxOpen, GiftBoxLand;
    Ref<Text> TxtTapToOpen, TxtTapToContinue;
    std::optional<Way> way; // held while taps don't count; it also stops the buttons of the counters
    bool isBoxOpen = false;
};

} // namespace NerioGame
