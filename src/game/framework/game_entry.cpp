#include "game/framework/game_entry.h"

#include "app/framework.h"
#include "engine/assets/template.h"
#include "engine/core/scene.h"
#include "game/boot/procedure_candy_scene.h"
#include "game/boot/procedure_chapter_finish_scene.h"
#include "game/boot/procedure_check_resources.h"
#include "game/boot/procedure_dress_up_scene.h"
#include "game/boot/procedure_init_resource.h"
#include "game/boot/procedure_launch.h"
#include "game/boot/procedure_preload.h"
#include "game/boot/procedure_story.h"
#include "game/boot/procedure_update_resources.h"
#include "game/data/builtin_data_component.h"
#include "game/scenes/main_controller.h"
#include "game/scenes/procedure_change_scene.h"

namespace NerioGame {

using namespace engine;

REGISTER_TYPE(GameEntry);

void GameEntry::PrepareLaunch()
{
    for (auto picture : {"Launch/background", "Launch/logo", "UI/panel", "Icons/heart"}) Assets::ReadAhead(picture);
}

void GameEntry::Launch()
{
    Assets::Load<Template>("Scenes/Launch")->Instantiate().SetName("Launch");
}

// It stands first on its object: the other components there may ask for the framework when they are created.
void GameEntry::Created()
{
    app::Framework::SetRoot(Owner());
}

void GameEntry::Started()
{
    UI()->SetMainCanvas(*mainCanvas);
    for (auto* group : mainCanvas->Owner().GetAllBelow<app::FormGroup>()) UI()->RegisterGroup(*group);
    Scenes::OnLoaded().Add(Bind(this, &GameEntry::OnSceneLoaded));
    MainController::Start();
    MainController::SetMain(*this);

    auto procedures = Procedure();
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
    procedures->Start<ProcedureLaunch>();
}

void GameEntry::LateUpdate()
{
    MainController::LateUpdate();
}

void GameEntry::ApplicationPaused(bool paused)
{
    MainController::OnApplicationPause(paused);
}

void GameEntry::ApplicationFocused(bool)
{
    MainController::OnApplicationFocus();
}

void GameEntry::ApplicationQuitting()
{
    MainController::OnApplicationQuit();
}

void GameEntry::OnSceneLoaded()
{
    MainController::OnLevelWasLoaded(static_cast<int>(Scenes::Loaded().size())); // the launch scene is number 0
}

Ref<app::Base> GameEntry::Base()
{
    return app::Framework::Find<app::Base>();
}

Ref<app::Config> GameEntry::Config()
{
    return app::Framework::Find<app::Config>();
}

Ref<app::DataTables> GameEntry::DataTable()
{
    return app::Framework::Find<app::DataTables>();
}

Ref<app::Downloads> GameEntry::Download()
{
    return app::Framework::Find<app::Downloads>();
}

Ref<app::Events> GameEntry::Event()
{
    return app::Framework::Find<app::Events>();
}

Ref<app::Localization> GameEntry::Localization()
{
    return app::Framework::Find<app::Localization>();
}

Ref<app::Procedures> GameEntry::Procedure()
{
    return app::Framework::Find<app::Procedures>();
}

Ref<app::Resources> GameEntry::Resource()
{
    return app::Framework::Find<app::Resources>();
}

Ref<app::Settings> GameEntry::Setting()
{
    return app::Framework::Find<app::Settings>();
}

Ref<app::Sounds> GameEntry::Sound()
{
    return app::Framework::Find<app::Sounds>();
}

Ref<app::Forms> GameEntry::UI()
{
    return app::Framework::Find<app::Forms>();
}

Ref<BuiltinDataComponent> GameEntry::BuiltinData()
{
    return app::Framework::Find<BuiltinDataComponent>();
}

} // namespace NerioGame
