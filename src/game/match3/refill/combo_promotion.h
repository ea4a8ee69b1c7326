#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Gives a few colours of a level a larger share, so that large groups come more easily: those that goals ask for, then
// any. Who has a hard time gets much of it; for all others the weights only become even.
class ComboPromotion : public Tracked
{
public:
    explicit ComboPromotion(Board& board) : board(board) {}

    void CalculatePromoteComboWeight(); // once a play, when the board has its pieces
    bool ShoudldUpHigtRate() const;     // has the player a hard time?

private:
    float HighRate() const; // the share of a high colour, where a low one has 1; 0 = nothing changes
    void CalculatePromoteComboForEachGenerator(CandyLevelTile& cell, float highRate);
    // `places[i]` is where the weight of `colors[i]` stands.
    void Promote(const std::vector<CandyColor>& colors, const std::vector<size_t>& places, std::vector<float>& weights,
                 float highRate);
    std::vector<CandyColor> PickHighColors(std::vector<CandyColor> colors, size_t count) const;

    Board& board;
};

} // namespace MatchGame::Scenes
