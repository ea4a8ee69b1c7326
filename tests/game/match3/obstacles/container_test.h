/*
 * Tests of an obstacle over several cells share this ground. Cover gathers the level's breakable
 * special blocks into one record, Play builds the board from it, and the other helpers look at the
 * first such obstacle on the board. The record must be complete before Play.
 */
#pragma once

#include "game/levels/records/type_utils.h"
#include "game/match3/board/multi_tile.h"
#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {

// One obstacle over several cells
class ContainerTest : public ObstacleTest
{
protected:
    // Makes the obstacle's record, which covers all breakable special blocks of the level. The test fills in the rest.
    template<class Record> static std::shared_ptr<Record> Cover(CandyLevel& level)
    {
        auto record = std::make_shared<Record>();
        for (int i = 0; i < static_cast<int>(level.tiles.size()); ++i) {
            auto block = std::dynamic_pointer_cast<SpecialBlockTile>(level.tiles[i]);
            // Holes and other unbreakable blocks stay outside, so a drawing may have them beside
            // the obstacle.
            if (block && !SpecialBlockTypeUtils::Unbreakable(block->type)) record->tiles.push_back(i);
        }
        level.bigObjects.push_back(record);
        return record;
    }
    template<class Record> void PlayWith(const Rows& rows, const LevelWishes& wishes = {})
    {
        auto level = LevelOf(rows, wishes);
        Cover<Record>(*level);
        Play(level);
    }

    MultiTile& Whole() const { return *board->multiTiles.at(0); }
    // An obstacle that has left is switched off but can still be asked.
    bool HasLeft() const { return !Whole().Owner().IsActive(); }
    // Strikes alone don't start a fall, so gravity is set off by hand before waiting.
    void Rest()
    {
        board->ApplyGravity();
        Settle();
    }
    bool Shows(std::string_view path) const { return Whole().Find(path)->IsActiveItself(); }
    std::string Picture() const { return Whole().sprite->GetSprite()->name; }
};

} // namespace MatchGame::Tests
