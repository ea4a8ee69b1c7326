/*
 * Boosters are bought with diamonds in a dialog, whose buttons the tests press by calling their
 * handlers. Open sets the player's diamonds, opens the form and waits until it has settled. What
 * was bought flies off first, so the tests let three seconds pass before they count boosters and
 * diamonds. When the diamonds don't suffice, the shop opens, here a small form that keeps the data
 * it was given so that a test can read it and call its close action.
 */
#include "engine/ui/text.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/hud/boosters/buy_booster_dialog.h"
#include "game/player/booster_inventory.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/shop_dialog.h"
#include "tests/game/ui/forms_fixture.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using Common::BoosterType;
using UI::BuyBoosterDialogData;
using UI::OpenBuyBoosterDialogSource;

namespace {

// Stands for the shop, and notes from where it was opened.
class TestShop : public UGuiForm
{
    FIELDS(TestShop, UGuiForm)
public:
    ShopDialog::Data data;

protected:
    void OnOpen(const Any& userData) override
    {
        UGuiForm::OnOpen(userData);
        data = userData.As<ShopDialog::Data>();
    }
};
// The form's XML below names this component as a tag, so the type has to be registered before that
// file is loaded.
REGISTER_TYPE(TestShop);

} // namespace

class BuyBoosterDialogTest : public FormsFixture
{
protected:
    // The two numbers are the ids of the forms, and the files written below carry the same numbers
    // as their names.
    BuyBoosterDialogTest() : FormsFixture({{10005, false}, {10154, false}})
    {
        loadsTakeNoTime = true;
        Files::Write(content / "10005.xml", R"(<use template="GameMain/Resources/Prefabs/UI/BuyBoosterDialog"/>)");
        Files::Write(content / "10154.xml", R"(<object name="Shop" rect="stretch"><TestShop/></object>)");
        auto texts = app::Framework::Add<app::Localization>();
        // The parser ignores any format and puts the whole file under one key. The dialog's text
        // for missing diamonds thus becomes "{0} more", and a test can read the number straight
        // from it.
        texts->SetParser([](const std::string&, const std::string& data, app::Localization::Texts& words) {
            words["91020"] = data;
            return true;
        });
        Files::Write(content / "words.txt", "{0} more");
        texts->Load("words", "words");
        ProxyManager::Instance().InitProxy();
    }

    UI::BuyBoosterDialog& Open(BoosterType type, int diamonds,
                               OpenBuyBoosterDialogSource from = OpenBuyBoosterDialogSource::LevelGoal)
    {
        // Sets the amount and doesn't add to it, so opening a second dialog also refills what an
        // earlier purchase may have taken.
        Player().DiamondCount = diamonds;
        BuyBoosterDialogData data;
        data.boosterType = type;
        data.OpenFrom = from;
        // The sources are strung together, so that a purchase reported twice would show as
        // "diamonddiamond".
        data.successAction = Bind(this, [this](std::string_view source) { boughtFor += source; });
        UIExtension::OpenUIForm(UIFormType::BuyBoosterDialog, std::move(data));
        Settle();
        // The reference is to the open form itself and must not be used once that has been closed.
        return *UIExtension::Get<UI::BuyBoosterDialog>(UIFormType::BuyBoosterDialog);
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static Ref<TestShop> Shop() { return UIExtension::Get<TestShop>(UIFormType::ShopDialog); }

    std::string boughtFor;
};

TEST_F(BuyBoosterDialogTest, OneIsBoughtOnceHoweverOftenTheButtonIsTapped)
{
    auto& dialog = Open(BoosterType::Lollipop, 900);
    dialog.OnBuyButtonPressed();
    // The second press comes while the first purchase is still under way. The 900 diamonds pay for
    // one lollipop, and the dialog must neither sell another nor report twice.
    dialog.OnBuyButtonPressed();
    Run(3);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Lollipop), 1);
    EXPECT_EQ(Player().DiamondCount, 0);
    EXPECT_EQ(boughtFor, "diamond");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::BuyBoosterDialog));
}

TEST_F(BuyBoosterDialogTest, DiamondsAreSpentOnlyOnceHoweverManyFlightsAreInTheAir)
{
    Open(BoosterType::BoardColorBomb, 1800).OnBuyButtonPressedExp3();
    Run(0.2);
    // The dialog goes after 0.2 s, with the boosters still in the air. They must arrive all the
    // same.
    UIExtension::CloseUIForm(UIFormType::BuyBoosterDialog);
    Settle();
    // The player has 1800 again while the first purchase, which costs all of them, is still
    // unpaid. Once it is paid nothing is left for the second, whose price of 900 is then the
    // amount missing.
    auto& second = Open(BoosterType::BoardRoundBomb, 1800);
    second.OnBuyButtonPressed();
    Run(3);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardColorBomb), 3);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardRoundBomb), 0);
    EXPECT_EQ(Player().DiamondCount, 0);
    EXPECT_EQ(second.Find("panel/noDiamondText/needDiamondText")->Get<Text>()->GetText(), "900 more");

    Player().DiamondCount = 900;
    second.OnBuyButtonPressed(); // the dialog still sells after the shop was closed
    Run(3);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardRoundBomb), 1);
}

TEST_F(BuyBoosterDialogTest, WhoIsShortOfDiamondsSeesTheShopAndWhatIsMissing)
{
    // Three lollipops cost 2400, so 2399 is the closest miss and the text must say 1.
    auto& dialog = Open(BoosterType::Lollipop, 2399);
    dialog.OnBuyButtonPressedExp3();
    Settle();
    ASSERT_TRUE(Shop());
    EXPECT_EQ(Shop()->data.SourceType, 301);
    // This shop does nothing with its close action by itself, so the test calls it before closing
    // the form, and the dialog can then show what is missing.
    Shop()->data.CloseAction();
    Shop()->Close();
    Step(2);
    EXPECT_EQ(dialog.Find("panel/noDiamondText/needDiamondText")->Get<Text>()->GetText(), "1 more");
    EXPECT_EQ(Player().DiamondCount, 2399);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Lollipop), 0);

    // 2399 - 900 leaves 1499. The earlier attempt to buy three must not make this button sell
    // three.
    dialog.OnBuyButtonPressed(); // the button sells a single one again
    Run(3);
    EXPECT_EQ(Player().DiamondCount, 1499);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::Lollipop), 1);
}

TEST_F(BuyBoosterDialogTest, ThreeCostLess)
{
    // The 1500 diamonds are exactly the price of three, while three single ones at 900 each would
    // cost 2700.
    Open(BoosterType::BoardRoundBomb, 1500).OnBuyButtonPressedExp3();
    Run(3);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardRoundBomb), 3);
    EXPECT_EQ(Player().DiamondCount, 0);
}

TEST_F(BuyBoosterDialogTest, WithinALevelThereAreNoAdverts)
{
    // Without any diamonds an advert would help most, yet the area stays hidden because the dialog
    // was opened from the board.
    auto& dialog = Open(BoosterType::Bomb, 0, OpenBuyBoosterDialogSource::CandyGameBoard);
    EXPECT_FALSE(dialog.Find("panel/AdBuyArea")->IsActive());
}

} // namespace MatchGame::Tests
