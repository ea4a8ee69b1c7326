/*
 * Follows a limited offer from the server's data to its button on the home page. Offer() sets the
 * data and sends the event that tells the page, then the tests let game time or the wall clock
 * run.
 */
#include "game/events/special_gift/special_gift_manager.h"

#include "engine/ui/text.h"
#include "game/framework/event_manager.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct SpecialGiftTest : GameTest
{
    SpecialGiftTest() { StartAtHome(); }
    static SpecialGiftManager& Gift() { return SpecialGiftManager::Instance(); }
    static std::string ButtonText()
    {
        auto button = Element("MainPageUI/SpecialGiftEntry");
        return button ? button->Find("pill/label")->Get<Text>()->GetText() : "hidden";
    }
    static void Offer(int seconds)
    {
        SpecialGiftData offer;
        offer.enable = true;
        offer.countdown = seconds;
        // The offer may open by itself twice a day.
        offer.pop_num = 2;
        Gift().SetModel(offer);
        EventManager::Instance().NotifyEvent(Constant::Event::GetCommonBootServerData);
    }
};

TEST_F(SpecialGiftTest, ItsButtonIsThereAsLongAsTheOffer)
{
    EXPECT_FALSE(Gift().CanShowGiftDialog());
    EXPECT_EQ(ButtonText(), "hidden");
    Offer(3600);
    EXPECT_EQ(ButtonText(), "01:00:00");
    Run(2.5);
    // 3,597.5 seconds are left, and the half is dropped.
    EXPECT_EQ(ButtonText(), "00:59:57");
    Offer(90'000);
    EXPECT_EQ(ButtonText(), "1d 1h");
    Offer(5);
    Run(6.1);
    EXPECT_EQ(ButtonText(), "hidden");
}

TEST_F(SpecialGiftTest, AnotherStartDoesNotProlongIt)
{
    Offer(3600);
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(1800);
    // A new manager has to work from the saved end of the offer. Counting the 3,600 seconds afresh
    // would give twice what is left.
    SpecialGiftManager::DestoryInstance();
    EXPECT_NEAR(Gift().CurrentCD(), 1800, 1);
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(1800);
    EXPECT_FALSE(Gift().CanShowEntrance());
}

TEST_F(SpecialGiftTest, OpensByItselfOnlySoOftenADay)
{
    Offer(90'000);
    for (int times = 0; times < 2; ++times) {
        EXPECT_TRUE(Gift().CanShowGiftDialog());
        Gift().AddShowCounter();
    }
    EXPECT_FALSE(Gift().CanShowGiftDialog());
    // Less than 24 hours, so the count follows the date and not the time since the last opening.
    // The offer itself still has 4,000 seconds.
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(86'000);
    EXPECT_TRUE(Gift().CanShowGiftDialog());
}

} // namespace
} // namespace NerioGame
