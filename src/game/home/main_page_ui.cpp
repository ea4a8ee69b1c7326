#include "game/home/main_page_ui.h"

#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/home/level_entrance.h"
#include "game/home/new_player_guide_ui.h"
#include "game/level_ui/level_config_manager.h"
#include "game/match3/level/candy_level.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(MainPageUI);

using Event = Constant::Event;

namespace {

const Answer showTasks(MixAndMatchSkinBaseManager::showTasks, [] {
    if (auto page = UIExtension::Get<MainPageUI>(UIFormType::MainPageUI)) page->ShowTaskDialog();
});

} // namespace

// The room is seen a little earlier than the page: what hangs over it comes down.
void MainPageUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    for (auto event : {Event::LevelConfigUpdate, Event::FrenzyCrushHolidayGiftChange, Event::UserLoginStatusChanged})
        AddEventListener(event, Bind(this, &MainPageUI::RefreshPlayButton));
    RefreshPlayButton();

    constexpr float height = 120; // a hem stays in sight: what is drawn is in memory when it begins to move
    constexpr float delay = 0.15f, seconds = 0.45f;
    KillTweens(*top);
    top->Rect()->SetPosition({0, height});
    AnchorYTo(*top, 0, seconds).Delay(delay);
}

void MainPageUI::RefreshPlayButton()
{
    int level = MatchGame::Common::PuzzleMatchManager::CurrentLevel();
    ThreeMatchBtn->UpdateUI(level, LevelConfigManager::Instance().LoadCandyLevelConfig(level)->levelType);
}

void MainPageUI::ClickThreeMatchBtn()
{
    Action<> openGoals = [] { LevelEntrance::OpenLevelGoalDialog("home_page"); };
    if (EnergyCDManager::Instance().HasLives())
        openGoals();
    else
        LevelEntrance::OpenGetLifeDialog(0, true, openGoals);
    NewPlayerGuideUI::CloseGuide(UserModel::MatchGameEntry1, UserModel::Dimen1, UserModel::Dimen2, false);
    EventManager::Instance().NotifyEvent(Event::UIMainButtonRefresh);
}

void MainPageUI::OpenSettings()
{
    UIExtension::OpenUIForm(UIFormType::SettingUI);
}

void MainPageUI::ShowTaskDialog()
{
    UIExtension::OpenUIForm(UIFormType::TaskDialog);
}

} // namespace NerioGame
