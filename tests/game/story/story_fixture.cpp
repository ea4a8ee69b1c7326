/*
 * Starts the game at home and leads it into a story that a test has written as text. Enter saves
 * the part, points the player's next chapter at it and switches the scene, then runs frames until
 * the story manager has its part. From that moment SinceStart counts. Meanwhile the listeners set
 * up in the constructor gather the events for the story's buttons until TakeNotices fetches them.
 */
#include "tests/game/story/story_fixture.h"

#include <utility>

#include "engine/core/format.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/game_entry.h"
#include "game/player/story_line_manager.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"

namespace NerioGame {

using namespace engine;
using Event = Constant::Event;

StoryFixture::StoryFixture()
{
    Write("Ann.json", R"({"characterID": 1, "characterName": "Ann"})");
    Write("Bob.json", R"({"characterID": 2, "characterName": "Bob"})");
    StartAtHome();
    Note(Event::StorySkipButtonShow);
    Note(Event::StorySkipButtonHide);
    Note(Event::StoryAutoPlayButtonShow);
    Note(Event::StoryBackButtonShow);
    Note(Event::StoryDirsytemPanelShow);
}

template<class... Carried> void StoryFixture::Note(EventId<Carried...> event)
{
    // Notes the number of the event and then each value it carries, parted from earlier ones by a
    // space. An event 605 with true becomes "605(true)", one without values just "603".
    auto note = [this, event](const Carried&... values) {
        notices += (notices.empty() ? "" : " ") + std::to_string(event.number);
        ((notices += values ? "(true)" : "(false)"), ...);
    };
    EventManager::Instance().AddEventListener(event, Bind(this, note));
}

void StoryFixture::Write(std::string_view name, std::string_view text)
{
    std::string path = content / name;
    // The name may contain folders, which are created first.
    Files::CreateFolder(path.substr(0, path.rfind('/')));
    Files::Write(path, text);
}

void StoryFixture::Enter()
{
    GoThere(-1);
}

void StoryFixture::Enter(std::string_view part, int replayedChapter)
{
    Write("GameMain/ArtResources/Story/Test.json", part);
    Assets::AddFolder(content.path);
    // The chapter keeps its row and gets another file, so the game finds the part in its usual
    // way.
    StoryLineManager::GetStoryPart(1)->StoryAssetsPath = "Story/Test.json";
    GoThere(replayedChapter);
}

void StoryFixture::GoThere(int replayedChapter)
{
    ProcedureBase::Current()->SwitchScene(Constant::Config::StoryScene, true, false, false,
                                          Constant::Config::DressUpScene, replayedChapter);
    // The switch takes several frames. Before the manager has its part, Part and Talks have
    // nothing to return.
    RunUntil([] { return StoryManager::Instance() && StoryManager::Instance()->storyPart; });
    began = Clock::Now();
}

StoryPart& StoryFixture::Part()
{
    return *StoryManager::Instance()->storyPart;
}

StoryTalkUI& StoryFixture::Talks()
{
    return *StoryManager::Instance()->Owner().GetBelow<StoryTalkUI>(true);
}

std::string StoryFixture::Shown()
{
    // There is no manager outside the story and no talk before the first, so tests can also ask at
    // home and get an empty name.
    auto manager = StoryManager::Instance();
    return manager && manager->CurrentTalk ? manager->CurrentTalk->name : "";
}

void StoryFixture::TapStory()
{
    // Calls the handler directly, so no object on the screen can catch the tap.
    StoryManager::Instance()->storyPartUI->HandleClickEvent();
}

std::string StoryFixture::TakeNotices()
{
    // Empties the list as well, so the next call returns just what came after this one.
    return std::exchange(notices, {});
}

double StoryFixture::SinceStart() const
{
    return Clock::Now() - began;
}

} // namespace NerioGame
