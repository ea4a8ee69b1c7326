/*
 * Checks small parts of the gift screens: two widgets over game time, built from a few lines of
 * markup, and the data of a chest read from json.
 */
#include <cmath>

#include "engine/io/json.h"
#include "engine/ui/text.h"
#include "game/events/spare/holiday_gift_info.h"
#include "game/events/spare/red_pack_shake.h"
#include "game/events/spare/server_item_collection_data.h"
#include "tests/game/ui/widgets/widgets_test.h"
#include "tests/harness/game/game_test.h"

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
            // Angles may come as 0 to 360, so 345 is first turned into -15. Rounding to steps of 5
            // forgives small differences in timing: -15.8 still counts as -15.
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
    // Comes 0.1 seconds into the first bounce. After 0.19 more the icon is still below its resting
    // size of 0.8, and later it must be back at exactly 0.8, so overlapping bounces may not shift
    // it.
    info->Bounce(); // the next one has come
    Run(0.19);
    EXPECT_LT(info->TempTrans()->LocalScale().x, 0.8f);
    Run(0.2);
    EXPECT_FLOAT_EQ(info->TempTrans()->LocalScale().x, 0.8f);
}

using ItemCollectionTest = GameTest;

TEST_F(ItemCollectionTest, SeveralThingsLookLikeTheChestOfTheirNumber)
{
    StartAtHome();
    ServerItemCollectionData chest;
    ReadJson(R"({"gift_id":2,"num":1,"prizes":[{"id":3,"num":50}]})", chest);
    EXPECT_EQ(chest.DRItemCollection()->Icon, "Icons/chest");
    EXPECT_EQ(chest.prizes.at(0).num, 50);
    // Data that names no chest has no row, and the caller gets null.
    EXPECT_FALSE(ServerItemCollectionData().DRItemCollection());
}

} // namespace
} // namespace NerioGame
