/*
 * Follows rewarded adverts from the request to the reward, with loading time, stock and endings
 * set on a scripted device. Ask hands BusinessManager four callbacks that append to one text, so a
 * test compares what was heard, in which order and for which unit. Endings are queued before the
 * request that uses them, and the seconds given with an ending say when it comes.
 */
#include <gmock/gmock.h>

#include "game/shop/ads/ad_helper.h"
#include "game/shop/ads/oops_manage.h"
#include "tests/game/shop/ads/adverts_fixture.h"

namespace NerioGame {
namespace {

using device::AdvertEnd;

struct RewardedAdvertsTest : AdvertsFixture
{
    void Ask(std::string_view unit)
    {
        auto hear = [this](const char* what) {
            return Bind(this, [this, what](const std::string& unit) { heard += what + unit + " "; });
        };
        BusinessManager::Instance().ShowRewardedAD(unit, hear("reward "), hear("fail "),
                                                   Bind(this, [this] { heard += "too soon "; }), hear("shown "));
    }

    std::string heard;
    // A failed load names the id of the advert space, not the unit that was asked for.
    const std::string notLoaded = "fail " + RewardedAdSpace::GetId() + " ";
};

TEST_F(RewardedAdvertsTest, OneIsLoadedWhenItIsAskedForAndRewards)
{
    adverts.loadSeconds = 1;
    BusinessManager::Instance().Init();
    adverts.ends.Add(AdvertEnd::Rewarded, 5);
    Ask("tu_a_r");
    Wait(0.5);
    EXPECT_EQ(heard, "");
    Ask("tu_b_r");
    EXPECT_EQ(heard, "too soon ");
    // By now 7.5 seconds have passed, enough for one second of loading and five of playing. The
    // refused request for tu_b_r left nothing behind.
    Wait(7);
    EXPECT_EQ(heard, "too soon shown tu_a_r reward tu_a_r ");
}

TEST_F(RewardedAdvertsTest, ALateRewardReachesThoseWhoAskedForIt)
{
    Begin();
    adverts.ends.Add(AdvertEnd::Rewarded, 6);
    adverts.ends.Add(AdvertEnd::Skipped, 1);
    Ask("tu_a_r");
    Wait(2);
    // The first advert's ending is still about four seconds away, and its reward must reach the
    // first callbacks although a second advert has come and gone by then.
    adverts.Load("RewardVideo", "tu_b_r");
    Wait(0.1);
    Ask("tu_b_r");
    Wait(6);
    EXPECT_EQ(heard, "shown tu_a_r shown tu_b_r reward tu_a_r ");
}

TEST_F(RewardedAdvertsTest, WithoutOneThePlayerIsToldAndCanAskAgain)
{
    adverts.hasAdverts = false;
    Begin();
    Ask("tu_a_r");
    Wait(1);
    EXPECT_EQ(heard, notLoaded);
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::GlobalToast));
    adverts.hasAdverts = true;
    adverts.ends.Add(AdvertEnd::Rewarded);
    // The failure ended the first request; if it still counted as waiting, this one would hear
    // "too soon".
    Ask("tu_a_r");
    Wait(2);
    EXPECT_EQ(heard, notLoaded + "shown tu_a_r reward tu_a_r ");
}

TEST_F(RewardedAdvertsTest, AfterTwelveSecondsNobodyWaitsForOneAnyMore)
{
    adverts.loadSeconds = 13;
    BusinessManager::Instance().Init();
    Ask("tu_a_r");
    Wait(11.5);
    EXPECT_EQ(heard, "");
    Wait(1);
    EXPECT_EQ(heard, notLoaded);
    // The load ends after 13 seconds. The advert then stays in stock for the next request, and
    // nobody is called a second time.
    Wait(3);
    EXPECT_TRUE(BusinessManager::Instance().HasCacheAds("tu_a_r"));
    EXPECT_EQ(heard, notLoaded);
    EXPECT_EQ(Asked("Show "), "");
}

// The seconds are counted from the first failure on. The tenth try is the last one.
TEST_F(RewardedAdvertsTest, WhatFailsToLoadIsTriedAgainEachTimeAfterTwiceAsLong)
{
    Begin();
    adverts.hasAdverts = false;
    adverts.ends.Add(AdvertEnd::Skipped);
    Ask("tu_a_r"); // after this one was closed, the next one is loaded
    std::vector<int> loads;
    // The gaps double from 2 to 512 seconds, which puts the tenth try at 1022. An eleventh would
    // follow 1024 seconds later, at 2046, so the loop runs past that to show there is none.
    for (int second = 0; second < 2100; ++second) {
        Run(1);
        if (!Asked("Load RewardVideo").empty()) loads.push_back(second);
    }
    EXPECT_EQ(loads, (std::vector{0, 2, 6, 14, 30, 62, 126, 254, 510, 1022}));
}

TEST_F(RewardedAdvertsTest, EachOneBringsMembersSilverCoins)
{
    auto& player = ProxyManager::userProxy()->Model();
    player.StoryLineConfig = {1, 2, 3, 4, 5};
    player.ChapterID = 5; // the clubs have opened
    Begin();
    // A skipped advert brings no reward but still counts for the coin and the shown total: two
    // adverts, two coins, one reward.
    for (AdvertEnd end : {AdvertEnd::RewardedAfterClose, AdvertEnd::Skipped}) {
        adverts.ends.Add(end);
        Ask("tu_a_r");
        Wait(2);
    }
    EXPECT_EQ(heard, "shown tu_a_r reward tu_a_r shown tu_a_r ");
    EXPECT_EQ(ProxyManager::userProxy()->Model().SliverCoinCount, 2);
    EXPECT_THAT(Asked("LogEvent game_app_sliver_gain"),
                ::testing::HasSubstr(R"({"fb_source_type":"AD","fb_num_int":2,)"));
    EXPECT_EQ(GameEntry::Setting()->GetInt("RewardAd_Shown_TotalCount"), 2);
}

// What an advert was to bring is remembered only while it plays.
TEST_F(RewardedAdvertsTest, TheGameRemembersTheOneThatPlays)
{
    Begin();
    for (AdvertEnd end : {AdvertEnd::Rewarded, AdvertEnd::Skipped}) {
        OopsManage::SetOopsRewardCount(150);
        adverts.ends.Add(end, 5);
        Ask("tu_a_r");
        Wait(2);
        EXPECT_EQ(OopsManage::GetOopsKey(), "tu_a_r");
        EXPECT_EQ(OopsManage::GetOopsRewardCount(), 150);
        Wait(5);
        EXPECT_EQ(OopsManage::GetOopsKey(), "");
        EXPECT_EQ(OopsManage::GetOopsRewardCount(), 0);
    }
}

} // namespace
} // namespace NerioGame
