#pragma once

#include <deque>

#include "engine/assets/template.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/story/pendants/story_pendant_ui.h"

namespace NerioGame {

// A stream that somebody watches or hosts during the talks, with what its viewers write. Each talk has a list of its
// own, and the stream ends after the last one's.
class StoryLiveStreamUI : public StoryPendantUI
{
    FIELDS(StoryLiveStreamUI, StoryPendantUI, mainRT, anchorImg, anchorName, watchNum, bulletParentRT, bulletUIPrefab)
public:
    void OnInit(StoryPendant& pendant, StoryTalkUI& talkUI) override;
    void OnEnterTalk(StoryTalk& talk) override;
    void OnLeaveTalk(StoryTalk& talk) override;

private:
    Routine BulletRoutine();
    void ShowNextBullet(bool animate);

    Ref<Rectangle> mainRT;
    Ref<Image> anchorImg;
    Ref<Text> anchorName, watchNum;
    Ref<LinearGroup> bulletParentRT;
    Ptr<Template> bulletUIPrefab;

    Ptr<StoryLiveStreaming> StreamData;
    Ptr<const StoryBullectScreenList> CurrentBullets;
    int StreamTalkIndex = -1;
    size_t BulletCursor = 0; // so many were shown in this talk
    std::deque<Ref<Object>> ShownBullets;
    Tween sliding;
};

} // namespace NerioGame
