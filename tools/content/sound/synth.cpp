/*
 * Makes the samples of a single note from the layers of a voice. PlayNote takes each layer along
 * the same path: EndOf decides how long it lasts, Raw picks the source that fills it, Filtered
 * runs over it once for each filter, Shape lays the envelope on it, and the result is added to the
 * total. Bends and cut-offs are worked out once in controlStep samples, envelopes for each sample.
 * Random numbers depend only on the seed, so a take comes out the same on each run.
 */
#include "synth.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

namespace content {

namespace {

constexpr double turn = 2 * std::numbers::pi;
constexpr int waveSize = 16384; // samples in one drawn wave
constexpr int64_t waveMask = waveSize - 1;
constexpr double highest = 16000; // Hz: nothing is made above it

// The factor for each sample of a fall by 60 dB in so many seconds.
double FallIn(double seconds)
{
    // After seconds * sampleRate multiplications the strength is down to 1/1000. For 0 seconds the
    // factor is 0.
    return std::exp(-sixtyDecibels / (seconds * sampleRate));
}

// One period of a wave made of sines of these strengths.
const Samples& Wave(const std::vector<double>& harmonics)
{
    // Jobs run side by side, so each thread keeps its own waves and needs no lock. A reference
    // into a std::map stays valid when others are added, which lets Osc hold two at once.
    thread_local std::map<std::vector<double>, Samples> waves;
    Samples& wave = waves[harmonics];
    if (wave.empty()) {
        wave.assign(waveSize, 0);
        for (int i = 0; i < waveSize; ++i) {
            for (size_t k = 0; k < harmonics.size(); ++k) {
                wave[i] += harmonics[k] * std::sin(turn * i * static_cast<double>(k + 1) / waveSize);
            }
        }
    }
    return wave;
}

// ---- sources: each gives `size` samples of one layer

Samples Osc(const Layer& layer, double hertz, size_t size)
{
    // Harmonics beyond half the sample rate would fold back as false tones, so those above 16 kHz
    // are left out: at 3000 Hz the first 5 remain, up to 15000. At least one is kept.
    size_t heard = std::max<size_t>(1, static_cast<size_t>(highest / hertz));
    const Samples& wave =
        Wave({layer.harmonics.begin(), layer.harmonics.begin() + std::min(heard, layer.harmonics.size())});
    const Samples& sine = Wave({1});
    auto [ratio, index, decay] = layer.fm;
    auto [speed, depth] = layer.vibrato;
    index *= waveSize / turn;
    double fade = FallIn(decay), phase = 0, modulator = 0;

    Samples out(size);
    double step = 0;
    for (size_t i = 0; i < size; ++i) {
        if (i % controlStep == 0) {
            double time = static_cast<double>(i) / sampleRate;
            double shift = layer.bend.At(time) + depth * std::sin(turn * speed * time);
            // Bend and vibrato are in semitones, 12 to the octave. The step is in samples of the
            // drawn wave: 440 Hz without a shift gives 440 * 16384 / 44100, about 163.5.
            step = hertz * std::pow(2.0, shift / 12) * waveSize / sampleRate;
        }
        // phase and modulator aren't wrapped as they grow. The mask does it at each look-up, for
        // negative values too, which needs waveSize to be a power of two.
        double moved = phase + index * sine[static_cast<int64_t>(modulator) & waveMask];
        out[i] = wave[static_cast<int64_t>(moved) & waveMask];
        phase += step;
        modulator += step * ratio;
        index *= fade;
    }
    return out;
}

Samples WhiteNoise(size_t size, uint32_t seed)
{
    Noise noise(seed);
    Samples out(size);
    for (double& x : out) x = noise.Next();
    return out;
}

// Single clicks of random strength.
Samples Crackle(const Layer& layer, size_t size, uint32_t seed)
{
    Noise noise(seed);
    Samples out(size);
    double chance = 0;
    for (size_t i = 0; i < size; ++i) {
        // Next() is spread evenly over -1 to 1, so it falls below this limit with a probability of
        // rate / sampleRate: 441 clicks a second mean 0.01, a limit of -0.98.
        if (i % controlStep == 0) chance = 2 * layer.rate.At(static_cast<double>(i) / sampleRate) / sampleRate - 1;
        if (noise.Next() < chance) out[i] = noise.Next();
    }
    return out;
}

// A string: a pulse runs round a delay line and loses its high notes on the way.
Samples Pluck(const Layer& layer, double hertz, size_t size)
{
    double period = sampleRate / hertz;
    // One trip round the loop has to last one period: the line's length, plus damp for the
    // low-pass, plus rest for the all-pass. At 441 Hz with a damp of 0.5 that is 99 + 0.5 + 0.5 =
    // 100 samples, and tune is 1/3.
    size_t length = static_cast<size_t>(period - layer.damp - 0.2);
    double rest = period - layer.damp - static_cast<double>(length); // 0.2 to 1.2 samples, made by an all-pass
    double tune = (1 - rest) / (1 + rest);
    double keep = std::exp(-sixtyDecibels / (hertz * layer.decay));

    size_t wide = std::max<size_t>(1, static_cast<size_t>(static_cast<double>(length) * layer.place));
    // The rest of the line balances the pulse, so that the sum is 0: with 19 of 99 samples at 1,
    // the other 80 are at -19/80.
    Samples line(length, -static_cast<double>(wide) / static_cast<double>(length - wide));
    std::fill_n(line.begin(), wide, 1.0);
    for (int pass = 0; pass < 2; ++pass) { // a finger is soft: round the pulse off
        double last = line.back();
        for (double& x : line) last = x = last + layer.soft * (x - last);
    }
    double sum = 0;
    for (double x : line) sum += x;
    for (double& x : line) x -= sum / static_cast<double>(length);

    Samples out(size);
    size_t at = 0;
    double before = 0, lossy = 0, back = 0;
    for (double& x : out) {
        x = line[at];
        double old = lossy;
        lossy = keep * (x + layer.damp * (before - x));
        before = x;
        line[at] = back = tune * (lossy - back) + old;
        at = at + 1 < length ? at + 1 : 0;
    }
    return out;
}

// A struck bar, bell or glass: a sum of fading sines.
Samples Bar(const Layer& layer, double hertz, size_t size)
{
    Samples out(size);
    for (auto [times, strength, decay] : layer.modes) {
        double angle = turn * hertz * times / sampleRate;
        if (angle > 2.28) {
            continue;
        }                                // above 16 kHz
        decay *= std::sqrt(440 / hertz); // small bars ring shorter than big ones
        double fade = FallIn(decay);
        double a = 2 * fade * std::cos(angle), b = -fade * fade;
        // Makes the first y strength * fade * sin(angle). From there the recursion gives a fading
        // sine without calling sin for each sample.
        double y1 = 0, y2 = -strength * std::sin(angle) / fade;
        size_t end = std::min(size, static_cast<size_t>(decay * sampleRate));
        for (size_t i = 0; i < end; ++i) {
            double y = a * y1 + b * y2;
            y2 = y1;
            y1 = y;
            out[i] += y;
        }
    }
    return out;
}

Samples Raw(const Layer& layer, double hertz, size_t size, uint32_t seed)
{
    if (layer.source == "osc") return Osc(layer, hertz, size);
    if (layer.source == "noise") return WhiteNoise(size, seed);
    if (layer.source == "crackle") return Crackle(layer, size, seed);
    if (layer.source == "pluck") return Pluck(layer, hertz, size);
    return Bar(layer, hertz, size);
}

// ---- shape

// The first moment at which nothing is left of a layer.
double EndOf(const Layer& layer, double hertz, std::optional<double> length)
{
    double attack = layer.env[0], decay = layer.env[1], sustain = layer.env[2], release = layer.env[3];
    // A layer with a sustain that is neither pluck nor bar ends only by being let go. Without a
    // length its end stays infinite, so such a note needs one.
    double end = sustain == 0 ? attack + decay : HUGE_VAL;
    if (length) end = std::min(end, *length + release);
    if (layer.source == "pluck") end = std::min(end, layer.decay);
    if (layer.source == "bar") {
        double longest = 0;
        for (const auto& mode : layer.modes) longest = std::max(longest, mode[2]);
        end = std::min(end, longest * std::sqrt(440 / hertz));
    }
    return end;
}

// Half a cosine up, then a fall to the sustained strength; when let go, a fall to nothing.
void Shape(Samples& sound, const std::vector<double>& env, std::optional<double> length)
{
    constexpr size_t lastFade = 128;
    size_t size = sound.size();
    size_t rise = std::max<size_t>(1, static_cast<size_t>(env[0] * sampleRate));
    size_t letGo = length ? static_cast<size_t>(*length * sampleRate) : size;
    double fade = FallIn(std::max(env[1], 0.001)), leave = FallIn(std::max(env[3], 0.001));
    double sustain = env[2], body = 1, tail = 1;
    for (size_t i = 0; i < size; ++i) {
        double gain;
        if (i < rise) {
            gain = 0.5 - 0.5 * std::cos(std::numbers::pi * static_cast<double>(i) / static_cast<double>(rise));
        } else {
            body *= fade;
            gain = sustain + (1 - sustain) * body;
        }
        if (i >= letGo) tail *= leave;
        // The last 127 samples run down to 1/128, so that a layer that is cut off doesn't click.
        if (i + lastFade > size) gain *= static_cast<double>(size - i) / lastFade;
        sound[i] *= gain * tail;
    }
}

} // namespace

double Strength(double decibels)
{
    return std::pow(10.0, decibels / 20);
}

Samples Filtered(Samples sound, const Filter& filter, double hertz)
{
    double k = 1 / filter.q, s1 = 0, s2 = 0, a1 = 0, a2 = 0, a3 = 0;
    for (size_t i = 0; i < sound.size(); ++i) {
        if (i % controlStep == 0) {
            double cutOff = filter.cutOff.InOctavesAt(static_cast<double>(i) / sampleRate);
            // A cut-off below 40 is a multiple of the pitch: 3 on a 200 Hz note is 600 Hz. The
            // limit of 18000 stays clear of half the sample rate, where the tangent has no bound.
            double g =
                std::tan(std::numbers::pi * std::min(cutOff < 40 ? cutOff * hertz : cutOff, 18000.0) / sampleRate);
            a1 = 1 / (1 + g * (g + k));
            a2 = g * a1;
            a3 = g * g * a1;
        }
        double x = sound[i], v3 = x - s2;
        double v1 = a1 * s1 + a2 * v3, v2 = s2 + a2 * s1 + a3 * v3;
        s1 = 2 * v1 - s1;
        s2 = 2 * v2 - s2;
        switch (filter.kind) {
        case Filter::Kind::Low: sound[i] = v2; break;
        case Filter::Kind::Band: sound[i] = k * v1; break;
        case Filter::Kind::High: sound[i] = x - k * v1 - v2; break;
        }
    }
    return sound;
}

Samples PlayNote(const Voice& voice, double hertz, std::optional<double> length, int take)
{
    Samples total;
    uint32_t seed = static_cast<uint32_t>(take) + 1;
    for (const Layer& layer : voice) {
        double pitch = layer.pitch.value_or(hertz * layer.times);
        Samples sound = Raw(layer, pitch, static_cast<size_t>(EndOf(layer, pitch, length) * sampleRate), seed);
        for (const Filter& filter : layer.filters) sound = Filtered(std::move(sound), filter, pitch);
        // This comes after the filters, so that the closing fade covers their ringing as well.
        Shape(sound, layer.env, length);
        total.resize(std::max(total.size(), sound.size()));
        for (size_t i = 0; i < sound.size(); ++i) total[i] += layer.amp * sound[i];
        // Layers of one note differ in their noise too: take 0 uses the seeds 1, 1001, 2001 and so
        // on.
        seed += 1000;
    }
    return total;
}

} // namespace content
