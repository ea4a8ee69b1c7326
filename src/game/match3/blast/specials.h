#pragma once

#include "game/match3/blast/match.h"
#include "game/match3/board/board.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {

struct Blasts;

// Special candies: how they come to the board, melt into one another and fire
class Specials : public Tracked
{
public:
    explicit Specials(Blasts& blasts);

    // These stand on the board at once.
    Ref<Tile> CreateFlyTile(int x, int y);
    Ref<Tile> CreateStripedTile(int x, int y, StripeDirection direction);
    Ref<Tile> CreateWrappedTile(int x, int y);
    Ref<CandyColorBomb> CreateColorBomb(int x, int y, bool isRandomColor);
    // The special that a group of this size leaves, or nothing for a small group. It is put aside until its cell is
    // empty.
    Ref<Tile> CreateForGroup(size_t groupSize, CandyColor color);
    void TellMade(const Ref<Tile>& special); // tells the events that collect specials

    void Fire(const Ref<Tile>& tile, const SingleExplosionData& blast); // fires a special that was hit by a blast
    void FireAlone(const Ref<Tile>& tile);                              // fires a special that was tapped
    bool ExplodeColorBomb(const Ref<Tile>& tile);                       // false: it is no colour bomb, or fires already
    // Clears a row or a column, also for a rocket that a butterfly has carried there. Combinations of specials clear
    // their cells themselves.
    void FireRocket(Cell from, StripeDirection direction, bool floorAffect);

    void TileSpawnAnimation(const Ref<Tile>& booster, const Match& match, Action<> finish); // a group becomes a special
    void TileMergeAnimation(const Ref<Tile>& booster, const Match& match, Action<> finish); // specials melt into one

private:
    template<class T> Ref<T> Place(const Ref<ObjectPool>& pool, int x, int y);
    void DrawIn(const Ref<Tile>& tile, const Ref<Tile>& booster, float pullSeconds, Action<> arrived);

    Blasts& blasts;
    Board& board;
};

} // namespace MatchGame::Scenes
