#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lets the story go on by itself, or again by taps, and says which.
class StoryAutoPlayButton : public Component
{
    FIELDS(StoryAutoPlayButton, Component, AutoPlayToastText, AutoPlayToastBg, Circle, Pause, Play)
    ACTIONS(OnClickButton)
public:
    void OnClickButton();

protected:
    void Created() override;
    void Started() override { RefreshIcon(); }
    void Destroyed() override { listening.End(); }

private:
    void RefreshIcon();
    void ShowToast(bool on);

    Ref<Text> AutoPlayToastText;
    Ref<Image> AutoPlayToastBg;
    Ref<Object> Circle;      // turns while it plays by itself
    Ref<Object> Pause, Play; // what a tap does
    Tween toastSequence;
    Listening listening;
};

} // namespace NerioGame
