/*
 * Gathers placed sounds in four buffers, left, right, a room send and an echo send, and turns them
 * into finished channels of a set loudness. Mix::Add only adds at a time and pan, so overlapping
 * sounds simply sum. Finish then renders the sends into left and right, wraps a loop's tail, folds
 * to mono where the class has one channel, and scales once by what it measures. It moves the
 * buffers out, so it comes last and once for each Mix.
 */
#include "mix.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

namespace content {

namespace {

struct Loudness
{
    double heard, peak; // dB below full scale
    int channels;
};
const std::map<std::string, Loudness> classes = {
    {"touch", {-25, -8, 1}}, {"board", {-20, -6, 1}}, {"strong", {-17, -4, 2}},
    {"star", {-16, -4, 2}},  {"music", {-35, -9, 2}},
};

void Put(Samples& bus, const double* sound, size_t size, size_t start, double gain)
{
    if (bus.size() < start + size) bus.resize(start + size);
    for (size_t i = 0; i < size; ++i) bus[start + i] += gain * sound[i];
}

void Put(Samples& bus, const Samples& sound, size_t start, double gain)
{
    Put(bus, sound.data(), sound.size(), start, gain);
}

size_t SampleAt(double time)
{
    return static_cast<size_t>(std::nearbyint(time * sampleRate));
}

// What a phone's speaker and an ear leave of it: of the loudest 50 ms, or of a whole loop.
double Heard(const std::vector<Samples>& sides, size_t loop)
{
    Samples power(sides[0].size());
    for (const Samples& side : sides) {
        Samples heard = Filtered(side, {Filter::Kind::High, 400, 0.5});
        for (size_t i = 0; i < heard.size(); ++i) power[i] += heard[i] * heard[i];
    }
    // Windows start half a window apart, so a short burst split by one edge falls whole into a
    // neighbour. The sum is divided by the full window, so a sound shorter than that counts as
    // quieter than its own average.
    size_t window = loop ? loop : sampleRate / 20;
    double loudest = 0;
    for (size_t start = 0; start < power.size(); start += window / 2) {
        double sum = 0;
        for (size_t i = start; i < std::min(start + window, power.size()); ++i) {
            sum += power[i] / static_cast<double>(sides.size());
        }
        loudest = std::max(loudest, sum);
    }
    return std::sqrt(loudest / static_cast<double>(window));
}

double Peak(const std::vector<Samples>& sides)
{
    double peak = 0;
    for (const Samples& side : sides) {
        for (double x : side) peak = std::max(peak, std::abs(x));
    }
    return peak;
}

// What rings past the end sounds at the start.
void CloseLoop(Samples& side, size_t loop)
{
    for (size_t i = loop; i < side.size(); ++i) side[i % loop] += side[i];
    side.resize(loop);
}

// Cuts what nobody hears and ends softly.
void CutEnd(std::vector<Samples>& sides)
{
    constexpr double fade = 400; // samples
    size_t last = 0;
    for (const Samples& side : sides) {
        // The second channel is searched from where the first was last heard, so both get cut at
        // the later point and keep one length.
        for (size_t i = last; i < side.size(); ++i) {
            if (std::abs(side[i]) > Strength(-62)) last = i;
        }
    }
    for (Samples& side : sides) {
        side.resize(last);
        for (size_t i = 0; i < last; ++i) side[i] *= std::min(1.0, static_cast<double>(last - i) / fade);
    }
}

} // namespace

bool IsLoudness(const std::string& name)
{
    return classes.contains(name);
}

void Mix::Add(const Samples& sound, double time, const Part& part, double gain)
{
    size_t start = SampleAt(time);
    size_t size = part.pan.Moves() ? controlStep : std::max<size_t>(1, sound.size());
    for (size_t at = 0; at < sound.size(); at += size) {
        // Pan -1, 0 and 1 give angles of 0, 45 and 90 degrees. As the squares of cosine and sine
        // add up to 1, the power stays the same across the pan; the middle gets 0.707 on each
        // side.
        double angle = (part.pan.At(static_cast<double>(at) / sampleRate) + 1) * std::numbers::pi / 4;
        size_t count = std::min(size, sound.size() - at);
        Put(m_left, sound.data() + at, count, start + at, gain * std::cos(angle));
        Put(m_right, sound.data() + at, count, start + at, gain * std::sin(angle));
    }
    if (part.room != 0) Put(m_room, sound, start, gain * part.room);
    if (part.echo != 0) Put(m_echo, sound, start, gain * part.echo);
}

// Repeats, left and right in turn.
void Mix::AddEcho(double time, double share)
{
    Samples *near = &m_left, *far = &m_right;
    int count = 1;
    // A share of 0.5 gives six repeats, from 0.5 down to 0.016. A share of 1 or more would never
    // sink to the bound; CheckEcho in recipe.cpp refuses it.
    for (double gain = share; gain > 0.01; gain *= share) {
        Put(*near, m_echo, SampleAt(count * time), gain * 0.9);
        Put(*far, m_echo, SampleAt(count * time), gain * 0.4);
        std::swap(near, far);
        ++count;
    }
}

// Three all-passes blur the sound, four delay lines feed one another and fade.
void Mix::AddRoom(double seconds)
{
    Samples wet = m_room;
    wet.resize(wet.size() + static_cast<size_t>(seconds * sampleRate));
    for (size_t size : {149, 331, 709}) {
        Samples line(size);
        for (size_t i = 0; i < wet.size(); ++i) {
            double old = line[i % size];
            double x = wet[i] + 0.6 * old;
            line[i % size] = x;
            wet[i] = old - 0.6 * x;
        }
    }

    constexpr std::array<size_t, 4> sizes = {1103, 1433, 1777, 2137};
    std::array<Samples, 4> lines;
    std::array<double, 4> keep, soft = {};
    for (size_t k = 0; k < 4; ++k) {
        lines[k].resize(sizes[k]);
        // The sound passes a line seconds * sampleRate / size times in `seconds`, so its losses
        // multiply up to exp(-sixtyDecibels) whatever the line's length, and all four fade at one
        // pace.
        keep[k] = std::exp(-sixtyDecibels * static_cast<double>(sizes[k]) / (seconds * sampleRate));
    }
    Samples left(wet.size()), right(wet.size());
    for (size_t i = 0; i < wet.size(); ++i) {
        for (size_t k = 0; k < 4; ++k) { // curtains swallow the high notes
            soft[k] += 0.6 * (keep[k] * lines[k][i % sizes[k]] - soft[k]);
        }
        left[i] = soft[0] + soft[2];
        right[i] = soft[1] + soft[3];
        // Taking half the sum of the four lines from each mixes them without changing their total
        // energy. The 0.5 is 2 / 4: another number of lines needs another factor, or the room
        // swells or dies early.
        double x = wet[i] - 0.5 * (soft[0] + soft[1] + soft[2] + soft[3]);
        for (size_t k = 0; k < 4; ++k) lines[k][i % sizes[k]] = soft[k] + x;
    }
    Put(m_left, left, 0, 0.5);
    Put(m_right, right, 0, 0.5);
}

Sound Mix::Finish(const Ending& ending, size_t loop)
{
    if (!m_echo.empty()) AddEcho(ending.echo[0], ending.echo[1]);
    if (!m_room.empty()) AddRoom(ending.room);
    size_t size = std::max(m_left.size(), m_right.size());
    m_left.resize(size);
    m_right.resize(size);
    std::vector<Samples> sides = {std::move(m_left), std::move(m_right)};
    // The wrapped tail and the fold to mono both change levels, so they come before anything is
    // measured.
    if (loop > 0) {
        for (Samples& side : sides) CloseLoop(side, loop);
    }

    const Loudness& loudness = classes.at(ending.loudness);
    if (loudness.channels == 1) {
        for (size_t i = 0; i < sides[0].size(); ++i) sides[0][i] = (sides[0][i] + sides[1][i]) / 2;
        sides.pop_back();
    }
    // The lower gain wins, so the peak limit beats the loudness. A "touch" sound heard at -30 with
    // its peak at -10 needs 5 dB to reach -25, but gets the 2 dB that lift its peak to -8.
    double gain =
        std::min(Strength(loudness.heard + ending.trim) / Heard(sides, loop), Strength(loudness.peak) / Peak(sides));
    for (Samples& side : sides) {
        for (double& x : side) x *= gain;
    }
    // Runs after the gain, because its threshold is meant for final levels. A loop is left alone:
    // a cut or a fade would break its seam and its length.
    if (loop == 0) CutEnd(sides);
    return {std::move(sides)};
}

} // namespace content
