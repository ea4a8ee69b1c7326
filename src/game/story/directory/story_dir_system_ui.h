#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/rectangle.h"
#include "engine/core/routine.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"
#include "game/framework/prelude.h"
#include "game/player/story_directory_model.h"
#include "game/story/directory/story_chapter_cell.h"
#include "game/story/directory/story_character_cell.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/ui/ugui_form.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"
#include "game/ui/widgets/scroll/scroll_content.h"

namespace NerioGame {

// The story's chapters, sorted by character. Finished ones can be played again. After the last task of a chapter this
// screen shows how the next one unlocks, and starts it.
class StoryDirSystemUI : public UGuiForm
{
    FIELDS(StoryDirSystemUI, UGuiForm, avatarRoot, chapterRoot, avaterScrollRect, chapterScrollRect,
           characterCellPrefab, chapterCellPrefab, avatarViewPortRT, chapterViewPortRT, chapterScrollContent,
           characterScrollContent, gradientMaskRT, clickBlockMask, panel)
    ACTIONS(OnCloseClick)
public:
    void OnCloseClick();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    using Entry = StoryDirectoryModel::Entry;
    using Direction = ScrollContent::DragDirection;

    void PopIn();
    void ShowCharacters(int32_t selected);
    void OnCharacterClick(int32_t type);
    void SelectCharacter(int32_t type);
    float StripPosition(const StoryCharacterCell& cell) const; // the scroll position that shows the cell
    void FreeChapterScroll(float seconds); // keeps the scroll view from pulling back what the code has placed
    void RestoreChapterScrollInertia();
    void OnCharacterDragEnd(Direction vertical, Direction horizontal);

    enum class Change
    {
        None,
        Move,  // the mark moves on from the last chapter, in the same column
        Unlock // the first chapter of a new column unlocks
    };
    void UpdateChapterContent(int32_t character, Change change);
    void UpdateChapterColumnPadding();
    Entry FindRecentChapter(int32_t chapterId) const; // the entry of that chapter, or else the last one before it
    Ref<StoryChapterCell> CellOf(Entry entry) const;
    Routine ShowMove(Ref<StoryChapterCell> from, Entry to);
    Routine ShowUnlock(Ref<StoryChapterCell> cell);
    void SetClickBlock(bool blocks) { clickBlockMask->SetActive(blocks); }

    float ScrollTarget(int cell) const;
    void MoveToThisChapter(Entry entry, Action<> endAction = {}, bool isPlayAnima = false);
    void OnChapterDragEnd(Direction vertical, Direction horizontal);

    void OnCoverClick(Entry entry);
    void OnPlay();
    void OnReplay(Entry entry);
    void OnPanelShowEvent() { panel->SetActive(true); }

    Ref<Rectangle> avatarRoot, chapterRoot, avatarViewPortRT, chapterViewPortRT;
    Ref<ScrollView> avaterScrollRect, chapterScrollRect;
    Ref<StoryCharacterCell> characterCellPrefab;
    Ref<StoryChapterCell> chapterCellPrefab;
    Ref<ScrollContent> chapterScrollContent, characterScrollContent;
    Ref<Rectangle> gradientMaskRT; // where the column fades out
    Ref<Object> clickBlockMask, panel;

    StoryDirOpenData openData;
    PooledItemList<StoryCharacterCell> characterCells;
    PooledItemList<StoryChapterCell> chapterCells;
    double openTime = 0;
    int32_t currentChapter = 0; // after a finished chapter, the one that it unlocks
    std::vector<Entry> chapterList;
};

} // namespace NerioGame
