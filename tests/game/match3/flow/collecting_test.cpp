/*
 * Checks the number of items the collection event counts on a board, both for candies that burst
 * and for specials that a tapped group leaves behind. The constructor registers the event's proxy
 * and sets it to Ongoing before a test plays its board.
 */
#include "engine/ui/text.h"
#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/framework/proxy_manager.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// What the collection event counts while a level is played
class CollectingTest : public BoardTest
{
protected:
    CollectingTest()
    {
        constexpr std::string_view name = "GatherItemActivityProxy";
        ProxyManager::Instance().RegisterProxy(std::make_unique<GatherItemActivityProxy>(name));
        ProxyManager::GatherItemActivityProxy()->SetActivityStatus(GatherActivityStatus::Ongoing);
    }
    void Burst(std::vector<Cell> cells)
    {
        board->ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = std::move(cells)});
    }

    GatherItemActivityMgrDelegate& event = GatherItemActivityMgrDelegate::Instance();
};

TEST_F(CollectingTest, CountsCandiesOfItsColour)
{
    Play({"R R B", "R Snow Y"});
    // Five cells burst, but only the three red ones count; blue and snow add nothing.
    Burst({{0, 0}, {1, 0}, {2, 0}, {0, 1}, {1, 1}});
    EXPECT_EQ(event.CollectItemNumInGame(), 3);
    auto hints = board->fxPool->collectItemHintPool;
    EXPECT_EQ(hints->GetBelow<Text>()->GetText(), "+3");
    EXPECT_EQ(hints->IdleCount(), 0);
    Run(1.6);
    // The hint has gone back to its pool, from which it was missing while shown.
    EXPECT_EQ(hints->IdleCount(), 1);
    Play({"R R"});
    EXPECT_EQ(event.CollectItemNumInGame(), 0);
    board->SetFlag(Flag::AwardBooster, true);
    Burst({{0, 0}});
    EXPECT_EQ(event.CollectItemNumInGame(), 0);
}

TEST_F(CollectingTest, CountsSpecialsThatAGroupLeaves)
{
    constexpr int32_t cycleOfSpecials = 4;
    ProxyManager::GatherItemActivityProxy()->SetCycleIndex(cycleOfSpecials);
    // Four reds can't reach the goal of 9, so the level goes on for the second tap. The group of
    // four leaves one special, the blue pair none.
    Play({"R R R R", "B B Y G"}, {.goals = "Red 9"});
    Tap(0, 0);
    EXPECT_EQ(event.CollectItemNumInGame(), 1);
    Tap(0, 1);
    EXPECT_EQ(event.CollectItemNumInGame(), 1);
}

} // namespace MatchGame::Tests
