/*
 * Checks the effects that blasts and boosters take from the pools: they must appear, return by
 * themselves, and not live on into the next board. Effects lists the names of those in use, and
 * the tests compare that list while a blast is running and after it. The glow of candies struck by
 * a colour bomb is read from their material instead.
 */
#include "game/match3/blast/boosters.h"
#include "tests/game/match3/blast/blast_test.h"

namespace MatchGame::Tests {
namespace {

class EffectsTest : public BlastTest
{
protected:
    std::string Effects() const // those that are out of their pools
    {
        std::string names;
        for (auto* pooled : board->fxPool->Owner().GetAllBelow<PooledObject>()) {
            if (pooled->IsOut()) names += pooled->Owner().Name() + " ";
        }
        return names;
    }
    // Must be called while the effects are showing, since it first demands at least one. The three
    // seconds after Settle are for effects that outlast the movement of the board.
    void ExpectSomeThatGoHome()
    {
        EXPECT_NE(Effects(), "");
        Settle();
        Run(3);
        EXPECT_EQ(Effects(), "");
    }
};

TEST_F(EffectsTest, TheyAreShownAndGoBackByThemselves)
{
    const Rows rows = {"R R G G G Y P", "B B G O O O P", "B B Y O+Vine O+Ice R P"};
    for (std::string pair : {"R R", "G G", "H P", "W P", "F P", "C P", "H V", "W W", "F F", "C C", "W H", "F H", "F W",
                             "C H", "C W", "C F"}) {
        SCOPED_TRACE(pair);
        Rows board = rows;
        // The pair lands in columns 2 and 3 of the fourth row, which is why the tap goes to (2,
        // 3).
        board.push_back("Y P " + pair + " Y P Y");
        Play(board, {.refills = true});
        Tap(2, 3);
        Run(0.4);
        ExpectSomeThatGoHome();
    }
    for (BoosterType type : {BoosterType::Lollipop, BoosterType::Bomb, BoosterType::Switch, BoosterType::ColorBomb,
                             BoosterType::MagicWand, BoosterType::BoardHorizontalBomb}) {
        SCOPED_TRACE(NameOf(type));
        Play(rows, {.refills = true});
        CandyBooster::Make(blasts, type)->Resolve(At(1, 0));
        ExpectSomeThatGoHome();
    }
}

TEST_F(EffectsTest, CandiesGlowFromTheLightningOnAndNoLongerThanItsBlast)
{
    // A sprite without a material counts as not glowing.
    auto glows = [this](int x) {
        auto material = At(x, 0)->mainSprite->GetMaterial();
        return material && material->GetColor("_Emission2").r > 0;
    };
    Play({"C R R+Vine G"});
    At<CandyColorBomb>(0, 0)->SetColor(CandyColor::Red);
    Tap(0, 0);
    Run(1.2);
    EXPECT_TRUE(glows(1));
    EXPECT_TRUE(glows(2));
    EXPECT_FALSE(glows(3));
    Settle();
    // The R in column 1 has burst, but the one in column 2 is still there, so it can show that its
    // glow was taken back.
    EXPECT_FALSE(glows(2)); // it has lost its vine only
}

TEST_F(EffectsTest, WithTheNextPlayAllAreGone)
{
    Play({"F C G Y"});
    Tap(0, 0);
    // Half a second in, effects are still out when the next board is laid. The three seconds after
    // that would let a butterfly of the old board land on the new one, if it had survived.
    Run(0.5);
    EXPECT_NE(Effects(), "");
    Play({"R G"});
    EXPECT_EQ(Effects(), "");
    Run(3);
    EXPECT_EQ(board->GetFlagCount(Flag::FlyCandyFlying), 0);
    EXPECT_EQ(Shown(), (Rows{"R G"}));
}

} // namespace
} // namespace MatchGame::Tests
