/*
 * Puts collected things on the interface at the spot where they were on the board, so that they
 * can travel to their goal. A traveller is cloned from the goal's icon, registered with the board
 * and placed, then cut down to a bare picture of cell size and announced to the icon.
 */
#include "game/match3/hud/goals/goal_traveller.h"

#include "engine/ui/screen_points.h"
#include "game/match3/hud/game_ui.h"

namespace MatchGame::UI {

// The position is local to the interface's rectangle, so the traveller has to be its child
// already. The board's camera leads to the screen, the canvas camera from there into the
// rectangle.
void PlaceOverBoard(Object& traveller, Vec3 inWorld)
{
    Board& board = Tile::scene();
    std::erase(board.goalUiElements, nullptr); // those that have arrived
    board.goalUiElements.emplace_back(traveller);
    auto canvas = board.gameUi->GetAbove<Canvas>();
    Vec2 screen = WorldToScreen(inWorld, board.mainCamera);
    traveller.SetLocalPosition(Vec3(ScreenToRectangle(screen, *board.gameUi->Rect(), canvas->GetCamera()), 0));
}

Ref<GoalUiElement> MakeTraveller(const Ref<GoalUiElement>& icon, Vec3 inWorld)
{
    Board& board = Tile::scene();
    board.InitUiTileSize();
    Object& copy = icon->Owner().Clone(board.gameUi->Owner());
    PlaceOverBoard(copy, inWorld);
    // An icon rests at 0.8 after a bounce, and its copy would otherwise come out smaller than a
    // cell.
    copy.SetLocalScale(1);
    auto traveller = copy.Get<GoalUiElement>();
    traveller->SetCurrentCandyGoal(icon->currentCandyGoal);
    traveller->HideAmount();
    traveller->image->Rect()->SetSize(Vec2(board.uiTileSize));
    if (traveller->mask) traveller->mask->Rect()->SetSize(Vec2(board.uiTileSize));
    if (traveller->particle) traveller->particle->SetActive(false);
    icon->Expect(copy);
    return traveller;
}

} // namespace MatchGame::UI
