#pragma once

#include <memory>

#include "game/match3/blast/blasts.h"
#include "game/player/booster_type.h"

namespace MatchGame::Scenes {

// What the player arms in the bar below the board and then points at a cell. Made for one tap.
class CandyBooster : public Record
{
public:
    explicit CandyBooster(Blasts& blasts) : blasts(blasts), board(blasts.board) {}
    virtual void Resolve(const Ref<Tile>& tile) = 0;

    static std::shared_ptr<CandyBooster> Make(Blasts& blasts, BoosterType type); // nothing for what has no effect here

protected:
    Blasts& blasts;
    Board& board;
};

// A rocket runs along the whole row or column and bursts each cell as it passes.
class RocketBooster : public CandyBooster
{
public:
    using CandyBooster::CandyBooster;
    void Resolve(const Ref<Tile>& tile) override;

protected:
    struct Way
    {
        std::vector<Cell> cells; // in the order in which it passes them
        double distance;         // world units; it takes `rocketTime`
        double firstWait;        // s
        double interval;         // s
    };
    static constexpr double rocketTime = 1.3; // s

    virtual Way WayThrough(Cell cell) const = 0;
    virtual void ShowRocket(Cell cell) = 0;
    float ScaleWithHeight() const;
    double Span(int steps, double first, double last) const; // of the cells' middles

private:
    Routine ExplodeNew(Way way);
};

class HorizontalBombBooster : public RocketBooster
{
public:
    using RocketBooster::RocketBooster;

private:
    Way WayThrough(Cell cell) const override;
    void ShowRocket(Cell cell) override;
};

class VerticalBombBooster : public RocketBooster
{
public:
    using RocketBooster::RocketBooster;

private:
    Way WayThrough(Cell cell) const override;
    void ShowRocket(Cell cell) override;
    double Edge() const; // where it enters and leaves
};

class BombBooster : public CandyBooster
{
public:
    using CandyBooster::CandyBooster;
    void Resolve(const Ref<Tile>& tile) override;

private:
    void Explode(Cell cell);
};

// The magic wand: one cell. `BoosterType::Lollipop` is a rocket.
class LollipopBooster : public CandyBooster
{
public:
    using CandyBooster::CandyBooster;
    void Resolve(const Ref<Tile>& tile) override;
};

class ColorBombBooster : public CandyBooster
{
public:
    using CandyBooster::CandyBooster;
    void Resolve(const Ref<Tile>& tile) override;
};

// The piece becomes a special.
class BoardItemBooster : public CandyBooster
{
public:
    BoardItemBooster(Blasts& blasts, GeneratorType special) : CandyBooster(blasts), special(special) {}
    void Resolve(const Ref<Tile>& tile) override { board.ReplaceTile(tile, {special}); }

private:
    GeneratorType special;
};

} // namespace MatchGame::Scenes
