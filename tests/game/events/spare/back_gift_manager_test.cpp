#include "game/events/spare/back_gift_manager.h"

#include "engine/io/http.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

struct BackGiftTest : engine::EngineTest
{
    static BackGiftManager& Gift() { return BackGiftManager::Instance(); }
    // Gifts exist for two days, so day 3 lies behind the list. The countdown of 90,000 seconds is
    // 25 hours, shown as "1d 1h".
    static ComeBackGift Days(bool hasSignIn, int day)
    {
        ComeBackGift gift;
        gift.enable = true;
        gift.sign_in_enable = hasSignIn;
        gift.sign_in.countdown = 90'000;
        gift.sign_in.round = 3;
        gift.sign_in.sign_day = day;
        gift.sign_in.gift = {{true, 1, {{2, 100}}}, {false, 2, {{3, 500}}}};
        return gift;
    }
    int Ask(std::string_view answer, const Action<>& ask)
    {
        int requests = 0;
        Http::SetStandIn(Bind(this, [answer, &requests](const HttpRequest&) {
            ++requests;
            HttpAnswer reply;
            // An empty answer stands for no connection, status 0 instead of 200.
            reply.status = answer.empty() ? 0 : 200;
            reply.body = answer;
            return reply;
        }));
        ask();
        // Ten seconds leave room for the repeated requests, which are counted too.
        Run(10);
        return requests;
    }
};

TEST_F(BackGiftTest, EachDayHasItsGift)
{
    struct Case
    {
        bool hasSignIn;
        int day, index, round, coinsOrDiamonds;
        std::string_view time;
    };
    // The index is the day less one. Day 0 gives -1 and day 3 gives 2, both outside the list, so
    // there is no gift and the amount counts as 0. Without the sign-in the day is ignored: the
    // first gift holds, with round 0 and no time left.
    for (auto& [hasSignIn, day, index, round, amount, time] : {Case{true, 1, 0, 3, 100, "1d 1h"},
                                                               {true, 2, 1, 3, 500, "1d 1h"},
                                                               {true, 3, 2, 3, 0, "1d 1h"},
                                                               {true, 0, -1, 3, 0, "1d 1h"},
                                                               {false, 2, 0, 0, 100, "00:00:00"}}) {
        Gift().SyncBackGift(Days(hasSignIn, day));
        EXPECT_EQ(Gift().CurrentDayIndex(), index) << day;
        EXPECT_EQ(Gift().CurrentRound(), round) << day;
        auto prizes = Gift().CurrentGift();
        EXPECT_EQ(prizes ? prizes->front().num : 0, amount) << day;
        EXPECT_EQ(Gift().CurrentCDFormat(), time) << day;
    }
}

TEST_F(BackGiftTest, TheServerDecidesWhatIsGiven)
{
    struct Case
    {
        std::string_view answer;
        bool isGiven;
        int requests;
    };
    // An answer that refuses is final after one request, while no answer at all is tried three
    // times.
    for (auto& [answer, isGiven, requests] :
         {Case{R"({"error_code":0})", true, 1}, {R"({"error_code":7})", false, 1}, {"", false, 3}}) {
        std::string log;
        Action<> claim = Bind(this, [this, &log] { Gift().ClaimBackReward(Bind(this, [&log] { log += "given"; })); });
        Action<> sign = Bind(this, [this, &log] {
            Gift().SignDailyBackReward(Bind(this, [&log](bool isSigned) { log += isSigned ? " signed" : " refused"; }));
        });
        EXPECT_EQ(Ask(answer, claim), requests);
        EXPECT_EQ(Ask(answer, sign), requests);
        // Claiming calls back on success alone, signing in either case, so a failure leaves just "
        // refused".
        EXPECT_EQ(log, isGiven ? "given signed" : " refused");
    }
}

} // namespace
} // namespace NerioGame
