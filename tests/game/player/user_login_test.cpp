/*
 * Checks what becomes of a player's progress when the answer to a login arrives. Answer() reads a
 * response from JSON, SaveLoginData merges it into the player, and Stored() shows what was saved.
 * Usable members replace the player's, missing ones leave them as they were, and a response with
 * an impossible value is refused whole. The last test sends an outfit through the server's format
 * and back.
 */
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/player/fail_record_store.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_login_response.h"
#include "tests/game/player/player_fixture.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {

using namespace engine;

// The story has a chapter 4.
struct UserLoginTest : PlayerFixture
{
    UserLoginTest()
    {
        // Chapter 4 has to be in the table before a login, because a ChapterID without a story
        // part is refused.
        Files::Write(content / "StoryTaskDB.txt", "|4|tasks|story|1|1\n");
        Assets::AddFolder(content.path);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRStoryTaskDB"), "", "Assets/StoryTaskDB.txt");
        Background::Finish();
        Step();
    }
    static UserLoginResponse Answer(std::string_view json)
    {
        UserLoginResponse answer;
        ReadJson(json, answer);
        return answer;
    }

    TestFolder content;
};

TEST_F(UserLoginTest, TheServersProgressTakesThePlaceOfThePlayers)
{
    Player().AddCoin(800, false);
    Player().AddSliverCoin(40, false);
    Player().SetStoryLineId(6);
    Player().AddFinishTask(11);
    Player().AddFinishTask(12);
    Player().SwitchCharacter(1);
    auto second = Player().GetCharacter(2);
    // Takes away the events of the preparation, so that only those of the login are compared
    // below.
    TakeEvents();

    // FinishTaskIDs is null and StoryLineID is 0; both leave the player's own values, 11 and 12
    // and 6. The answer has no silver coins at all, so 40 stay.
    Player().SaveLoginData(Answer(R"({"user_id":"u7","login_type":"apple","user_info":{"coin":50,"diamond":7,
        "ChapterID":4,"FinishTaskIDs":null,"StoryLineID":0,"status":1,"ThreeMatchLevel":31,"CurrentCharacterID":3,
        "CharactersDic":[{"id":1,"hairSkinPath":"hair/9"},{"id":3,"needRemoveUnderTakeType":[5]}]}})"));

    EXPECT_EQ(TakeEvents(), "400 404");
    EXPECT_FALSE(FailRecordStore::Contains("login_load"));
    EXPECT_EQ(Preferences::GetText("fail_record_names"), "{}");
    // Both sides are pointers: the current character must be the dictionary's entry itself, not a
    // copy of it.
    EXPECT_EQ(Model().CurrentCharacter, *Model().CharactersDic.Find("3"));
    EXPECT_EQ(Player().GetCharacter(2), second);
    EXPECT_EQ(Player().GetCharacter(1)->hairSkinPath, "hair/9");
    EXPECT_EQ(MatchGame::Common::PuzzleMatchManager::CurrentLevel(), 31);

    UserModel stored = Stored();
    EXPECT_EQ(stored.CoinCount, 50);
    EXPECT_EQ(stored.DiamondCount, 7);
    EXPECT_EQ(stored.SliverCoinCount, 40);
    EXPECT_EQ(stored.ChapterID, 4);
    EXPECT_EQ(stored.StoryLineID, 6);
    EXPECT_EQ(stored.FinishTaskIDs, (std::vector<int32_t>{11, 12}));
    EXPECT_EQ(stored.loginUserID, "u7");
    EXPECT_EQ(stored.CurrentCharacter->needRemoveUnderTakeDressType, std::vector<int32_t>{5});
}

TEST_F(UserLoginTest, WithoutProgressOnlyTheLoginIsKept)
{
    Player().SaveLoginData(Answer(R"({"user_id":"u7","login_type":"apple"})"));
    EXPECT_EQ(TakeEvents(), "400 404");
    EXPECT_TRUE(Player().IsLoginUser());
    EXPECT_EQ(Stored().CoinCount, 100);
    Player().ClearLoginData();
    EXPECT_FALSE(Player().IsLoginUser());
}

TEST_F(UserLoginTest, WithProgressThatCantBeNobodyIsSignedIn)
{
    // One value in each answer is impossible: -1 diamonds, a status of 9, a chapter that the story
    // lacks. The 50 coins beside it aren't taken either, so 100 stay.
    for (auto json : {R"({"user_id":"u7","user_info":{"ChapterID":4,"coin":50,"diamond":-1}})",
                      R"({"user_id":"u7","user_info":{"ChapterID":4,"coin":50,"status":9}})",
                      R"({"user_id":"u7","user_info":{"ChapterID":5,"coin":50}})"}) {
        ExpectError("the server's progress is refused");
        Player().SaveLoginData(Answer(json));
        EXPECT_EQ(Stored().CoinCount, 100);
        EXPECT_EQ(Stored().status, UserModel::Story);
        EXPECT_FALSE(Player().IsLoginUser()); // a player who is signed in would replace the server's copy
    }
}

TEST_F(UserLoginTest, AnOutfitTravelsToTheServerAndBack)
{
    CharacterModel outfit;
    outfit.characID = 4;
    outfit.bagSkin = "bag/1";
    // An empty text isn't a missing one. The two differ in JSON, so the comparison at the end
    // would notice a mix-up.
    outfit.sockSkin = "";
    outfit.RestaurantType = 2;
    outfit.needRemoveUnderTakeMakeUpType = {33};
    outfit.maskSkin = "mask/1"; // the server doesn't store masks
    std::string sent = WriteJson(CharactersDicItem(outfit));
    CharactersDicItem received;
    ReadJson(sent, received);
    outfit.maskSkin = std::nullopt;
    EXPECT_EQ(WriteJson(*received.ToOutfit()), WriteJson(outfit));
}

} // namespace NerioGame
