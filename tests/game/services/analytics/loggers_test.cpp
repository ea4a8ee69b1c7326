#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_phone.h"
#include "engine/core/frame.h"
#include "engine/core/scene.h"
#include "game/services/analytics/exception_logger.h"
#include "game/services/analytics/game_start_timer_logger.h"
#include "game/services/platform/plexo_android.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct LoggersTest : EngineTest
{
    LoggersTest() { Ombrix::Plexo::PlexoAndroid::InitSDK(); }
    // Counts over all calls since the start, so later numbers in a test include the earlier ones.
    int Count(std::string_view part) const
    {
        return static_cast<int>(std::ranges::count_if(
            platform.calls, [part](const std::string& call) { return call.find(part) != call.npos; }));
    }

    device::DesktopAdverts& platform = device::DesktopAdverts::Current();
};

TEST_F(LoggersTest, OneFaultIsReportedFiveTimesInARow)
{
    TolerateError("fault");
    Object::Create("Logger").Add<ExceptionLogger>();
    auto fail = [](int times) {
        for (int i = 0; i < times; ++i) Log::Error("fault {0}", i);
    };
    // The texts differ in their number, "fault 0" to "fault 6", yet they count as one fault, and
    // the last two of the seven aren't sent.
    fail(7);
    EXPECT_EQ(Count("game_app_ostro_error"), 5);
    Log::Warning("no fault");
    // Exceptions go out under a name of their own, and both are sent although the errors have used
    // up their five.
    for (auto text : {"fault a", "fault b"}) {
        Guarded("a test", [text] { throw Error(text); });
    }
    EXPECT_EQ(Count("game_app_ostro_exception"), 2);
    // After what came in between, an error is sent again: five before and this one make 6.
    fail(1);
    EXPECT_EQ(Count("game_app_ostro_error"), 6);
}

TEST_F(LoggersTest, ScenesAreReportedFromTheSecondOneOn)
{
    Object::Create("Logger").Add<GameStartTimerLogger>();
    // A second logger doesn't survive, and its object goes with it. The Ref notices that and turns
    // false, where a plain reference would dangle.
    Ref<Object> second = &Object::Create("Another");
    second->Add<GameStartTimerLogger>();
    EXPECT_FALSE(second);
    // The first stop sends nothing, only the second one does.
    GameStartTimerLogger::StopLoadScene();
    EXPECT_EQ(Count("Scene_load"), 0);
    device::DesktopPhone::Current().network = device::Network::None;
    GameStartTimerLogger::StopLoadScene();
    EXPECT_EQ(platform.calls.back(),
              R"(LogEvent game_app_Game_Start_Timer_Scene_load {"scene_load":"1000","has_network":"F"})");
}

} // namespace
} // namespace NerioGame
