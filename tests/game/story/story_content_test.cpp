/*
 * Loads the stories that the game really has, without playing them, and checks that their
 * references, translations and shared people are in order. Most tests look at one part by name
 * through Load, while the first goes through the whole story folder. A test for the film decodes
 * it picture by picture.
 */
#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/video/video_file.h"
#include "game/data/asset_utility.h"
#include "game/story/model/story_part.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class StoryContentTest : public GameTest
{
protected:
    StoryContentTest() { UseTestStory(); }

    static Ptr<StoryPart> Load(const std::string& name)
    {
        return Assets::Load<StoryPart>(AssetUtility::GetAsset("Story/" + name));
    }
};

// If a part names something that isn't there, an error in the log makes the test fail.
TEST_F(StoryContentTest, EveryPartLoadsWithAllThatItNames)
{
    int talks = 0;
    for (auto& file : Assets::List("GameMain/ArtResources/Story")) {
        if (!file.ends_with(".json")) continue;
        auto part = Assets::Load<StoryPart>(file);
        // Without the part there is nothing to walk through, so the test stops here and names the
        // file.
        ASSERT_TRUE(part) << file;
        // Stories for tests have no translations.
        bool ships = Assets::FileOf(file).find("content-tests") == std::string::npos;
        for (auto& place : part->Places()) {
            EXPECT_TRUE(place.scene->background) << file;
            if (place.talk->dialog && ships) {
                EXPECT_GT(place.talk->dialog->textLocalizationId, 0) << file << ": " << place.talk->dialog->text;
            }
            ++talks;
        }
    }
    // A lower bound, so that the test can't pass because files weren't found or talks got lost.
    EXPECT_GT(talks, 476);
}

TEST_F(StoryContentTest, TheFilmCanBePlayed)
{
    auto film = VideoFile::Open(Assets::FileOf(AssetUtility::GetAsset("Story/pier.bytes")));
    EXPECT_NEAR(film->Length(), 14, 0.1);
    std::vector<uint8_t> picture;
    double time = 0;
    int pictures = 0, bright = 0;
    for (; film->ReadPicture(8, 16, picture, time); ++pictures) {
        // A picture counts as bright if some value lies between 128 and 255. 255 itself is left
        // out, so that a constant 255, such as full opacity, doesn't make a dark picture bright.
        if (std::ranges::any_of(picture, [](uint8_t value) { return value > 128 && value < 255; })) ++bright;
    }
    // 14 s with 12 pictures a second make 168, of which up to 17 may be dark.
    EXPECT_EQ(pictures, 14 * 12);
    EXPECT_GT(bright, 150); // the film begins and ends in the dark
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
    // Compares pointers: both talks must hold the same object and not two copies of equal content.
    EXPECT_EQ(talks.at(5)->foreground->character, mila);
    EXPECT_EQ(talks.at(5)->foreground->undertakeChapterId, 1);
}

// A call has no room for a text's id, so the part is loaded with the name itself.
TEST_F(StoryContentTest, CallersHaveTheirNamesInThePlayersLanguage)
{
    // The player's language has to be known before the part is loaded, since the name is put in
    // during loading.
    StartAtHome();
    auto part = Load("part-08");
    ASSERT_TRUE(part);
    for (auto& place : part->Places()) {
        if (place.talk->pendantList.empty()) continue;
        // The cast throws if the first pendant is no phone call, which fails the test too. Later
        // pendants aren't looked at.
        EXPECT_EQ(dynamic_cast<StoryPhoneCall&>(*place.talk->pendantList.at(0)).characterName, "Picture desk");
        return;
    }
    ADD_FAILURE() << "nobody calls";
}

TEST_F(StoryContentTest, ChoicesLeadToTheirTalks)
{
    auto part = Load("every-talk");
    ASSERT_TRUE(part);
    for (auto& place : part->Places()) {
        if (!place.talk->HasChoices()) continue;
        auto& choices = place.talk->selections;
        // The file gives the next talk by name. After loading it is a pointer that can be followed
        // directly.
        EXPECT_EQ(choices.at(0).nextTalk->dialog->text, "That was free.");
        EXPECT_EQ(choices.at(1).nextTalk->dialog->text, "That was not.");
        EXPECT_EQ(choices.at(1).coinCost, 80);
        // After the free answer the way leads on to the talk in which the phone rings.
        EXPECT_EQ(choices.at(0).nextTalk->nextTalk->dialog->text, "The phone rings.");
    }
}

} // namespace
} // namespace NerioGame
