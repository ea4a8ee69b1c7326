/*
 * Declares the two masks that frame a band, with the routines that remove them after a talk.
 * OnEndAction only raises a flag, which LeaveAfterEnd waits for and Show lowers again.
 */
#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/story/model/story_scene.h"
#include "game/story/talk/story_ui.h"

namespace NerioGame {

// Covers the screen but for a band.
class StoryRegionalLookUI : public StoryUI
{
    FIELDS(StoryRegionalLookUI, StoryUI, topMask, bottomMask)
public:
    void Show(StoryTalk& currentTalk, Ptr<StoryTalk> lastTalk, Ptr<StoryTalk> nextTalk, Ptr<StoryScene> nextScene);
    void OnEndAction() { endReached = true; } // the talk has ended

private:
    Routine ShrinkAtEnd(float seconds);
    Routine LeaveAfterEnd(float fadeOfNextScene);
    // With 0 seconds the heights jump instead of moving.
    void SetHeights(float top, float bottom, float seconds = 0);

    Ref<Image> topMask, bottomMask;
    bool endReached = false;
    Tween sequence;
};

} // namespace NerioGame
