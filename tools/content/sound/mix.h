#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "synth.h"

namespace content {

// One or two channels of the same length.
struct Sound
{
    std::vector<Samples> channels;
};

// Left and right, and what is sent to the room and to the echo.
class Mix
{
public:
    void Add(const Samples& sound, double time, const Part& part, double gain);

    // Echo, room, the seam of a loop, loudness. `loop` is its length in samples, 0 for an effect that just ends.
    Sound Finish(const Ending& ending, size_t loop);

private:
    void AddEcho(double time, double share);
    void AddRoom(double seconds);

    Samples m_left, m_right, m_room, m_echo;
};

bool IsLoudness(const std::string& name);

} // namespace content
