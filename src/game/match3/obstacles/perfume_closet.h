#pragma once

#include "engine/core/ordered_map.h"
#include "game/match3/obstacles/container.h"

namespace MatchGame::Common {

enum class PerfumePosition : int32_t
{
    LeftTop = 1,
    RightTop,
    LeftBottom,
    RightBottom
};
ENUM_NAMES(PerfumePosition, LeftTop, RightTop, LeftBottom, RightBottom)

// Holds a bottle for each of its cells. A blast in them breaks any bottle, a candy beside them one of its colour. While
// the closet shakes it takes no more.
class PerfumeCloset : public Container
{
    FIELDS(PerfumeCloset, Container, bottles, perfumes)
public:
    void Init() override;
    void Add(const Ref<Tile>& block, PerfumePosition position, CandyColor color);
    void ShowCloset(); // once it has all its cells; with fewer than three it stays hidden
    void TakeHit(const Hit& hit) override;

private:
    std::vector<PerfumePosition> BottlesFor(const Hit& hit) const;
    void BreakPerfume(PerfumePosition position);
    void StayShut();
    void PlayClosetBreakAnim();

    std::vector<Ref<SpriteRenderer>> bottles;          // by position
    std::vector<Ptr<Sprite>> perfumes;                 // by colour
    OrderedMap<PerfumePosition, CandyColor> ColorDict; // those that stand
};

// One of its cells. The upper left one brings the closet, and the others join it.
class PerfumeBaseBlock : public PartOf<PerfumeCloset>
{
    FIELDS(PerfumeBaseBlock, SpecialBlock)
public:
    void SetUp(const SpecialBlockTile& cell) override;
    void OnBoardBuilt() override;
    bool ExtraDestroyLimit(const Hit& hit) override;
};

} // namespace MatchGame::Common
