/*
 * Keeps a band of the screen free by giving two masks their heights, and takes the masks away when
 * no band follows. Show is called for each talk, drops what the last one left running and may
 * start one of two routines: ShrinkAtEnd goes by the clock, LeaveAfterEnd waits for `endReached`.
 */
#include "game/story/widgets/story_regional_look_ui.h"

#include "engine/tween/tweens.h"
#include "game/story/widgets/screen_room.h"

namespace NerioGame {

REGISTER_TYPE(StoryRegionalLookUI);

static bool HasBand(Ptr<StoryTalk> talk)
{
    return talk && talk->regionalLook && talk->regionalLook->showRegionalLook;
}

void StoryRegionalLookUI::Show(StoryTalk& currentTalk, Ptr<StoryTalk>, Ptr<StoryTalk> nextTalk,
                               Ptr<StoryScene> nextScene)
{
    endReached = false;
    StopRoutines(); // the last band may be on its way out
    sequence.Kill();
    Owner().SetActive(HasBand(&currentTalk));
    if (!HasBand(&currentTalk)) return;

    auto& look = *currentTalk.regionalLook;
    float covered = ScreenRoom(*this).size.y - look.height;
    bool expands = look.enterType == RegionalLookAnimType::ExpandShrink;
    if (expands) SetHeights(0, 0);
    // On a screen 800 high, a band of 300 with offset 40 leaves 500 to cover: 230 above and 270
    // below, so the band sits 20 higher than the middle.
    SetHeights((covered - look.verticalOffset) / 2, (covered + look.verticalOffset) / 2,
               expands ? StoryRegionalLook::ENTER_TIME : 0);

    // If the next talk has a band too, the masks stay, and its Show takes them over.
    if (!currentTalk.isAutoEnd || HasBand(nextTalk)) return;
    if (look.exitType == RegionalLookAnimType::ExpandShrink)
        StartRoutine(ShrinkAtEnd(currentTalk.autoEndTime - StoryRegionalLook::EXIT_TIME));
    else
        StartRoutine(LeaveAfterEnd(!nextTalk && nextScene && nextScene->Fades() ? StoryScene::BLACK_FADE_TIME / 2 : 0));
}

void StoryRegionalLookUI::SetHeights(float top, float bottom, float seconds)
{
    // A tween still running would overwrite heights that are set at once.
    sequence.Kill();
    if (seconds == 0) {
        topMask->Rect()->SetHeight(top);
        bottomMask->Rect()->SetHeight(bottom);
        return;
    }
    sequence = Sequence(this)
                   .Append(HeightTo(topMask->Owner(), top, seconds))
                   .Join(HeightTo(bottomMask->Owner(), bottom, seconds));
}

Routine StoryRegionalLookUI::ShrinkAtEnd(float seconds)
{
    // Negative if the talk is shorter than the exit; then the masks shrink at once.
    if (seconds > 0) co_await Seconds(seconds);
    SetHeights(0, 0, StoryRegionalLook::EXIT_TIME);
    co_await Seconds(StoryRegionalLook::EXIT_TIME);
    Owner().SetActive(false);
}

Routine StoryRegionalLookUI::LeaveAfterEnd(float fadeOfNextScene)
{
    co_await Until([this] { return endReached; });
    if (fadeOfNextScene > 0) co_await Seconds(fadeOfNextScene);
    Owner().SetActive(false);
}

} // namespace NerioGame
