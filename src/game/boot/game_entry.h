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

namespace NerioGame {

// Through it the engine enters the game, and the game reaches the parts of the framework. A part that the launch scene
// doesn't carry is nothing, and the first call on it raises.
class GameEntry : public engine::Component
{
    FIELDS(GameEntry, Component)
public:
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

protected:
    void Started() override;
    void LateUpdate() override;
    void ApplicationPaused(bool paused) override;
    void ApplicationFocused(bool focused) override;
    void ApplicationQuitting() override;
};

} // namespace NerioGame
