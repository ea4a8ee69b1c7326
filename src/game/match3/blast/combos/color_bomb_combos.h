#pragma once

#include "engine/core/lease.h"
#include "game/match3/blast/combos/combo.h"

namespace MatchGame::Common {

// A colour bomb and something else: it spins, throws a bolt at every candy of one colour, and then something happens
// to them.
class ColorBombCombo : public Combo
{
public:
    using Combo::Combo;
    void Resolve() override;

protected:
    virtual void UpdateColor();                         // chooses `color`
    virtual float FinishDelay() const { return 0.75f; } // s
    virtual void DelayExplode() = 0;                    // what happens to them

    std::vector<Ref<Candy>> Candidates() const; // plain candies of the colour, outside of curtains

    CandyColor color = CandyColor::Blue;
    bool floorEffect = false;
    Busy working;

private:
    void Spin(bool spins);
    void DelayLighting();
    void ThrowBolt(const Ref<Candy>& candy);
    void Finish();
    void GoOut(); // ends the bomb; another piece may lie in its cell by now

    Ref<CandyColorBomb> bomb;
    Lease<Object> glow;
    Vec3 colorBombPos{0};
};

// All of the colour burst.
class ColorBombWithCandyCombo : public ColorBombCombo
{
public:
    using ColorBombCombo::ColorBombCombo;

protected:
    void UpdateColor() override;
    float FinishDelay() const override { return 1.3f; }
    void DelayExplode() override;
};

// All of the colour become specials of the partner's kind, which go off one after the other.
class ConvertingCombo : public ColorBombCombo
{
public:
    using ColorBombCombo::ColorBombCombo;

protected:
    void DelayExplode() override;
    virtual Ref<Tile> Partner() const = 0;
    virtual Ref<Tile> MakeSpecial(Cell cell) = 0;
    virtual double SecondsPerCandy() const { return 0.05; }
    virtual bool FlyOff() const { return false; } // they fly away instead of bursting where they are
    virtual bool WaitsAt(Cell) const { return !board.TestMode; }
    virtual void Lock(Cell, bool) {} // against the blasts before its own

private:
    Routine ResolveAsync();
    void Convert(const Ref<Candy>& candy, std::vector<Cell>& toFire);
};

class ColorBombWithWrappedCandyCombo : public ConvertingCombo
{
public:
    using ConvertingCombo::ConvertingCombo;

protected:
    Ref<Tile> Partner() const override { return Find<WrappedCandy>(); }
    Ref<Tile> MakeSpecial(Cell cell) override;
    void Lock(Cell cell, bool isLocked) override;
};

class ColorBombWithStripedCandyCombo : public ConvertingCombo
{
public:
    using ConvertingCombo::ConvertingCombo;

protected:
    Ref<Tile> Partner() const override { return Find<StripedCandy>(); }
    Ref<Tile> MakeSpecial(Cell cell) override;
    double SecondsPerCandy() const override { return 0; }
    bool WaitsAt(Cell cell) const override;
};

class ColorBombWithFlyCandyCombo : public ConvertingCombo
{
public:
    using ConvertingCombo::ConvertingCombo;

protected:
    Ref<Tile> Partner() const override { return Find<FlyCandy>(); }
    Ref<Tile> MakeSpecial(Cell cell) override;
    bool FlyOff() const override { return true; }
    bool WaitsAt(Cell) const override { return true; }
};

} // namespace MatchGame::Common
