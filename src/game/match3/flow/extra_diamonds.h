#pragma once

#include "game/match3/hud/game_ui.h"
#include "game/player/booster_type.h"

namespace MatchGame::Scenes {

// Diamonds beyond a level's reward: some for its goals, and more for each special that bursts after them
class ExtraDiamonds : public Tracked
{
public:
    explicit ExtraDiamonds(Board& board) : board(board) {}

    static int BaseDiamond();
    void AddExtraDiamond(int count);
    void AddRest();                               // what the board and the moves left would still have brought
    void PayExtraDiamonds(const Ref<Tile>& tile); // it bursts in the bonus phase
    BoosterType BonusBoosterType() const;         // what a move that was left becomes
    void ShowStepChangeCoinParticle(const Ref<Tile>& target, float seconds); // a move goes there

private:
    int CalculateBoardFinalExtraCoinTotal() const;
    void ShowExtraDiamondAnimation(Vec3 from, Action<> arrived);
    Ref<UI::GoalUiElement> Icon() const;

    Board& board;
};

} // namespace MatchGame::Scenes
