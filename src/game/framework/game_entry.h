#pragma once

#include "app/base.h"
#include "app/config.h"
#include "app/data_table.h"
#include "app/events.h"
#include "app/forms.h"
#include "app/framework.h"
#include "app/localization.h"
#include "app/procedures.h"
#include "app/resources.h"
#include "app/settings.h"
#include "app/sounds.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

class BuiltinDataComponent;

// Stands in the launch scene, which outlives all others. The game reaches the parts of the framework through it; a part
// that isn't there is nothing, and the first call on it raises.
class GameEntry : public Component
{
    FIELDS(GameEntry, Component, mainCanvas)
public:
    static Ref<app::Base> Base();
    static Ref<app::Config> Config();
    static Ref<app::DataTables> DataTable();
    static Ref<app::Downloads> Download();
    static Ref<app::Events> Event();
    static Ref<app::Localization> Localization();
    static Ref<app::Procedures> Procedure();
    static Ref<app::Resources> Resource();
    static Ref<app::Settings> Setting();
    static Ref<app::Sounds> Sound();
    static Ref<app::Forms> UI();
    template<class T = BuiltinDataComponent> static Ref<T> BuiltinData() { return app::Framework::Find<T>(); }

protected:
    void Created() override;
    void Started() override;

private:
    Ref<Canvas> mainCanvas;
};

} // namespace NerioGame
