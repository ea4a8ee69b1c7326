/*
 * Checks that a claimed reward is booked as a debt while its pop-up is open and turns into coins
 * when that closes, or at once if no pop-up can open. The fixture puts the Gifts form in the place
 * of the rewards dialog, and its Take hands control back to the claim through CloseAction.
 */
#include "game/events/common/claim.h"

#include "engine/io/preferences.h"
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/ui/reward_data.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

// Keeps the data it was opened with, so that a test can read the title and run CloseAction at a
// moment of its choice, even repeatedly.
class Gifts : public UGuiForm
{
    FIELDS(Gifts, UGuiForm)
public:
    void Take()
    {
        Close(true);
        data.CloseAction();
    }
    CommonRewardsData data;

protected:
    void OnOpen(const Any& userData) override
    {
        UGuiForm::OnOpen(userData);
        data = userData.As<CommonRewardsData>();
    }
};
REGISTER_TYPE(Gifts);

class ClaimTest : public FormsFixture
{
protected:
    ClaimTest() : FormsFixture({{10084, false}})
    {
        loadsTakeNoTime = true;
        // Written as the content file of form 10084, so a claim that asks for its rewards dialog
        // gets this form.
        Files::Write(content / "10084.xml", R"(<object name="Gifts" rect="stretch"><Gifts/></object>)");
        ProxyManager::Instance().InitProxy();
        coins = Coins();
    }
    static int Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
    void Take()
    {
        Claim("wheel", {{Constant::Item::Coin, "", 50}})
            .Title("Lucky you!")
            .Then(Bind(this, [this] { coinsAtTheEnd = Coins(); }))
            .Take();
    }

    int coins = 0, coinsAtTheEnd = 0;
};

TEST_F(ClaimTest, IsGivenOnceWhenItsPopUpCloses)
{
    Take();
    Run(1);
    auto gifts = UIExtension::Get<Gifts>(UIFormType::CommonRewardsDialog);
    EXPECT_EQ(gifts->data.TitleStr, "Lucky you!");
    EXPECT_EQ(Coins(), coins);
    EXPECT_EQ(ProxyManager::owedProxy()->Model().debts.size(), 1u);

    gifts->Take();
    // CloseAction runs a second time here, but the debt is settled already and the sum stays at
    // 50.
    gifts->Take();
    EXPECT_EQ(Coins(), coins + 50);
    EXPECT_EQ(coinsAtTheEnd, coins + 50);
}

TEST_F(ClaimTest, IsGivenAtOnceWithoutAPopUp)
{
    Take();
    Take(); // it has only one
    // The second claim finds the pop-up in use and pays its 50 at once; the first one remains as
    // the single open debt.
    EXPECT_EQ(coinsAtTheEnd, coins + 50);
    EXPECT_EQ(ProxyManager::owedProxy()->Model().debts.size(), 1u);
}

} // namespace
} // namespace NerioGame
