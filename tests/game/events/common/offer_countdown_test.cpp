/*
 * Tests the text of an offer's countdown and its survival of a restart. Begin sets the time, Tick
 * counts it down in each frame, and a new object under the same keys has nothing to show until
 * GoOn.
 */
#include "game/events/common/offer_countdown.h"

#include "engine/io/preferences.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

struct OfferCountdownTest : engine::EngineTest
{
    OfferCountdown offer{"offer_cd", "offer_cd_pause_time"};
};

TEST_F(OfferCountdownTest, SaysHowLongTheOfferLasts)
{
    EXPECT_EQ(offer.Text(), "00:00:00");
    // From a day upwards, hours are rounded by whole minutes: 88260 seconds are a day and 31
    // minutes and give 1h, one second less gives 0h. Below a day, fractions are cut off.
    for (auto [seconds, text] : {std::pair(90'000.0, "1d 1h"),
                                 {88'260.0, "1d 1h"},
                                 {88'259.0, "1d 0h"},
                                 {86'399.9, "23:59:59"},
                                 {59.0, "00:00:59"}}) {
        offer.Begin(seconds);
        EXPECT_EQ(offer.Text(), text);
    }
}

TEST_F(OfferCountdownTest, GoesOnWhileTheGameIsClosed)
{
    // 45 frames make one second, so 3601 - 1 - 600 = 3000 seconds are left.
    offer.Begin(3601);
    for (int frame = 0; frame < 45; ++frame) {
        Step();
        offer.Tick();
    }
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(600);
    OfferCountdown later("offer_cd", "offer_cd_pause_time");
    EXPECT_FALSE(later.IsThere());
    later.GoOn();
    EXPECT_NEAR(later.Left(), 3000, 0.6);
}

} // namespace
} // namespace NerioGame
