#pragma once

namespace NerioGame {

// Stands for how long the player has been one: it is not kept yet.
struct UserLTManager
{
    static void RecordActivateTime() {}
};

} // namespace NerioGame
