#include "device/desktop/desktop_adverts.h"
#include "game/shop/ads/business_manager.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using device::AdvertEnd;
using device::DesktopAdverts;

struct RewardedAdvertsTest : FormsFixture
{
    RewardedAdvertsTest() : FormsFixture({{10009, false}, {10013, false}})
    {
        app::Framework::Add<app::Localization>();
        Run(2); // no request yet, but the clock begins anywhere
    }
    void Ask(std::string_view unit)
    {
        auto hear = [this](const char* what) {
            return Bind(this, [this, what](const std::string& unit) { heard += what + unit + " "; });
        };
        BusinessManager::Instance().ShowRewardedAD(unit, hear("reward "), hear("fail "),
                                                   Bind(this, [this] { heard += "too soon "; }), hear("shown "));
    }
    void Wait(double seconds)
    {
        Run(seconds);
        Settle();
    }

    DesktopAdverts& adverts = DesktopAdverts::Current();
    std::string heard;
};

TEST_F(RewardedAdvertsTest, OneIsLoadedWhenItIsAskedForAndRewards)
{
    BusinessManager::Instance().Init();
    adverts.loadSeconds = 1;
    adverts.ends.Add(AdvertEnd::Rewarded, 5);
    Ask("tu_a_r");
    Wait(0.5);
    EXPECT_EQ(heard, "");
    Ask("tu_b_r");
    EXPECT_EQ(heard, "too soon ");
    Wait(7);
    EXPECT_EQ(heard, "too soon shown tu_a_r reward tu_a_r ");
}

TEST_F(RewardedAdvertsTest, ALateRewardReachesThoseWhoAskedForIt)
{
    BusinessManager::Instance().Init();
    Wait(0.1);
    adverts.ends.Add(AdvertEnd::Rewarded, 6);
    adverts.ends.Add(AdvertEnd::Skipped, 1);
    Ask("tu_a_r");
    Wait(2);
    adverts.Load("RewardVideo", "tu_b_r");
    Wait(0.1);
    Ask("tu_b_r");
    Wait(6);
    EXPECT_EQ(heard, "shown tu_a_r shown tu_b_r reward tu_a_r ");
}

TEST_F(RewardedAdvertsTest, WithoutOneThePlayerIsToldAndCanAskAgain)
{
    BusinessManager::Instance().Init();
    adverts.hasAdverts = false;
    Wait(0.1);
    Ask("tu_a_r");
    Wait(2);
    EXPECT_EQ(heard, "fail tu_a_r ");
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::GlobalToast));
    adverts.hasAdverts = true;
    adverts.ends.Add(AdvertEnd::Rewarded);
    Ask("tu_a_r");
    Wait(2);
    EXPECT_EQ(heard, "fail tu_a_r shown tu_a_r reward tu_a_r ");
}

} // namespace
} // namespace NerioGame
