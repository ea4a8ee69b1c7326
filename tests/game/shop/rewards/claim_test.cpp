/*
 * Checks that a claimed reward reaches the player once, with a pop-up and without one. Take notes
 * the reward as a debt; closing the pop-up pays it, removes the debt and then runs the follow-up
 * action.
 */
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/shop/rewards/claim.h"
#include "game/ui/ui_extension.h"
#include "tests/game/ui/forms_fixture.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct ClaimTest : GameTest
{
    ClaimTest()
    {
        StartAtHome();
        coins = Coins();
    }
    static int Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
    static size_t Debts() { return ProxyManager::owedProxy()->Model().debts.size(); }
    void Take()
    {
        // The coins are counted inside the follow-up, which proves that they are paid before it
        // runs.
        Claim("wheel", {{Constant::Item::Coin, "", 50}}).Then(Bind(this, [this] { coinsAtTheEnd = Coins(); })).Take();
    }

    int coins = 0, coinsAtTheEnd = 0;
};

TEST_F(ClaimTest, IsGivenOnceWhenItsPopUpCloses)
{
    Take();
    EXPECT_EQ(Debts(), 1u);
    Run(2);
    EXPECT_EQ(Coins(), coins);
    Tap("CommonRewardsDialog/button");
    Run(3);
    EXPECT_FALSE(IsOpen(UIFormType::CommonRewardsDialog));
    EXPECT_EQ(Coins(), coins + 50);
    EXPECT_EQ(coinsAtTheEnd, coins + 50);
    EXPECT_EQ(Debts(), 0u);
}

// Passes an empty list to the forms fixture, so no pop-up can open and Take has to pay within the
// call.
struct NoPopUpTest : FormsFixture
{
    NoPopUpTest() : FormsFixture({}) {}
};

TEST_F(NoPopUpTest, AClaimIsGivenAtOnce)
{
    ProxyManager::Instance().InitProxy();
    int coins = ProxyManager::userProxy()->Model().CoinCount;
    Claim("wheel", {{Constant::Item::Coin, "", 50}}).Take();
    EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount, coins + 50);
    EXPECT_TRUE(ProxyManager::owedProxy()->Model().debts.empty());
}

} // namespace
} // namespace NerioGame
