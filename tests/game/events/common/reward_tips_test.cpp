/*
 * Checks where a reward bubble is placed, what it shows and how it hides. The fixture hangs a copy
 * of its template into the home page, so the bubble has a real screen around it. RefreshContext
 * fills it with gifts and OnlyRefreshContext with words; both place it beside a given point, and
 * ShowHide turns it on and off.
 */
#include "game/events/common/corvelle_season_tips.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "game/framework/constant.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct RewardTipsTest : GameTest
{
    RewardTipsTest()
    {
        StartAtHome();
        auto page = Element("MainPageUI");
        tips = Assets::Load<Template>("Forms/RewardTips")->Instantiate<CorvelleSeasonTips>(*page);
        tips->ShowHide(true);
    }
    Ref<Object> At(std::string_view path) const { return tips->Find(path); }
    Vec2 Point() const { return At("GiftRoot")->Rect()->Position(); }

    Ref<CorvelleSeasonTips> tips;
};

TEST_F(RewardTipsTest, PointsAtWhatItTellsOf)
{
    std::vector<RewardItem> gift = {{Constant::Item::Coin, "", 50}, {Constant::Item::Diamond, "", 7}};
    struct
    {
        bool free, top;
        Vec2 moved, pivot;
    } cases[] = {{true, true, {-75, -31}, {0, 1}},
                 {true, false, {-75, 25}, {0, 0}},
                 {false, true, {75, -31}, {1, 1}},
                 {false, false, {75, 25}, {1, 0}}};
    // The bubble grows away from its target: the first flag picks the side and mirrors the
    // background, the second picks whether it hangs down or stands up. With both set, the point
    // (0, 40) moves by (-75, -31) to (-75, 9), and the pivot is the upper left corner.
    for (auto [free, top, moved, pivot] : cases) {
        tips->RefreshContext(gift, "", free, top, {0, 40}, {});
        EXPECT_EQ(Point(), Vec2(0, 40) + moved);
        EXPECT_EQ(At("GiftRoot")->Rect()->Pivot(), pivot);
        EXPECT_EQ(At("GiftRoot/Bg")->LocalScale().x, free ? -1 : 1);
    }
    EXPECT_FALSE(At("GiftRoot/Content")->IsActive());
    // Four refreshes with the same two gifts leave two cells, so earlier ones don't pile up.
    EXPECT_EQ(At("GiftRoot/GiftHorizonRoot")->GetAllBelow<RewardItemCellV1>().size(), 2u);
}

TEST_F(RewardTipsTest, StaysOnTheScreen)
{
    // Five gifts in one row are too wide for a bubble that reaches to the left from the middle. It
    // is filled while hidden, and once shown its edge must lie 6 units inside the screen.
    std::vector<RewardItem> gift(5, {Constant::Item::Coin, "", 50});
    tips->ShowHide(false);
    tips->SetGridGroupRowCount(5);
    tips->RefreshContext(gift, "", false, true, {0, 0}, {});
    tips->ShowHide(true);
    EXPECT_NEAR(At("GiftRoot/Bg")->Rect()->BoundsIn(*tips->Rect()).Left(), tips->Rect()->Local().Left() + 6, 0.1);
}

TEST_F(RewardTipsTest, WordsTakeThePlaceOfGiftsAndHidingIsAtOnce)
{
    tips->RefreshContext({{Constant::Item::Coin, "", 50}}, "", true, true, {0, 0}, {});
    tips->OnlyRefreshContext("", true, true, {10, 0}, {});
    EXPECT_TRUE(At("GiftRoot/GiftHorizonRoot")->IsActive());
    tips->OnlyRefreshContext("Four more crowns", true, true, {10, 0}, {});
    EXPECT_FALSE(At("GiftRoot/GiftHorizonRoot")->IsActive());
    EXPECT_TRUE(At("GiftRoot/Content")->IsActive());

    // Hiding comes 0.1 seconds after showing. An animation still under way must not bring the
    // bubble back later, hence the second look after half a second.
    tips->ShowHide(true);
    Run(0.1);
    tips->ShowHide(false);
    EXPECT_FALSE(tips->Owner().IsActive());
    Run(0.5);
    EXPECT_FALSE(tips->Owner().IsActive());
}

} // namespace
} // namespace NerioGame
