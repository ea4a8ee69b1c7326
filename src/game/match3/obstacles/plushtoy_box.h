#pragma once

#include "game/match3/obstacles/paced_container.h"

namespace MatchGame::Common {

// Falls with the board. Hits open it down to the toy in it, which is collected once it has come to the bottom.
class PlushtoyBox : public PacedContainer
{
    FIELDS(PlushtoyBox, PacedContainer)
public:
    void Init() override;
    void CalculateTransform() override;
    void UpdateLayerOrder() override;
    void OnGravityEnd() override;
    bool IsOpen() const { return currentLayer() <= 1; } // takes no more hits

protected:
    bool Accepts(const Hit&) const override { return !IsOpen(); }
    void BreakOneLayer() override;

private:
    void ShowStage();
    Ref<ObjectPool> GetFxPrefab() const;
    void CheckPlushToy();
    void Collect(Ref<Tile> part);

    int plushToytype = 0;
};

class PlushtoyBoxTile : public PartOf<PlushtoyBox>
{
    FIELDS(PlushtoyBoxTile, SpecialBlock)
public:
    void SetOwner(Ref<MultiTile> owner) override
    {
        PartOf::SetOwner(owner);
        if (whole) animator = whole->sprite->Get<Animator>(); // the box lands with a bounce
    }
    bool IsFixed() const override { return !whole; }
    Ref<MultiTile> FallsWith() const override { return whole; }
    bool IsFlyTarget() const override { return FeelsBlasts(); }
    bool FeelsBlasts() const override { return !whole || !whole->IsOpen(); }
};

} // namespace MatchGame::Common
