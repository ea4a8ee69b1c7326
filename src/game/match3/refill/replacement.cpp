/*
 * Swaps one piece for another and lists the candies that may be swapped. ReplaceTile returns the
 * old piece last, because its position, active state and path are read until then. If no new piece
 * can be made, the old one is not returned to the board.
 */
#include "game/match3/refill/replacement.h"

#include <algorithm>
#include <typeinfo>

#include "game/match3/board/tile_path.h"

namespace MatchGame::Scenes {

// If the old piece is falling, the new one appears in its place and falls on.
Ref<Tile> Replacement::ReplaceTile(Ref<Tile> oldTile, const std::vector<GeneratorType>& types)
{
    Ref<Tile> newTile = board.CreateTile(oldTile->x, oldTile->y, false, types);
    if (!newTile) return newTile;
    if (auto* entry = board.tilePathDic.Find(oldTile.Get())) {
        // This copy keeps the path alive while its entry is removed.
        std::shared_ptr<TilePath> path = *entry;
        board.tilePathDic.Remove(oldTile.Get());
        newTile->Owner().SetPosition(oldTile->Owner().Position());
        newTile->Owner().SetActive(oldTile->Owner().IsActiveItself());
        path->HandOver(newTile);
        board.tilePathDic[newTile.Get()] = path;
    }
    board.ReturnObject(oldTile);
    return newTile;
}

std::vector<Ref<Candy>> Replacement::GetCanReplaceCandy(int filterColorMask)
{
    std::vector<Ref<Candy>> candies;
    for (auto& tile : board.tiles) {
        // `typeid` demands exactly Candy, so classes derived from it stay out.
        if (!tile || typeid(*tile) != typeid(Candy) || board.IsTileAllCover(tile->x, tile->y)) continue;
        auto candy = As<Candy>(tile);
        bool isChosen = std::ranges::find(board.allReplaceingList, tile) != board.allReplaceingList.end();
        // Bit n of the mask shuts out colour n: a mask of 5 leaves out colours 0 and 2.
        if (!isChosen && !(filterColorMask >> static_cast<int>(candy->color) & 1)) candies.push_back(candy);
    }
    return candies;
}

} // namespace MatchGame::Scenes
