/*
 * Listens to the sounds of flying coins and diamonds by putting a recording output in place of the
 * real one. Each piece that arrives plays the next higher sound.
 */
#include <gmock/gmock.h>

#include "engine/audio/sound.h"
#include "game/framework/game_entry.h"
#include "game/ui/trails/trail_play_ui.h"
#include "tests/engine/audio/recording_output.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using CoinSoundsTest = GameTest;

TEST_F(CoinSoundsTest, CoinsAndDiamondsClimbAsTheyArrive)
{
    StartAtHome();
    Run(1);
    Recording heard;
    // The first step on the new output starts the music again, which is then struck from the list.
    Audio::SetOutput(std::make_unique<RecordingOutput>(heard));
    Step();
    heard.started.clear(); // the music
    Object& canvas = GameEntry::UI()->MainCanvas()->Owner();
    auto &from = canvas.AddChild("From"), &to = canvas.AddChild("To");
    TrailPlayUI::Instance().ShowCoin(from, to, true);
    Run(2);
    TrailPlayUI::Instance().ShowDiamond(from, to, true);
    Run(2);
    // There are three diamond sounds, so the fourth diamond repeats the last.
    EXPECT_THAT(heard.started,
                testing::ElementsAre("Sound/coin-1", "Sound/coin-2", "Sound/coin-3", "Sound/coin-4", "Sound/diamond-1",
                                     "Sound/diamond-2", "Sound/diamond-3", "Sound/diamond-3"));
    // The output writes into heard, a local variable, and has to go before it does.
    Audio::SetOutput(nullptr);
}

} // namespace
} // namespace NerioGame
