#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/story/model/story_part.h"
#include "game/story/talk/story_talk_ui.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {

// The game at home, with a story of the test's own as the player's next part.
class StoryFixture : public GameTest
{
protected:
    StoryFixture();

    // Goes there. The part is written as in its file; "Ann" and "Bob" are characters. Returns in the frame in which it
    // begins.
    void Enter(std::string_view part, int replayedChapter = -1);
    void Enter();                                             // the player's own part
    void Write(std::string_view name, std::string_view text); // a further file of the content

    static StoryPart& Part();
    static StoryTalkUI& Talks();
    static std::string Shown(); // the present talk's name
    static void TapStory();     // wherever nothing else takes it

    std::string TakeNotices(); // "605(true) 603": what the story told its buttons, since the last call
    double SinceStart() const; // s

private:
    void GoThere(int replayedChapter);
    template<class... Carried> void Note(EventId<Carried...> event);

    engine::TestFolder content;
    std::string notices;
    double began = 0;
};

} // namespace NerioGame
