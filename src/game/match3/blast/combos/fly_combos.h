#pragma once

#include "game/match3/blast/combos/combo.h"
#include "game/match3/blast/fly_movement.h"

namespace MatchGame::Common {

// Fly candies: a small blast where they start, then each flies to where it is needed.
class FlyCombo : public Combo
{
public:
    using Combo::Combo;

protected:
    using Landed = Action<Cell, Vec3>;
    using Load = FlyMovement::MovementType;

    // False: there is no cell worth it.
    bool Fly(Vec3 from, FlyMovement::FindBestPos findBest, Load load, Landed landed);
    void Hit(Cell cell, Vec3 at); // as a plain one does
    void HitGround(Cell cell);    // what is left of a cell whose piece has gone

    bool floorEffect = false;
    Cell planned{-1, -1}; // the first choice of the last one that started
};

class FlyCandyCombo : public FlyCombo
{
public:
    using FlyCombo::FlyCombo;
    void Resolve() override;
};

// Three of them
class DoubleFlyCandyCombo : public FlyCombo
{
public:
    using FlyCombo::FlyCombo;
    void Resolve() override;
};

// Carries another special to where it does most.
class FlyWithLoadCombo : public FlyCombo
{
public:
    using FlyCombo::FlyCombo;
    void Resolve() override;

protected:
    virtual Cell FindBest() = 0;
    virtual Load LoadType() const = 0;
    virtual void GoOff(Cell cell) = 0;
};

class FlyCandyWithStripedCandyCombo : public FlyWithLoadCombo
{
public:
    using FlyWithLoadCombo::FlyWithLoadCombo;
    void Resolve() override;

protected:
    Cell FindBest() override;
    Load LoadType() const override { return Load::WithHorizontalStriped; }
    void GoOff(Cell cell) override;

private:
    StripeDirection direction = StripeDirection::Horizontal;
};

class FlyCandyWithWrappedCandyCombo : public FlyWithLoadCombo
{
public:
    using FlyWithLoadCombo::FlyWithLoadCombo;

protected:
    Cell FindBest() override;
    Load LoadType() const override { return Load::WithWrapped; }
    void GoOff(Cell cell) override;
};

} // namespace MatchGame::Common
