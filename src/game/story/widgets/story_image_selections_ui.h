#pragma once

#include <vector>

#include "engine/assets/template.h"
#include "engine/ui/image.h"
#include "game/story/talk/story_prefab_ui.h"
#include "game/story/widgets/story_image_selection_ui.h"

namespace NerioGame {

// A choice between pictures. A tap on one shows it over the whole screen; the story goes on with the one that is
// confirmed.
class StoryImageSelectionsUI : public StoryPrefabUI
{
    FIELDS(StoryImageSelectionsUI, StoryPrefabUI, ConfirmBtn, Img, SelectionPrefab, ParticleObj, SelectionsHGroup,
           SelectionsBanner)
    ACTIONS(OnConfirmBtnClick)
public:
    void StartPrefab(StoryTalk& talk, Ptr<StoryTalk> lastTalk, Action<> end) override;
    void EndPrefab(StoryTalk& talk, Ptr<StoryTalk> nextTalk, Action<> endCompleted) override;
    bool TestNextStatus() override; // takes the first one
    void OnClickSelections(Ptr<StoryImageSelection> clickedSelection);
    void OnConfirmBtnClick();

protected:
    bool HandleOwnClick() override; // with nothing to choose a tap leads on
    void SizeChanged() override { FitImage(); }

private:
    void FitImage();
    void ShowSelected();
    Routine ConfirmRoutine();

    Ref<Object> ConfirmBtn;
    Ref<Image> Img; // the large one
    Ptr<Template> SelectionPrefab;
    Ref<Object> ParticleObj, SelectionsHGroup, SelectionsBanner;

    std::vector<Ref<StoryImageSelectionUI>> selectionUIs;
    Ptr<StoryImageSelection> currentSelection;
    bool isConfirmed = false;
    Action<> endAction;
};

} // namespace NerioGame
