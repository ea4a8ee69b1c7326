#pragma once

namespace NerioGame {

// What differs between builds of the game; each is an option of CMake.
struct BuildSettings
{
    static constexpr bool isForDevelopers = NERIO_FOR_DEVELOPERS; // hidden ways into the debug dialog
    static constexpr bool updatesContent = NERIO_UPDATES_CONTENT; // asks the server for newer bundles at every start
};

} // namespace NerioGame
