#pragma once

#include <string>
#include <vector>

#include "../source.h"
#include "cell.h"

namespace content {

inline constexpr int mostOfAll = 9999; // that the game counts

// What a level asks for
struct Goal
{
    enum class Kind
    {
        Candy,
        Obstacle,
        Element,
        Cover,
        SpecialBlock,
        MovableBlock,
        Collectable,
        Clouds,
        Coin
    };
    static constexpr int all = -1; // as many as the board can give

    static Goal Read(std::string_view text); // "Ice", "Red 30"; raises with the reason

    Kind kind = Kind::Candy;
    int type = 0; // its number among its kind
    int amount = all;
    std::string picture; // by which players know it
    size_t offset = 0;
};

// What may fall in beside candies
struct Newcomer
{
    GeneratorType type = GeneratorType::Random;
    int percent = 0;         // 0: only these, until the board has as many as the goal asks for
    int first = 0, last = 8; // columns
};

// An obstacle over several cells
struct BigObject
{
    SpecialBlockType type = SpecialBlockType::SafeBox;
    std::vector<int> cells; // in the order of their numbers
    std::vector<std::string> settings;
};

struct CurtainArea
{
    CandyColor color = CandyColor::Blue;
    int count = 0;
    int rank = 0; // of those of one colour the highest opens first
    std::vector<int> cells;
};

// A level as it is drawn. assets/CandyLevels/guide.md says how.
struct Level
{
    int width = 0, height = 0;
    std::vector<Cell> cells; // by x + y × width
    std::vector<BigObject> objects;
    std::vector<CurtainArea> curtains;
    int moves = 0, hardMoves = 0; // seconds where it is timed
    bool isTimed = false, isBonus = false;
    std::vector<CandyColor> colors;
    std::vector<float> weights; // of the colours; empty: all come alike
    std::vector<Goal> goals;
    std::vector<Newcomer> newcomers;
    int position = 0; // 1 = hard, 2 = super hard
    int guide = 0;
    int goldPercent = 0; // of new pieces, while some are owed

    int IndexOf(int x, int y) const { return x >= 0 && x < width && y >= 0 && y < height ? x + y * width : -1; }
    const Cell* At(int x, int y) const { return IndexOf(x, y) < 0 ? nullptr : &cells[IndexOf(x, y)]; }
    bool IsOpen(int x, int y) const { return At(x, y) && !At(x, y)->IsHole(); }

    void AddRow(std::string_view words, size_t offset = 0); // raises with the reason
    void AddGenerators();                                   // over each column
    void LinkPassages();                                    // those that lead to the number of a cell
};

Level ReadLevel(const Source& source);                // whole and checked
void JoinObjects(Level& level, const Source& source); // cells of one obstacle or curtain
void CheckLevel(Level& level, const Source& source);  // refuses what can't be played; goals without a number get theirs
int AmountOf(const Goal& goal, const Level& level);   // how much the board can give
Json ToJson(const Level& level, int id, int limit);

} // namespace content
