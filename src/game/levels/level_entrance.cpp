/*
 * Leads the player from home through the goal dialog into the level's scene. Lives are looked at
 * twice: before the goal dialog opens, and in PlayLevel, which that dialog gets as its play
 * action. Whoever has none left gets the dialog that offers lives instead. That dialog is handed
 * the interrupted step as an action, so the way can go on from where it stopped.
 */
#include "game/levels/level_entrance.h"

#include "game/framework/coroutine_helper.h"
#include "game/framework/game_entry.h"
#include "game/levels/level_goal_dialog_data.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"
#include "game/shop/shortage/get_life_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static constexpr int playSource = 3; // of the dialog that offers lives

// This answers a tap, so it comes before dialogs that home wants to show by itself.
void LevelEntrance::OpenGetLifeDialog(int source, bool playAfterWatchAd, Action<> play)
{
    UIExtension::OpenUIForm(UIFormType::RefillLiveDialog,
                            GetLifeDialog::Data{source, playAfterWatchAd, std::move(play), {}}, true, true);
}

void LevelEntrance::OnCollectItemGoalDialogPlayBtnClick(std::string source)
{
    if (EnergyCDManager::Instance().HasLives()) return OpenLevelGoalDialog(std::move(source));
    auto& host = CoroutineHelper::Instance();
    // The lambda owns a copy of the source, as this call is long over when the dialog runs it. It
    // passes on another copy, so it can run more than once.
    OpenGetLifeDialog(playSource, true, Bind(&host, [source] { OpenLevelGoalDialog(source); }));
}

void LevelEntrance::OpenLevelGoalDialog(std::string source)
{
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    UIExtension::OpenUIForm(UIFormType::LevelGoalDialog, LevelGoalDialogData{level, std::move(source), &PlayLevel, {}});
}

// Doesn't look at lives itself; that is left to PlayLevel, or to the lives dialog that runs this
// as its action.
static void GoToLevel()
{
    constexpr float opensLater = 0.1f; // s
    SceneTransition::Instance().PerformTransition(std::string(Constant::Config::CandyScene), opensLater,
                                                  ProcedureBase::SwitchFrom(Constant::Config::DressUpScene));
}

void LevelEntrance::PlayLevel()
{
    // Asked again because the number of lives can change while the goal dialog is open.
    if (EnergyCDManager::Instance().HasLives())
        GoToLevel();
    else
        OpenGetLifeDialog(playSource, true, &GoToLevel);
}

} // namespace NerioGame
