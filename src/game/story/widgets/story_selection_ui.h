#pragma once

#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_selection.h"

namespace NerioGame {

// One answer to choose. Nobody pays yet.
class StorySelectionUI : public Component
{
    FIELDS(StorySelectionUI, Component, text, useCostFunction)
    ACTIONS(HandleClick)
public:
    // One choice ends a talk: `accept` is asked once it is sure that this one can be paid, and before it is. When it
    // says no, another way out of the talk was faster, and nothing happens. `click` comes after the effect and tells
    // whether it had a price.
    void SetSelection(StorySelection& selection, Func<bool> accept, Action<Ptr<StorySelection>, bool> click);
    void Hide() {}

    bool testMode = false; // nothing is paid

private:
    void HandleClick();

    Ref<Text> text;
    bool useCostFunction = false;
    Ptr<StorySelection> storySelection;
    Func<bool> acceptAction;
    Action<Ptr<StorySelection>, bool> clickAction;
};

} // namespace NerioGame
