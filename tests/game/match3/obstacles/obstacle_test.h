#pragma once

#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// One obstacle, with groups beside it that lie one above the other. Each turn takes the lowest.
class ObstacleTest : public BoardTest
{
protected:
    void PlayBeside(const std::string& obstacle, const LevelWishes& wishes = {})
    {
        Play({"# G G #", "# Y Y #", "# B B #", "# R R #", obstacle + " G G Y"}, wishes);
    }
    void TakeTurn()
    {
        Tap(1, 4);
        Settle();
    }
    void Strike(int x, int y, ExplosionType type = ExplosionType::Bomb)
    {
        board->ExplodeTiles({.explosionType = type, .tilesPos = {{x, y}}});
    }
    void Rest()
    {
        board->ApplyGravity();
        Settle();
    }

    std::vector<std::string> Heard() const // the sounds that play, but for the blast's own
    {
        auto sounds = Sounds();
        std::erase(sounds, "group-blast-1");
        return sounds;
    }

    // What was collected from blocks and items, such as "Snow 3, Snow2 2"
    std::string Counts() const
    {
        std::string text;
        auto add = [&](auto& counts) {
            for (auto& [kind, count] : counts) {
                if (count > 0) text += Format("{0}{1} {2}", text.empty() ? "" : ", ", NameOf(kind), count);
            }
        };
        add(board->gameState.collectedSpecialBlocks);
        add(board->gameState.collectedMovableBlocks);
        add(board->gameState.collectedObstacle);
        return text;
    }
};

} // namespace MatchGame::Tests
