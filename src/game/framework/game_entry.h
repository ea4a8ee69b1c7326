#pragma once

#include "app/base.h"
#include "app/config.h"
#include "app/data_table.h"
#include "app/events.h"
#include "app/forms.h"
#include "app/localization.h"
#include "app/procedures.h"
#include "app/resources.h"
#include "app/settings.h"
#include "app/sounds.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace NerioGame {

class BuiltinDataComponent;

// The engine's way into the game, in the launch scene, which outlives all others. The game reaches the parts of the
// framework through it; a part that isn't there is nothing, and the first call on it raises.
class GameEntry : public engine::Component
{
    FIELDS(GameEntry, Component, mainCanvas)
public:
    static void PrepareLaunch(); // reads the first pictures while the window is being made
    static void Launch();        // builds the launch scene; the game begins with the next frame

    static engine::Ref<app::Base> Base();
    static engine::Ref<app::Config> Config();
    static engine::Ref<app::DataTables> DataTable();
    static engine::Ref<app::Downloads> Download();
    static engine::Ref<app::Events> Event();
    static engine::Ref<app::Localization> Localization();
    static engine::Ref<app::Procedures> Procedure();
    static engine::Ref<app::Resources> Resource();
    static engine::Ref<app::Settings> Setting();
    static engine::Ref<app::Sounds> Sound();
    static engine::Ref<app::Forms> UI();
    static engine::Ref<BuiltinDataComponent> BuiltinData();

protected:
    void Created() override;
    void Started() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationFocused(bool focused) override;
    void ApplicationQuitting() override;

private:
    void LateUpdate() override;
    void OnSceneLoaded();

    engine::Ref<engine::Canvas> mainCanvas;
};

} // namespace NerioGame
