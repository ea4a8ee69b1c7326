/*
 * Plays the wardrobe dialog from the home page on: clothes and rooms are tried on, bought and
 * taken off, the panel is dragged, and the guide is followed. EnterWardrobe prepares the player
 * and then taps the way in, so whatever the dialog needs on opening must be set before it. Clothes
 * are looked up by item id and tapped through the name of the cell that shows them at that moment.
 * A purchase isn't settled by the tap on the price, so tests let about three seconds pass before
 * they read money and ownership. Trying on changes what she wears, which Wears reads, but not what
 * is recorded for her.
 */
#include "game/dressup/wardrobe_ui/wardrobe_dialog.h"

#include <gmock/gmock.h>

#include "engine/core/input.h"
#include "engine/render/screen.h"
#include "engine/ui/image.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using testing::ElementsAre;

constexpr int32_t mila = 2001;
constexpr int32_t tee = 10119, jeans = 10201; // worn from the start

struct WardrobeDialogTest : GameTest
{
    // She has the clothes in `owned`; `others` are for sale.
    void EnterWardrobe(const std::vector<int32_t>& owned, const std::vector<int32_t>& others = {})
    {
        StartAtHome();
        auto& player = Player().Model();
        // The story and the level are both brought far enough for the button on the home page to
        // lead inside.
        player.StoryLineConfig = {11, 12, 13, 14, 15, 1};
        MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(WardrobeExperimentManager::WardrobeUnlockLevel);
        // Unless a test is about the guide, it's ended here, since it would otherwise open over
        // the dialog.
        if (!isGuided) {
            ProxyManager::WardrobeOneProxy()->SetGuideStep(UserModel::Wardro5);
            ProxyManager::WardrobeOneProxy()->GuideFinish();
        }
        // Owned clothes go first. An id in both lists would stay hers, as unlocking with None
        // doesn't take ownership away.
        wardrobe().UnlockPart(owned, UnlockPartState::Own);
        wardrobe().UnlockPart(others, UnlockPartState::None);
        Tap("MainPageUI/wardrobeBtn");
        RunUntil([] { return IsOpen(UIFormType::WardrobeDialog); }, 3);
        Run(1.5);
    }
    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    static WardrobeManager& wardrobe() { return WardrobeManager::Instance(); }
    // Valid once somebody has been loaded, so call it after EnterWardrobe.
    static MixAndMatchSkinBaseManager& Her() { return *wardrobe().curCharacter; }
    static const DRWardrobe& Row(int32_t id) { return *GameEntry::DataTable()->Get<DRWardrobe>().Find(id); }
    // Compares the skin path on her body, so it's also true for what she merely tries on.
    static bool Wears(int32_t id) { return Her().HasSkinPath(Row(id).SkinPathWardrobe); }

    // Returns the cells in the order of the children, which is the order on screen. Inactive cells
    // and those with item id 0 are left out.
    static std::vector<DressItem*> Cells()
    {
        std::vector<DressItem*> cells;
        for (Object* child : Element("WardrobeDialog/Content")->Children()) {
            auto cell = child->Get<DressItem>();
            if (child->IsActive() && cell && cell->itemId != 0) cells.push_back(cell.Get());
        }
        return cells;
    }
    static std::vector<int32_t> Shown()
    {
        std::vector<int32_t> ids;
        for (auto* cell : Cells()) ids.push_back(cell->itemId);
        return ids;
    }
    // Searches anew on each call, because a cell may show another item once the list has changed.
    // Don't keep the reference across a change of tab.
    static DressItem& CellOf(int32_t id)
    {
        for (auto* cell : Cells()) {
            if (cell->itemId == id) return *cell;
        }
        throw Error("the list doesn't show it");
    }
    void TapCell(int32_t id) { Tap("WardrobeDialog/" + CellOf(id).Owner().Name()); }
    void TapPrice(int32_t id) { Tap("WardrobeDialog/" + CellOf(id).Owner().Name() + "/BuyButton"); }
    // The step after the press lets the dialog see the finger at its starting point. The whole way
    // is then covered in one move before the release.
    void Drag(Vec2 from, Vec2 way)
    {
        Input::PointerMoved(from);
        Input::PointerChanged(0, true);
        Step();
        Input::PointerMoved(from + way);
        Step();
        Input::PointerChanged(0, false);
        Step(2);
    }
    // The button btn1, which raises the panel, can be found only while the panel is down.
    static bool IsPanelUp() { return !Element("WardrobeDialog/btn1"); }

    // Set it before EnterWardrobe, which reads it once.
    bool isGuided = false;
};

TEST_F(WardrobeDialogTest, OpensBehindItsDoorsAndLeadsHome)
{
    EnterWardrobe({}, {10401});
    EXPECT_FALSE(IsOpen(UIFormType::MainPageUI));
    EXPECT_EQ(Her().characterID, mila);
    EXPECT_THAT(Shown(), ElementsAre(10401));
    Tap("WardrobeDialog/BackBtn");
    Run(1.5);
    EXPECT_FALSE(IsOpen(UIFormType::WardrobeDialog));
    auto home = UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
    ASSERT_TRUE(home && home->CurrentMixSkinManager());
    // The home page has its own character with the id 1, not the wardrobe's 2001.
    EXPECT_EQ(home->CurrentMixSkinManager()->characterID, 1);

    EventManager::Instance().AddEventListener(Constant::Event::ChangeWardrobeBg, Bind(this, [] { Note("moved"); }));
    EventManager::Instance().NotifyEvent(Constant::Event::UpdateShopInfo);
    EXPECT_EQ(TakeNotes(), ""); // the shop's news doesn't change the home page's room
}

TEST_F(WardrobeDialogTest, TheBestAndThenTheLatestComeFirst)
{
    EnterWardrobe({10402}, {10401, 10407, 10410, 10411, 10412});
    // The times are set by hand, as clothes unlocked in one go give no useful order. 10401 is the
    // latest with 200 and still comes fourth, behind the better ones, but ahead of 10411 in spite
    // of its lower id. Where the times are equal, the higher id leads, as with 10412, 10410 and
    // 10402.
    for (auto& item : ProxyManager::WardrobeProxy()->Model().unlockWardrobeList)
        item.Time = item.Id == 10401 ? 200 : 100;
    EventManager::Instance().NotifyEvent(Constant::Event::UpdateWardrobeList);
    EXPECT_THAT(Shown(), ElementsAre(10412, 10410, 10402, 10401, 10411, 10407));
    auto list = Element("WardrobeDialog/Content");
    EXPECT_EQ(list->Children().back()->Name(), "LockDressItem");
    EXPECT_EQ(list->Get<GridGroup>()->Align(), TextAlign::MiddleCenter);

    Tap("WardrobeDialog/toggle");
    EXPECT_THAT(Shown(), ElementsAre(10402));
    EXPECT_EQ(list->Get<GridGroup>()->Align(), TextAlign::MiddleLeft);
}

TEST_F(WardrobeDialogTest, AWiderWindowShowsMoreClothes)
{
    EnterWardrobe({});
    for (auto row : GameEntry::DataTable()->Get<DRWardrobe>().Rows())
        wardrobe().UnlockPart({row->Id}, UnlockPartState::None);
    EventManager::Instance().NotifyEvent(Constant::Event::UpdateWardrobeList);
    Run(0.5);
    // The size changes while the list is on display, so the list has to notice by itself that cell
    // 25 has come into view and needs its image.
    Screen::SetSize(1920, 1008);
    Run(0.5);
    auto cells = Cells();
    ASSERT_GT(cells.size(), 25u);
    EXPECT_TRUE(cells[25]->Owner().Find("ItemImage")->Get<Image>()->IsEnabled());
}

TEST_F(WardrobeDialogTest, WhatIsTriedOnCanBeBoughtOnce)
{
    EnterWardrobe({}, {10401, 10407});
    Player().AddMoney(800, true);
    TapCell(10407);
    EXPECT_TRUE(Wears(10407));
    EXPECT_THAT(wardrobe().GetChartacterSkinList(mila), testing::Not(testing::Contains(10407)));
    // The second tap comes while the first payment is still running. The 800 would cover two
    // payments of 350, so the 450 left at the end show that one was made.
    TapPrice(10407);
    TapPrice(10407);
    TapCell(10401);
    TapPrice(10401); // the money for the first one is still on its way
    Run(3);
    EXPECT_EQ(Player().Model().MoneyCount, 450);
    EXPECT_EQ(wardrobe().GetUnlockPartState(10407), 1);
    EXPECT_EQ(wardrobe().GetUnlockPartState(10401), 0);
    EXPECT_FALSE(CellOf(10407).IsForSale());
    EXPECT_TRUE(Wears(10407));
}

TEST_F(WardrobeDialogTest, WhatHasNoPriceIsOnlyTriedOn)
{
    EnterWardrobe({}, {10401, 10407});
    auto rows = GameEntry::DataTable()->Get<DRWardrobe>();
    // Two ways of having no price: a price type of -1, and a negative amount. Either hides both
    // the text and the button, and the piece can still be worn.
    rows.Find(10401)->PriceType = -1;
    rows.Find(10407)->Price = -350;
    EventManager::Instance().NotifyEvent(Constant::Event::UpdateWardrobeList);
    for (int32_t id : {10401, 10407}) {
        TapCell(id);
        EXPECT_TRUE(Wears(id));
        std::string cell = "WardrobeDialog/" + CellOf(id).Owner().Name();
        EXPECT_FALSE(Element(cell + "/ItemPriceText"));
        EXPECT_FALSE(Element(cell + "/BuyButton"));
    }
}

TEST_F(WardrobeDialogTest, ThePurchaseIsWhatWasTappedWhateverTheCellShowsThen)
{
    EnterWardrobe({}, {10401, 10101});
    Player().AddMoney(350, true);
    TapCell(10401);
    TapPrice(10401);
    // Changing the tab in the middle of the payment leaves the list with another piece, 10101. The
    // payment has to remember 10401 instead of asking a cell what it shows.
    Tap("WardrobeDialog/Top");
    EXPECT_THAT(Shown(), ElementsAre(10101));
    Run(3);
    EXPECT_EQ(wardrobe().GetUnlockPartState(10401), 1);
    EXPECT_EQ(wardrobe().GetUnlockPartState(10101), 0);
    EXPECT_TRUE(CellOf(10101).IsForSale());
}

TEST_F(WardrobeDialogTest, WhoLacksMoneyReadsWhereItComesFrom)
{
    EnterWardrobe({}, {10401, 10402});
    TapCell(10401);
    TapPrice(10401);
    Run(0.5);
    EXPECT_TRUE(IsOpen(UIFormType::WardrobeMoneyTipsDialog));
    EXPECT_EQ(wardrobe().GetUnlockPartState(10401), 0);
}

TEST_F(WardrobeDialogTest, TheShopLeadsBackToThePurchase)
{
    EnterWardrobe({}, {10402});
    // The first round ends with 1100 coins, which is still too little, so closing the shop buys
    // nothing. The second brings 2200, and closing the shop then completes the purchase and leaves
    // 200.
    for (int32_t coins : {1000, 1100}) { // she has 100 and needs 2000
        TapCell(10402);
        // A tap on something she already wears takes it off. In the second round she may still
        // have it on, and then another tap is needed to put it back.
        if (!Wears(10402)) TapCell(10402);
        TapPrice(10402);
        Run(0.5);
        ASSERT_TRUE(IsOpen(UIFormType::ShopDialog));
        EXPECT_EQ(wardrobe().GetUnlockPartState(10402), 0);
        Player().AddCoin(coins, true);
        UIExtension::CloseUIForm(UIFormType::ShopDialog);
        Run(1);
    }
    EXPECT_EQ(wardrobe().GetUnlockPartState(10402), 1);
    EXPECT_EQ(Player().Model().CoinCount, 200);
}

TEST_F(WardrobeDialogTest, NobodyPaysForWhatAGiftBroughtMeanwhile)
{
    EnterWardrobe({}, {10401});
    Player().AddMoney(350, true);
    TapCell(10401);
    TapPrice(10401);
    // The piece becomes hers between the tap and the payment. The money must stay at 350, and
    // IsPaying must be reset on this path, too.
    wardrobe().UnlockPart({10401}, UnlockPartState::Own);
    Run(3);
    EXPECT_EQ(Player().Model().MoneyCount, 350);
    EXPECT_FALSE(wardrobe().IsPaying);
}

TEST_F(WardrobeDialogTest, PiecesGoTogether)
{
    EnterWardrobe({10401, 10102}, {10407});
    TapCell(10401);
    TapCell(10401);
    EXPECT_FALSE(Wears(10401));
    EXPECT_TRUE(Wears(tee) && Wears(jeans)); // never without
    TapCell(10401);
    EXPECT_TRUE(Wears(10401));
    EXPECT_FALSE(Wears(tee));

    Tap("WardrobeDialog/Top");
    TapCell(10102);
    // The top replaces the dress, and the jeans come back because her legs would be bare
    // otherwise. The tee doesn't, since the top has its place.
    EXPECT_FALSE(Wears(10401));
    EXPECT_TRUE(Wears(10102) && Wears(jeans));
    EXPECT_TRUE(wardrobe().ShowSelcet(10102));
}

// Gloves and glasses are both accessories, of which she wears one.
TEST_F(WardrobeDialogTest, OfEachPartSheWearsOne)
{
    constexpr int32_t glasses = 11204, gloves = 11001;
    EnterWardrobe({glasses}, {gloves});
    TapCell(glasses);
    TapCell(gloves);
    EXPECT_TRUE(Wears(gloves));
    EXPECT_FALSE(Wears(glasses));
    // Lowering the panel drops the gloves, which aren't hers, and she gets back the glasses she
    // owns and wore before.
    Tap("WardrobeDialog/Bottom/hideBottom");
    Run(0.5);
    EXPECT_FALSE(Wears(gloves)); // she only tried them on
    EXPECT_TRUE(Wears(glasses));
}

TEST_F(WardrobeDialogTest, OnePieceMayStandForSeveral)
{
    EnterWardrobe({}, {10401});
    // The row is changed before the tap, because dressing her reads it: the two listed skins go on
    // in place of 10401 itself.
    auto set = GameEntry::DataTable()->Get<DRSkins>().Find(10401);
    set->IsMultiSkin = true;
    set->MultiSkins = {10102, 10604};
    TapCell(10401);
    EXPECT_TRUE(Wears(10102) && Wears(10604));
    EXPECT_FALSE(Wears(10401));
}

// With the panel down, she is seen from head to foot, without what she tried on.
TEST_F(WardrobeDialogTest, ThePanelFollowsTheFinger)
{
    EnterWardrobe({}, {10401});
    TapCell(10401);
    // The rows build on each other, as each drag starts from where the last one left the panel. A
    // way of -44 is too short and -45 lowers it; {60, -50} goes more sideways than down and is
    // ignored. Likewise, 44 is too short to raise it, and {10, 60} does.
    const struct
    {
        Vec2 way;
        bool isUp;
    } drags[] = {{{0, -44}, true}, {{60, -50}, true}, {{0, -45}, false}, {{0, 44}, false}, {{10, 60}, true}};
    for (auto& [way, isUp] : drags) {
        Drag({190, 500}, way);
        Run(0.5);
        EXPECT_EQ(IsPanelUp(), isUp) << way.x << ", " << way.y;
        EXPECT_EQ(Wears(10401), isUp && way.y < 0); // she tries it on no longer, once the panel was down
    }
    TapCell(10401);
    EXPECT_TRUE(Wears(10401));
}

TEST_F(WardrobeDialogTest, SheSeesARoomBeforeItIsHers)
{
    EnterWardrobe({});
    Player().AddCoin(5000, true);
    std::string room;
    EventManager::Instance().AddEventListener(Constant::Event::ChangeWardrobeBg,
                                              Bind(this, [&room](const std::string& path) { room = path; }));
    Tap("WardrobeDialog/Tab/room");
    TapCell(3);
    EXPECT_EQ(room, "Places/boutique-day");
    // The room is already on display, but the recorded choice is still room 2 until she has paid.
    EXPECT_EQ(wardrobe().GetWardrobeBgId(), 2);
    TapPrice(3);
    Run(3);
    // She starts with 100 coins, so 5100 less the price of 1500 leaves 3600.
    EXPECT_EQ(Player().Model().CoinCount, 3600);
    EXPECT_EQ(wardrobe().GetWardrobeBgId(), 3);
}

TEST_F(WardrobeDialogTest, ARoomThatWasBoughtIsThereAfterARestart)
{
    TestFolder folder;
    std::string store = folder / "store";
    auto room = [] { return Element("HomeBgCanvas/BgImage")->Get<Image>()->GetSprite()->name; };
    Restart(store);
    EnterWardrobe({});
    std::string before = room();
    Player().AddCoin(5000, true);
    Tap("WardrobeDialog/Tab/room");
    TapCell(3);
    std::string bought = room();
    // Without this check, the comparison after the restart could pass with the room that was there
    // from the beginning.
    EXPECT_NE(bought, before);
    TapPrice(3);
    Run(3);

    // The same store is used again, so the room, its state and the coins must come from what was
    // saved. The 3600 also show that the room isn't charged a second time.
    Restart(store);
    EnterWardrobe({});
    EXPECT_EQ(room(), bought);
    EXPECT_EQ(wardrobe().GetUnlockBgState(3), 1);
    EXPECT_EQ(Player().Model().CoinCount, 3600);
}

TEST_F(WardrobeDialogTest, NewPlayersAreShownRound)
{
    isGuided = true;
    EnterWardrobe({10401, 10407});
    // Besides returning the current step, it checks that the guide is on screen, so each call
    // below tests both.
    auto step = [] {
        EXPECT_TRUE(IsOpen(UIFormType::NewUserGuideUI));
        return ProxyManager::WardrobeOneProxy()->Model().GuideStatus;
    };
    EXPECT_EQ(step(), UserModel::Wardro1);
    Tap("WardrobeDialog/btn1");
    Run(1);
    EXPECT_EQ(step(), UserModel::Wardro2);
    TapCell(10401);
    Run(1);
    EXPECT_EQ(step(), UserModel::Wardro3);
    TapAt({190, 600}); // anywhere
    Run(1);
    EXPECT_EQ(step(), UserModel::Wardro4);
    Tap("WardrobeDialog/toggle");
    Run(1);
    EXPECT_EQ(step(), UserModel::Wardro5);
    // At the last step, leaving the wardrobe is what ends the guide.
    UIExtension::CloseUIForm(UIFormType::WardrobeDialog);
    Run(1);
    EXPECT_TRUE(ProxyManager::WardrobeOneProxy()->IsGuideFinish());
}

// The first dress that hangs there is for sale, and the top is hers.
TEST_F(WardrobeDialogTest, TheGuideBeginsWithWhatSheHas)
{
    isGuided = true;
    EnterWardrobe({10102}, {10401});
    Tap("WardrobeDialog/btn1");
    Run(1);
    // Raising the panel opens the list that holds her own top rather than the dress for sale, so
    // the guide has something of hers to point at.
    EXPECT_THAT(Shown(), ElementsAre(10102));
    EXPECT_TRUE(IsOpen(UIFormType::NewUserGuideUI));
    TapCell(10102);
    EXPECT_EQ(ProxyManager::WardrobeOneProxy()->Model().GuideStatus, UserModel::Wardro3);
}

TEST_F(WardrobeDialogTest, TheGuideShowsWhatIsForSaleToWhoHasNothing)
{
    isGuided = true;
    EnterWardrobe({}, {10401});
    Tap("WardrobeDialog/btn1");
    Run(1);
    // She owns nothing, so the list with the dress for sale is shown, and the guide doesn't face
    // an empty one.
    EXPECT_THAT(Shown(), ElementsAre(10401));
    EXPECT_TRUE(IsOpen(UIFormType::NewUserGuideUI));
}

} // namespace
} // namespace NerioGame
