/*
 * Checks the texts made from times, amounts and item counts against tables of expected results,
 * and when the pointer counts as over the interface. The formatting tests need no engine, while
 * the pointer test builds two pictures in the scene that UiTest provides.
 */
#include "game/data/item_text_formatter.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/spare/format_helpers.h"
#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

TEST(FormatHelpersTest, CountdownsAndDurations)
{
    EXPECT_EQ(FormatHelpers::FormatHms(3723), "01:02:03");
    // Hours aren't wrapped into days: 360000 / 3600 is 100.
    EXPECT_EQ(FormatHelpers::FormatHms(360000), "100:00:00");
    // Without a field for hours, the minutes run past 59: 4505 = 75 * 60 + 5.
    EXPECT_EQ(FormatHelpers::FormatMs(4505), "75:05");
    EXPECT_EQ(FormatHelpers::FormatMs(599), "09:59");
    // The hours appear above 3600 s, not at it, unless the second argument demands them.
    EXPECT_EQ(FormatHelpers::FormatClock(3600), "60:00");
    EXPECT_EQ(FormatHelpers::FormatClock(3601), "01:00:01");
    EXPECT_EQ(FormatHelpers::FormatClock(5, true), "00:00:05");
    // 93784 = 86400 + 2 * 3600 + 3 * 60 + 4, one day and the rest.
    EXPECT_EQ(FormatHelpers::FormatDhms(93784), "01:02:03:04");
    EXPECT_EQ(FormatHelpers::FormatUnitsDuration(3599), "59分59秒");
    // The two largest units are kept: 7505 s are 2 h 5 min 5 s, and the last 5 s are dropped.
    EXPECT_EQ(FormatHelpers::FormatUnitsDuration(7505), "2时5分");
}

TEST(FormatHelpersTest, LargeAmountsAreShortened)
{
    struct Case
    {
        const char* amount;
        const char* text;
    };
    // Up to eight digits are written out in groups; from 100,000,000 on, a suffix and three
    // decimals take over. Decimals are cut, so 123456789 ends in .456 and not .457, yet 999999999
    // is expected to go up to the next unit. A fraction below 1 gives 0.
    for (const Case& c : std::initializer_list<Case>{
             {"0.5", "0"},
             {"1", "1"},
             {"99999999", "99,999,999"},
             {"100000000", "100.000M"},
             {"123456789", "123.456M"},
             {"999999999", "1.000B"},
             {"1234567890", "1.234B"},
             {"12345678900", "12.345B"},
             {"5000000000000", "5.000T"},
         }) {
        EXPECT_EQ(FormatHelpers::FormatAmount(*Decimal::Read(c.amount)), c.text) << c.amount;
    }
    // Index 0 stands for no suffix and 21 is the last that has one; beyond it the text is empty
    // rather than an error.
    EXPECT_EQ(FormatHelpers::GetUnitSuffix(0), "");
    EXPECT_EQ(FormatHelpers::GetUnitSuffix(21), "vi");
    EXPECT_EQ(FormatHelpers::GetUnitSuffix(22), "");
}

struct PointerTest : UiTest
{
};

TEST_F(PointerTest, IsOverTheInterfaceWhenItHitsTwoElements)
{
    Picture(*root, "page", {0, 0, 200, 200});
    Picture(*root, "button", {0, 0, 100, 100});
    MoveTo({50, 50});
    EXPECT_TRUE(FormatHelpers::IsPointerOverUI());
    // This point lies on the page alone, and a single hit doesn't count.
    MoveTo({150, 50});
    EXPECT_FALSE(FormatHelpers::IsPointerOverUI());
}

TEST(ItemTextFormatterTest, AnAmountFollowsTheItemsStyle)
{
    struct Case
    {
        int id;
        ItemShowStype style;
        int num;
        const char* text;
    };
    // With Step the item's id decides the number of moves: 7 is passed, but id 13 gives 3, id 14
    // gives 5 and id 20 gives no text. Time takes seconds and cuts them to whole minutes, so 3599
    // is 59min; minutes of zero are left out after an hour. The style cast from 9 gives an empty
    // text.
    for (const Case& c : std::initializer_list<Case>{
             {3, ItemShowStype::Add, 5, "5"},
             {3, ItemShowStype::Mult, 3, "x3"},
             {13, ItemShowStype::Step, 7, "3 moves"},
             {14, ItemShowStype::Step, 7, "5 moves"},
             {20, ItemShowStype::Step, 7, ""},
             {3, ItemShowStype::Empty, 5, "5"},
             {3, static_cast<ItemShowStype>(9), 5, ""},
             {101, ItemShowStype::Time, 30, "0min"},
             {101, ItemShowStype::Time, 3599, "59min"},
             {101, ItemShowStype::Time, 3600, "1h"},
             {101, ItemShowStype::Time, 3660, "1h1min"},
         }) {
        DRItem item;
        item.Id = c.id;
        item.Style = static_cast<int>(c.style);
        EXPECT_EQ(ItemTextFormatter::FormatItemAmount(item, c.num), c.text) << c.id << " " << c.num;
    }
    DRItem coin;
    coin.Style = static_cast<int>(ItemShowStype::Add);
    EXPECT_EQ(ItemTextFormatter::FormatItemAmountSigned(coin, 5), "+5");
}

} // namespace
} // namespace NerioGame
