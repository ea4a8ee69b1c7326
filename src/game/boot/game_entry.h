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

namespace NerioGame {

// The game reaches the parts of the framework through it. A part that isn't there is nothing: the first call on it
// raises.
struct GameEntry
{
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
};

} // namespace NerioGame
