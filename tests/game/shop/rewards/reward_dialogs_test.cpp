/*
 * Opens the dialogs that hand over gifts and purchases, in a running game, and checks what they
 * show, when they pay and when they close. Rewards are written as text such as 3:10, an id and an
 * amount, and time is run in small pieces around the moments when something should happen. The
 * fixture counts close callbacks in one field, so a dialog that reports its closing twice is
 * noticed.
 */
#include "engine/core/rectangle.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/item_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/shop/rewards/common_reward_dialog.h"
#include "game/shop/rewards/common_rewards_dialog.h"
#include "game/shop/rewards/purchase_success_dialog.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using Form = UIFormType;

class RewardDialogsTest : public GameTest
{
protected:
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static std::vector<RewardItem> Rewards(std::string_view text) { return ItemManager::Instance().RewardsIn(text); }
    Action<> Closed()
    {
        return Bind(this, [this] { ++closed; });
    }

    int closed = 0;
};

TEST_F(RewardDialogsTest, AFreeGiftIsThePlayersOnceWhateverHappens)
{
    StartAtHome();
    // The first number is diamonds and the second coins, and a reward of zero gets no cell. The
    // coins are held back until the tap: the player still has 100 here.
    CommonRewardDialog::ShowDialog(0, 50, "att", Closed());
    Run(0.5);
    EXPECT_EQ(Player().CoinCount, 100);
    EXPECT_TRUE(Element("CommonRewardDialog/coinCell"));
    EXPECT_FALSE(Element("CommonRewardDialog/diamondCell"));
    // The second tap must neither pay nor close again. The coins are there within 0.8 seconds,
    // while the dialog stays for 2 and is gone by 2.3.
    for (int i = 0; i < 2; ++i) Tap("CommonRewardDialog/Background");
    Run(0.8);
    EXPECT_EQ(Player().CoinCount, 150);
    Run(1.2);
    EXPECT_TRUE(IsOpen(Form::CommonRewardDialog));
    Run(0.3);
    EXPECT_FALSE(IsOpen(Form::CommonRewardDialog));
    EXPECT_EQ(Player().CoinCount, 150);
    EXPECT_EQ(closed, 1);

    CommonRewardDialog::ShowDialog(20, 10, "shop", Closed());
    Run(0.5);
    EXPECT_LT(Element("CommonRewardDialog/diamondCell")->Position().x,
              Element("CommonRewardDialog/coinCell")->Position().x);
    // Closing by another way pays as well: 150 and 10 make 160 coins, and no debt is left over.
    UIExtension::CloseUIForm(Form::CommonRewardDialog); // without a tap
    Run(0.5);
    EXPECT_EQ(Player().CoinCount, 160);
    EXPECT_EQ(Player().DiamondCount, 20);
    EXPECT_TRUE(ProxyManager::owedProxy()->Model().debts.empty());
}

TEST_F(RewardDialogsTest, RewardsStandInRowsByTheirKind)
{
    // The rows text lists the ids in the order shown, with a bar after each row. The given order
    // doesn't decide: in the last case 4, 5 and 6 come first but stand in the last row. Cells are
    // 84 wide, a single one grows to 132, and with three rows they shrink to 66.
    struct
    {
        const char* rewards;
        const char* rows;
        float width; // of each cell
    } cases[] = {
        {"101:900,3:10,9:1,2:5", "101 3 2 9 | ", 84},
        {"2:5,9:1,11:1", "2 | 9 11 | ", 84},
        {"3:10", "3 | ", 132},
        {"4:1,5:1,6:1,2:5,3:1,9:1,11:1", "2 3 | 9 11 | 4 5 6 | ", 66},
    };
    StartAtHome();
    for (auto& each : cases) {
        SCOPED_TRACE(each.rewards);
        CommonRewardsData data{.ItemDatas = Rewards(each.rewards), .CloseAction = Closed()};
        UIExtension::OpenUIForm(Form::CommonRewardsDialog, data);
        Run(0.5);
        auto& rows = Element("CommonRewardsDialog/itemCells")->Get<ItemCells>()->HorizonCellList;
        std::string shown;
        for (int i = 0; i < rows.ShownCount(); ++i) {
            auto& slots = rows.GetItem(i)->SlotRewards;
            for (int j = 0; j < slots.ShownCount(); ++j) {
                shown += std::to_string(slots.GetItem(j)->itemData->rewardID) + " ";
                EXPECT_EQ(slots.GetItem(j)->Rect()->Width(), each.width);
            }
            shown += "| ";
        }
        EXPECT_EQ(shown, each.rows);
        Tap("CommonRewardsDialog/button");
        Run(0.4);
        EXPECT_FALSE(IsOpen(Form::CommonRewardsDialog));
    }
    EXPECT_EQ(closed, 4);
}

TEST_F(RewardDialogsTest, WhatFliesAwayKeepsTheDialogUntilItHasLanded)
{
    StartAtHome();
    CommonRewardsData data{.ItemDatas = Rewards("2:5,3:10"),
                           .Options = CommonRewardsOptions::ParticalBg | CommonRewardsOptions::TrailAnimation,
                           .CloseAction = Closed()};
    UIExtension::OpenUIForm(Form::CommonRewardsDialog, data);
    Run(0.6);
    EXPECT_TRUE(Element("CommonRewardsDialog/lights/second"));
    // The handler is called directly, twice in a row, so the dialog itself has to ignore the
    // second call. It closes between 1.1 and 1.3 seconds later.
    for (int i = 0; i < 2; ++i) Element("CommonRewardsDialog")->Get<CommonRewardsDialog>()->OnGetClick();
    Run(1.1);
    EXPECT_EQ(closed, 0);
    Run(0.2);
    EXPECT_EQ(closed, 1);
}

TEST_F(RewardDialogsTest, APurchaseIsUnwrappedOnShelves)
{
    // The shelves text holds the content of each cell, with a bar after each of the three rows,
    // filled or not. An amount of 600 for 105 or 106 is in seconds and reads 10min. A cell that
    // stands alone is 140 wide and high instead of 54.
    struct
    {
        const char* rewards;
        const char* shelves;
        float side;
    } cases[] = {
        {"3:1000,5:3,11:2", "+1000 | x3 | x2 | ", 54},
        {"106:600,105:600", "10min | | 10min | ", 54},
        {"2:500", "+500 | | | ", 140},
    };
    StartAtHome();
    for (auto& each : cases) {
        SCOPED_TRACE(each.rewards);
        PurchaseSuccessData data{.RewardItems = Rewards(each.rewards), .CloseAction = Closed()};
        // This debt isn't among the rewards shown. The dialog settles it on opening, so the
        // crystals are there after one step and before any press.
        data.Owed = ProxyManager::owedProxy()->Owe({"test", {{Constant::Item::Crystal, "", 300}}});
        int crystals = Player().CrystalCount;
        UIExtension::OpenUIForm(Form::PurchaseSuccessDialogExp, data);
        Step();
        EXPECT_EQ(Player().CrystalCount, crystals + 300) << "owed until it opens";
        Run(1.2);
        std::string shown;
        for (auto shelf : {"firstRow", "secondRow", "thirdRow"}) {
            auto row = Element(std::string("PurchaseSuccessDialogExp/") + shelf);
            for (Object* cell : row ? row->Children() : std::vector<Object*>()) {
                if (!cell->IsActive() || !cell->Get<PurchaseSuccessCell>()) continue;
                shown += cell->Get<PurchaseSuccessCell>()->data.Content + " ";
                EXPECT_EQ(cell->Rect()->Size(), Vec2(each.side));
            }
            shown += "| ";
        }
        EXPECT_EQ(shown, each.shelves);

        closed = 0;
        for (int i = 0; i < 2; ++i) Element("PurchaseSuccessDialogExp")->Get<PurchaseSuccessDialog>()->OnGetClick();
        Run(1.1);
        EXPECT_EQ(closed, 0);
        Run(0.2);
        EXPECT_EQ(closed, 1);
    }
}

template<class Cell> void ExpectAllAboveTheButton(const Object& dialog)
{
    // Both boxes are measured in the dialog's own space, where up is positive, so cells and button
    // can be compared.
    Box button = dialog.Find("panel/button")->Rect()->BoundsIn(*dialog.Rect()), screen = dialog.Rect()->Local();
    auto cells = dialog.GetAllBelow<Cell>();
    // One cell for each of the 16 gifts; if none were found, the loop would check nothing and
    // pass.
    EXPECT_EQ(cells.size(), 16u);
    for (Cell* cell : cells) {
        Box box = cell->Rect()->BoundsIn(*dialog.Rect());
        EXPECT_GT(box.Left(), screen.Left());
        EXPECT_LT(box.Right(), screen.Right());
        EXPECT_GT(box.Bottom(), button.Top());
    }
}

TEST_F(RewardDialogsTest, AWholeSeasonsGiftsHaveRoom)
{
    auto gifts = Rewards("2:9,3:9,101:9,4:1,5:1,6:1,7:1,8:1,9:1,10:1,11:1,12:1,102:60,103:60,104:60,105:60");
    StartAtHome();
    UIExtension::OpenUIForm(Form::CommonRewardsDialog, CommonRewardsData{.ItemDatas = gifts});
    UIExtension::OpenUIForm(Form::PurchaseSuccessDialogExp, PurchaseSuccessData{.RewardItems = gifts});
    Run(2);
    ExpectAllAboveTheButton<RewardItemCellV1>(*Element("CommonRewardsDialog"));
    ExpectAllAboveTheButton<PurchaseSuccessCell>(*Element("PurchaseSuccessDialogExp"));
}

TEST_F(RewardDialogsTest, TheShopTakesPressesWhileAPurchaseFliesUnlessMoreFollows)
{
    StartAtHome();
    // Tells whether the shop is still open after a press on its close button while the purchase is
    // on its way; true means that the press did not get through. The last two seconds let
    // everything finish before the next call.
    auto isShopOpenAfterGet = [this](Action<> next, double seconds) {
        UIExtension::OpenUIForm(Form::ShopDialog);
        UIExtension::OpenUIForm(Form::PurchaseSuccessDialogExp,
                                PurchaseSuccessData{.RewardItems = Rewards("2:500"), .CloseAction = std::move(next)});
        Run(1);
        Tap("PurchaseSuccessDialogExp/button");
        Run(seconds);
        TapAt(MiddleOf(*Element("ShopDialog/closeButton")));
        bool isOpen = IsOpen(Form::ShopDialog);
        Run(2);
        return isOpen;
    };
    constexpr double underWay = 0.5, justLanded = 1.25;
    // A following action holds presses back while the purchase flies; by 1.25 seconds it has
    // landed.
    EXPECT_FALSE(isShopOpenAfterGet({}, underWay));
    EXPECT_TRUE(isShopOpenAfterGet(Closed(), underWay));
    EXPECT_FALSE(isShopOpenAfterGet(Closed(), justLanded));
}

TEST_F(RewardDialogsTest, CountersHearOfAPurchaseWhenItArrives)
{
    StartAtHome();
    int changes = 0;
    auto count = Bind(this, [&changes] { ++changes; });
    EventManager::Instance().AddEventListener(Constant::Event::UserDataDiamondChangeNotify, count);
    for (bool canFly : {true, false}) {
        SCOPED_TRACE(canFly);
        UIExtension::OpenUIForm(Form::PurchaseSuccessDialogExp,
                                PurchaseSuccessData{.RewardItems = Rewards("2:500"), .CanFly = canFly});
        Run(0.5);
        changes = 0;
        Tap("PurchaseSuccessDialogExp/button");
        // With flight the listeners hear on landing, without it during the press itself, and in
        // both cases once.
        EXPECT_EQ(changes, canFly ? 0 : 1);
        Run(3);
        EXPECT_EQ(changes, 1);
    }
}

} // namespace
} // namespace NerioGame
