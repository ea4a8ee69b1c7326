/*
 * Answers a hit that ItemGiver has already counted: sound and flash come at once, and the photo's
 * icon sets off for its goal half a second later.
 */
#include "game/match3/obstacles/camera_block.h"

#include "game/match3/board/board.h"
#include "game/match3/obstacles/item_flights.h"

namespace MatchGame::Common {

REGISTER_TYPE(CameraBlock);

void CameraBlock::GiveItem()
{
    constexpr float developing = 0.5f; // s
    Board& board = scene();
    board.PlaySound("Camera");
    board.ShowFx(board.fxPool->CameraFlashPool, Owner().Position());
    animator->SetTrigger("Flash");
    DelayAction(developing,
                Bind(this, [this] { SendIcon(Item(), Owner().Position(), {.above = 30, .opening = 0.3f}); }));
}

} // namespace MatchGame::Common
