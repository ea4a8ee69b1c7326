#include "game/services/analytics/fps_record_manager.h"

#include "engine/core/frame.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using FPSRecordManagerTest = engine::EngineTest;

TEST_F(FPSRecordManagerTest, ASlowFrameAmongFastOnesIsAJolt)
{
    auto& frames = FPSRecordManager::Instance();
    Step(5);
    frames.StartRecord(FpsRecordType::Match);
    // The last slow frame follows another one, so it isn't a jolt of its own.
    for (double slow : {0.03, 0.1, 0.2, 0.2}) {
        Frame::Step(slow);
        if (slow < 0.2) Step(3);
    }
    EXPECT_EQ(frames.jank, 1);
    EXPECT_EQ(frames.bigJank, 2);
}

} // namespace
} // namespace NerioGame
