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

    // On the board at once
    Ref<Tile> CreateFlyTile(int x, int y);
    Ref<Tile> CreateStripedTile(int x, int y, StripeDirection direction);
    Ref<Tile> CreateWrappedTile(int x, int y);
    Ref<CandyColorBomb> CreateColorBomb(int x, int y, bool isRandomColor);
    // What a group of this size leaves; it waits for its cell. Nothing for small ones.
    Ref<Tile> CreateForGroup(size_t groupSize, CandyColor color);
    void TellMade(const Ref<Tile>& special); // to events that collect them

    void Fire(const Ref<Tile>& tile, const SingleExplosionData& blast); // one that a blast has hit
    void FireAlone(const Ref<Tile>& tile);                              // one that was tapped
    bool ExplodeColorBomb(const Ref<Tile>& tile);                       // false: it is none, or fires already
    // Every single rocket, also one that a butterfly has carried there. What two specials clear together is theirs.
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
