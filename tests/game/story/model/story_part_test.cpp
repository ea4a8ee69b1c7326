/*
 * Checks that reading a part of a story turns the names of talks into pointers to the talks
 * themselves. Read stores the text as an asset and loads it; the test then compares links from
 * plain talks, selections, picture selections and skip areas with the one talk named tea.
 */
#include "game/story/model/story_part.h"

#include "engine/assets/assets.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

class StoryPartTest : public GameTest
{
protected:
    Ptr<StoryPart> Read(std::string_view text)
    {
        Files::Write(folder / "Part.json", text);
        Assets::AddFolder(folder.path);
        return Assets::Load<StoryPart>("Part.json");
    }

    TestFolder folder;
};

TEST_F(StoryPartTest, TalksLeadToOthersByTheirNames)
{
    // The first scene names tea before the text defines it, and tea also links to itself, so links
    // have to work ahead and back to their own talk.
    auto part = Read(R"({"scenes": [
        {"talks": [{"nextTalk": "tea"}, {"hasSelection": true, "selections": [{"nextTalk": "tea"}, {}]}]},
        {"talks": [{}, {"name": "tea", "foreground": {"type": "Prefab", "prefabData":
            {"$type": "StoryImageSelections", "Selections": [{"nextTalk": "tea"}]}}}]}],
        "skipAreaList": [{"start": {"talk": "tea"}}]})");
    auto& first = part->scenes.at(0)->talks;
    StoryTalk* tea = part->scenes.at(1)->talks.at(1).get();
    EXPECT_EQ(first.at(0)->nextTalk, Ptr(tea));
    EXPECT_EQ(first.at(1)->selections.at(0).nextTalk, Ptr(tea));
    EXPECT_FALSE(first.at(1)->selections.at(1).nextTalk);
    auto& pictures = dynamic_cast<StoryImageSelections&>(*tea->foreground->prefabData);
    EXPECT_EQ(pictures.Selections.at(0).nextTalk, Ptr(tea));
    // Just the talk is named in the text; its scene is found along with it.
    EXPECT_EQ(part->skipAreaList.at(0).start, (StorySceneAndTalk{part->scenes.at(1).get(), tea}));
}

} // namespace
} // namespace NerioGame
