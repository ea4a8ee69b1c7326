#pragma once

#include "game/match3/pieces/candy.h"

namespace MatchGame::Common {

// What large groups leave behind: a tap fires it, and it joins no group.
class SpecialCandy : public Candy
{
    FIELDS(SpecialCandy, Candy)
public:
    bool CanHorizontalOrVerticalMatch() const override { return false; }
    bool CanClickExplode() const override { return true; }
    void Init() override;
    void OnGravityEnd() override;

    bool exploded = false;       // has fired in this move
    bool isBlastPending = false; // asked to fire, and not done with it: it can't fire anew yet
};

class StripedCandy : public SpecialCandy
{
    FIELDS(StripedCandy, SpecialCandy, direction)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool&, Vec3) override {} // the sweep is seen instead

    StripeDirection direction = StripeDirection::Horizontal;
};

class WrappedCandy : public SpecialCandy
{
    FIELDS(WrappedCandy, SpecialCandy)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;
};

class FlyCandy : public SpecialCandy
{
    FIELDS(FlyCandy, SpecialCandy)
public:
    using Tile::ShowExplosionFx;
    void ShowExplosionFx(MatchEffectPool& fxPool, Vec3 at) override;
};

// Clears a colour. No candy: it stands in no group, and blasts pass it by.
class CandyColorBomb : public Tile
{
    FIELDS(CandyColorBomb, Tile, color, candySprite)
public:
    void Init() override;
    void UpdateLayerOrder() override;
    void OnGravityEnd() override { newCandyProtected = false; }
    bool FeelsBlasts() const override { return false; }
    void SetColor(CandyColor newColor);

    CandyColor color = CandyColor::Blue;
    std::vector<Object*> m_Animation; // below "animations", one for each colour: played while it fires
    std::vector<Ptr<Sprite>> candySprite;
    bool isExploded = false; // is firing

protected:
    void Created() override;
    void Activated() override;

private:
    int _y = -1;
};

// Striped, wrapped and fly candies and colour bombs: what a tap fires
bool IsSpecialCandy(const Ref<Tile>& tile);
bool IsNormalCandy(const Ref<Tile>& tile); // a candy that is none of these

} // namespace MatchGame::Common
