/*
 * Plays a move by exploding, in one bomb blast, every tile that the board lets explode.
 * `AutoMatch` settles the state, the flag and the clock before it makes the move through
 * `FindMatchCandy`, which delays the blast if it had jewel boxes to open. `ClearBoard` switches
 * the boxes instead and blasts at once.
 */
#include "game/match3/blast/auto_play.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "game/match3/obstacles/jewel_box.h"
#include "game/player/puzzle_match_manager.h"

namespace MatchGame::Scenes {

static constexpr float haste = 5;
static constexpr float untilBoxesAreOpen = 5; // s

void AutoPlay::AutoMatch()
{
    // Comes first so that the flag and the clock below follow the new state: with `AutoReachLevel`
    // 30, level 31 sets the speed back to 1.
    if (board.AutoReachLevel < PuzzleMatchManager::CurrentLevel()) board.AutoMatchState = false;
    board.SetFlag(Flag::AutoMatch, board.AutoMatchState);
    Clock::SetScale(board.AutoMatchState ? haste : 1);
    if (board.AutoMatchState) FindMatchCandy();
}

void AutoPlay::FindMatchCandy()
{
    board.CanExpendCloud = true;
    if (OpenJewelBoxes())
        board.DelayAction(untilBoxesAreOpen, Bind(this, &AutoPlay::ToAutoBomb));
    else
        ToAutoBomb();
}

bool AutoPlay::OpenJewelBoxes()
{
    bool anyOpens = false;
    for (auto& tile : board.tiles) {
        auto box = As<JewelBoxOpenBlock>(tile);
        if (!box) continue;
        box->JewelOpen();
        anyOpens = true;
    }
    return anyOpens;
}

void AutoPlay::ClearBoard()
{
    for (auto& tile : board.tiles) {
        if (auto box = As<JewelBoxOpenBlock>(tile)) box->SwitchMovableBlockType();
    }
    ToAutoBomb();
}

void AutoPlay::ToAutoBomb()
{
    ExplosionData all{.explosionType = ExplosionType::Bomb};
    std::ranges::copy_if(board.tiles, std::back_inserter(all.tiles),
                         [this](auto& tile) { return board.CanExplodeTile(tile); });
    // A floor at one tile is enough to set this for the whole blast.
    all.floorAffect = std::ranges::any_of(board.tiles, [this](auto& tile) { return board.HasFloor(tile); });
    board.ExplodeTiles(all);
    board.ApplyGravity();
}

} // namespace MatchGame::Scenes
