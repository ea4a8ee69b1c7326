#pragma once

#include "game/match3/board/tile.h"

namespace MatchGame::Common {

// A holiday's gift, carried by a candy until it goes. No holiday hides any in levels today.
enum class HolidayGiftType : int32_t
{
    None,
    Frenzy
};
ENUM_NAMES(HolidayGiftType, None, Frenzy)

// A coloured piece. Special candies are candies that don't match.
class Candy : public Tile
{
    FIELDS(Candy, Tile, color, candySprites, defaultLayer)
public:
    virtual bool CanHorizontalOrVerticalMatch() const; // joins groups and counts for colour goals
    virtual bool CanClickExplode() const { return false; }

    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;
    void UpdateGameState(MatchGameState& state) override;
    void Init() override;
    void UpdateLayerOrder() override;
    void OnDeSpawn() override;

    void UpdateSpriteByMatch(int groupSize); // shows which special its group would make; 0 = none
    void ShowSpawnParticles(MatchEffectPool& fxPool);
    void InitHolidayGift(HolidayGiftType gift);
    HolidayGiftType holidyGift() const { return gift; }

    CandyColor color = CandyColor::Blue;
    Ref<SpriteRenderer> holidyRender;      // "gift" in its template
    std::vector<Ptr<Sprite>> candySprites; // plain, for groups of 5, of 7, of 9, of 4
    int defaultLayer = 12;

protected:
    void Created() override;
    void Activated() override;

private:
    HolidayGiftType gift = HolidayGiftType::None;
    int _y = -1; // the row that its drawing order was set for
};

// Takes another colour after each move.
class ChangeableCandy : public Candy
{
    FIELDS(ChangeableCandy, Candy)
};

} // namespace MatchGame::Common
