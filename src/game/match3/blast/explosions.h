#pragma once

#include "game/match3/blast/damage.h"
#include "game/match3/blast/groups.h"

namespace MatchGame::Scenes {

class Specials;

// Every blast ends here: the cells it reaches burst one by one, layer by layer. It leaves the board with holes; whoever
// asked for it asks for gravity, too.
class Explosions : public Tracked
{
public:
    Explosions(Board& board, Damage& damage, Groups& groups, Specials& specials)
        : board(board), damage(damage), groups(groups), specials(specials)
    {
    }

    void ExplodeTiles(const ExplosionData& data);
    void ExplodeTileNonRecursive(const ExplosionData& data); // only the listed pieces
    void ExplodeSingleTile(const SingleExplosionData& data);
    bool CanExplodeTile(const Ref<Tile>& tile) const;

private:
    using Pieces = std::vector<Ref<Tile>>;

    Pieces Reached(const ExplosionData& data);
    void Reach(const Ref<Tile>& tile, int index, Pieces& reached);
    int CellOf(const Ref<Tile>& tile) const; // also of a special that waits for its cell
    bool ExplodeBlock(const Ref<Tile>& piece, int index, ExplosionType type);
    void ExplodeUncovered(const Ref<Tile>& piece, int index, const SingleExplosionData& data);
    void PayExtraDiamonds(const Ref<Tile>& piece, Cell cell);
    void AddBoomMask(Cell cell);

    Board& board;
    Damage& damage;
    Groups& groups;
    Specials& specials;
};

} // namespace MatchGame::Scenes
