#pragma once

#include <stdexcept>
#include <string>

namespace engine {

// Bad programming or bad content of our own: raised, logged at the frame's edge, never shown to the player.
class Error : public std::runtime_error
{
public:
    explicit Error(const std::string& message) : std::runtime_error(message) {}
};

} // namespace engine
