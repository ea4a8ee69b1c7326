/*
 * Tests how long vibrations are made of single pulses and how single pulses are limited. Time is
 * run on by the harness, and the pulses are the calls that the desktop phone has noted.
 */
#include "game/services/platform/spare/vibrate_manager.h"

#include "device/desktop/desktop_vibration.h"
#include "engine/io/preferences.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

struct VibrateManagerTest : EngineTest
{
    // Counting also empties the list, so each check sees the pulses since the one before.
    size_t Pulses() { return std::exchange(phone.calls, {}).size(); }

    device::DesktopVibration& phone = device::DesktopVibration::Current();
    VibrateManager& vibration = VibrateManager::Instance();
};

TEST_F(VibrateManagerTest, ATimeIsFilledWithPulses)
{
    // Even 0.1 seconds give one pulse. The second one doesn't fit into 1.1 seconds but does into
    // 1.5.
    const std::pair<float, size_t> cases[] = {{0.1f, 1}, {0.6f, 1}, {1, 1}, {1.1f, 1}, {1.5f, 2}};
    for (auto [seconds, pulses] : cases) {
        vibration.PlayVibrate(seconds);
        Run(4);
        EXPECT_EQ(Pulses(), pulses) << seconds;
    }
    vibration.PlayVibrateLoop();
    // While the loop plays, this adds nothing of its own.
    vibration.PlayOnceIfNotPlaying();
    Run(5.5);
    vibration.StopVibrate();
    EXPECT_NEAR(static_cast<double>(Pulses()), 10, 1);
    Run(2);
    EXPECT_EQ(Pulses(), 0);
}

TEST_F(VibrateManagerTest, SinglePulsesAreRareAndMayBeMuted)
{
    vibration.ViberateWeaklyOnce();
    Run(0.2);
    // 0.2 seconds after the first pulse this one is dropped; 0.4 seconds after it the next one
    // passes.
    vibration.ViberateWeaklyOnce();
    EXPECT_EQ(Pulses(), 1);
    Run(0.2);
    vibration.ViberateWeaklyOnce();
    vibration.ViberateStronglyOnce();
    EXPECT_EQ(Pulses(), 2);
    Preferences::SetBool("Setting.VibrationMuted", true);
    // A second's wait rules out that the silence comes from the limit and not from the muting.
    Run(1);
    vibration.ViberateWeaklyOnce();
    vibration.ViberateStronglyOnce();
    EXPECT_EQ(Pulses(), 0);
}

} // namespace
} // namespace NerioGame
