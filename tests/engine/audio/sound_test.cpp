/*
 * Checks the rules of playing sounds on frames stepped by hand, with a recording in place of the
 * loudspeaker. A test calls Audio, steps a frame so that the change reaches the output, and
 * compares the Recording with volumes and positions worked out beforehand. The last two tests
 * leave Audio aside and check the Ogg decoder against itself.
 */
#include "engine/audio/sound.h"

#include <cstring>
#include <deque>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <ogg/ogg.h>

#include "engine/assets/assets.h"
#include "engine/audio/audio_source.h"
#include "engine/audio/ogg_reader.h"
#include "engine/core/frame.h"
#include "engine/io/files.h"
#include "tests/engine/audio/recording_output.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

using ::testing::ElementsAre;

class SoundTest : public EngineTest
{
protected:
    SoundTest()
    {
        Audio::SetOutput(std::make_unique<RecordingOutput>(heard));
        // The clips have no samples. Their length alone decides when they end: one second, but
        // thirty for the song.
        for (AudioClip* clip : {&coin, &song, &fanfare}) clip->length = 1;
        coin.name = "coin";
        song.name = "song";
        song.length = 30;
        fanfare.name = "fanfare";
        fanfare.quietensMusic = true;
    }

    float VolumeOf(int id) const { return heard.sounds.at(id).voice.volume; }

    Recording heard;
    AudioClip coin, song, fanfare;
};

TEST_F(SoundTest, PlaysToTheEndOfTheClipOrForEver)
{
    int once = Audio::Play(coin, {.startAt = 0.5f}), always = Audio::Play(coin, {.loops = true});
    EXPECT_EQ(once, 1);
    Frame::Step(0.1);
    EXPECT_EQ(heard.sounds.at(once).from, 0.5);
    Frame::Step(0.4);
    EXPECT_TRUE(Audio::IsPlaying(once));
    // The frame that starts a sound does not move it on. It stands at 0.5 after the first step and
    // at 0.5 + 0.4 = 0.9 here, and the next 0.1 reaches the clip's end at 1.
    EXPECT_FLOAT_EQ(Audio::Position(once), 0.9f);
    Frame::Step(0.1);
    EXPECT_FALSE(Audio::IsPlaying(once));
    Frame::Step(7);
    EXPECT_TRUE(Audio::IsPlaying(always));
    EXPECT_EQ(heard.sounds.size(), 1u);

    // The delay runs out after 0.4 + 0.1 s. At double pitch the clip of one second then lasts 0.5
    // s.
    int fast = Audio::Play(coin, {.delay = 0.5f, .pitch = 2});
    Frame::Step(0.4);
    EXPECT_EQ(heard.sounds.size(), 1u);
    Frame::Step(0.1);
    EXPECT_EQ(heard.sounds.size(), 2u);
    Frame::Step(0.5);
    EXPECT_FALSE(Audio::IsPlaying(fast));
}

TEST_F(SoundTest, FadesInOutAndIntoPauses)
{
    int id = Audio::Play(song, {.volume = 0.5f, .fadeIn = 1});
    Frame::Step(0);
    EXPECT_EQ(VolumeOf(id), 0);
    Frame::Step(0.5);
    EXPECT_FLOAT_EQ(VolumeOf(id), 0.25f);
    Frame::Step(0.5);
    // A pause with a fade reaches the output only when the fade is over, after two steps of 0.5 s.
    // From then on the position must not move.
    Audio::Pause(id, 1);
    Frame::Step(0.5);
    EXPECT_FALSE(heard.sounds.at(id).voice.isPaused);
    Frame::Step(0.5);
    EXPECT_TRUE(heard.sounds.at(id).voice.isPaused);
    float position = Audio::Position(id);
    Frame::Step(5);
    EXPECT_EQ(Audio::Position(id), position);
    Audio::Resume(id);
    Frame::Step(0.1);
    EXPECT_FLOAT_EQ(VolumeOf(id), 0.5f);

    // The sound counts as stopped at once, yet the output keeps it until the fade has ended.
    Audio::Stop(id, 1);
    EXPECT_FALSE(Audio::IsPlaying(id));
    Frame::Step(0.5);
    EXPECT_FLOAT_EQ(VolumeOf(id), 0.25f);
    Frame::Step(0.5);
    EXPECT_TRUE(heard.sounds.empty());
}

TEST_F(SoundTest, GroupsHaveVolumeAndMute)
{
    int id = Audio::Play(song, {.group = "Music", .volume = 0.5f});
    Audio::SetGroupVolume("Music", 0.5f);
    Frame::Step(0);
    EXPECT_FLOAT_EQ(VolumeOf(id), 0.25f);
    Audio::SetGroupMuted("Music", true);
    Frame::Step(1);
    EXPECT_TRUE(heard.sounds.empty()) << "nothing unheard takes memory";
    Audio::SetGroupMuted("Music", false);
    Frame::Step(1);
    EXPECT_FLOAT_EQ(VolumeOf(id), 0.25f);
    // The muted second counts too: 1 s until the mute took effect and 1 s until the sound was
    // started again.
    EXPECT_EQ(heard.sounds.at(id).from, 2) << "it has gone on";

    // Setting a volume does not make this group audible. It still reads as 0 and muted, and Play
    // refuses with the id 0.
    Audio::SetGroupVolume("Voices", 1);
    EXPECT_EQ(Audio::Play(coin, {.group = "Voices"}), 0);
    EXPECT_EQ(Audio::GroupVolume("Voices"), 0);
    EXPECT_TRUE(Audio::IsGroupMuted("Voices"));
}

TEST_F(SoundTest, TenEffectsAtOnceAndTheLeastGoesFirst)
{
    std::deque<AudioClip> coins; // the same clip twice at once would be played as one
    auto play = [&](int priority) { return Audio::Play(coins.emplace_back(coin), {.priority = priority}); };
    std::vector<int> ids;
    Audio::Play(song, {.group = "Music"});
    // All places are taken, the fourth with priority 1 and the others with 2. Priority 0 is below
    // them all and is refused. The new 1 replaces the fourth, the first new 2 replaces that one,
    // and the second new 2 finds only equals, so the oldest has to go.
    for (int i = 0; i < Audio::mostEffects; ++i) ids.push_back(play(i == 3 ? 1 : 2));
    EXPECT_EQ(play(0), 0);
    EXPECT_NE(play(1), 0);
    EXPECT_FALSE(Audio::IsPlaying(ids[3]));
    EXPECT_NE(play(2), 0);
    EXPECT_NE(play(2), 0);
    EXPECT_FALSE(Audio::IsPlaying(ids[0])) << "of equals the oldest";
    Frame::Step(0.1);
    // Ten effects and the song, which takes none of their places.
    EXPECT_EQ(heard.sounds.size(), 11u);
}

TEST_F(SoundTest, EqualEffectsAtOnceAreHeardAsOne)
{
    EXPECT_NE(Audio::Play(coin, {}), 0);
    EXPECT_EQ(Audio::Play(coin, {}), 0);
    // A later start makes it a sound of its own. The last coin is again refused, 0.05 s away from
    // both the first and the delayed one.
    EXPECT_NE(Audio::Play(coin, {.delay = 0.1f}), 0);
    Frame::Step(0.05);
    EXPECT_EQ(Audio::Play(coin, {}), 0);
}

TEST_F(SoundTest, WhatRisesTakesAStepWheneverItComesAgainAtOnce)
{
    auto diamond = Assets::Load<AudioClip>("Sound/diamond-1");
    auto playAfter = [&](double seconds) {
        Frame::Step(seconds);
        return Audio::Play(*diamond) != 0;
    };
    EXPECT_TRUE(playAfter(0));
    EXPECT_FALSE(playAfter(0.03)) << "heard as one";
    // Heard at 0, 0.1, 0.4, 0.7, 1.0 and 1.5 s. Pauses up to 0.3 s go on rising until the third
    // clip, which then repeats, while 0.5 s leads back to the first.
    for (double pause : {0.07, 0.3, 0.3, 0.3, 0.5}) EXPECT_TRUE(playAfter(pause));
    Frame::Step(0);
    EXPECT_THAT(heard.started, ElementsAre("Sound/diamond-1", "Sound/diamond-2", "Sound/diamond-3", "Sound/diamond-3",
                                           "Sound/diamond-3", "Sound/diamond-1"));
}

TEST_F(SoundTest, TheMusicStepsBackByNineDecibels)
{
    int music = Audio::Play(song, {.group = "Music"});
    Frame::Step(0);
    Audio::Play(fanfare);
    Frame::Step(0.05);
    // The fade is even in decibels, not in volume: -4.5 dB is 10^(-4.5/20) = 0.5957 and -9 dB is
    // 0.3548. It takes 0.1 s down and, once the fanfare of one second is over, 0.8 s up again.
    EXPECT_NEAR(VolumeOf(music), 0.5957f, 1e-4) << "half-way, 4.5 dB";
    Frame::Step(0.05);
    EXPECT_NEAR(VolumeOf(music), 0.3548f, 1e-4);
    Frame::Step(0.95);
    EXPECT_NEAR(VolumeOf(music), 0.3548f, 1e-4);
    Frame::Step(0.4);
    EXPECT_NEAR(VolumeOf(music), 0.5957f, 1e-4);
    Frame::Step(0.4);
    EXPECT_EQ(VolumeOf(music), 1);
}

TEST_F(SoundTest, FollowsAnObjectAndKnowsItsSpeed)
{
    Object& cart = Object::Create("cart");
    int id = Audio::Play(song, {.spatialBlend = 1, .follows = cart});
    Frame::Step(0.1);
    cart.SetPosition({3, 0, 0});
    Frame::Step(0.5);
    EXPECT_EQ(heard.sounds.at(id).voice.position, Vec3(3, 0, 0));
    // Three units in a step of 0.5 s make a speed of 6.
    EXPECT_EQ(heard.sounds.at(id).voice.velocity, Vec3(6, 0, 0));
    cart.Destroy();
    Frame::Step(0.1);
    // The sound outlives the object it followed and stays at the last known place.
    EXPECT_EQ(heard.sounds.at(id).voice.position, Vec3(3, 0, 0));
}

TEST_F(SoundTest, StandsStillWhileTheGameIsPaused)
{
    int id = Audio::Play(song);
    Frame::Step(0.1);
    Frame::Pause(true);
    // The output hears of a pause at once, without a step.
    EXPECT_TRUE(heard.isPaused);
    Frame::Pause(false);
    EXPECT_FALSE(heard.isPaused);
    Frame::Step(20);
    EXPECT_EQ(Audio::Position(id), 0) << "the pause is in this frame's time";
    Frame::Step(0.1);
    EXPECT_FLOAT_EQ(Audio::Position(id), 0.1f);
}

TEST_F(SoundTest, ASourceKeepsItsClipAndFallsSilentWithItsObject)
{
    Ref<AudioSource> voice = Object::Create("voice").Add<AudioSource>();
    voice->SetClip(&song);
    voice->Play(0.2f);
    Frame::Step(0.1);
    EXPECT_TRUE(voice->IsPlaying());
    Frame::Step(0.1);
    // Setting the clip it already has must not start the song again, so the list below holds it
    // once. A different clip stops the source.
    voice->SetClip(&song);
    Frame::Step(0.1);
    EXPECT_THAT(heard.started, ElementsAre("song"));
    voice->SetClip(&coin);
    EXPECT_FALSE(voice->IsPlaying());
    voice->Play();
    voice->SetVolume(0.5f);
    Frame::Step(0.1);
    // The source's id isn't at hand here, so this takes the sound with the highest one, the coin
    // started last.
    EXPECT_EQ(heard.sounds.rbegin()->second.voice.volume, 0.5f);
    voice->Pause();
    EXPECT_FALSE(voice->IsPlaying());
    voice->Resume();
    EXPECT_TRUE(voice->IsPlaying());
    voice->Owner().SetActive(false);
    EXPECT_FALSE(voice->IsPlaying());
    Frame::Step(0.1);
    EXPECT_TRUE(heard.sounds.empty());
    voice->Play();
    EXPECT_FALSE(voice->IsPlaying());
}

TEST_F(SoundTest, AFileIsDecodedPieceByPieceAndFromItsStartAgain)
{
    auto ogg = std::make_shared<const std::string>(Files::Read(Files::AssetFolder() + "/Sound/bought.ogg").value());
    AudioClip::Samples whole = DecodeOgg(*ogg), pieces, rest;
    OggStream loop(ogg, 0, true), once(ogg, 0.1, false);
    while (pieces.size() < whole.size() * 2) std::ranges::copy(loop.Next(10'000), std::back_inserter(pieces));
    // The odd stride visits both channels in turn, and the remainder carries the comparison over
    // the seam into the second round.
    for (size_t i = 0; i < whole.size() * 2; i += 101) ASSERT_EQ(pieces[i], whole[i % whole.size()]) << i;

    for (auto next = once.Next(10'000); !next.empty(); next = once.Next(10'000))
        std::ranges::copy(next, std::back_inserter(rest));
    // Starting at 0.1 s leaves out 4410 samples in each of two channels. What remains must equal
    // the end of the whole, value for value.
    ASSERT_EQ(rest.size(), whole.size() - 4410 * 2);
    EXPECT_TRUE(std::equal(rest.begin(), rest.end(), whole.end() - static_cast<ptrdiff_t>(rest.size())));
}

TEST_F(SoundTest, AFileMayClaimAnyLength)
{
    std::string ogg = Files::Read(Files::AssetFolder() + "/Sound/bought.ogg").value();
    size_t samples = DecodeOgg(ogg).size();
    // An Ogg page has a fixed head of 27 bytes. The position, from which a decoder learns the
    // length, is at byte 6, and byte 26 holds the number of entries in the table that follows the
    // head.
    size_t lastPage = ogg.rfind("OggS");
    constexpr int64_t claimed = int64_t{1} << 40;
    std::memcpy(&ogg[lastPage + 6], &claimed, sizeof claimed);
    size_t head = 27 + static_cast<uint8_t>(ogg[lastPage + 26]);
    auto* bytes = reinterpret_cast<unsigned char*>(&ogg[lastPage]);
    ogg_page page{bytes, static_cast<long>(head), bytes + head, static_cast<long>(ogg.size() - lastPage - head)};
    // Without a new checksum the changed page would be dropped as damaged, and the claimed length
    // would not be read at all.
    ogg_page_checksum_set(&page);
    // The true end was in the overwritten position, so the padding of the last block may remain.
    // The size has to follow the data and not the claim of 2^40.
    EXPECT_NEAR(static_cast<double>(DecodeOgg(ogg).size()), static_cast<double>(samples), 10'000);
}

} // namespace
} // namespace engine
