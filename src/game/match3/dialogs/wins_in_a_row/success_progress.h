#pragma once

#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How many levels in a row were won, out of five, and what that brings. Before the first level for which it counts, a
// mascot tells of it.
class SuccessProgress : public Component
{
    FIELDS(SuccessProgress, Component, ProgressText, SwitchStateParticle, progressSlider, GiftIcon, progress, dog,
           txtPreviewTip, morehelp)
public:
    using Done = Action<bool, bool>; // all five are reached; something moved

    void RefreshUI(bool Animation, const Done& completion = {});

private:
    void UpdateProgress(int progressCount, const Done& completion);
    void UpdateProgressWithoutAnimation(int progressCount, const Done& completion);
    void ShowPreview();
    void Show(int count);

    Ref<Text> ProgressText, txtPreviewTip;
    Ref<Object> SwitchStateParticle; // shines when a step is reached
    Ref<Image> progressSlider, GiftIcon;
    Ref<Object> progress, dog, morehelp;
    TimerHandle particleTimer;
};

} // namespace NerioGame
