#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "game/data/asset_utility.h"
#include "game/data/localization_extension.h"
#include "game/framework/game_entry.h"
#include "game/story/model/story_part.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class StoryContentTest : public GameTest
{
protected:
    StoryContentTest() { Assets::AddFolder(Files::AssetFolder() + "/../content-tests"); }

    static Ptr<StoryPart> Load(const std::string& name)
    {
        return Assets::Load<StoryPart>(AssetUtility::GetAsset("Story/" + name));
    }
};

// Whatever a part names and isn't there would say so in the log.
TEST_F(StoryContentTest, EveryPartLoadsWithAllThatItNames)
{
    int talks = 0;
    for (auto& file : Assets::List("GameMain/ArtResources/Story")) {
        if (!file.ends_with(".json")) continue;
        auto part = Assets::Load<StoryPart>(file);
        ASSERT_TRUE(part) << file;
        for (auto& place : part->Places()) {
            EXPECT_TRUE(place.scene->background) << file;
            ++talks;
        }
    }
    EXPECT_GT(talks, 476);
}

TEST_F(StoryContentTest, PeopleAreSharedByAllTalks)
{
    auto part = Load("every-talk");
    ASSERT_TRUE(part);
    auto& talks = part->scenes.at(0)->talks;
    auto biscuit = talks.at(1)->foreground->character, mila = talks.at(2)->foreground->character;
    ASSERT_TRUE(biscuit && mila);
    EXPECT_EQ(mila->characterID, 1);
    EXPECT_TRUE(mila->GetStatus("happy")->statusSprite);
    EXPECT_EQ(talks.at(5)->foreground->character, mila);
    EXPECT_EQ(talks.at(5)->foreground->undertakeChapterId, 1);
}

TEST_F(StoryContentTest, ChoicesLeadToTheirTalks)
{
    auto part = Load("every-talk");
    ASSERT_TRUE(part);
    for (auto& place : part->Places()) {
        if (!place.talk->HasChoices()) continue;
        auto& choices = place.talk->selections;
        EXPECT_EQ(choices.at(0).nextTalk->dialog->text, "That was free.");
        EXPECT_EQ(choices.at(1).nextTalk->dialog->text, "That was not.");
        EXPECT_EQ(choices.at(1).coinCost, 80);
        EXPECT_EQ(choices.at(0).nextTalk->nextTalk->dialog->text, "The phone rings.");
    }
}

} // namespace
} // namespace NerioGame
