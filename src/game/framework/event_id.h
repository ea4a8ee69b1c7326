#pragma once

namespace NerioGame {

// An event of the game's bus: its number, and the types of what it carries.
template<class... Carried> struct EventId
{
    int number;
};

} // namespace NerioGame
