/*
 * Listens for loaded scenes and reports each with whether there is a network, after passing over
 * the first. One instance per run does this and stays alive across scenes.
 */
#include "game/services/analytics/game_start_timer_logger.h"

#include "device/phone.h"
#include "engine/core/object.h"
#include "engine/core/per_run.h"
#include "engine/core/scene.h"
#include "engine/io/preferences.h"
#include "game/services/analytics/event_sinks.h"

namespace NerioGame {

REGISTER_TYPE(GameStartTimerLogger);

static PerRun<Ref<GameStartTimerLogger>> instance;

void GameStartTimerLogger::Created()
{
    // A second copy, as when the launch scene loads again, removes itself before it listens, so no
    // load is reported twice.
    if (*instance) return Owner().Destroy();
    *instance = this;
    Owner().KeepAcrossScenes();
    listening.To(Scenes::OnLoaded(), Bind(this, [this] { OnSceneLoaded(); }));
}

void GameStartTimerLogger::Started()
{
    StartRoutine(RecordColdStart());
}

Routine GameStartTimerLogger::RecordColdStart()
{
    co_await Seconds(2);
    Preferences::SetInt("first_record_time", 0);
}

void GameStartTimerLogger::StopLoadScene()
{
    if (*instance) (*instance)->OnSceneLoaded();
}

void GameStartTimerLogger::OnSceneLoaded()
{
    // The first call only clears the flag. `StopLoadScene` comes through here too and can use up
    // that skip.
    if (std::exchange(skipNextSceneLoad, false)) return;
    bool hasNetwork = device::Phone::Current().Reaches() != device::Network::None;
    AnalyticsRecorder::RecordInternal("Game_Start_Timer_Scene_load",
                                      {{"scene_load", "1000"}, {"has_network", hasNetwork ? "T" : "F"}});
}

} // namespace NerioGame
