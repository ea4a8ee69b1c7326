#include <cmath>

#include "engine/ui/text.h"
#include "game/events/spare/holiday_gift_info.h"
#include "game/events/spare/red_pack_shake.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using GiftWidgetsTest = WidgetsTest;

TEST_F(GiftWidgetsTest, ARedPackLeansToOneSideAndToTheOtherAgainAndAgain)
{
    Object& pack = Show("<object><RedPackShake/></object>");
    std::vector<int> leans;
    Run(1);
    for (int round = 0; round < 2; ++round) {
        for (double seconds : {0.2, 0.4, 0.2}) {
            Run(seconds);
            leans.push_back(static_cast<int>(std::round(std::remainder(pack.LocalAngles().z, 360) / 5)) * 5);
        }
    }
    EXPECT_EQ(leans, std::vector({-15, 15, 0, -15, 15, 0}));
}

TEST_F(GiftWidgetsTest, CollectedHolidayGiftsAreCountedWithABounce)
{
    auto info = Show(R"(<object><HolidayGiftInfo giftNum="number" giftIcon="icon"/>
                          <object name="number"><Text/></object><object name="icon"><Image/></object></object>)")
                    .Get<HolidayGiftInfo>();
    info->UpdateHolidayGiftInfo({12});
    EXPECT_EQ(info->Find("number")->Get<Text>()->GetText(), "12");
    info->Bounce();
    Run(0.1);
    info->Bounce(); // the next one has come
    Run(0.19);
    EXPECT_LT(info->TempTrans()->LocalScale().x, 0.8f);
    Run(0.2);
    EXPECT_FLOAT_EQ(info->TempTrans()->LocalScale().x, 0.8f);
}

} // namespace
} // namespace NerioGame
