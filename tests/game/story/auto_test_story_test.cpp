#include "game/story/auto_run/auto_test_story.h"

#include <map>

#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/story/line/story_line_manager.h"
#include "game/story/stage/story_manager.h"
#include "tests/game/story/story_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

class AutoTestStoryTest : public StoryFixture
{
protected:
    // Whether whoever says it can be seen, by a phone at least
    static bool IsSpeakerShown(const StoryTalk& talk)
    {
        if (!talk.foreground || !talk.foreground->character || talk.dialog->type == DialogType::PhoneCall) return true;
        return Talks().GetBelow<StoryCharacterUI>() || Talks().GetBelow<StoryCloseUpUI>();
    }

    // Gives the talks that weren't left within a minute, and those whose speaker wasn't there.
    std::string PlayToTheEnd()
    {
        std::string problems;
        double since = Clock::Now();
        Ptr<StoryTalk> talk;
        while (!GameEntry::Procedure()->Is<ProcedureDressUpScene>()) {
            Step();
            auto manager = StoryManager::Instance();
            auto now = manager ? manager->CurrentTalk : nullptr;
            if (now != talk) since = Clock::Now();
            talk = now;
            if (!talk) continue;
            bool hasEntered = talk->dialog && std::abs(Clock::Now() - since - 0.2) < 0.5 / 45;
            if (hasEntered && !IsSpeakerShown(*talk)) problems += "nobody says: " + talk->dialog->text + "\n";
            if (Clock::Now() - since > 60) return problems + "hangs: " + (talk->dialog ? talk->dialog->text : "");
        }
        return problems;
    }
};

TEST_F(AutoTestStoryTest, PlaysEveryPartToItsEnd)
{
    AutoTestStory::Instance().SwitchTest();
    auto parts = Assets::List("GameMain/ArtResources/Story");
    ASSERT_FALSE(parts.empty());
    for (auto& path : parts) {
        if (!path.ends_with(".json")) continue;
        SCOPED_TRACE(path);
        StoryLineManager::GetStoryPart(1)->StoryAssetsPath = "Story/" + path.substr(path.rfind('/') + 1);
        Enter();
        EXPECT_EQ(PlayToTheEnd(), "");
    }
}

TEST_F(AutoTestStoryTest, BuysTaskAfterTaskUntilTheChapterIsDone)
{
    AutoTestStory::Instance().SwitchTest();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); }, 120);
}

} // namespace
} // namespace NerioGame
