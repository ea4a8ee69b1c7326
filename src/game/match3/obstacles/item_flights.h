#pragma once

#include "game/match3/board/tile.h"

// Flights of items from the board to their goals. The items have been counted before; without an interface nothing
// flies.
namespace MatchGame::Common {

// How a photo or a bone comes out of what gave it. Lengths as on a screen 1080 wide.
struct Rise
{
    float above;     // that much higher than the cell above
    float opening;   // s; it unrolls, then it grows
    float aside = 0; // before it flies off
    float back = 0;  // sinking meanwhile
};
void SendIcon(CollectItemType item, Vec3 from, const Rise& rise);
void SendDog(Vec3 from);

} // namespace MatchGame::Common
