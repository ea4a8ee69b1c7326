/*
 * Connects the launch scene with the framework and gives the game short ways to its parts. Created
 * names the object that carries the framework, and Started then hands the canvas and its form
 * groups to the forms part. The getters share no state here: each call asks the framework anew, so
 * a part that turns up later is found without any change in this class.
 */
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(GameEntry);

// It stands first on its object: the other components there may ask for the framework when they are created.
void GameEntry::Created()
{
    app::Framework::SetRoot(Owner());
}

void GameEntry::Started()
{
    // Needs both the forms part and `mainCanvas` to be there; neither is checked.
    UI()->SetMainCanvas(*mainCanvas);
    // Finds groups at any depth below the canvas, but just this once: a group added later has to
    // be registered separately.
    for (auto* group : mainCanvas->Owner().GetAllBelow<app::FormGroup>()) UI()->RegisterGroup(*group);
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

} // namespace NerioGame
