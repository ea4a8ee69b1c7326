/*
 * Runs the home scene from entry to exit: opens its page, puts the character in the room, sets the
 * camera and takes the figure away again on leaving. Unless the procedure's data asks for
 * `UIHomePageMain`, the page comes in two stages: `OnFormOpened` hears that `UIDressMain` is open
 * and then opens `MainPageUI`. A task dialog requested through the same data waits in
 * `showsTasksNow` until `MainPageUI` is there.
 */
#include "game/home/procedure_dress_up_scene.h"

#include "engine/assets/assets.h"
#include "engine/core/timer.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/camera_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/events/lucky_spin/lucky_spin_dialog.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/notification_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

void ProcedureDressUpScene::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    // Listening starts before the first form is asked for, since `MainPageUI` is only opened in
    // answer to the report about `UIDressMain`.
    listening.To<app::FormOpened>(Bind(this, &ProcedureDressUpScene::OnFormOpened));
    listening.To<app::FormClosed>(Bind(this, [this] { FreePicturesSoon(); }));
    FreePicturesSoon();
    isHomePage = owner.GetData(Constant::ProcedureData::IsHomePage).Or(false);
    isAutoShowTaskDialog = owner.GetData(Constant::ProcedureData::AutoShowTaskDialog).Or(false);
    showsTasksNow = isAutoShowTaskDialog;
    LastSceneId = owner.GetData(Constant::ProcedureData::LastSceneId).Or(0);
    UIExtension::OpenUIForm(isHomePage ? UIFormType::UIHomePageMain : UIFormType::UIDressMain,
                            Ref<ProcedureDressUpScene>(this));
    RemoveLaunchBackground(0.3f); // nothing else covers the way from the launch page
    CharacterAssetLoader::SpawnCharacter();
    ShowTasksOnce();                                   // the page is open already on the way from home to home
    MatchGame::Common::PuzzleMatchManager::Instance(); // notes the day of the first visit
    NotificationManager::Instance().OnLandPage();
    NotificationManager::Instance().CleanNotification();
    LuckySpinDialog::WhenEntryHome();
    auto row = ProxyManager::userProxy()->GetCurrentDRCharacter();
    // A missing row is treated like a character that isn't human: both get the room view.
    if (auto camera = CameraManager::Instance())
        camera->ChangeViewPortType(row && row->IsHuman == 1 ? CameraViewPortType::CameraViewPortTypeDressUp
                                                            : CameraViewPortType::CameraViewPortRoom);
}

void ProcedureDressUpScene::OnLeave(app::Procedures& owner, bool isShutdown)
{
    // Has to name the form that `OnEnter` opened, so `isHomePage` must keep the value read there.
    if (!isShutdown) UIExtension::CloseUIForm(isHomePage ? UIFormType::UIHomePageMain : UIFormType::UIDressMain);
    ProcedureBase::OnLeave(owner, isShutdown);
    if (auto figure = CharacterAssetLoader::CurrentCharacter()) PrefabPoolManager::Instance().Despawn(*figure);
}

void ProcedureDressUpScene::OnFormOpened(const app::FormOpened& event)
{
    auto opened = static_cast<UIFormType>(event.form->UIType());
    if (opened == UIFormType::UIDressMain)
        UIExtension::OpenUIForm(UIFormType::MainPageUI, Ref<ProcedureDressUpScene>(this));
    if (opened == UIFormType::MainPageUI) ShowTasksOnce();
}

// Frees the pictures of screens that have closed and, some seconds later, those that were read ahead but never shown.
void ProcedureDressUpScene::FreePicturesSoon()
{
    constexpr float closed = 1, inVain = 5; // s
    // Both waits count from this call: the second release comes 4 seconds after the first, not 5.
    for (float wait : {closed, inVain}) {
        StartTimer(this, wait, [] {
            // The player may have gone on to another scene while the timer ran; then nothing is
            // released.
            if (GameEntry::Procedure()->Is<ProcedureDressUpScene>()) Assets::ReleaseUnused();
        });
    }
}

void ProcedureDressUpScene::ShowTasksOnce()
{
    auto page = MainPageUI::Current();
    // The page is tested first, so the flag stays set while there is none, and `OnFormOpened`
    // tries again. Once used it is false, and opening the page anew doesn't bring the dialog back.
    if (page && std::exchange(showsTasksNow, false)) page->ShowTaskDialog();
}

} // namespace NerioGame
