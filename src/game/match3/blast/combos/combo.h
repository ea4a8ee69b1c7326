#pragma once

#include <memory>

#include "game/match3/board/board.h"
#include "game/match3/pieces/special_candies.h"

namespace MatchGame::Scenes {
struct Blasts;
}

namespace MatchGame::Common {

// What two special pieces do when they are combined. `Resolve` is called once; later steps run on the board and keep
// the object alive.
class Combo : public Record
{
public:
    Combo(Blasts& blasts, Ref<Tile> tileA, Ref<Tile> tileB);
    virtual void Resolve() = 0;

    Ref<Tile> tileA, tileB; // the second may be missing

protected:
    template<class T> Ref<T> Find() const // the one of that kind, the first before the second
    {
        auto first = As<T>(tileA);
        return first ? first : As<T>(tileB);
    }
    Ref<Tile> OtherThan(const Ref<Tile>& tile) const { return tile == tileA ? tileB : tileA; }
    Vec3 HomeOf(const Ref<Tile>& tile) const { return board.PositionOf(tile->x, tile->y); } // the middle of its cell
    bool StandsOnFloor() const { return board.HasFloor(tileA) || board.HasFloor(tileB); }
    void Explode(std::vector<Cell> cells, ExplosionType type, bool floorAffect, bool explosionSelf = false);
    static void Raise(const Ref<Tile>& tile) { tile->mainSprite->SetOrder(42); } // draws it over all other pieces
    void Shake() { board.BuzzRootObject(0.2f); }

    Blasts& blasts;
    Board& board;
};

std::vector<Cell> CellsBeside(Cell cell);

enum class SwapPriority : int32_t
{
    NormalSwap = 1,         // no combo
    SingleBoosterSwap = 11, // one special
    DoubleBoosterSwap = 21
};

// Which combo two pieces make
struct ComboDetector
{
    static std::shared_ptr<Combo> GetCombo(Blasts& blasts, const Ref<Tile>& tileA, const Ref<Tile>& tileB,
                                           SwapPriority& swapPriority);
    static std::shared_ptr<Combo> GetCombo(Blasts& blasts, const Ref<Tile>& tileA, const Ref<Tile>& tileB);
};

} // namespace MatchGame::Common
