/*
 * Takes the running game back to the state of a first start after an account was closed. Begin
 * starts a routine that closes forms and scenes, forgets the player in memory and on disk, sets up
 * a new one and opens the launch page. Complete does only the disk part, for a run in which the
 * closed mark is still set.
 */
#include "game/boot/new_player_start.h"

#include "engine/core/scene.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "game/boot/procedure_launch.h"
#include "game/boot/procedure_preload.h"
#include "game/data/asset_utility.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/framework/per_player.h"
#include "game/framework/proxy_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/scenes/main_controller.h"
#include "game/settings/account/close_account_success_dialog.h"
#include "game/settings/account/user_login_engine.h"

namespace NerioGame {

namespace {

// Set up before main runs; it ties the dialog's beginAnew to Begin.
const Answer beginAnew(CloseAccountSuccessDialog::beginAnew, &NewPlayerStart::Begin);

void ForgetPlayer()
{
    // Closed forms are kept for later, with the old player's data in them.
    for (auto* group : GameEntry::UI()->MainCanvas()->Owner().GetAllBelow<app::FormGroup>())
        group->Owner().DestroyChildren();
    PlayersMemory::Forget();
}

void WipeDisk()
{
    // The closed mark that Complete looks for is among these preferences, so a wipe removes it as
    // well.
    Preferences::DeleteAll();
    for (auto folder : {"HeroPicture", "ImageCache"}) Files::Delete(Files::DataFolder() + "/" + folder);
    Preferences::Flush();
}

// Does the parts of ProcedureLaunch and ProcedurePreload that concern the player, without entering
// those states or loading their files again. The proxies come before InitManagers, which already
// uses one of them to pay what is owed.
void BeginPlayer()
{
    MainController::Start();
    ProcedureLaunch::InitLanguageSettings();
    ProcedureLaunch::InitSoundSettings();
    ProcedurePreload::RememberFirstStart();
    MatchGame::Common::PuzzleMatchManager::CreateInstance();
    ProxyManager::Instance().InitProxy();
    StoryLineManager::Instance().Rebuild();
    ProcedurePreload::InitManagers();
    EnergyCDManager::Instance().ClearCountDownCD();
}

void OpenLaunchPage()
{
    constexpr int priority = 50, launchPageId = 10005;
    // InitSoundSettings in BeginPlayer has set this volume to 1, so the order of the two calls
    // matters.
    SoundExtension::SetVolume("Music", 0); // until the story begins
    // The user data stays empty here, whereas ProcedurePreload passes itself. Id and priority are
    // the same in both places.
    GameEntry::UI()->Open(AssetUtility::GetUIPrefab("UILaunchPage#10999"), "Dialog-0", priority, false, {},
                          launchPageId);
}

} // namespace

void NewPlayerStart::Begin()
{
    auto& self = Instance();
    self.StartRoutine(self.Run());
}

void NewPlayerStart::Complete()
{
    if (Preferences::GetBool(UserLoginEngine::closedKey)) WipeDisk();
}

// Forms and scenes may still save something while they close, so the rest waits until they are gone.
Routine NewPlayerStart::Run()
{
    GameEntry::UI()->CloseAll();
    for (auto& scene : Scenes::Loaded()) Scenes::Unload(scene);
    co_await Until([] { return Scenes::Loaded().empty(); });
    ForgetPlayer();
    WipeDisk();
    BeginPlayer();
    OpenLaunchPage();
}

} // namespace NerioGame
