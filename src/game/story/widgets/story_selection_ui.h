#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_selection.h"

namespace NerioGame {

// One answer to choose; some cost coins.
class StorySelectionUI : public Component
{
    FIELDS(StorySelectionUI, Component, button, text, useCostFunction, costImg, diamondCostSprite, coinCostSprite,
           costTxt, effectClick, clickExplodeTime)
    ACTIONS(HandleClick)
public:
    // When the choice is tapped and the player can pay, `accept` is asked first. False means that something else has
    // just ended the talk; then nothing is paid. `click` comes after the effect, with the choice and whether it had a
    // price.
    void SetSelection(StorySelection& selection, Func<bool> accept, Action<Ptr<StorySelection>, bool> click);
    void Close() { button->SetEnabled(false); } // ignores taps from now on
    void Hide();

    bool testMode = false; // choices are free

private:
    int32_t Price() const; // coins
    void ShowPrice();
    void HandleClick();
    bool Pay();
    void ShowClickExplosion();
    void OnExploded();

    Ref<Button> button;
    Ref<Text> text;
    bool useCostFunction = false; // it has a price
    Ref<Image> costImg;
    Ptr<Sprite> diamondCostSprite, coinCostSprite;
    Ref<Text> costTxt;
    Ref<Object> effectClick;
    float clickExplodeTime = 1; // s

    Ptr<StorySelection> storySelection;
    Func<bool> acceptAction;
    Action<Ptr<StorySelection>, bool> clickAction;
};

} // namespace NerioGame
