/*
 * Ties a picture cell to one selection and hands that selection to a callback when tapped. A tap
 * doesn't mark the cell; whoever owns it does that through SetSelected.
 */
#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_prefab_data.h"

namespace NerioGame {

// One picture to choose, small.
class StoryImageSelectionUI : public Component
{
    FIELDS(StoryImageSelectionUI, Component, Desc, Icon, SelectedBg)
    ACTIONS(OnClick)
public:
    void Init(StoryImageSelection& selection, Action<Ptr<StoryImageSelection>> click);
    // Needs Init first, which sets both the callback and the selection.
    void OnClick() { clickAction(Selection); }
    void SetSelected(bool isSelected) { SelectedBg->SetActive(isSelected); }

    Ptr<StoryImageSelection> Selection;

private:
    Ref<Text> Desc;
    Ref<Image> Icon;
    Ref<Object> SelectedBg;
    Action<Ptr<StoryImageSelection>> clickAction;
};

} // namespace NerioGame
