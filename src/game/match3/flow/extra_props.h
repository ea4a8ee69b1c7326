#pragma once

#include "game/match3/flow/booster_placement.h"
#include "game/match3/flow/match_game_scene.h"

namespace MatchGame::Scenes {

// What the player has won or bought for this level, handed out one thing after the other whenever the board is quiet:
// boosters that were ticked, boosters for wins in a row, more moves
class ExtraProps : public Tracked
{
public:
    using Boosters = BoosterPlacement::Boosters;

    ExtraProps(MatchGameScene& board, BoosterPlacement& placement) : board(board), placement(placement) {}

    void CheeckAndShowExtra(); // looks for the next thing once all is quiet
    void Update();             // once a frame: after the pieces have moved and before the player's turn
    void PlayAddStepsAndBoosterAnimation(const Boosters& boosters, int moves, Action<> done, bool darkens);
    void PlayAddBoosterAnimation(const Boosters& boosters, Action<> done, float beginScale);
    void AddBoardBoosterExp();

private:
    void CheckAndShowExtraPropOnBoard();
    bool HasRoomFor(const Boosters& boosters) const;
    bool ShouldShowBoardBooster() const;
    bool ShouldShowConsecutiveSucessAnimation() const;
    bool ShouldAddMoves() const;
    void AddBoardBooster();
    void PlaceOwed();
    void Place(Boosters boosters, std::string_view source, Busy placing);
    Routine ShowConsecutiveSuccessAnimation();
    void ShowVipAddStep();
    void AddMoves(int count);

    MatchGameScene& board;
    BoosterPlacement& placement;
};

} // namespace MatchGame::Scenes
