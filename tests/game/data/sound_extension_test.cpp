/*
 * Runs the sound functions against a small sound table and a recording output, so tests can read
 * which clips were really started. A sound number leads to a row of Sound.txt, the row's asset
 * number to a clip in ClipsById, and the clip's file name shows up in Heard. Time for the repeat
 * check comes from wallClock, which PlaysAfter moves by hand.
 */
#include "game/data/sound_extension.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/preferences.h"
#include "game/data/asset_table.h"
#include "game/data/rows/dr_sound.h"
#include "game/framework/game_entry.h"
#include "tests/engine/audio/recording_output.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// Row numbers of Sound.txt, not asset numbers: coin is row 1 and plays asset 0.
constexpr int coin = 1, tap = 2, song = 3, withoutAsset = 4;

struct ClipsById : IAssetTableProvider
{
    // The asset number is the index into clips. Number 9, which row 4 asks for, therefore has no
    // asset.
    Ptr<const AssetInfo> AssetInfoByAssetID(int id) override { return id < 3 ? &clips[id] : nullptr; }
    int AssetCount() const override { return 3; }
    void Reload() override {}
    std::string ToString() const override { return "clips"; }

    AssetInfo clips[3] = {{0, "", "coin-1", "", "Assets/Sound", AssetExtension::ogg},
                          {1, "", "button-tap", "", "Assets/Sound", AssetExtension::ogg},
                          {2, "", "home", "", "Assets/Music", AssetExtension::ogg}};
};

struct SoundExtensionTest : EngineTest
{
    SoundExtensionTest()
    {
        Audio::SetOutput(std::make_unique<RecordingOutput>(heard));
        AssetTable::RegisterReadonlyProvider(std::make_shared<ClipsById>());
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::Settings>();
        app::Framework::Add<app::Sounds>();
        app::Framework::Add<app::DataTables>();
        // id, asset, group, blend, start, volume, priority, distance, Doppler, pitch, loop
        Files::Write(content / "Sound.txt", "|1|0|Sound|0|0|0.5|0|100|1|1|False\n"
                                            "|2|1|Sound|0|0|1|0|100|1|1|False\n"
                                            "|3|2|Music|0|0|1|0|100|1|1|True\n"
                                            "|4|9|Sound|0|0|1|0|100|1|1|False\n");
        Assets::AddFolder(content.path);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRSound"), "", "Assets/Sound.txt");
        Settle();
    }
    void Settle()
    {
        Background::Finish();
        Step();
    }
    // Moves the clock first and then plays, so the time counts from the previous call, whether or
    // not that one was dropped. A negative value sets the clock back.
    bool PlaysAfter(int milliseconds, int soundId)
    {
        wallClock.utc = wallClock.utc + TimeSpan{milliseconds * TimeSpan::ticksPerSecond / 1000};
        return SoundExtension::PlaySound(soundId).has_value();
    }
    // Sounds that were started since the last call, and that play or are about to
    std::string Heard()
    {
        Settle();
        std::string names;
        // Keeps only the file name, with a space behind each, and empties the record so that the
        // next call starts afresh.
        for (auto& name : std::exchange(heard.started, {})) names += name.substr(name.rfind('/') + 1) + " ";
        return names;
    }

    Recording heard;
    TestFolder content;
};

TEST_F(SoundExtensionTest, TheSameSoundIsDroppedWithin30Milliseconds)
{
    EXPECT_TRUE(PlaysAfter(0, coin));
    EXPECT_FALSE(PlaysAfter(20, coin));
    // 20 + 10 = 30 ms after the coin that played. The dropped one in between doesn't restart the
    // wait, and exactly 30 ms is enough.
    EXPECT_TRUE(PlaysAfter(10, coin));
    EXPECT_FALSE(PlaysAfter(29, coin));

    EXPECT_TRUE(PlaysAfter(1000, coin));
    EXPECT_TRUE(PlaysAfter(5, tap));
    // Only 10 ms after the last coin, but just the latest sound is compared, and that was the tap.
    EXPECT_TRUE(PlaysAfter(5, coin)) << "another one came between";
    EXPECT_TRUE(PlaysAfter(-60'000, coin)) << "the clock was set back";
}

TEST_F(SoundExtensionTest, TheLastMusicIsPlayedAgainUnlessASoundWasStopped)
{
    SoundExtension::PlayMusic(song);
    SoundExtension::StopSound(); // there is none: nothing changes
    EXPECT_EQ(Heard(), "home ");
    SoundExtension::StopMusic();
    // The stopped song is started anew, so it is recorded a second time.
    SoundExtension::EnsureMusic();
    EXPECT_EQ(Heard(), "home ");

    SoundExtension::PlaySound(coin);
    // Stopped before Heard lets anything settle, so the coin never reaches the output, and
    // EnsureMusic starts nothing either.
    SoundExtension::StopSound();
    SoundExtension::EnsureMusic();
    EXPECT_EQ(Heard(), "");
}

TEST_F(SoundExtensionTest, WhatTheTablesLackIsSilent)
{
    SoundExtension::PlayMusic(song);
    // Row 99 doesn't exist, yet the call still ends the song, which hasn't reached the output by
    // then.
    EXPECT_EQ(SoundExtension::PlayMusic(99), std::nullopt);
    EXPECT_EQ(Heard(), "") << "the music before it has ended";
    EXPECT_EQ(SoundExtension::PlaySound(withoutAsset), std::nullopt);
    // With false the number is an asset number and no row is looked up: 9 has no clip, while 0
    // below is the coin's clip although there is no row 0.
    EXPECT_EQ(SoundExtension::PlaySound(9, false), std::nullopt);
    EXPECT_GT(SoundExtension::PlaySound(0, false), 0);
    EXPECT_EQ(Heard(), "coin-1 ");
}

TEST_F(SoundExtensionTest, GroupsAreMutedAndRemembered)
{
    // The third argument keeps the change from being stored; the call without it below writes the
    // setting.
    SoundExtension::Mute("Sound", true, true);
    EXPECT_TRUE(SoundExtension::IsMuted("Sound"));
    EXPECT_FALSE(Preferences::Has("Setting.SoundMuted"));
    SoundExtension::Mute("Sound", false);
    EXPECT_TRUE(Preferences::Has("Setting.SoundMuted"));
    SoundExtension::SetVolume("Music", 0.25f);
    EXPECT_EQ(SoundExtension::GetVolume("Music"), 0.25f);
    EXPECT_EQ(Preferences::GetFloat("Setting.MusicVolume"), 0.25f);

    // An empty or unknown group counts as muted with volume 0, whatever is set, and leaves no
    // setting behind.
    for (auto group : {"", "Voices"}) {
        SoundExtension::Mute(group, false);
        SoundExtension::SetVolume(group, 1);
        EXPECT_TRUE(SoundExtension::IsMuted(group));
        EXPECT_EQ(SoundExtension::GetVolume(group), 0);
        EXPECT_FALSE(Preferences::Has(Format("Setting.{0}Muted", group)));
    }
}

} // namespace
} // namespace NerioGame
