/*
 * Lets the player pick one of several pictures and sends the story down the branch that belongs to
 * it. StartPrefab makes a cell for each selection; a tap on one comes back through
 * OnClickSelections, which changes the large picture and the marks. OnConfirmBtnClick locks the
 * choice, and ConfirmRoutine leads on after a pause.
 */
#include "game/story/widgets/story_image_selections_ui.h"

#include <algorithm>
#include <utility>

#include "engine/core/error.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/story/widgets/fades.h"
#include "game/story/widgets/screen_room.h"

namespace NerioGame {

REGISTER_TYPE(StoryImageSelectionsUI);

void StoryImageSelectionsUI::StartPrefab(StoryTalk& talk, Ptr<StoryTalk>, Action<> end)
{
    // Kept before the checks that throw: as long as there are no cells, HandleOwnClick ends the
    // talk with it.
    endAction = std::move(end);
    auto* data = dynamic_cast<StoryImageSelections*>(talk.foreground->prefabData.get());
    if (!data) throw Error("Prefab Data格式不对，应该使用Image Selections");
    Img->SetSprite(data->DefaultSprite);
    ParticleObj->SetActive(false);
    FitImage();
    if (data->Selections.empty()) throw Error("Image Selections内的selections列表不能为空");

    for (StoryImageSelection& selection : data->Selections) {
        auto cell = SelectionPrefab->Instantiate<StoryImageSelectionUI>(SelectionsHGroup);
        cell->Init(selection, Bind(this, &StoryImageSelectionsUI::OnClickSelections));
        selectionUIs.push_back(cell);
    }
    ShowSelected();
    FadeIn(this, Drawn(*SelectionsBanner), 0.3f, Ease::InOutCubic);
}

void StoryImageSelectionsUI::FitImage()
{
    auto picture = Img->GetSprite();
    if (!picture) return;
    // The larger scale wins, so the picture covers the screen and may hang over. On 400 x 800, a
    // picture of 1000 x 1000 has scales 0.4 and 0.8 and becomes 800 x 800.
    Vec2 scale = ScreenRoom(*this).size / picture->size;
    Img->Rect()->SetSize(picture->size * std::max(scale.x, scale.y));
}

void StoryImageSelectionsUI::OnClickSelections(Ptr<StoryImageSelection> clickedSelection)
{
    if (isConfirmed) return;
    currentSelection = clickedSelection;
    Img->SetSprite(currentSelection->Image);
    ShowSelected();
}

void StoryImageSelectionsUI::ShowSelected()
{
    for (auto& cell : selectionUIs) cell->SetSelected(cell->Selection == currentSelection && !isConfirmed);
    ConfirmBtn->SetActive(static_cast<bool>(currentSelection));
}

void StoryImageSelectionsUI::OnConfirmBtnClick()
{
    // The order matters: without a choice the flag isn't raised, and a second tap finds it raised
    // and does nothing.
    if (!currentSelection || std::exchange(isConfirmed, true)) return;
    ShowSelected();
    ParticleObj->SetActive(true);
    FadeOut(this, Drawn(*SelectionsBanner), 0.3f, Ease::InOutCubic).OnComplete(Bind(this, [this] {
        SelectionsBanner->SetActive(false);
    }));
    StartRoutine(ConfirmRoutine());
}

Routine StoryImageSelectionsUI::ConfirmRoutine()
{
    co_await Seconds(3);
    // The branch must be set before the talk ends.
    talkUI->SetNextTalk(currentSelection->nextTalk);
    endAction();
}

bool StoryImageSelectionsUI::HandleOwnClick()
{
    if (!selectionUIs.empty()) return false;
    endAction();
    return true;
}

bool StoryImageSelectionsUI::TestNextStatus()
{
    if (!currentSelection && !selectionUIs.empty()) selectionUIs[0]->OnClick();
    OnConfirmBtnClick();
    return true;
}

void StoryImageSelectionsUI::EndPrefab(StoryTalk&, Ptr<StoryTalk>, Action<> endCompleted)
{
    endCompleted();
}

} // namespace NerioGame
