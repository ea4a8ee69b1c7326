#pragma once

#include "game/match3/board/board.h"
#include "game/match3/hud/game_ui.h"

namespace MatchGame::Scenes {

// What leaves the board travels to the curtain or the goal that collects it. The counts have changed before; what the
// goal bar shows changes when it arrives.
class Flights : public Tracked
{
public:
    explicit Flights(Board& board) : board(board) {}

    void TargetAction(const Ref<Tile>& tile, bool onlyDestroySelf);
    void TargetCoverAction(int index);
    void TargetElementAction(int index);
    void TargetActionWithoutAnim(const Ref<Tile>& tile); // counts it, and nothing flies
    bool TargetCurtainActionWithoutAnim(const Ref<Tile>& tile);
    Ref<Curtain> GetTargetCurtain(const Ref<Tile>& tile) const;

private:
    using Icon = Ref<UI::GoalUiElement>;
    struct Journey;

    void GoTo(const Icon& icon, const Ref<Tile>& tile);
    void DoCurtainTargetAction(const Ref<Tile>& tile, const Ref<Curtain>& curtain);
    void DoTargetAction(const Ref<Tile>& tile, const Icon& icon);
    void CollectAtOnce(const Ref<Tile>& tile, const Icon& icon);
    void SendLater(const Icon& traveller, const Icon& icon, const Journey& journey);
    void Send(const Icon& traveller, const Icon& icon, const Journey& journey);
    void Arrive(const Icon& traveller, const Icon& icon, bool playsParticle);

    Board& board;
};

} // namespace MatchGame::Scenes
