/*
 * Carries out the testers' level commands on the running MatchGameScene, or on the stored
 * progress. Commands for a level under way get the scene from LevelUnderWay and do nothing when it
 * returns null. Playing through levels takes time, so it runs as routines on CoroutineHelper,
 * which go on after the caller has returned.
 */
#include "game/settings/debug/level_tools.h"

#include <algorithm>
#include <optional>

#include "engine/core/format.h"
#include "engine/core/per_run.h"
#include "engine/core/routine.h"
#include "engine/io/preferences.h"
#include "game/framework/command_log.h"
#include "game/framework/constant.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/event_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/boosters/buy_booster_button.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/match3/obstacles/phonograph.h"
#include "game/match3/obstacles/shoe_box.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"

namespace NerioGame {

using namespace MatchGame::Common;
using MatchGame::Scenes::MatchGameScene;
using MatchGame::UI::FakeBuyBoosterButton;

// Writes the level as selected, current and highest crossed, and sets the fail count to 0, before
// anybody is told. The event and the scene transition come last, so what they trigger finds the
// new level already in place. Outside a level only the progress changes, and the result is false.
bool LevelTools::SkipTo(int level)
{
    PuzzleMatchManager::Instance().lastSelectedLevel = level;
    PuzzleMatchManager::SetCurrentLevel(level);
    PuzzleMatchManager::SetNoRepeatMaxCrossLevel(level);
    PuzzleMatchManager::SetCurrentLevelFailTime(0);
    CommandLog::AppendCommand(Format("跳转关卡到{0}", level));
    EventManager::Instance().NotifyEvent(Constant::Event::LevelConfigUpdate); // home names the level
    auto scene = MatchGameScene::Instance();
    bool isPlaying = scene && scene->IsActiveScene();
    if (isPlaying) scene->OnSceneTransition(true);
    return isPlaying;
}

// --- In the level

static Ref<MatchGameScene> LevelUnderWay()
{
    // An existing scene isn't enough: it must also be under way. Callers therefore need just one
    // null test.
    auto scene = MatchGameScene::Instance();
    return scene && scene->IsUnderWay() ? scene : nullptr;
}

void LevelTools::SetMoves(int moves)
{
    auto level = LevelUnderWay();
    if (!level) return;
    level->ResetMove(moves);
    CommandLog::AppendCommand(Format("三消步数设置为{0}", moves));
}

void LevelTools::Win()
{
    if (auto level = LevelUnderWay()) level->GoalsCompleteDone();
}

void LevelTools::Regenerate()
{
    if (auto level = LevelUnderWay()) level->RegenerateLevel();
}

void LevelTools::Place(BoosterType type)
{
    static PerRun<std::optional<FakeBuyBoosterButton>> button; // armed until the tap
    auto level = LevelUnderWay();
    if (!level) return;
    // The level gets a reference to this button and uses it after the function has returned, hence
    // the static storage. Placing again replaces the button, so only the last type chosen counts.
    button->emplace(type);
    level->EnableBoosterMode(Ref<FakeBuyBoosterButton>(**button), false);
}

void LevelTools::AddCollected(int count)
{
    if (MatchFloatingIconManager::IsActive()) MatchFloatingIconManager::Instance()->CollectCount += count;
}

void LevelTools::ForgetGuides()
{
    constexpr int lastLevel = 1100;
    auto forget = [](const std::string& guide) {
        std::string key = "Candy_Game_Guide_Param_" + guide;
        // Only guides that have a key are set back to 0; no new keys are written for the others.
        // The keys run from Candy_Game_Guide_Param_1 to Candy_Game_Guide_Param_1100, and the one
        // for bonus follows separately.
        if (Preferences::Has(key)) Preferences::SetInt(key, 0);
    };
    for (int level = 1; level <= lastLevel; ++level) forget(std::to_string(level));
    forget("bonus");
}

// --- By itself

void LevelTools::GoToLevel()
{
    SceneTransition::Instance().PerformTransition(std::string(Constant::Config::CandyScene), 0.1f,
                                                  ProcedureBase::SwitchFrom(Constant::Config::DressUpScene));
}

void LevelTools::AutoMatch(int until)
{
    auto scene = MatchGameScene::Instance();
    if (!scene) return;
    // The state and the level to reach have to be set before AutoMatch starts, which takes no
    // arguments.
    scene->AutoMatchState = true;
    scene->AutoReachLevel = until;
    scene->AutoMatch();
}

// The time in seconds until a level has settled. It is longer with shoe boxes and phonographs, which send things over
// the board.
static float TimeToSettle(const MatchGameScene& level)
{
    bool hasSenders =
        std::ranges::any_of(level.tiles, [](auto& tile) { return Is<SpawnShoeBox>(tile) || Is<Phonograph>(tile); });
    // A single such tile on the board is enough to make the wait 7 seconds instead of 4.
    return hasSenders ? 7 : 4;
}

static Routine PlayThrough(int lastLevel)
{
    auto scene = MatchGameScene::Instance();
    if (!scene) co_return;
    scene->Test_Loop = true; // an earlier run has lowered it
    // Each round bursts the board, then waits for it to settle. The scene is tested again after
    // every wait, because the level may have been left meanwhile. The run ends when the scene is
    // gone or Test_Loop is lowered.
    while (scene && scene->Test_Loop) {
        scene->FullScreen(lastLevel);
        co_await Seconds(TimeToSettle(*scene));
    }
    if (scene) CommandLog::AppendCommand(Format("关卡自动到{0}", lastLevel));
}

static Routine PlayThroughAfterArrival(int lastLevel)
{
    constexpr float arrival = 5; // s
    // Waits at least five seconds, and longer if the transition still isn't over. PlayThrough
    // gives up at once when it finds no scene, so it must not start before the arrival.
    co_await Seconds(arrival);
    while (SceneTransition::Instance().IsUnderWay()) co_await NextFrame();
    auto play = CoroutineHelper::Instance().StartRoutine(PlayThrough(lastLevel));
    co_await play;
}

void LevelTools::PlayUntil(int level)
{
    CoroutineHelper::Instance().StartRoutine(PlayThrough(level));
}

void LevelTools::GoAndPlayUntil(int level)
{
    GoToLevel();
    CoroutineHelper::Instance().StartRoutine(PlayThroughAfterArrival(level));
}

} // namespace NerioGame
