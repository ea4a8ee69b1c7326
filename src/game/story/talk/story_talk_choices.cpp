/*
 * Makes the choices, button and pendants of the current talk and takes them away again. Choices
 * appear once the dialog is complete; picking one may replace nextTalk, and after a short fade
 * Hide ends the talk. The button and pendants come after delays of their own. TakeLeave lets a
 * talk be left only once, so a late tap or callback can't end it a second time.
 */
#include <algorithm>
#include <optional>
#include <utility>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/story_context.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/ui/ui_extension.h"

// What a talk shows beside its foreground: choices, its button, pendants.

namespace NerioGame {

void StoryTalkUI::ReadAhead(const StoryTalk& talk) const
{
    Assets::ReadAhead(*dialogUI);
    if (talk.HasChoices()) Assets::ReadAhead(*costSelectionPrefab);
}

// --- Choices

void StoryTalkUI::ShowSelections()
{
    // Ends up as the kind of the last priced choice. Outside tests that can only be coins, and
    // only then is the money shown.
    std::optional<ValueKind> cost;
    // Runs downwards from the dialog box. With an offset of -10 and two choices 40 high, they hang
    // at -10 and -52, and y ends at -94, so the box makes room for 94.
    float y = currentTalk->selectionsOffsetY;
    for (StorySelection& selection : currentTalk->selections) {
        constexpr float gap = 2;
        bool costsDiamonds = testMode && selection.diamondCost >= 1; // prices in diamonds only count in tests
        bool isPriced = costsDiamonds || selection.coinCost >= 1;
        if (isPriced) {
            cost = costsDiamonds ? ValueKind::Diamond : ValueKind::Coin;
            if (!testMode) AnalyticsRecorder::RecordStorySelection("show", "coin", -1, -1);
        }
        auto shown = MakeSelection(selection, isPriced ? costSelectionPrefab : selectionPrefab, y);
        y -= shown->Rect()->Height() + gap;
        selectionUIs.push_back(shown);
    }
    UIExtension::FrontChanged();
    dialogUI->MakeRoomBelow(-y);
    if (cost && !testMode) money.Show(*cost);
}

// Makes a choice, which hangs from the lower edge of the dialog box.
Ref<StorySelectionUI> StoryTalkUI::MakeSelection(StorySelection& selection, Ptr<Template> from, float y)
{
    auto shown = from->Instantiate<StorySelectionUI>(dialogUI->Owner());
    auto rect = shown->Rect();
    rect->SetPivot({0.5f, 1});
    rect->SetAnchors({0.5f, 0}, {0.5f, 0});
    rect->SetPosition({0, y});
    shown->testMode = testMode;
    // The choice gets TakeLeave to claim the end of the talk, whose result tells whether it was
    // still open, and OnSelected for what follows.
    shown->SetSelection(selection, Bind(this, &StoryTalkUI::TakeLeave), Bind(this, &StoryTalkUI::OnSelected));
    return shown;
}

void StoryTalkUI::OnSelected(Ptr<StorySelection> selection, bool priced)
{
    if (priced) {
        bool isRight = currentTalk->position == TalkPosition::Right;
        selectionResultPos->SetPosition({isRight ? 87.f : -87.f, -16});
        selectionResultUI->ShowText(selection->selectionResultContent, selection->selectionResultContentLocalizationId);
    }
    // A choice without a next talk of its own keeps the one that Show has set.
    if (selection->nextTalk) nextTalk = selection->nextTalk;
    // Not tracked: StopTrackedRoutines doesn't reach it, and it ends the talk itself through Hide.
    StartRoutine(HideSelectionsRoutine());
}

void StoryTalkUI::HideAllSelections()
{
    // If the talk is being left already, its end is under way and must not be started again.
    if (!TakeLeave()) return;
    if (selectionUIs.empty()) return Hide();
    StartRoutine(HideSelectionsRoutine());
}

Routine StoryTalkUI::HideSelectionsRoutine()
{
    money.Hide();
    for (auto& selection : selectionUIs) selection->Hide();
    // Gives the choices time to disappear, since Hide destroys their objects.
    co_await Seconds(0.2f);
    Hide();
}

void StoryTalkUI::DropSelections()
{
    // The list is emptied before the first object is destroyed, so whatever that sets off finds no
    // half-destroyed choices in it.
    for (auto& selection : std::exchange(selectionUIs, {})) selection->Owner().Destroy();
    money.Hide();
}

// --- The button

Routine StoryTalkUI::ShowButtonDelay()
{
    // Needs a talk with a button, which Show checks before it starts this.
    if (currentTalk->button->showDelay > 0) co_await Seconds(currentTalk->button->showDelay);
    buttonUI->Show(*currentTalk->button, Bind(this, &StoryTalkUI::OnButton));
}

void StoryTalkUI::OnButton()
{
    if (!TakeLeave()) return;
    NotifyPendants("OnLeaveTalk", &StoryPendantUI::OnLeaveTalk); // once more at the end
    Hide();
}

// --- Pendants

Routine StoryTalkUI::ShowPendantDelay(Ptr<StoryPendant> pendant)
{
    if (pendant->delay > 0) co_await Seconds(pendant->delay);
    // Checked after the wait, because the talk may have been left during it.
    if (isLeft) co_return; // who speaks is leaving
    if (!pendant->obj) {
        Log::Error("Story Pendant的obj配置不能为空");
        co_return;
    }
    Object& object = pendant->obj->Instantiate(Owner());
    if (auto rect = object.Rect()) rect->SetPosition(pendant->pos);
    auto shown = object.Get<StoryPendantUI>();
    if (!shown) co_return;
    // Listed before it is told anything, so that a pendant which leaves during OnInit or
    // OnEnterTalk is found by RemovePendantUI.
    pendantUIs.push_back(shown);
    shown->OnInit(*pendant, *this);
    // Show has already sent its notice to the pendants of earlier talks; this one came too late
    // for it.
    shown->OnEnterTalk(*currentTalk);
}

void StoryTalkUI::RemovePendantUI(StoryPendantUI& pendant)
{
    std::erase(pendantUIs, Ref<StoryPendantUI>(pendant));
}

void StoryTalkUI::NotifyPendants(std::string_view notice, void (StoryPendantUI::*tell)(StoryTalk&))
{
    auto told = pendantUIs; // some leave meanwhile
    for (auto& pendant : told) {
        // A pendant may have been destroyed without RemovePendantUI. It is logged with its place
        // in the story instead of being called.
        if (pendant) {
            ((*pendant).*tell)(*currentTalk);
        } else {
            auto& context = StoryContext::Instance();
            Log::Error("{0}的时候出现pendant ui为空的情况，chapter={1}, scene={2}, talk={3}", notice, context.ChapterId,
                       context.SceneIndex, context.TalkIndex);
        }
    }
    // Drops the empty entries, so the next notice doesn't report them again.
    std::erase_if(pendantUIs, [](auto& pendant) { return !pendant; });
}

} // namespace NerioGame
