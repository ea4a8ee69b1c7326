/*
 * Checks when a level plays a sound and how the switches for sound and music work. Time is set by
 * hand through wallClock, because repeats are judged by the clock and not by frames.
 */
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/background_music.h"
#include "game/match3/board/sound_manager.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

using LevelSoundsTest = BoardTest;
using Names = std::vector<std::string>;

TEST_F(LevelSoundsTest, TheSameOneIsDroppedForAMoment)
{
    auto at = [this](int milliseconds) {
        wallClock.utc = DateTime::Of(2024, 5, 14, 9, 30) + TimeSpan::FromSeconds(milliseconds / 1000.0);
        board->PlaySound("CandyWrap");
        return Sounds().size();
    };
    EXPECT_EQ(at(0), 1u);
    EXPECT_EQ(at(20), 1u);
    EXPECT_EQ(at(29), 1u);
    // The 30 ms count from the last sound played, not from the last one asked for: the dropped
    // ones at 20 and 29 do not put it off.
    EXPECT_EQ(at(30), 2u);
    EXPECT_EQ(at(-5000), 3u) << "the phone's clock was set back";
    board->PlaySound("Vine");
    EXPECT_EQ(Sounds().size(), 4u);
}

TEST_F(LevelSoundsTest, TheyAreMutedByTheSettingsAndNeedAClip)
{
    GameEntry::Setting()->Remove(Constant::Setting::SoundMuted);
    board->PlaySound("Vine");
    EXPECT_EQ(Sounds(), Names{});
    // Test mode plays sounds in spite of the setting.
    board->TestMode = true;
    board->PlaySound("Coin");
    board->PlaySound("there is none");
    EXPECT_EQ(Sounds(), Names{"coin-1"});
    Run(10);
    EXPECT_EQ(Sounds(), Names{});
}

TEST_F(LevelSoundsTest, MusicStaysThroughScenesAndCanBeSwitchedOff)
{
    auto make = [] {
        Object& object = Object::Create("Music");
        object.Add<AudioSource>();
        object.Add<BackgroundMusic>();
        return Ref<Object>(object);
    };
    auto first = make(), second = make();
    EXPECT_TRUE(first);
    // The second one goes away while the first still exists, so music is never doubled.
    EXPECT_FALSE(second);
    Step();
    auto source = first->Get<AudioSource>();
    EXPECT_EQ(source->Volume(), 0); // the switch has never been set
    SoundManager::ToggleMusic();
    EXPECT_EQ(source->Volume(), 1);
    // Changes the setting only, and the source plays on as loud as before.
    SoundManager::ToggleMusicOnlyState();
    EXPECT_EQ(source->Volume(), 1);
    EXPECT_FALSE(SoundManager::IsMusicEnabled());
}

} // namespace MatchGame::Tests
