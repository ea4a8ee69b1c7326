/*
 * Runs a search in a room: a figure, one button for each thing of the task, and a finger that
 * points at the first. A tap hands the thing to the figure, removes its button and retitles the
 * dialog. When no button is left the figure plays its last animation, and its completion action
 * ends the task through OnChangeComplete. The figure is optional: without one, the last tap ends
 * the task directly.
 */
#include "game/dressup/minitasks/differ_click_task_dialog.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/rectangle.h"
#include "engine/io/preferences.h"
#include "engine/tween/tweens.h"
#include "game/data/asset_utility.h"
#include "game/data/row_text.h"
#include "game/data/rows/dr_special_click_task_skin.h"
#include "game/data/rows/dr_special_task_spine.h"
#include "game/data/rows/dr_tasks.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(DifferClickTaskDialog);

static Ptr<Sprite> PictureOf(const std::string& name)
{
    return IsNone(name) ? nullptr : Assets::Load<Sprite>("SpecialIcons/" + name);
}

void DifferClickTaskDialog::OnOpen(const Any& userData)
{
    MiniTaskDialog::OnOpen(userData);
    data = userData ? userData.As<DifferClickTaskCommonDialogData>() : DifferClickTaskCommonDialogData();
    // The figure of an earlier opening goes first, even if there is no task now.
    if (SpineManager) SpineManager->Owner().Destroy();
    if (!data.task) return;
    // The figure must exist before the things are created, because CreateClickSpine enters their
    // paths in its toBeFound list.
    CreateSpinetObj();
    CreateClickSpine();
    RefreshFinger();
}

void DifferClickTaskDialog::CreateSpinetObj()
{
    auto row = GameEntry::DataTable()->Get<DRSpecialTaskSpine>().Find(data.SpineId);
    auto figure = row ? AssetUtility::LoadGameobjecSync(row->SpineAssetName) : nullptr;
    // Without a row or its asset the room keeps its former background, and the search goes on
    // without a figure.
    if (!figure) return Log::Error("There is no figure {0} for a search.", data.SpineId);
    Object& object = figure->Instantiate(*figurePlace);
    object.SetLocalPosition(row->Position);
    object.SetLocalScale(row->Scale);
    SpineManager = object.Get<DifferClickTaskSpineManager>();
    // The end of the task hangs on this action once a figure is there.
    if (SpineManager)
        SpineManager->SpineAniamtionCompletionAction = Bind(this, &DifferClickTaskDialog::OnChangeComplete);

    const Color32& tint = row->HomeBgColor;
    HomeBg->SetSprite(PictureOf(row->HomeBg));
    // A tint with red, green or blue at 0 counts as not set: 200, 0, 50 gives Color(1), while 200,
    // 180, 160 is used as it stands.
    HomeBg->SetTint(tint.r && tint.g && tint.b ? FromBytes(tint) : Color(1));
}

// Buttons left from an earlier opening are removed first, so that a thing can't appear twice. An
// id without a row is skipped; the title comes from the row of the first id.
void DifferClickTaskDialog::CreateClickSpine()
{
    while (!ClickSpritesObjs.empty()) RemoveSpot(ClickSpritesObjs.back());
    // This button is only the pattern for the clones, which CreateSpot makes visible one by one.
    ClickGameObj->Owner().SetActive(false);
    auto& things = data.task->SkinsArr;
    for (int32_t id : things) {
        auto row = GameEntry::DataTable()->Get<DRSpecialClickTaskSkin>().Find(id);
        if (!row) continue;
        ClickSpritesObjs.push_back(CreateSpot(row));
        if (SpineManager) SpineManager->toBeFound.push_back(row->SkinPath);
        if (id == things.front()) RefreshHomeTitle(*row);
    }
}

Ref<Button> DifferClickTaskDialog::CreateSpot(Ptr<DRSpecialClickTaskSkin> row)
{
    Object& spot = ClickGameObj->Owner().Clone(ClickGameObj->Owner().Parent());
    spot.SetLocalPosition(row->SpritePosition);
    spot.SetLocalAngles(row->SpriteRotation);
    spot.Rect()->SetSize(row->SpriteSize);
    spot.Get<Image>()->SetSprite(PictureOf(row->SpriteName));
    auto button = spot.Get<Button>();
    // Row and button are captured by value, since the tap comes long after this method has
    // returned.
    button->click = Bind(this, [this, row, button] { SpriteClickAction(row, button); });
    spot.SetActive(true);
    return button;
}

// The spot is taken by value on purpose: callers pass an element of ClickSpritesObjs itself, and a
// reference to it would no longer name this button after the erase.
void DifferClickTaskDialog::RemoveSpot(Ref<Button> spot)
{
    std::erase(ClickSpritesObjs, spot);
    spot->Owner().Destroy();
}

void DifferClickTaskDialog::RefreshHomeTitle(const DRSpecialClickTaskSkin& row)
{
    ShowTitle(row.DialogTitle, row.DialogTitleLocalId);
}

void DifferClickTaskDialog::RefreshFinger()
{
    Object& finger = FingerAnimator->Owner();
    // The finger needs three things: no find remembered for this figure, data that asks for it,
    // and a button left to point at.
    bool isShown = !HasShowFingerGuide() && data.SpineNeedShowFinger && !ClickSpritesObjs.empty();
    finger.SetActive(isShown);
    if (!isShown) return;
    FingerAnimator->SetTrigger("Click");
    finger.SetPosition(ClickSpritesObjs.front()->Owner().Position());
    // Puts the finger in front of its siblings, so that they don't cover it.
    finger.SetAsLastSibling();
}

void DifferClickTaskDialog::SpriteClickAction(Ptr<DRSpecialClickTaskSkin> row, Ref<Button> spot)
{
    if (SpineManager) {
        // ChangeSkin comes before AddSkinPath, which stores the find and takes it off the list of
        // things to be found.
        SpineManager->ChangeSkin(data.task->Type, row->TaskSubType, row->SkinPath);
        SpineManager->AddSkinPath(row->SkinPath);
        // Copies the button, so it must run before RemoveSpot destroys it.
        FlyToBag(*spot, SpineManager->PlaceOf(row->SkinPath));
    }
    RefreshHomeTitle(*row);
    RemoveSpot(spot);
    // With three things, the first two taps leave buttons behind and the third brings the task to
    // its end.
    if (ClickSpritesObjs.empty()) {
        if (SpineManager)
            SpineManager->StartAnimation(data.task->AnimationName, data.task->AnimationSkinPath);
        else
            OnChangeComplete();
        PlayTaskSound(*data.task);
    }
    // Must precede RefreshFinger, which reads the mark back and hides the finger.
    SetHasShowFingerGuide(true);
    RefreshFinger();
    PlayUISound(choiceConfirmed);
}

// The tapped thing flies to the bag and vanishes there. The figure then shows how it drops into the bag.
void DifferClickTaskDialog::FlyToBag(const Button& spot, Vec3 place)
{
    constexpr float seconds = 0.16f, larger = 1.5f;
    Object& thing = spot.Owner().Clone(spot.Owner().Parent());
    // The flying copy loses its button, so that it can't be tapped on the way.
    thing.Get<Button>()->Destroy();
    MoveTo(thing, place, seconds);
    ScaleTo(thing, larger, seconds);
    FadeTo(*thing.Get<Image>(), 0, seconds);
    // Movement, growth and fading share the same 0.16 seconds, and the copy is destroyed when they
    // are over.
    thing.DestroyLater(seconds);
}

void DifferClickTaskDialog::OnChangeComplete()
{
    EndWithBubbles(*data.task, data.closeAction);
}

void DifferClickTaskDialog::CloseView()
{
    if (SpineManager) SpineManager->ShowSpineObj(false);
    Close();
    RunOnce(data.ConfirmBlock);
}

std::string DifferClickTaskDialog::FingerKey() const
{
    // Kept by figure, not by task: SpineId 12 gives "SpecialClickTaskHasShowFinger_12", and tasks
    // with the same figure share the mark.
    return Format("SpecialClickTaskHasShowFinger_{0}", data.SpineId);
}

bool DifferClickTaskDialog::HasShowFingerGuide() const
{
    return Preferences::GetInt(FingerKey()) == 1;
}

void DifferClickTaskDialog::SetHasShowFingerGuide(bool hasShown)
{
    Preferences::SetInt(FingerKey(), hasShown ? 1 : 0);
}

} // namespace NerioGame
