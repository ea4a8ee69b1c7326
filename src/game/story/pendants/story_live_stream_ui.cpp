/*
 * Runs a stream's panel across several talks. OnInit fills in the host, and each OnEnterTalk turns
 * to the next list of comments. A single routine, started by the first talk, adds lines from
 * whichever list is current, so a new talk changes what comes next without disturbing the rhythm.
 * Leaving the talk of the last list stops the routine and closes the panel.
 */
#include "game/story/pendants/story_live_stream_ui.h"

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/story/pendants/story_bullet_ui.h"

namespace NerioGame {

REGISTER_TYPE(StoryLiveStreamUI);

static constexpr double BulletInterval = 2; // s
static constexpr int InitialBulletCount = 5;
static constexpr size_t mostBullets = 10;

void StoryLiveStreamUI::OnInit(StoryPendant& pendant, StoryTalkUI& talkUI)
{
    StoryPendantUI::OnInit(pendant, talkUI);
    StreamData = dynamic_cast<StoryLiveStreaming*>(&pendant);
    if (!StreamData) return Log::Error("Live Stream数据为空，或者格式错误");
    mainRT->Stretch();
    anchorName->SetText(StreamData->anchorName);
    watchNum->SetText(StreamData->liveWatchNum);
    anchorImg->SetSprite(StreamData->anchorImg);
}

void StoryLiveStreamUI::OnEnterTalk(StoryTalk&)
{
    // StreamData stays null if the pendant was of another kind; the panel then does nothing here.
    if (!StreamData) return;
    ++StreamTalkIndex;
    BulletCursor = 0;
    auto talk = static_cast<size_t>(StreamTalkIndex);
    if (talk < StreamData->totalBullets.size()) {
        CurrentBullets = &StreamData->totalBullets[talk];
        if (CurrentBullets->bulletList.empty()) Log::Error("bullet screen列表不能为空");
    }
    // The routine has no end of its own, so a second start would double the pace.
    if (talk == 0) StartRoutine(BulletRoutine());
}

Routine StoryLiveStreamUI::BulletRoutine()
{
    // These stand there at once, without sliding. A list of three gives comments 0, 1, 2, 0, 1.
    for (int i = 0; i < InitialBulletCount; ++i) ShowNextBullet(false);
    for (;;) {
        co_await Seconds(BulletInterval);
        ShowNextBullet(true);
    }
}

// Shows the next comment. After the last one, the list begins anew.
void StoryLiveStreamUI::ShowNextBullet(bool animate)
{
    if (!CurrentBullets || CurrentBullets->bulletList.empty()) return;
    auto& bullets = CurrentBullets->bulletList;
    auto line = bulletUIPrefab->Instantiate<StoryBulletUI>(bulletParentRT->Owner());
    line->UpdateUI(bullets[BulletCursor++ % bullets.size()]);
    ShownBullets.emplace_back(line->Owner());
    // The eleventh line pushes out the oldest, which keeps the column from growing without end.
    if (ShownBullets.size() > mostBullets) {
        ShownBullets.front()->Destroy();
        ShownBullets.pop_front();
    }
    if (!animate) return;
    auto column = bulletParentRT->Rect();
    // The column starts lower by the new line and the gap, then slides to 0: a line of 40 with a
    // spacing of 10 starts it at -50.
    column->SetPosition({column->Position().x, -(line->GetPreferHeight() + bulletParentRT->Spacing())});
    sliding.Kill();
    sliding = AnchorYTo(column->Owner(), 0, 0.3f).Ease(Ease::InOutCirc);
}

void StoryLiveStreamUI::OnLeaveTalk(StoryTalk& talk)
{
    StoryPendantUI::OnLeaveTalk(talk);
    // With three lists, the talk of index 2 is the first to get past this.
    if (!StreamData || StreamTalkIndex + 1 < static_cast<int>(StreamData->totalBullets.size())) return;
    StopRoutines();
    CloseNextFrame();
}

} // namespace NerioGame
