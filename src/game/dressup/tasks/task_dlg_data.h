#pragma once

#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

// What the list of tasks opens with
struct TaskDlgData
{
    std::string source; // where the player was, for reports
};

} // namespace NerioGame
