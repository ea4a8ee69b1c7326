/*
 * Starts the part held in `storyPart` and records its start and end for analytics. Play compares
 * the stored last chapter with the one in StoryContext, stores the new one and hands the part to
 * StoryPartUI, which calls back at the end. Both `storyPart` and StoryContext must therefore be
 * set before Play.
 */
#include "game/story/stage/story_manager.h"

#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/levels/match_test_switches.h"
#include "game/player/story_line_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/story_context.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(StoryManager);

static constexpr std::string_view lastChapterKey = "last_chapter_id";

static void RecordPlay(std::string_view action, std::string_view lastChapter = {}, std::string_view state = {})
{
    auto& context = StoryContext::Instance();
    AnalyticsRecorder::RecordStoryPlay(context.ChapterNumber, context.ChapterId, context.LineId, context.LineSequence,
                                       context.StoryId, action, lastChapter, state);
}

// "error" means that the player had been further on already, and didn't come back to replay that part.
static std::string_view StateAfter(int32_t last)
{
    // Normal is the same chapter again, the one right after the last, or one further on. If the
    // last has line index 7 and the present one 5, and the last isn't the predecessor of the
    // present one, the result is "error".
    int32_t now = StoryContext::Instance().ChapterId;
    bool isUsual = last == now || last == StoryLineManager::Instance().GetPreviousStoryPartId(now);
    bool wasFurther = StoryLineManager::GetStoryLineIndex(last) > StoryLineManager::GetStoryLineIndex(now);
    return !isUsual && wasFurther ? "error" : "normal";
}

int32_t StoryManager::realLastChapterId()
{
    return GameEntry::Setting()->GetInt(lastChapterKey, -1);
}

void StoryManager::SetRealLastChapterId(int32_t chapterId)
{
    GameEntry::Setting()->SetInt(lastChapterKey, chapterId);
}

void StoryManager::Play(bool testMode, Action<> end)
{
    CurrentScene = nullptr;
    CurrentTalk = nullptr;
    // Read before SetRealLastChapterId overwrites it, or a start would look like a repeat of the
    // same chapter.
    int32_t last = realLastChapterId();
    if (last == -1)
        RecordPlay("start");
    else
        RecordPlay("start", std::to_string(last), StateAfter(last));
    SetRealLastChapterId(StoryContext::Instance().ChapterId);
    // The end is recorded before `end` runs, because `end` leads on and RecordPlay reads the
    // shared context of this part.
    storyPartUI->Play(storyPart, testMode, Bind(this, [end] {
                          RecordPlay("end");
                          end();
                      }));
    if (!MatchGame::Common::MatchTestSwitches::IsTestModeEnabled()) return;
    if (auto button = storyPartUI->Owner().Parent()->Find("TestButton")) button->SetActive(true);
}

void StoryManager::Stop()
{
    storyPartUI->Stop();
}

void StoryManager::StopStory()
{
    EventManager::Instance().NotifyEvent(Constant::Event::StoryReplayTalk, nullptr);
}

void StoryManager::ShowDebugDialog()
{
    UIExtension::OpenUIForm(UIFormType::DebugDialog);
}

} // namespace NerioGame
