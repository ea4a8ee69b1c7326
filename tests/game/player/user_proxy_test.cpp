/*
 * Checks the player's record: how it is read at the start, changed by the proxy and written back.
 * Many tests put a text under "UserProxy" in the preferences, call StartGame() to have it read,
 * and then look at Model(), the player in memory, or at Stored(), the player as saved. Errors are
 * announced with ExpectError before the call that reports them. Old or damaged records must still
 * give a usable player, and numbers must stay in their range.
 */
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/command_log.h"
#include "game/player/booster_inventory.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {

using namespace engine;
using Step = UserModel::NewPlayerGuideStep;

using UserProxyTest = PlayerFixture;

TEST_F(UserProxyTest, ANewPlayerIsStoredWhole)
{
    UserModel stored = Stored();
    EXPECT_EQ(stored.CoinCount, 100);
    EXPECT_EQ(stored.LiveCount, 5);
    EXPECT_EQ(stored.status, UserModel::Story);
    ASSERT_EQ(stored.CharactersDic.Size(), 1u);
    EXPECT_EQ((*stored.CharactersDic.Find("1"))->characID, 1);
    EXPECT_EQ((*stored.CharactersDic.Find("1"))->hairSkinPath, std::nullopt);
}

TEST_F(UserProxyTest, AnOldRecordGetsItsOutfitAsCharacterOne)
{
    // Breaks off behind "faceSkin": so that each record below can add its own value and its own
    // end.
    std::string texts = R"("hairSkinPath":"hair/1","blushSkinPath":"b","lipstickSkinPath":"l","eyebrowSkinPath":"e",
        "eyeShadowSkinPath":"s","clothSkinPath":"c","pantsSkinPath":"p","shoesSkinPath":"s","bagSkin":"b",
        "dressSkin":"d","earringSkin":"e","necklaceSkin":"n","braceletSkin":"b","faceSkin":)";

    Preferences::SetText("UserProxy", "{" + texts + R"("","hasShaveLegHair":true})");
    StartGame();
    auto outfit = Player().GetCharacter(1);
    EXPECT_EQ(outfit->hairSkinPath, "hair/1");
    EXPECT_EQ(outfit->faceSkin, "");
    EXPECT_TRUE(outfit->hasShaveLegHair);

    // Without hasShaveLegHair the old outfit isn't taken over. The record still counts as read, so
    // LiveCount is 0 and not the 5 of a new player.
    Preferences::SetText("UserProxy", "{" + texts + R"("f"})");
    StartGame();
    EXPECT_TRUE(Model().CharactersDic.IsEmpty());
    EXPECT_EQ(Model().LiveCount, 0);
}

TEST_F(UserProxyTest, ANewerVersionIsOfferedOnceItsStoryGoesFurther)
{
    auto& config = FBRemoteConfigManager::Instance();
    Player().AddStoryLineConfig(19);
    EXPECT_FALSE(config.NewChapterHasUpadated()); // the server hasn't announced a new chapter
    // The announced chapter is compared with what the line reaches: 20 is news after 19, but not
    // once 20 is on the line.
    config.newChapterStoryHasUpdate = R"({"Android":{"checkUpdate":1,"latestChapter":20}})";
    EXPECT_TRUE(config.NewChapterHasUpadated());
    Player().AddStoryLineConfig(20);
    EXPECT_FALSE(config.NewChapterHasUpadated());
}

TEST_F(UserProxyTest, AnUnreadableRecordIsKeptAside)
{
    // One text breaks off, the other is valid JSON but no object. Both are kept under a second key
    // while a new player with 100 coins takes their place.
    for (std::string_view text : {R"({"CoinCount":7000,)", "[1]"}) {
        Preferences::SetText("UserProxy", text);
        ExpectError("UserProxy can't be read");
        StartGame();
        EXPECT_EQ(Preferences::GetText("UserProxy.unreadable"), text);
        EXPECT_EQ(Stored().CoinCount, 100);
    }
}

TEST_F(UserProxyTest, ADamagedMemberCostsNoOther)
{
    // Each member is judged by itself: 7000.5 becomes 7000, 5000000000 is cut to INT32_MAX, and
    // "many" leaves the 5 of a new player. The text is still kept aside whole, since part of it
    // was lost.
    constexpr std::string_view text = R"({"CoinCount":7000.5,"DiamondCount":5000000000,"LiveCount":"many",
                                          "FinishTaskIDs":7,"ChapterID":3})";
    Preferences::SetText("UserProxy", text);
    ExpectError("UserProxy can't be read whole");
    StartGame();
    Player().AddCoin(1, false);
    EXPECT_EQ(Stored().CoinCount, 7001);
    EXPECT_EQ(Stored().DiamondCount, INT32_MAX);
    EXPECT_EQ(Stored().LiveCount, 5);
    EXPECT_EQ(Stored().ChapterID, 3);
    EXPECT_EQ(Preferences::GetText("UserProxy.unreadable"), text);
}

TEST_F(UserProxyTest, ExtremeNumbersDoNoHarm)
{
    Preferences::SetText("UserProxy", R"({"LiveCount":-2147483648})");
    Preferences::SetInt("num_candy_boosters_time_state0", 1);
    Preferences::SetInt("num_candy_boosters_time0", INT32_MIN);
    Preferences::SetInt("kLiveCountingDownType", EnergyCDManager::CD_TYPE_NO_CONSUME);
    // Converting 1e30 to an int32_t outright is undefined in C++, so the time has to be capped
    // first; INT32_MAX comes out.
    Preferences::SetDouble("kLiveNoConsumeCountDown", 1e30);
    StartGame();
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(MatchGame::Common::BoosterType::Lollipop), 0);
    EXPECT_EQ(Energy().GetNoConsumeTime(), INT32_MAX);
}

TEST_F(UserProxyTest, TheCurrentOutfitStaysOneObjectAcrossStarts)
{
    Player().SwitchCharacter(3);
    Player().SetSkinPath(3, ChangeSectionTypeDressUp, DressUpTypeHat, "hat/2");
    StartGame();
    // Two objects read from the same record would drift apart. So the current character points at
    // the dictionary's entry after a start, and follows when SetCharacter puts another object
    // there.
    EXPECT_EQ(Model().CurrentCharacter, Player().GetCharacter(3));
    EXPECT_EQ(Model().CurrentCharacter->hatSkin, "hat/2");

    auto other = std::make_shared<CharacterModel>();
    other->characID = 3;
    Player().SetCharacter(3, other);
    EXPECT_EQ(Model().CurrentCharacter, other);
}

TEST_F(UserProxyTest, OrderAndMissingTextsSurviveSaving)
{
    // 9, 10, 1 is neither the numeric nor the alphabetical order, so a map that sorts its keys
    // would fail here. Null and the empty text have to stay different too.
    Preferences::SetText("UserProxy", R"({"ShownTaskCost":{"9":1,"10":2,"1":3},"loginUserID":null,"loginType":"",
        "CharactersDic":{"7":{"characID":7},"2":{"characID":2}}})");
    StartGame();
    Player().AddShownTask("10", 50); // the cost that was shown first stays
    std::string stored = Preferences::GetText("UserProxy");
    EXPECT_NE(stored.find(R"("ShownTaskCost":{"9":1,"10":2,"1":3})"), stored.npos);
    EXPECT_NE(stored.find(R"("loginUserID":null,"loginType":"")"), stored.npos);
    EXPECT_LT(stored.find(R"("7":{)"), stored.find(R"("2":{)"));
}

TEST_F(UserProxyTest, BalancesStopAtTheirEnds)
{
    struct
    {
        void (UserProxy::*add)(int32_t, bool);
        int32_t UserModel::*balance;
        const char* event;
        const char* logged;
    } cases[] = {
        {&UserProxy::AddCoin, &UserModel::CoinCount, "400", "金币变化："},
        {&UserProxy::AddSliverCoin, &UserModel::SliverCoinCount, "424", "金币变化："},
        {&UserProxy::AddCrystal, &UserModel::CrystalCount, "423", "水晶变化："},
        {&UserProxy::AddDiamond, &UserModel::DiamondCount, "404", nullptr},
        {&UserProxy::AddMoney, &UserModel::MoneyCount, "426", nullptr},
    };
    for (auto& [add, balance, event, logged] : cases) {
        SCOPED_TRACE(event);
        CommandLog::Clear();
        // 100 - 150 stops at 0, but the log notes the -150 that was asked for. From there
        // INT32_MAX fills the balance, and 1 more must not overflow it. The second argument
        // decides on the event: true sends one, false none.
        Model().*balance = 100;
        (Player().*add)(-150, true);
        EXPECT_EQ(Stored().*balance, 0);
        EXPECT_EQ(TakeEvents(), event);
        std::string line = CommandLog::GetEntries().back();
        EXPECT_EQ(line, logged ? "[" + CommandLog::TimeStamp() + "]:" + logged + "-150" : "");

        (Player().*add)(INT32_MAX, false);
        (Player().*add)(1, false);
        EXPECT_EQ(Stored().*balance, INT32_MAX);
        EXPECT_EQ(TakeEvents(), "");
    }
}

TEST_F(UserProxyTest, GuidesMoveOnInTheirOwnDigits)
{
    // One number holds several guides in its digits. In 105 the hundreds stand at 1 and move to 2,
    // giving 205; 5 has a 0 there and stays. In 100'000'042 the leading 10 becomes 11, and the
    // seven digits behind it stay.
    struct
    {
        int before, status, dimension, next, after;
    } cases[] = {
        {5, Step::BoardBoosterUnlock, Step::Dimen2, Step::Dimen3, 5},
        {105, Step::BoardBoosterUnlock, Step::Dimen2, Step::Dimen3, 205},
        {3106, Step::Completed, Step::Dimen1, Step::Dimen2, 3107},
        {100'000'042, Step::Wardro1, Step::Dimen7, Step::Dimen8, 110'000'042},
    };
    for (auto [before, status, dimension, next, after] : cases) {
        Player().SetNewUserGuideStatus(before);
        // Has to be asked before the guide is completed, as that moves the number on and changes
        // the answer.
        EXPECT_EQ(Player().CheckNewUserGuideStatus(status, dimension, next), before != after) << before;
        Player().CompleteNewUserGuide(status, dimension, next);
        EXPECT_EQ(Stored().newUserGuideStatus, after);
    }
    // Relies on the last case above, which took the guide from Wardro1 to Wardro2.
    EXPECT_TRUE(Player().CheckNewUserGuideStatusAtLeast(Step::Wardro2, Step::Dimen7, Step::Dimen8));
    EXPECT_FALSE(Player().CheckNewUserGuideStatusAtLeast(Step::Wardro3, Step::Dimen7, Step::Dimen8));
}

TEST_F(UserProxyTest, ActiveDaysFollowTheCalendar)
{
    wallClock.utc = DateTime::Of(2024, 5, 14, 21, 30); // 23:30 here
    EXPECT_EQ(Player().GetActiveDay(), 1);
    // An hour later it is 0:30 on the 15th here but 22:30 on the 14th in UTC, so day 2 shows that
    // local midnight counts. 23 hours more lead to 23:30 on the same day.
    GoAway(3600);
    EXPECT_EQ(Player().GetActiveDay(), 2);
    GoAway(23 * 3600);
    EXPECT_EQ(Player().GetActiveDay(), 2);

    Preferences::SetText("user_active_day_date", "yesterday");
    ExpectError("the first day can't be read");
    EXPECT_EQ(Player().GetActiveDay(), 1);
}

TEST_F(UserProxyTest, AFinishedTaskForgetsItsCost)
{
    Player().AddFinishTask(12);
    Player().AddShownTask("12", 40);
    // Finishing a task again doesn't list it twice, yet the cost shown in between is removed.
    Player().AddFinishTask(12);
    EXPECT_EQ(Stored().FinishTaskIDs, std::vector<int32_t>{12});
    EXPECT_TRUE(Stored().ShownTaskCost.IsEmpty());
}

TEST_F(UserProxyTest, SlotsAreWrittenAndReadByTheirTables)
{
    // Writing and reading don't cover the same types: curled hair lands in hairSkinPath but can't
    // be read back by its own type. Foundation works for character 1 and not for 2.
    struct
    {
        int character, section, type;
        CharacterModel::Slot CharacterModel::*slot;
        bool isWritten, isRead;
    } cases[] = {
        {2, ChangeSectionTypeDressUp, DressUpTypeAddMask, &CharacterModel::maskSkin, true, true},
        {2, ChangeSectionTypeMakeUp, MakeUpTypeCurlHair, &CharacterModel::hairSkinPath, true, false},
        {1, ChangeSectionTypeMakeUp, MakeUpTypeFoundation, &CharacterModel::faceSkin, true, true},
        {2, ChangeSectionTypeMakeUp, MakeUpTypeFoundation, &CharacterModel::faceSkin, false, false},
        {2, ChangeSectionTypeRoom, DecorateRoomTypeFloor, &CharacterModel::floorSkin, true, true},
        {2, ChangeSectionTypeFurniture, DecorateFurnitureTypeShelf, &CharacterModel::pendantSkin, true, true},
        {2, ChangeSectionTypeDressUp, DressUpTypeGun, &CharacterModel::maskSkin, false, false},
    };
    for (auto& [character, section, type, slot, isWritten, isRead] : cases) {
        SCOPED_TRACE(std::to_string(section) + " " + std::to_string(type));
        // Leaves empty texts, not missing ones; a missing one wouldn't equal the "" that is
        // expected where nothing is written.
        Player().ClearSkinData(character);
        Player().SetSkinPath(character, section, type, "worn");
        EXPECT_EQ((*Player().GetCharacter(character)).*slot, isWritten ? "worn" : "");
        EXPECT_EQ(Player().GetSkinPath(character, section, type), isRead ? "worn" : "");
    }
    Player().SetSkinPath(2, ChangeSectionTypeMakeUp, MakeUpTypeLegHair, "ignored");
    EXPECT_TRUE(Player().GetCharacter(2)->hasShaveLegHair);
}

TEST_F(UserProxyTest, ADinnerBackgroundBecomesARestaurant)
{
    std::tuple<const char*, int, const char*> cases[] = {{"bg_dinner1", 2, "scenes/scenes2-2"},
                                                         {"bg_dinner2", 3, "scenes/scenes2-3"},
                                                         {"bg_other", 1, "scenes/scenes2-1"}};
    // Switching turns the name into a number and empties it, so one character serves for all
    // rounds: the last takes it from 3 back to 1.
    for (auto& [background, restaurant, scene] : cases) {
        Player().GetCharacter(4)->backgroundName = background;
        Player().SwitchCharacter(4);
        EXPECT_EQ(Model().CurrentCharacter->RestaurantType, restaurant);
        EXPECT_EQ(Player().GetDinnerSkinPath(DinnerProcessTypeDinner), scene);
        EXPECT_EQ(Model().CurrentCharacter->backgroundName, "");
    }
}

} // namespace NerioGame
