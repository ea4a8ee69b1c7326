#pragma once

#include <cstdint>
#include <vector>

#include "engine/animation/animator.h"
#include "engine/core/routine.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/dressup/tasks/task_progress_base.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRCharacterDirSys;

// A chapter in the directory: done, under way, or locked.
class StoryChapterCell : public Component
{
    FIELDS(StoryChapterCell, Component, title, coverImg, coverButton, cellBottom, completeArea, doingArea, lockMask,
           playButton, replayButton, taskProgress, lockSkeGraphic, completeCanvasGroup, doingCanvasGroup,
           playBtnCanvasGroup, lockCanvasGroup, FingerAnimator, lockHolderSprite, bgSprites, bgLockColor, titleColors)
    ACTIONS(SelectChapter, PlayChapter, ReplayChapter)
public:
    using Entry = Ptr<DRCharacterDirSys>;

    // `chapter` is the one under way; chapters of a later stage than `recentStage` may be kept secret.
    void RefreshData(Entry model, int32_t chapter, bool selected, int32_t recentStage);
    void UpdateSelectState(bool selected);
    bool IsLockedState() const { return lockMask->IsActiveItself(); }

    // It has just been finished: the bar is full, then the stamp comes.
    void ShowJustCompletedDoingArea();
    void ShowCompleteArea(const Action<>& endAction);
    void PlayUnlockAnim(Action<> endAction);

    void SelectChapter() { onCoverBtnClick(boundModel); }
    void PlayChapter() { onPlayBtnClick(); }
    void ReplayChapter() { onReplayBtnClick(boundModel); }

    Action<Entry> onCoverBtnClick, onReplayBtnClick;
    Action<> onPlayBtnClick;

private:
    enum Look : size_t
    {
        Selected,
        Plain,
        Locked
    };
    void Show(Look look);
    void ShowLocked(int32_t recentStage);
    void ShowUnlocked(int32_t chapter);
    void ResetEffects();
    Routine PlayUnlockAnimInternal(Action<> endAction);
    void EndLock();
    void ShowFingerGuide();

    Ref<Text> title;
    Ref<Image> coverImg, coverButton;
    Ref<Object> cellBottom, completeArea, doingArea, lockMask, playButton, replayButton;
    Ref<TaskProgressSmall> taskProgress;
    Ref<Animator> lockSkeGraphic, FingerAnimator;
    Ref<CanvasGroup> completeCanvasGroup, doingCanvasGroup, playBtnCanvasGroup, lockCanvasGroup;
    Ptr<Sprite> lockHolderSprite;       // the cover of a secret
    std::vector<Ptr<Sprite>> bgSprites; // one a look
    std::vector<Color> titleColors;     // the same
    Color bgLockColor{1};

    Entry boundModel;
    bool isSelected = false;
    bool isLocked = false;
};

} // namespace NerioGame
