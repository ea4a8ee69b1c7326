#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "recipe.h"

namespace content {

inline constexpr int sampleRate = 44100;
inline constexpr int controlStep = 32; // bends, filters and moving pans are worked out every 32 samples
inline constexpr double sixtyDecibels = 6.907755278982137; // a fall by 60 dB, as an exponent: ln 1000

using Samples = std::vector<double>;

// The same numbers on every machine.
class Noise
{
public:
    explicit Noise(uint32_t seed) : m_state(seed * 2654435761u + 1) {}
    double Next() // -1 to 1
    {
        m_state = m_state * 1664525u + 1013904223u;
        return m_state / 2147483648.0 - 1;
    }

private:
    uint32_t m_state;
};

double Strength(double decibels);

// One note, mono: the voice's layers added up. Takes differ in their noise.
Samples PlayNote(const Voice& voice, double hertz, std::optional<double> length, int take);

// A state variable filter, 12 dB an octave.
Samples Filtered(Samples sound, const Filter& filter, double hertz = 1);

} // namespace content
