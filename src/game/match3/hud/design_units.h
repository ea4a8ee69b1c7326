#pragma once

namespace MatchGame::UI {

// The ways that things go around the board were measured on a screen 1080 wide.
constexpr float Designed(float length)
{
    return length * 375 / 1080;
}

} // namespace MatchGame::UI
