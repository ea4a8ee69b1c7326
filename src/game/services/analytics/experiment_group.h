#pragma once

namespace NerioGame {

// What a player is in an experiment. Most answers are its number.
enum class ExperimentGroup
{
    None = -1, // takes no part
    Ref,       // sees what everybody sees
    Exp_1,
    Exp_2,
    Exp_3,
    Exp_4,
    Exp_5,
    Exp_6
};

} // namespace NerioGame
