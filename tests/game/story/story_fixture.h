#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/story/model/story_part.h"
#include "game/story/talk/story_talk_ui.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {

// The game at home. The player's next part of the story is the test's own.
class StoryFixture : public GameTest
{
protected:
    StoryFixture();

    // Enters a part, which is written as in its file. Its characters are "Ann" and "Bob". Returns in the frame in which
    // the part begins.
    void Enter(std::string_view part, int replayedChapter = -1);
    void Enter();                                             // the player's own part
    void Write(std::string_view name, std::string_view text); // a further file of the content

    static StoryPart& Part();
    static StoryTalkUI& Talks();
    static std::string Shown(); // the name of the present talk
    static void TapStory();     // where nothing else takes the tap

    std::string TakeNotices(); // events for the story's buttons since the last call, such as "605(true) 603"
    double SinceStart() const; // s

private:
    void GoThere(int replayedChapter);
    template<class... Carried> void Note(EventId<Carried...> event);

    engine::TestFolder content;
    std::string notices;
    double began = 0;
};

} // namespace NerioGame
