/*
 * Checks the three clubs and the old weekly membership: how long they last, when a daily gift is
 * ready, what they add to lives, moves and bonuses, and how their end is told. Tests join a club
 * directly through GlobalVipDataManager and then let time pass. Pass jumps and updates the
 * memberships itself, while Run lets the game's own frames find out, so the choice between them
 * decides what is tested.
 */
#include "game/shop/vip/global_vip_data_manager.h"

#include "engine/core/frame.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/vip/screens/vip_guide_dialog.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using enum VipLevel;
using Event = Constant::Event;
using Form = UIFormType;

struct ClubsTest : GameTest
{
    static GlobalVipDataManager& Clubs() { return GlobalVipDataManager::Instance(); }
    // Negative hours set the clock back. The product hours * 3600 is worked out as int first, so
    // hours must stay below about 596,000; the three years used here are 26,280.
    void Pass(int hours)
    {
        wallClock.utc = wallClock.utc + TimeSpan{hours * 3600 * TimeSpan::ticksPerSecond};
        Clubs().UpdateSliverGoldTimeState();
    }
    void CountEnds(EventId<> event)
    {
        EventManager::Instance().AddEventListener(event, Bind(this, [this] { ++ends; }));
    }
    int ends = 0;
};

TEST_F(ClubsTest, AMembershipHasOneGiftADay)
{
    StartAtHome();
    Clubs().StartSliverVip();
    EXPECT_TRUE(Clubs().HasVipRedDot());
    int gifts = 0;
    // Eleven steps reach hour 66 of the 72 that the club lasts. Its days are counted from joining,
    // not from midnight, so gifts are ready at hours 6, 24 and 48. Joining again at hour 36 must
    // not move the end, which the step to hour 72 after the loop shows.
    for (int hours = 6; hours < 72; hours += 6) {
        Pass(6);
        if (hours == 36) Clubs().StartSliverVip(); // joining again neither prolongs the club nor brings new gifts
        if (!Clubs().CanGetGoldDailyReward(Sliver)) continue;
        ++gifts;
        Clubs().UpdateDailyRewardGotDay(Sliver);
        EXPECT_FALSE(Clubs().CanGetGoldDailyReward(Sliver));
    }
    EXPECT_EQ(gifts, 3);
    EXPECT_TRUE(Clubs().hasSliverVip);
    Pass(6);
    EXPECT_FALSE(Clubs().hasSliverVip);
    EXPECT_FALSE(Clubs().CanGetGoldDailyReward(Sliver));
}

// It was years ahead when the club was joined, or is years behind for a while.
TEST_F(ClubsTest, AMembershipLastsItsDaysWhateverTheClockWas)
{
    constexpr int years = 3 * 365 * 24, days = 3 * 24 * 3600;
    StartAtHome();
    Clubs().StartSliverVip();
    Clubs().UpdateDailyRewardGotDay(Sliver);
    // The clock now stands years before the joining. The club keeps its full three days, no more,
    // and the gift already taken doesn't come back.
    Pass(-years);
    EXPECT_EQ(Clubs().RemainTime(Sliver), days);
    EXPECT_FALSE(Clubs().CanGetGoldDailyReward(Sliver));
    Pass(24);
    EXPECT_EQ(Clubs().RemainTime(Sliver), days - 24 * 3600);
    EXPECT_TRUE(Clubs().CanGetGoldDailyReward(Sliver));
    // Going forward by the same span puts the clock 24 hours after the joining, so two days, or
    // 172,800 seconds, must still remain.
    Pass(years);
    EXPECT_EQ(Clubs().RemainTime(Sliver), days - 24 * 3600);
}

TEST_F(ClubsTest, MembersAndTheirGiftsAreKnownAfterARestart)
{
    StartAtHome();
    Clubs().StartSliverVip();
    Clubs().StartOldVip(*Clubs().WeekVip);
    Pass(1);
    Clubs().UpdateDailyRewardGotDay(CrownVIP);
    GlobalVipDataManager::DestoryInstance();
    // The new instance knows the memberships and the gifts taken only after Init has read what was
    // saved.
    Clubs().Init();
    // The weekly membership gives 6 and the silver club 2; moves of clubs held together aren't
    // added up.
    EXPECT_EQ(Clubs().GetLevelMoves(), 6);
    EXPECT_TRUE(Clubs().CanGetGoldDailyReward(Sliver));
    EXPECT_FALSE(Clubs().CanGetGoldDailyReward(CrownVIP));
}

TEST_F(ClubsTest, AWeekThatWasPaidTwiceLastsTwo)
{
    StartAtHome();
    Clubs().StartNewVip();
    Pass(30);
    Clubs().UpdateDailyRewardGotDay(CrownVIP);
    Clubs().StartNewVip();
    // Paying again prolongs the week but doesn't bring a second gift on the same day.
    EXPECT_FALSE(Clubs().CanGetGoldDailyReward(CrownVIP));
    // Brings the time since the first payment to 30 + 281 = 311 hours, an hour short of 13 days. A
    // second week counted from its payment at hour 30 would have ended at hour 198.
    Pass(13 * 24 - 31);
    EXPECT_TRUE(Clubs().hasNewVip);
}

TEST_F(ClubsTest, EachClubChangesWhatItSays)
{
    struct Case
    {
        void (GlobalVipDataManager::*start)();
        int lives, moves;
        float coins, diamonds;
    };
    StartAtHome();
    // The clubs joined in earlier rounds stay, so the last row is for a member of all three. Lives
    // and moves remain 2 and the diamond bonus 0.25, so equal benefits don't add up. 0.25 is exact
    // as a float, which allows the plain comparison.
    for (auto& [start, lives, moves, coins, diamonds] : {Case{&GlobalVipDataManager::StartSliverVip, 2, 2, 0, 0},
                                                         {&GlobalVipDataManager::StartGoldVip, 2, 2, 0, 0.25f},
                                                         {&GlobalVipDataManager::StartNewVip, 2, 2, 0.25f, 0.25f}}) {
        (Clubs().*start)();
        EXPECT_EQ(Clubs().GetMaxLive(), lives);
        EXPECT_EQ(Clubs().GetLevelMoves(), moves);
        EXPECT_EQ(Clubs().GetCoinBonusRate(), coins);
        EXPECT_EQ(Clubs().GetDiamondBonusRate(), diamonds);
    }
    Clubs().StartOldVip(*Clubs().WeekVip);
    EXPECT_EQ(Clubs().GetLevelMoves(), 6);
    EXPECT_TRUE(Clubs().NoAdEnable());
    Pass(7 * 24);
    EXPECT_EQ(Clubs().GetLevelMoves(), 0);
    EXPECT_FALSE(Clubs().NoAdEnable());
}

TEST_F(ClubsTest, TheLastSecondIsToldOnce)
{
    StartAtHome();
    Clubs().StartGoldVip();
    CountEnds(Event::GoldVIPEnd);
    Pass(7 * 24 - 1);
    // The last hour runs in frames, because Pass would look for the end itself. After 3598 seconds
    // two are left; the next four go past the end, and later frames must not tell it again.
    Run(3598);
    EXPECT_EQ(ends, 0);
    EXPECT_TRUE(Clubs().hasDiamondVip);
    Run(4);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(Clubs().hasDiamondVip);
}

TEST_F(ClubsTest, WhatEndsWhileTheGamePausesIsToldAfterwards)
{
    StartAtHome();
    Clubs().StartSliverVip();
    CountEnds(Event::SliverVIPEnd);
    Frame::Pause(true);
    // Changes the clock directly, as Pass would update the clubs during the pause. Four days are
    // more than the silver club's three.
    wallClock.utc = wallClock.utc + TimeSpan{4 * 86'400 * TimeSpan::ticksPerSecond};
    Frame::Pause(false);
    Run(2);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(Clubs().hasSliverVip);
}

TEST_F(ClubsTest, DaysOfPlayInARowBringMore)
{
    struct Case
    {
        int daysLater, day, silver, crystals, crystalsOnceTaken;
    };
    StartAtHome();
    // Crystals grow by 5 a day up to 20. Once the day's gift is taken the count is that of the
    // next day: on day 2 it goes from 10 to 15. The last row leaves out a day, so the row of days
    // starts again at 1.
    for (auto& [daysLater, day, silver, crystals, onceTaken] : {Case{0, 1, 1, 5, 10},
                                                                {1, 2, 2, 10, 15},
                                                                {1, 3, 2, 15, 20},
                                                                {1, 4, 2, 20, 20},
                                                                {1, 5, 2, 20, 20},
                                                                {1, 6, 2, 20, 20},
                                                                {2, 1, 1, 5, 10}}) {
        Pass(24 * daysLater);
        EXPECT_EQ(Clubs().GetConsecutiveSignInDay(), day);
        EXPECT_EQ(Clubs().GetDailySliverCount(), silver);
        EXPECT_EQ(Clubs().GetDailyCrystalCount(), crystals);
        EXPECT_FALSE(Clubs().HasTodayBenefitsDailyGet());
        Clubs().GetBenefitsDailyReward();
        EXPECT_EQ(Clubs().GetDailyCrystalCount(), onceTaken);
    }
}

TEST_F(ClubsTest, AnAdvertWaitsForTheInvitationOnceADay)
{
    StartAtHome();
    int adverts = 0;
    Action<> show = Bind(this, [&adverts] { ++adverts; });
    Clubs().CheckShowGoldVipGuide(show); // the clubs haven't opened yet, so an advert is shown at once
    EXPECT_EQ(adverts, 1);

    auto& line = ProxyManager::userProxy()->Model().StoryLineConfig;
    // Four entries in front of the player's own open the clubs, so that the invitation can come.
    line.insert(line.begin(), 4, 0);
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(22);
    Clubs().CheckShowGoldVipGuide(show);
    Run(1);
    ASSERT_TRUE(IsOpen(Form::GoldVIPGuideDialog));
    // The advert is held back while the invitation is open, and closing it shows the advert at
    // once, without a frame in between. The second request on that day finds no invitation and
    // goes straight to the advert.
    EXPECT_EQ(adverts, 1);
    UIExtension::Get<VipGuideDialog>(Form::GoldVIPGuideDialog)->OnClickCloseBtn();
    EXPECT_EQ(adverts, 2);
    Run(1);
    Clubs().CheckShowGoldVipGuide(show);
    EXPECT_EQ(adverts, 3);
}

} // namespace
} // namespace NerioGame
