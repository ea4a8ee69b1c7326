#pragma once

#include <optional>

#include "engine/core/ordered_map.h"
#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// For trying out levels: on every n-th move a generator deals its colours one after the other instead of drawing them,
// so that fewer groups form by themselves.
class ComboInhibition : public Tracked
{
public:
    explicit ComboInhibition(Board& board) : board(board) {}

    // What the generator in that cell must make; nothing when it draws as ever
    std::optional<GeneratorType> GetGeneratorTypeByInhibitionCombo(int currentMoves, int generatorIndex,
                                                                   const std::vector<GeneratorType>& types);

private:
    struct InhibitionComboInfo
    {
        size_t generatorTypeIndex = 0;                 // dealt so far
        std::vector<GeneratorType> generatorTypeQueue; // empty: draws in this move
    };
    bool ActsOn(int currentMoves, const std::vector<GeneratorType>& types) const;
    InhibitionComboInfo& InfoOf(int generatorIndex, const std::vector<GeneratorType>& types);

    Board& board;
    int inhibitionMoves = 0; // the move that the queues belong to
    OrderedMap<int, InhibitionComboInfo> inhibitionDict;
};

} // namespace MatchGame::Scenes
