#pragma once

#include "game/match3/board/board.h"
#include "game/match3/refill/color_choice.h"
#include "game/match3/refill/combo_inhibition.h"

namespace MatchGame::Scenes {

// Chooses what a cell gets. Where a level's list offers nothing that can be made now, that is a random candy.
class PieceMaker : public Tracked
{
public:
    PieceMaker(Board& board, ColorChoice& colors) : board(board), colors(colors), comboInhibition(board) {}

    // `ofGoals` marks the types that are made only while a goal needs more of them.
    Ref<Tile> CreateTile(int x, int y, bool runtime, const std::vector<GeneratorType>& types,
                         const std::vector<float>& weights, const std::vector<uint8_t>& ofGoals);
    Ref<Tile> CreateTileByGenetorType(int x, int y, bool runtime, GeneratorType type);

private:
    using Types = WeightedList<GeneratorType>;
    Types TypesOfGoals(const std::vector<GeneratorType>& types, const std::vector<float>& weights,
                       const std::vector<uint8_t>& ofGoals) const;
    bool CheckGeneratorTileCreateNum(const CandyGoal& goal) const;
    bool IsCollectableDue(const std::vector<GeneratorType>& types) const;
    GeneratorType ChooseType(int x, int y, const std::vector<GeneratorType>& types, const std::vector<float>& weights);
    Ref<Tile> TakeCollectable();

    Board& board;
    ColorChoice& colors;
    ComboInhibition comboInhibition;
};

} // namespace MatchGame::Scenes
