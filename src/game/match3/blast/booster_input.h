#pragma once

#include "game/match3/blast/taps.h"
#include "game/match3/hud/boosters/buy_booster_button.h"

namespace MatchGame::Scenes {

// While a booster is armed, the next tap on the board applies it.
class BoosterInput : public Tracked
{
public:
    BoosterInput(Blasts& blasts, Taps& taps) : blasts(blasts), taps(taps), board(blasts.board) {}

    void HandleBoosterInput(const Ref<UI::IBuyBoosterButton>& button); // once a frame
    bool CanPlay(const Ref<Tile>& tile, const UI::IBuyBoosterButton& button) const;

private:
    enum class Answer
    {
        StaysArmed,
        Disarms,           // even while a guide asks for the booster
        DisarmsIfUnguided, // unless a guide asks for the booster
        Accepts
    };
    Answer Judge(const Ref<Tile>& hit, int index, BoosterType type) const;
    Answer JudgePiece(const Ref<Tile>& tile, BoosterType type) const;
    int CellOf(const Ref<Tile>& hit) const; // the cell of what was hit, be it a piece or the background
    void Use(const Ref<Tile>& tile, const Ref<UI::IBuyBoosterButton>& button);

    Blasts& blasts;
    Taps& taps;
    Board& board;
};

} // namespace MatchGame::Scenes
