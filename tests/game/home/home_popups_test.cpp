/*
 * Checks which dialogs the home page opens by itself, in which order, and what holds them back.
 * HomePopups::Open gets the number of the scene the player comes from and asks for whatever is
 * due. One form opens, and the others wait in the UI's CacheUIInfo until it closes. The tests read
 * both sides: TakeEvents lists openings as 300 and closings as 301 with the form's number, and
 * Waiting gives the queue. Settle lets pending loads and changes finish, so it comes before each
 * look at the result.
 */
#include "game/home/popups/home_popups.h"

#include <gmock/gmock.h>

#include "app/config.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_shop.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/home/spare/mutex_empty_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/shop/ads/oops_manage.h"
#include "game/shop/store/discount_store_dialog.h"
#include "game/ui/home_page.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// These are the scene numbers that the constructor writes into the config: home, level, story and
// chapter finish. The two must agree, or Open would take one origin for another.
constexpr int fromStart = 1, fromLevel = 2, fromStory = 3, fromFinish = 4;

class HomePopupsTest : public FormsFixture
{
protected:
    HomePopupsTest()
        : FormsFixture({{10001, true},
                        {10011, false},
                        {10072, true},
                        {10089, true},
                        {10150, true},
                        {10155, true},
                        {10158, true},
                        {10161, true},
                        {10195, true}})
    {
        loadsTakeNoTime = true;
        // The form for a turn needs no look of its own, just the component that holds the place.
        Files::Write(content / "10089.xml", R"(<object name="Turn" rect="stretch"><MutexEmptyUI/></object>)");
        auto config = app::Framework::Add<app::Config>();
        config->Add(Constant::Config::DressUpScene, "1");
        config->Add(Constant::Config::CandyScene, "2");
        config->Add(Constant::Config::StoryScene, "3");
        config->Add(Constant::Config::ChapterFinishScene, "4");
        ProxyManager::Instance().InitProxy();
        // A player with the guide behind him, at level 33 and with the gift's entrance already
        // shown, so that none of this gets in the way of the dialogs under test.
        ProxyManager::userProxy()->SetNewUserGuideStatus(UserModel::DazizOfficeCompleted);
        MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(33);
        NewPlayerGiftManager::SetHasShownNewPlayerGiftEntrance(true);
        Files::Write(content / "Shop.txt", "|2|starter||1.99|9.99|nerio.starter||1|1||||||||0|0\n");
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRShop"), "", "Assets/Shop.txt");
        // The table loads in the background; the tests need its row from their first line on.
        Settle();
    }
    // Lists the forms that have been asked for but aren't open yet, next one first.
    static std::vector<int> Waiting()
    {
        std::vector<int> forms;
        for (auto& each : GameEntry::UI()->CacheUIInfo) forms.push_back(each.uiType);
        return forms;
    }

    HomePopups popups;
};

TEST_F(HomePopupsTest, WhatIsDueIsAskedForAtOnceAndShowsOneByOne)
{
    ProxyManager::userProxy()->Model().StoryLineConfig = {4, 5, 6, 7, 8};
    ProxyManager::userProxy()->Model().ChapterID = 8; // the clubs are open
    ProxyManager::userProxy()->AddSliverCoin(120, false);
    PiggyBankManager::Instance().afterFull = true;
    EndlessTreasureManager::Instance().Data().startTicks = WallClock::Utc().ticks;
    EndlessTreasureManager::Instance().Init();

    popups.Open(fromLevel);
    Settle();
    EXPECT_EQ(TakeEvents(), "300(10155)");
    EXPECT_THAT(Waiting(), ElementsAre(10161, 10072, 10195));
    // Both states change when the dialogs are asked for, not when they are seen: so far, just the
    // club's dialog is open.
    EXPECT_TRUE(DiscountStoreDialog::HasShown());
    EXPECT_FALSE(PiggyBankManager::Instance().afterFull);

    // When the player leaves for a level, the popups are put aside. At the next visit, they go on before anything new.
    HomePage::PutAside();
    UIExtension::CloseUIForm(UIFormType::GlobalVIPClubDialog);
    Settle();
    // Closing the dialog would normally bring the next one, but what was put aside stays closed.
    EXPECT_EQ(TakeEvents(), "301(10155)");
    popups.Open(fromStory);
    Settle();
    Settle();
    EXPECT_EQ(TakeEvents(), "300(10161)");
    EXPECT_THAT(Waiting(), ElementsAre(10072, 10195));
}

TEST_F(HomePopupsTest, WhereThePlayerComesFromDecides)
{
    popups.Open(fromFinish); // nothing opens: it is the chapter reward's turn
    Settle();
    EXPECT_EQ(TakeEvents(), "");

    DiscountStoreDialog::MarkShown();
    auto& wardrobe = WardrobeManager::Instance();
    // Coming from a level or out of the wardrobe, the player is left alone. The case that opens a
    // form stands last, as nothing closes it before the next one.
    for (auto [from, isFromWardrobe, shows] : {std::tuple(fromLevel, false, ""),
                                               {fromStory, true, ""},
                                               {fromStart, true, ""},
                                               {fromStart, false, "300(10072)"}}) {
        wardrobe.fromWardrobe = isFromWardrobe;
        popups.Open(from);
        Settle();
        EXPECT_EQ(TakeEvents(), shows) << from;
        EXPECT_FALSE(wardrobe.fromWardrobe); // it counts once, also when the player comes from a story
    }
}

TEST_F(HomePopupsTest, TheCrownClubInvitesThreeTimesADay)
{
    ProxyManager::userProxy()->Model().StoryLineConfig = {4, 5, 6, 7, 8};
    ProxyManager::userProxy()->Model().ChapterID = 8;
    int shown = 0;
    for (int i = 0; i < 4; ++i) {
        popups.Open(fromStart);
        Settle();
        // The invitation counts whether it is open or still waiting behind another dialog.
        shown += UIExtension::HasUIForm(UIFormType::GoldVIPGuideDialog) || std::ranges::count(Waiting(), 10158) > 0;
        // Both the queue and the open forms are cleared, so that a leftover invitation isn't
        // counted again in the next round.
        GameEntry::UI()->CacheUIInfo.clear();
        GameEntry::UI()->CloseAll();
        Run(1);
    }
    EXPECT_EQ(shown, 3);
}

TEST_F(HomePopupsTest, ATurnKeepsTheNextDialogsWaiting)
{
    std::string log;
    auto note = [&log](const char* what) { return Bind(GameEntry::UI().Get(), [&log, what] { log += what; }); };
    UIExtension::OpenUIForm(UIFormType::SettingUI);
    // A turn queues like a dialog. Its first callback runs when the turn comes, here after the
    // settings close, and the second as soon as EndMutex is called.
    MutexEmptyUI::StartMutex(note("begin "), note("end "));
    UIExtension::OpenUIForm(UIFormType::PiggyBankDialog);
    Settle();
    EXPECT_EQ(log, "");
    UIExtension::CloseUIForm(UIFormType::SettingUI);
    Settle();
    Settle();
    EXPECT_EQ(log, "begin ");
    EXPECT_EQ(TakeEvents(), "300(10001) 301(10001) 300(10089)");
    MutexEmptyUI::EndMutex();
    EXPECT_EQ(log, "begin end ");
    Settle();
    Settle();
    // The piggy bank was asked for during the wait and opens once the turn's form has closed.
    EXPECT_EQ(TakeEvents(), "301(10089) 300(10161)");
    EXPECT_THAT(Waiting(), IsEmpty());
}

// The game ended while an advert ran. Most adverts bring coins.
TEST_F(HomePopupsTest, WhatABrokenOffFilmOwesIsPaidAtHomeWithinTenMinutes)
{
    Files::Write(content / "ABExp.txt", "|1|div_adcrash_optimization_0110|0|||0|0|0|-1.0|-1.0|-1.0|-1.0\n");
    GameEntry::DataTable()->Load(*app::RowClass::Find("DRABExp"), "", "Assets/ABExp.txt");
    Settle();
    struct Case
    {
        int group, secondsAgo, promised, paid;
        bool saysSorry;
    };
    // Group 2 pays and says sorry, group 1 pays without a word, and group 0 does nothing. The
    // limit is exclusive: a promise 599 s old is paid, one of 600 s isn't.
    for (auto& [group, secondsAgo, promised, paid, saysSorry] :
         {Case{2, 599, 150, 150, true}, Case{2, 600, 150, 0, false}, Case{1, 5, 150, 150, false},
          Case{0, 5, 150, 0, false}, Case{2, 5, 0, 0, false}}) {
        SCOPED_TRACE(Format("{0}, {1} s", group, secondsAgo));
        Preferences::SetInt(AbExperimentManager::ForcedGroupKey("div_adcrash_optimization_0110"), group);
        OopsManage::SetOopsKey("tu_bonus_coin_r");
        OopsManage::SetOopsRewardCount(promised);
        // The clock moves after the promise was made, which gives the promise its age.
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(secondsAgo);
        // Coins add up over the cases, so the difference is compared.
        int before = ProxyManager::userProxy()->Model().CoinCount;
        popups.Open(fromStart);
        Settle();
        EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount - before, paid);
        EXPECT_EQ(UIExtension::HasUIForm(UIFormType::OppsRewardDialog), saysSorry);
        // The key is cleared when nothing is owed any more, also for a promise of 0. A promise
        // that wasn't paid keeps its key.
        EXPECT_EQ(OopsManage::GetOopsKey().empty(), paid == promised);
        GameEntry::UI()->CloseAll();
        GameEntry::UI()->CacheUIInfo.clear();
        Run(1);
    }
}

} // namespace
} // namespace NerioGame
