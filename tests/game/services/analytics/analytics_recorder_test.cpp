#include "game/services/analytics/analytics_recorder.h"

#include <gmock/gmock.h>

#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_phone.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/preferences.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {
namespace {

using namespace AnalyticsRecorder;

// In level 12 and chapter 3, with two parts of the story behind the player
struct AnalyticsRecorderTest : PlayerFixture
{
    AnalyticsRecorderTest()
    {
        // The values differ so that a mix-up would show: the level appears as fb_user_level 12,
        // ChapterID as fb_current_chapter 3 and the story history as fb_chapter 2.
        Preferences::SetInt("next_level", 12);
        Model().ChapterID = 3;
        Model().StroyLineHistroy = {1, 2};
        PlexoAndroid::InitSDK();
        // Drops whatever the setup has logged, since Sent() accepts nothing but game events.
        platform.calls.clear();
    }
    // Gives the events since the last call, one per line without the common prefix, and forgets
    // them. No events give an empty text.
    std::string Sent()
    {
        std::string all;
        // The exchange leaves an empty list behind. The old list lives until the loop ends, so the
        // views into its texts stay valid.
        for (std::string_view call : std::exchange(platform.calls, {})) {
            constexpr std::string_view prefix = "LogEvent game_app_";
            EXPECT_TRUE(call.starts_with(prefix)) << call;
            all += (all.empty() ? "" : "\n") + std::string(call.substr(prefix.size()));
        }
        return all;
    }

    using PlexoAndroid = Ombrix::Plexo::PlexoAndroid;
    device::DesktopAdverts& platform = device::DesktopAdverts::Current();
};

TEST_F(AnalyticsRecorderTest, EachMomentIsSentInItsOwnWords)
{
    // The lambdas capture nothing, so they fit into plain function pointers. Some events send
    // numbers as numbers and others as texts, as with 40 for coins but "9" for cash, and 12.5
    // seconds become "12.50". The chapter 7 handed to the finished task stands in place of the
    // player's own 2. An empty text means that nothing may be sent, as for an error that begins
    // with [EGL] or a failed store reward.
    const std::pair<void (*)(), const char*> cases[] = {
        {[] { RecordTaskFinished(5, 120, 0, "", 0, 1, "dress", 7, 3, 1); },
         R"(task_finished {"fb_coin_cost_int":120,"fb_chapter":7,"fb_chapter_order":3,"fb_user_level":12})"},
        {[] { RecordMainPageEnter(); }, R"(main_page_enter {"fb_user_level":12,"fb_chapter":2})"},
        {[] { RecordDeviceActive(); }, "device_active {}"},
        {[] { RecordCoinUse("", 40); },
         R"(coin_use {"fb_current_level":12,"fb_current_chapter":3,"fb_num_int":40,"fb_user_level":12,"fb_chapter":2})"},
        {[] { RecordCashGain(9); },
         R"(cash_gain {"fb_num_int":"9","fb_current_level":"11","fb_user_level":12,"fb_chapter":2})"},
        {[] { RecordBonusLevelRecord(20, true, 15, 60, 12.5f); },
         R"(bonus_level_record {"fb_previous_level":"20","fb_is_first":"1","fb_step":"15","fb_gain_coin":"60",)"
         R"("fb_duration":"12.50","fb_user_level":12,"fb_chapter":2})"},
        {[] { RecordLevelRecord(12, 20, 0, 0, 2, 4, 0); },
         R"(level_record {"fb_current_level":12,"fb_use_step_int":20,"fb_status":"fail","fb_fail_times_int":4,)"
         R"("fb_user_level":12,"fb_chapter":2})"},
        {[] { RecordOstroError("a \"quote\"", "here"); },
         R"(ostro_error {"fb_condition":"a \"quote\"","fb_stack_trace":"here"})"},
        {[] { RecordOstroError("[EGL] lost", "here"); }, ""},
        {[] { RecordStoreReward("fail", "nerio.pack"); }, ""},
    };
    for (auto [happen, sent] : cases) {
        happen();
        // Sent() also clears the list here, so no event can slip into the next case.
        EXPECT_EQ(Sent(), sent);
    }
}

TEST_F(AnalyticsRecorderTest, OnlyPaidPurchasesAreSentWithTheRowOfTheShop)
{
    TestFolder content;
    // id, name, title, price, old price, product
    Files::Write(content / "Shop.txt", "|29|pass||9.99|0|nerio.pass||11|0||||||||0|0\n");
    // The row must be loaded before the first payment, because price and product number in the
    // event come from it.
    Assets::AddFolder(content.path);
    GameEntry::DataTable()->Load(*app::RowClass::Find("DRShop"), "", "Assets/Shop.txt");
    Background::Finish();
    Step();
    // Of the four states tried here only 2 is sent, as "success".
    for (int status : {0, 1, 3}) RecordStorePayment("nerio.pass", status, 4, "EUR", 10.49);
    EXPECT_EQ(Sent(), "");
    RecordStorePayment("nerio.pass", 2, 4, "EUR", 10.49);
    // The 9.99 and the 29 come from the row, while 10.49 EUR is the local price handed in by the
    // caller.
    EXPECT_EQ(Sent(), R"(store_payment {"fb_purchase_id":"nerio.pass","fb_num_int":9.99,"fb_product_ID":"29",)"
                      R"("fb_payment_status":"success","fb_source_type":"4","fb_local_currency":"EUR",)"
                      R"("fb_local_price_int":10.49,"fb_user_level":12,"fb_chapter":2})");
    // Without a row the payment is still sent, but fb_num_int and fb_product_ID are missing.
    RecordStorePayment("unknown", 2, 4, "EUR", 1);
    EXPECT_EQ(Sent(), R"(store_payment {"fb_purchase_id":"unknown","fb_payment_status":"success","fb_source_type":"4",)"
                      R"("fb_local_currency":"EUR","fb_local_price_int":1.0,"fb_user_level":12,"fb_chapter":2})");
}

TEST_F(AnalyticsRecorderTest, RegionsThatAreLeftOutSendNothing)
{
    // The list for Android names only US, so both events from DE are dropped.
    FBRemoteConfigManager::Instance().recordRegionFiltering = R"({"Android":{"regions":["US"]}})";
    device::DesktopPhone::Current().region = "DE";
    RecordMainPageEnter();
    RecordDeviceActive();
    EXPECT_EQ(Sent(), "");
    // The region is looked up anew for each event. Only the new event arrives, so the two from
    // before were dropped and not kept for later.
    device::DesktopPhone::Current().region = "US";
    RecordDeviceActive();
    EXPECT_EQ(Sent(), "device_active {}");
}

TEST_F(AnalyticsRecorderTest, DeliveriesTellWhichWayTheyTook)
{
    // The first delivery comes after a loading page and is logged with error_path=1, the second
    // after the start of a purchase and is logged with 0. The order of these four calls is
    // therefore part of the test.
    RecordLoadingPageShow(1);
    RecordRewardDelivery("pack", "order-7", 1);
    RecordPurchaseStart("pack", 2);
    RecordRewardDelivery("pack", "order-8", 0);
    auto entries = CommandLog::GetEntries();
    // Stops the test if an entry is missing, since both are read by index below. It also shows
    // that the page and the start of the purchase leave no entries of their own here.
    ASSERT_EQ(entries.size(), 2);
    EXPECT_THAT(entries[0], testing::HasSubstr("store_reward, error_path=1, order_id=order-7, scene=, reward_type=1"));
    EXPECT_THAT(entries[1], testing::HasSubstr("error_path=0, order_id=order-8"));
}

} // namespace
} // namespace NerioGame
