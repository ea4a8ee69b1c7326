/*
 * Checks story gifts, which the server offers for real money. ServerSays puts a local answer in
 * place of the server, Receive makes the manager ask for it, and an accepted gift then stays as a
 * button at home that opens the dialog. Purchases are answered by the desktop store, whose next
 * answer a test queues before it buys. The tests compare coins, the button and whether an entry
 * remains.
 */
#include "device/desktop/desktop_store.h"
#include "engine/core/format.h"
#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/shop/ads/business_manager.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/story/gift/story_gift_proxy.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using device::DesktopStore;
using device::PurchaseStatus;

struct StoryGiftTest : GameTest
{
    static StoryGiftManager& Gift() { return StoryGiftManager::Instance(); }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static bool HasButton() { return bool(Element("MainPageUI/BtnStoryGift")); }

    // Doubled braces come out of Format as single ones. The prize with id 3 is coins, and its num
    // is what a purchase pays out; coin_num stays 9 so that a test can tell the two apart.
    static std::string Offer(std::string_view product, double price, int coins, bool recommends = false)
    {
        return Format(R"({{"error_code":0,"data":{{"enable":true,"level":7,"countdown":3600,"need_recommend":{0},
            "line_id":9,"coin_num":9,"gift":{{"purchase_id":"{1}","discount":25,"max_purchase_num":1,
            "original_price":3.99,"real_price":{2},"prizes":[{{"id":3,"num":{3}}}]}}}}}})",
                      recommends ? "true" : "false", product, price, coins);
    }
    void ServerSays(const std::string& answer)
    {
        // The handler outlives this call, so it keeps its own copy of the answer. Requests to
        // other addresses get an empty reply and aren't counted.
        Http::SetStandIn(Bind(this, [this, answer](const HttpRequest& request) {
            HttpAnswer reply;
            if (!request.url.ends_with("/a/gb/open/story-gift/get")) return reply;
            ++requests;
            reply.status = 200;
            reply.body = answer;
            return reply;
        }));
    }
    void Receive(const std::string& answer)
    {
        ServerSays(answer);
        Gift().ReqNewStoryGift();
        Run(0.2);
    }

    static constexpr int atFirst = 100; // coins
    int requests = 0;
};

TEST_F(StoryGiftTest, WhoIsShortOfCoinsAfterAPartOfTheStoryIsAskedFor)
{
    struct Case
    {
        int coins, line, sequence;
        bool hasFinish, isAsked;
    };
    StartAtHome();
    // An error brings no gift, so one case can't leave an offer behind for the next.
    ServerSays(R"({"error_code":7})");
    auto& chapter = DressUpManager::Instance().LastConfigModel.emplace();
    DRStoryTaskDB part;
    StoryLineManager::Instance().CurrentStoryPart = &part;
    Gift().CheckOpenStoryGift();
    for (auto& [coins, line, sequence, hasFinish, isAsked] : {Case{499, 1, 5, true, true},
                                                              {500, 1, 5, true, false},
                                                              {499, 1, 4, true, false},
                                                              {499, 2, 1, true, true},
                                                              {499, 1, 5, false, false}}) {
        requests = 0;
        Player().CoinCount = coins;
        part.LineID = line;
        part.LineSequence = sequence;
        chapter.hasChapterFinishScene = hasFinish;
        Gift().CheckOpenStoryGift();
        Run(0.2);
        // True compares as 1, so a second request would fail as well.
        EXPECT_EQ(requests, isAsked) << coins << " " << line << " " << sequence;
    }
    // The manager points to the local part, so this has to be cleared before part goes out of
    // scope.
    StoryLineManager::Instance().CurrentStoryPart = nullptr;
}

TEST_F(StoryGiftTest, ItsButtonStaysAtHomeUntilItIsOver)
{
    StartAtHome();
    EXPECT_FALSE(HasButton());
    Receive(Offer("gift.a", 2.99, 500));
    EXPECT_TRUE(HasButton());
    EXPECT_FALSE(IsOpen(UIFormType::CustomGiftDialog));
    EXPECT_EQ(StoryGiftManager::Proxy()->Model().coin_num, 500); // the game decides this, not the server
    EXPECT_TRUE(Element("MainPageUI/BtnStoryGift/dot"));
    Tap("MainPageUI/BtnStoryGift");
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::CustomGiftDialog));
    EXPECT_FALSE(Element("MainPageUI/BtnStoryGift/dot"));
    Tap("CustomGiftDialog/closeButton");
    // The countdown of 3600 began before the dialog was opened, so it runs out within this time.
    Run(3600);
    EXPECT_FALSE(HasButton());
}

TEST_F(StoryGiftTest, ANewPriceIsNewsAndIsComparedWithTheLast)
{
    StartAtHome();
    struct Case
    {
        double price;
        std::string_view trend;
        bool isClicked;
    };
    // The first price has nothing before it and counts as up. An equal price keeps the click,
    // while 3.99 to 4.99 and 4.99 to 2.99 make the entry new again.
    for (auto& [price, trend, isClicked] :
         {Case{3.99, "up", false}, {3.99, "normal", true}, {4.99, "up", false}, {2.99, "down", false}}) {
        Receive(Offer("gift.a", price, 500));
        EXPECT_EQ(StoryGiftManager::RecordUpDown(), trend) << price;
        EXPECT_EQ(StoryGiftManager::Proxy()->EntryIsClicked(), isClicked) << price;
        // Marked as clicked at the end of the round, so that the next one shows whether a new
        // offer clears it.
        StoryGiftManager::Proxy()->SetEntryIsClicked(true);
    }
    EXPECT_EQ(StoryGiftManager::LastRemmondLevel(), 7);
    Receive(R"({"error_code":0,"data":{"enable":false}})"); // the server has no new gift, so the last one stays
    EXPECT_TRUE(Gift().HasEntry());
}

TEST_F(StoryGiftTest, ARecommendedOneOpensByItselfAndIsBoughtOnce)
{
    StartAtHome();
    UITesting::Set(false);
    Receive(Offer("velmora.diamonds.1", 2.99, 1200, true)); // the shop sells the same product, with diamonds in it
    Run(1);
    ASSERT_TRUE(IsOpen(UIFormType::CustomGiftDialog));
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    Tap("CustomGiftDialog/buy");
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::CustomGiftDialog));
    EXPECT_EQ(Player().CoinCount, atFirst + 1200);
    EXPECT_FALSE(HasButton());
}

TEST_F(StoryGiftTest, WhatIsShownIsBoughtThoughAnotherOfferHasCome)
{
    StartAtHome();
    Receive(Offer("gift.a", 2.99, 1200));
    int coins = atFirst;
    for (auto next : {"gift.a", "gift.b"}) { // the next gift may be the same product with other contents
        Receive(Offer("gift.a", 2.99, 1200));
        Tap("MainPageUI/BtnStoryGift");
        Run(1);
        // This offer arrives while the dialog shows the one with 1200. The purchase must pay 1200,
        // not 3000, so the coins go from 100 to 1300 and then 2500, and the later offer stays as
        // the entry.
        Receive(Offer(next, 2.99, 3000));
        DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
        Tap("CustomGiftDialog/buy");
        Run(0.5);
        EXPECT_EQ(Player().CoinCount, coins += 1200);
        EXPECT_TRUE(Gift().HasEntry());
        UIExtension::CloseUIForm(UIFormType::PurchaseSuccessDialogExp);
        Run(0.5);
    }
}

TEST_F(StoryGiftTest, WhatAFormerPlayerOrderedIsNoGiftOfTheNextOne)
{
    StartAtHome();
    Receive(Offer("gift.a", 2.99, 1200));
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    // Bought at the store itself and not through the gift, so it pays out diamonds and leaves the
    // 100 coins alone, though a gift is on offer.
    DesktopStore::Current().Buy("velmora.diamonds.1", "1");
    Run(0.5);
    EXPECT_EQ(Player().CoinCount, atFirst);
    EXPECT_GT(Player().DiamondCount, 0);
}

TEST_F(StoryGiftTest, NobodyIsSoldNothingOrForAnAbsurdPrice)
{
    StartAtHome();
    std::string noContents = Offer("gift.a", 2.99, 500);
    // Cuts the prize out and leaves an empty list. The length fits just this prize, so the amount
    // has to be the 500 given to Offer.
    noContents.replace(noContents.find("{\"id\""), std::string_view(R"({"id":3,"num":500})").size(), "");
    std::string noSuchThing = Offer("gift.a", 2.99, 500);
    // The opening quote in the search keeps it from matching purchase_id or line_id.
    noSuchThing.replace(noSuchThing.find("\"id\":3"), 6, "\"id\":77");
    for (auto& offer : {noContents, noSuchThing, Offer("gift.a", 0, 500), Offer("gift.a", -1, 500),
                        Offer("gift.a", 1e9, 500), Offer("gift.a", 2.99, -5), Offer("gift.a", 2.99, 2'000'000'000)}) {
        // Each refusal reports an error, which has to be announced before the offer arrives.
        ExpectError("a story gift is refused");
        Receive(offer);
        EXPECT_FALSE(HasButton()) << offer;
    }
}

TEST_F(StoryGiftTest, AnAnswerThatComesInALevelDisturbsNobody)
{
    StartAtHome();
    UITesting::Set(false);
    ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                          Constant::Config::DressUpScene, -1);
    RunUntil([] { return ProcedureBase::Current()->SceneKey() == Constant::Config::CandyScene; });
    // This one is recommended, so at home the dialog would open by itself; in a level the gift is
    // just kept.
    Receive(Offer("gift.a", 2.99, 1200, true));
    Run(2);
    EXPECT_FALSE(IsOpen(UIFormType::CustomGiftDialog));
    EXPECT_TRUE(Gift().HasEntry());
}

TEST_F(StoryGiftTest, APurchaseThatComesLateBringsWhatWasBought)
{
    TestFolder folder;
    Preferences::Open(folder / "player");
    StartAtHome();
    Receive(Offer("gift.a", 2.99, 1200));
    // The late order below still pays 1200, not these 10, so a newer offer of the same product
    // must not replace the contents of the older one.
    Receive(Offer("gift.a", 2.99, 10));
    Receive(Offer("gift.b", 4.99, 3000));
    Preferences::SetText("Desktop.UnfinishedPurchases", R"({"order-1": "gift.a 1"})");
    // The order has to be on disk before the restart, as the new game reads it from there.
    Preferences::FlushAndWait();
    Restart(folder / "player");
    StartAtHome();
    Run(1);
    EXPECT_EQ(Player().CoinCount, atFirst + 1200);
    EXPECT_TRUE(Gift().HasEntry()); // the other one can still be bought

    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    BusinessManager::Instance().BuyProduct("gift.b");
    Run(1);
    // 1200 from gift.a and 3000 from gift.b; with both bought, no entry is left.
    EXPECT_EQ(Player().CoinCount, atFirst + 4200);
    EXPECT_FALSE(Gift().HasEntry());
}

TEST_F(StoryGiftTest, WithoutAGiftTheDialogIsClosedAtOnce)
{
    StartAtHome();
    UIExtension::OpenUIForm(UIFormType::CustomGiftDialog);
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::CustomGiftDialog));
}

} // namespace
} // namespace NerioGame
