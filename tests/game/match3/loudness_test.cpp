/*
 * Two minutes of boards full of specials are played with music, while an audio output adds up the
 * voices in place of a loudspeaker. Start and Change mix a voice's next stretch into one shared
 * frame. When the clock has moved on, the next Change measures that frame and clears it. The
 * highest peak goes into a variable of the test, which checks it at the end.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/audio/audio_output.h"
#include "engine/audio/ogg_reader.h"
#include "engine/audio/sound.h"
#include "engine/audio/sound_facts.h"
#include "engine/core/random.h"
#include "engine/io/files.h"
#include "game/match3/pieces/special_candies.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

// Adds up all sounds that play, as the loudspeaker gets them. 1 is the loudest that it can play.
class SummingOutput : public AudioOutput
{
public:
    explicit SummingOutput(float& loudest) : m_loudest(loudest) {}

    void Start(int id, const AudioClip& clip, bool loops, double from, const Voice& voice) override
    {
        // A clip is decoded once and kept. Entries of a std::map stay where they are when others
        // are added, so Playing can point to the samples.
        auto& samples = m_decoded[clip.name];
        if (samples.empty()) samples = DecodeOgg(clip.packed ? *clip.packed : Files::Read(FileOf(clip)).value());
        m_playing[id] = {&samples, static_cast<size_t>(clip.channels), loops, from * rate};
        Change(id, voice);
    }
    void Change(int id, const Voice& voice) override
    {
        // The frame of the previous moment has to be measured before this voice adds to a new one.
        FinishFrame();
        // These are references, so the place reached in the clip is kept for the next call.
        auto& [samples, channels, loops, at] = m_playing.at(id);
        // Places count moments, not single samples: a stereo clip of 88,200 samples has a length
        // of 44,100.
        size_t length = samples->size() / channels;
        for (auto& sum : m_frame) {
            // A paused or finished voice adds nothing more and keeps its place.
            if (voice.isPaused || (!loops && at >= static_cast<double>(length))) return;
            size_t place = static_cast<size_t>(at) % length * channels;
            // With one channel both sides read the same sample, with two each reads its own. A
            // sample of 16384 at volume 0.5 adds 0.25.
            for (size_t side = 0; side < 2; ++side)
                sum[side] += voice.volume * static_cast<float>((*samples)[place + side % channels]) / 32768;
            at += voice.pitch;
        }
    }
    void Stop(int id) override { m_playing.erase(id); }
    void Finish(int id) override { Stop(id); }
    void MoveListener(Vec3, Vec3) override {}
    void Pause(bool) override {}

private:
    static constexpr int rate = 44'100, framesASecond = 45;
    struct Playing
    {
        const AudioClip::Samples* samples;
        size_t channels;
        bool loops;
        double at;
    };

    void FinishFrame()
    {
        // Voices that change at the same moment belong to one frame, so only the first call after
        // the clock has moved goes on.
        if (std::exchange(m_time, Clock::RealNow()) == Clock::RealNow()) return;
        float peak = 0;
        for (auto& [left, right] : m_frame) peak = std::max({peak, std::abs(left), std::abs(right)});
        m_loudest = std::max(m_loudest, peak);
        m_frame = {};
    }

    std::map<std::string, AudioClip::Samples> m_decoded;
    std::map<int, Playing> m_playing;
    // 44,100 / 45 gives 980 moments, with a left and a right sum for each.
    std::array<std::array<float, 2>, rate / framesASecond> m_frame{};
    double m_time = 0;
    float& m_loudest;
};

using LoudnessTest = BoardTest;

TEST_F(LoudnessTest, ManySpecialsStayBelowFullScale)
{
    // Five of the 13 entries are special candies, so a board of 72 cells has many to set off.
    constexpr std::array pieces = {"R", "Y", "G", "B", "H", "V", "W", "F", "C", "Snow", "Vase", "Coin", "R+Ice2"};
    constexpr double minutes = 2;
    float loudest = 0;
    Audio::SetOutput(std::make_unique<SummingOutput>(loudest));
    Audio::Play(*Assets::Load<AudioClip>("Music/level"), {.group = "Music", .loops = true});
    for (double end = Clock::RealNow() + minutes * 60; Clock::RealNow() < end;) {
        Rows rows(9);
        for (std::string& row : rows) {
            for (int x = 0; x < 8; ++x)
                row += Random::Pick(std::vector(pieces.begin(), pieces.end())) + std::string(" ");
        }
        // Eight taps that each cleared all 72 cells would take 576 pieces, so 900 reds stay out of
        // reach.
        Play(rows, {.goals = "Red 900", .colors = "RYGB", .refills = true});
        for (int taps = 0; taps < 8; ++taps) {
            auto special = std::ranges::find_if(board->tiles, [](auto& tile) { return IsSpecialCandy(tile); });
            if (special == board->tiles.end()) break;
            Tap((*special)->x, (*special)->y);
            Run(0.7);
        }
    }
    // The lower bound makes the test fail if hardly any sound has reached the output.
    EXPECT_GT(loudest, 0.5f);
    EXPECT_LT(loudest, 1);
}

} // namespace
} // namespace MatchGame::Tests
