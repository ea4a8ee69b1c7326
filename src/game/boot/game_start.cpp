/*
 * Sets the game going and forwards events of the program to `MainController`. `Prepare` and
 * `Launch` are static and bring up the launch scene. `Started` then sets up what the game shares
 * and registers the procedures, the first of which takes over from there. After that, this class
 * only passes on frames, pauses, focus, scene loads and the end of the program.
 */
#include "game/boot/game_start.h"

#include "engine/assets/template.h"
#include "engine/core/scene.h"
#include "engine/io/preferences.h"
#include "game/boot/new_player_start.h"
#include "game/boot/procedure_check_resources.h"
#include "game/boot/procedure_init_resource.h"
#include "game/boot/procedure_launch.h"
#include "game/boot/procedure_preload.h"
#include "game/boot/procedure_update_resources.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/main_controller.h"
#include "game/scenes/procedure_change_scene.h"
#include "game/story/procedure_story.h"
#include "game/ui/localized_texts.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(GameStart);

void GameStart::Prepare()
{
    // Only asks for the pictures ahead of time; `Launch` doesn't depend on it.
    for (auto picture : {"Launch/background", "Launch/logo"}) Assets::ReadAhead(picture);
}

void GameStart::Launch()
{
    Assets::Load<Template>("Scenes/Launch")->Instantiate().SetName("Launch");
}

void GameStart::Started()
{
    NewPlayerStart::Complete();
    // Added before the first procedure starts, so the scenes that the procedures load are reported
    // too.
    Scenes::OnLoaded().Add(Bind(this, &GameStart::OnSceneLoaded));
    MainController::Start();
    MainController::SetMain(*Get<GameEntry>());
    LocalizeTemplates();
    MatchGame::Common::PuzzleMatchManager::CreateInstance(); // remembers the day of the first start

    auto procedures = GameEntry::Procedure();
    procedures->Add<ProcedureLaunch>();
    procedures->Add<ProcedureCheckResources>();
    procedures->Add<ProcedureUpdateResources>();
    procedures->Add<ProcedureInitResource>();
    procedures->Add<ProcedurePreload>();
    procedures->Add<ProcedureChangeScene>();
    procedures->Add<ProcedureDressUpScene>();
    procedures->Add<ProcedureCandyScene>();
    procedures->Add<ProcedureStory>();
    procedures->Add<ProcedureChapterFinishScene>();
    // Comes last: the procedures are all registered by then, so each can be switched to from the
    // first one on.
    procedures->Start<ProcedureLaunch>();
}

void GameStart::LateUpdate()
{
    MainController::LateUpdate();
    WarnOnceWhenNothingIsSaved();
}

void GameStart::WarnOnceWhenNothingIsSaved()
{
    // Checked every frame until the warning has been given. It waits for the player's data even
    // when it is already clear that nothing can be saved.
    if (hasWarned || Preferences::CanSave() || !CommonUtility::IsDataReady()) return;
    hasWarned = true;
    UIManager::Toast(GameEntry::Localization()->Get("90015"));
}

void GameStart::ApplicationPaused(bool paused)
{
    MainController::OnApplicationPause(paused);
}

void GameStart::ApplicationFocused(bool)
{
    // Called for gaining and for losing focus alike; the flag isn't passed on.
    MainController::OnApplicationFocus();
}

void GameStart::ApplicationQuitting()
{
    MainController::OnApplicationQuit();
}

void GameStart::OnSceneLoaded()
{
    MainController::OnLevelWasLoaded(static_cast<int>(Scenes::Loaded().size())); // the launch scene is number 0
}

} // namespace NerioGame
