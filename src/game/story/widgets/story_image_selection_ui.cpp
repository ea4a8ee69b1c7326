/*
 * Fills one small picture cell and keeps its choice and callback, so that a later tap can hand the
 * choice back.
 */
#include "game/story/widgets/story_image_selection_ui.h"

#include <utility>

namespace NerioGame {

REGISTER_TYPE(StoryImageSelectionUI);

void StoryImageSelectionUI::Init(StoryImageSelection& selection, Action<Ptr<StoryImageSelection>> click)
{
    Selection = &selection;
    clickAction = std::move(click);
    Icon->SetSprite(selection.Icon);
    Desc->SetText(selection.Desc);
}

} // namespace NerioGame
