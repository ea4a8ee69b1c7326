#include "game/story/widgets/story_selection_ui.h"

namespace NerioGame {

REGISTER_TYPE(StorySelectionUI);

void StorySelectionUI::SetSelection(StorySelection& selection, Func<bool> accept,
                                    Action<Ptr<StorySelection>, bool> click)
{
    storySelection = &selection;
    acceptAction = accept;
    clickAction = click;
    text->SetText(selection.LocalizationText());
}

void StorySelectionUI::HandleClick()
{
    if (acceptAction()) clickAction(storySelection, useCostFunction);
}

} // namespace NerioGame
