/*
 * Runs the story directory: a strip of character types above a column of that type's chapters.
 * Opening works out the current chapter, fills the column and strip, and may play a change:
 * finishing one chapter and unlocking the next, or unlocking alone. Choosing a type refills the
 * column without animation. Cells report clicks back here, where they scroll the column, start the
 * next story or replay an old one. Cell positions are only valid after a layout pass, so each
 * refill lays the column out before it scrolls.
 */
#include "game/story/directory/story_dir_system_ui.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "engine/core/clock.h"
#include "engine/tween/tweens.h"
#include "engine/ui/layout.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/story_events.h"
#include "game/story/directory/next_story.h"
#include "game/ui/ui_form_type.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(StoryDirSystemUI);

using Stories = StoryDirectoryModel;

static constexpr int tapSound = 2003;

void StoryDirSystemUI::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    characterCells.Init(characterCellPrefab, avatarRoot->Owner(), false);
    chapterCells.Init(chapterCellPrefab, chapterRoot->Owner(), false);
    chapterScrollContent->endDragAction = Bind(this, &StoryDirSystemUI::OnChapterDragEnd);
    characterScrollContent->endDragAction = Bind(this, &StoryDirSystemUI::OnCharacterDragEnd);
    FreeChapterScroll(0.1f);
}

void StoryDirSystemUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    openData = userData.As<StoryDirOpenData>();
    // OnClose takes the length of the visit from this.
    openTime = Clock::Now();
    AddEventListener(Constant::Event::StoryDirsytemPanelShow, Bind(this, &StoryDirSystemUI::OnPanelShowEvent));
    panel->SetActive(true);
    SetClickBlock(false);
    if (openData.Source == StoryDirOpenData::FromHome) PopIn();

    auto& line = StoryLineManager::Instance();
    bool isUnlocking = openData.Source == StoryDirOpenData::FromTask;
    currentChapter = ProxyManager::userProxy()->Model().ChapterID;
    // When a task unlocks a story, the player's chapter is still the finished one, so the
    // directory looks one chapter ahead.
    if (isUnlocking) currentChapter = line.GetNextStoryPartId(currentChapter);
    auto& stories = Stories::Instance();
    int32_t type = stories.GetCharacterTypeOfChapter(currentChapter);
    bool isSameColumn = type == stories.GetCharacterTypeOfChapter(line.GetPreviousStoryPartId(currentChapter));
    // Move needs both chapters in one column, as it scrolls from the old cell to the new one. If
    // the next chapter belongs to another character type, its cell is just unlocked.
    UpdateChapterContent(type, !isUnlocking ? Change::None : isSameColumn ? Change::Move : Change::Unlock);
    ShowCharacters(type);
}

void StoryDirSystemUI::PopIn()
{
    Owner().SetLocalScale(0);
    Sequence(this).Append(ScaleTo(Owner(), 1.08f, 0.2f)).Append(ScaleTo(Owner(), 1, 0.1f));
    PlayUISound(tapSound);
}

void StoryDirSystemUI::OnCloseClick()
{
    Close(true);
    AnalyticsRecorder::RecordStoryDirectoryAction(openData.Source, "exit");
}

void StoryDirSystemUI::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    // Recorded here and not in OnCloseClick, because OnPlay closes the form too.
    AnalyticsRecorder::RecordStoryDirectoryStay(openData.Source, static_cast<int>(Clock::Now() - openTime));
    openData.OnCloseCallback();
}

// --- Characters

void StoryDirSystemUI::ShowCharacters(int32_t selected)
{
    auto& types = Stories::Instance().GetCharacterTypes();
    characterCells.ShowCount(static_cast<int>(types.size()));
    for (int i = 0; i < characterCells.ShownCount(); ++i) {
        int32_t type = types[static_cast<size_t>(i)];
        characterCells.GetItem(i)->RefreshData(type, Bind(this, &StoryDirSystemUI::OnCharacterClick), type == selected);
    }
    // The new cells need their places before StripPosition reads them.
    Layout::Now(*avatarRoot);
    auto chosen = std::ranges::find(types, selected);
    // A type that is not in the strip leaves it where it was.
    if (chosen == types.end()) return;
    auto cell = characterCells.GetItem(static_cast<int>(chosen - types.begin()));
    avatarRoot->SetPosition({StripPosition(*cell), avatarRoot->Position().y});
}

float StoryDirSystemUI::StripPosition(const StoryCharacterCell& cell) const
{
    constexpr float margin = 24;
    float x = cell.Rect()->Width() / 2 - cell.Rect()->Position().x + margin;
    // Keeps the strip within its ends. With a view of 600, a strip of 1000 and a cell 100 wide at
    // 300, x is -226, within -400 to 0. The first cell, at 50, gives 24 and is held at 0. The
    // outer min also puts a strip shorter than the view at 0.
    return std::min(std::max(x, avatarViewPortRT->Width() - avatarRoot->Width()), 0.0f);
}

void StoryDirSystemUI::OnCharacterClick(int32_t type)
{
    FreeChapterScroll(0.6f);
    SelectCharacter(type);
    PlayUISound(tapSound);
    AnalyticsRecorder::RecordStoryDirectoryAction(openData.Source, "bar_click");
}

void StoryDirSystemUI::SelectCharacter(int32_t type)
{
    auto& types = Stories::Instance().GetCharacterTypes();
    for (int i = 0; i < characterCells.ShownCount(); ++i) {
        auto cell = characterCells.GetItem(i);
        // Cell i stands for types[i], the order in which ShowCharacters filled them.
        bool isChosen = types[static_cast<size_t>(i)] == type;
        cell->UpdateSelectedState(isChosen);
        if (isChosen) AnchorXTo(avatarRoot->Owner(), StripPosition(*cell), 0.3f).Ease(Ease::InOutCirc);
    }
    UpdateChapterContent(type, Change::None);
}

// For a moment the column neither coasts nor springs back, so leftover motion cannot disturb a
// position set from code. The normal behaviour returns after the given seconds.
void StoryDirSystemUI::FreeChapterScroll(float seconds)
{
    chapterScrollRect->inertia = false;
    chapterScrollRect->movement = ScrollView::Movement::Free;
    DelayedCall(this, seconds, Bind(this, &StoryDirSystemUI::RestoreChapterScrollInertia));
}

void StoryDirSystemUI::RestoreChapterScrollInertia()
{
    chapterScrollRect->inertia = true;
    chapterScrollRect->movement = ScrollView::Movement::Elastic;
}

void StoryDirSystemUI::OnCharacterDragEnd(Direction, Direction)
{
    AnalyticsRecorder::RecordStoryDirectoryAction(openData.Source, "bar_slide");
}

// --- Chapters

// After a chapter the column first shows how things stood before its end.
void StoryDirSystemUI::UpdateChapterContent(int32_t character, Change change)
{
    auto& line = StoryLineManager::Instance();
    // Cell i always shows chapterList[i]; the lookups below depend on the two staying in step.
    chapterList = Stories::GetAllCharacDirModel(character);
    chapterCells.ShowCount(static_cast<int>(chapterList.size()));
    // The code from here on reads the first entry and the last cell, so an empty column ends here.
    if (chapterList.empty()) return;
    Layout::Now(*chapterRoot);
    UpdateChapterColumnPadding();

    int32_t before = line.GetPreviousStoryPartId(currentChapter);
    Entry recent = FindRecentChapter(currentChapter), previous = FindRecentChapter(before);
    // If both chapters lead to the same row, there is no second cell to move to.
    if (change == Change::Move && previous == recent) change = Change::None;
    // Move starts with the old row in focus, and ShowMove brings the new one. The other cases
    // focus the new row at once.
    Entry focus = change == Change::Move ? previous : recent;
    Entry top = FindRecentChapter(line.GetPreviousStoryPartId(focus->Id));
    auto next = Stories::Instance().GetDirRowForChapter(currentChapter);
    int target = -1;
    for (int i = 0; i < chapterCells.ShownCount(); ++i) {
        auto cell = chapterCells.GetItem(i);
        Entry entry = chapterList[static_cast<size_t>(i)];
        cell->onCoverBtnClick = Bind(this, &StoryDirSystemUI::OnCoverClick);
        cell->onPlayBtnClick = Bind(this, &StoryDirSystemUI::OnPlay);
        cell->onReplayBtnClick = Bind(this, &StoryDirSystemUI::OnReplay);
        // With an animation to come, the cells are drawn as of the chapter before, so the new one
        // is still locked and PlayUnlockAnim has something to open.
        cell->RefreshData(entry, change == Change::None ? currentChapter : before, entry == focus,
                          next ? next->ChapterStage : 1);
        bool isLastButOne = chapterCells.ShownCount() > 1 && i == chapterCells.ShownCount() - 2;
        // The first match wins, so the target never lies beyond the last row but one, the furthest
        // that the padding lets reach the top.
        if (target < 0 && (entry == top || isLastButOne)) target = i;
    }
    Layout::Now(*chapterRoot);
    // A scroll still running would overwrite the position set next.
    KillTweens(chapterRoot->Owner());
    if (target >= 0) chapterRoot->SetPosition({chapterRoot->Position().x, ScrollTarget(target)});
    if (change == Change::Move) StartRoutine(ShowMove(CellOf(previous), recent));
    if (change == Change::Unlock) StartRoutine(ShowUnlock(CellOf(recent)));
}

// Leaves so much room below that the last chapter but one can be scrolled to the top.
void StoryDirSystemUI::UpdateChapterColumnPadding()
{
    auto column = chapterRoot->Owner().Get<VerticalGroup>();
    int count = chapterCells.ShownCount();
    float cells = chapterCells.GetItem(count - 1)->Rect()->Height() * (count < 2 ? 1.0f : 2.0f);
    Edges padding = column->Padding();
    // In a view of 1000 with cells of 300 and a spacing of 20, the padding is 380: 300 + 20 + 300
    // + 380 fill the view exactly. The last cell's height stands for both.
    padding.bottom = std::ceil(chapterViewPortRT->Height() - cells - column->Spacing());
    column->SetPadding(padding);
}

// Gives the latest row not past the given chapter. With rows at places 2, 5 and 9 in the story
// line, place 7 gives 5. Place 1 gives the first row, which is the fallback, so the earliest row
// has to stand first in chapterList.
StoryDirSystemUI::Entry StoryDirSystemUI::FindRecentChapter(int32_t chapterId) const
{
    Entry recent = chapterList.front();
    for (auto& entry : chapterList) {
        int index = Stories::GetStoryLineIndex(entry->Id);
        if (index <= Stories::GetStoryLineIndex(chapterId) && index > Stories::GetStoryLineIndex(recent->Id))
            recent = entry;
    }
    return recent;
}

Ref<StoryChapterCell> StoryDirSystemUI::CellOf(Entry entry) const
{
    // The entry must be in chapterList; otherwise the index would lie one past the last row.
    return chapterCells.GetItem(static_cast<int>(std::ranges::find(chapterList, entry) - chapterList.begin()));
}

// The full bar shows for 0.7 s, then the stamp appears, the column scrolls, and the new chapter
// opens. Clicks stay blocked until the last callback, so every step has to call its end action or
// the form stays blocked.
Routine StoryDirSystemUI::ShowMove(Ref<StoryChapterCell> from, Entry to)
{
    SetClickBlock(true);
    from->ShowJustCompletedDoingArea();
    co_await Seconds(0.7f);
    auto unlock = [this, to] { CellOf(to)->PlayUnlockAnim(Bind(this, [this] { SetClickBlock(false); })); };
    from->ShowCompleteArea(Bind(this, [this, to, unlock] { MoveToThisChapter(to, Bind(this, unlock), true); }));
}

Routine StoryDirSystemUI::ShowUnlock(Ref<StoryChapterCell> cell)
{
    SetClickBlock(true);
    co_await Seconds(0.7f);
    cell->PlayUnlockAnim(Bind(this, [this] { SetClickBlock(false); }));
}

// Rows lie at negative y, so the sign is turned to get the column's offset. A cell at -800 under a
// mask 60 high gives 740, which leaves it just below the gradient.
float StoryDirSystemUI::ScrollTarget(int cell) const
{
    return -chapterCells.GetItem(cell)->Rect()->Position().y - gradientMaskRT->Height();
}

// Scrolls so far that only the chapter before it stands above.
void StoryDirSystemUI::MoveToThisChapter(Entry entry, Action<> endAction, bool isPlayAnima)
{
    int count = chapterCells.ShownCount(), chosen = 0;
    for (int i = 0; i < count; ++i) {
        bool isChosen = chapterList[static_cast<size_t>(i)] == entry;
        chapterCells.GetItem(i)->UpdateSelectState(isChosen);
        if (isChosen) chosen = i;
    }
    // Row 3 puts row 2 at the top; row 0 has none before it and goes to the top itself.
    float y = ScrollTarget(std::max(0, chosen - 1));
    if (isPlayAnima) {
        AnchorYTo(chapterRoot->Owner(), y, 0.8f).Ease(Ease::InOutCirc).OnComplete(std::move(endAction));
        return;
    }
    chapterRoot->SetPosition({chapterRoot->Position().x, y});
    // Without a tween there is nothing to wait for, so the action runs at once.
    endAction();
}

// Snaps to a row in the direction of the drag. With targets 0, 300 and 600, a drag down that ends
// at 340 goes to 600, although 300 is nearer.
void StoryDirSystemUI::OnChapterDragEnd(Direction vertical, Direction)
{
    float y = chapterRoot->Position().y;
    int last = std::max(0, chapterCells.ShownCount() - 2), nearest = -1;
    if (chapterCells.ShownCount() == 0) return;
    // The direction binds only while a row is left on that side. Past either end all rows count,
    // so nearest is always found.
    bool onlyDown = vertical == Direction::Down && y < ScrollTarget(last);
    bool onlyUp = vertical == Direction::Up && y > ScrollTarget(0);
    for (int i = 0; i <= last; ++i) {
        float target = ScrollTarget(i);
        if ((onlyDown && target < y) || (onlyUp && target > y)) continue;
        if (nearest < 0 || std::abs(target - y) < std::abs(ScrollTarget(nearest) - y)) nearest = i;
    }
    // Other variants leave the column where it was let go; the nearest row then serves only for
    // the record below.
    if (AbExperimentManager::Instance().GetStoryDirVariant2() == 0)
        AnchorYTo(chapterRoot->Owner(), ScrollTarget(nearest), 0.3f).Ease(Ease::InOutCirc);
    if (chapterCells.GetItem(nearest)->IsLockedState())
        AnalyticsRecorder::RecordStoryDirectoryAction(openData.Source, "catalog_slide_locked");
}

// --- What a chapter's buttons do

void StoryDirSystemUI::OnCoverClick(Entry entry)
{
    constexpr std::string_view comesLater = "30221";
    MoveToThisChapter(entry);
    PlayUISound(tapSound);
    // A later chapter is still scrolled to, but a message says that it is not open yet.
    if (Stories::GetStoryLineIndex(currentChapter) < Stories::GetStoryLineIndex(entry->Id))
        UIManager::Toast(GameEntry::Localization()->Get(comesLater));
}

// A chapter that is under way goes on at home, with its tasks.
void StoryDirSystemUI::OnPlay()
{
    // A copy, so that what follows Close does not depend on the form's own data.
    StoryDirOpenData opened = openData;
    PlayUISound(tapSound);
    AnalyticsRecorder::RecordStoryDirectoryAction(opened.Source, "catalog_click_play");
    Close(true);
    // Only a visit from a task starts a story here, and the callback runs only if Begin could
    // settle the task. From elsewhere, closing is all.
    if (opened.Source == StoryDirOpenData::FromTask && NextStory::Begin(opened.TaskItem)) opened.OnPlayCallback();
}

void StoryDirSystemUI::OnReplay(Entry entry)
{
    panel->SetActive(false);
    // Set before the transition, since BackgroundChange chooses its pictures by this chapter.
    Stories::Instance().ReplayChapterId = entry->Id;
    NextStory::Show(entry->Id, entry->Id);
}

} // namespace NerioGame
