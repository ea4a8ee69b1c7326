/*
 * Keeps the one object that carries the framework's components, and makes the component types
 * known by name. Find and Add both go through Root, so an object from the launch scene must be
 * handed to SetRoot before either is called, or they work on a newly made one.
 */
#include "app/framework.h"

#include "app/config.h"
#include "app/data_table.h"
#include "app/forms.h"
#include "app/localization.h"
#include "app/procedures.h"
#include "app/resources.h"
#include "app/settings.h"
#include "app/sounds.h"
#include "engine/core/fields.h"
#include "engine/core/per_run.h"

namespace app {

using namespace engine;

static PerRun<Ref<Object>> root;

Object& Framework::Root()
{
    if (!*root) {
        *root = Object::Create("Framework");
        (*root)->KeepAcrossScenes();
    }
    return **root;
}

void Framework::SetRoot(Object& object)
{
    *root = object;
}

// For the template of the launch scene
REGISTER_TYPE(Config);
REGISTER_TYPE(DataTables);
REGISTER_TYPE(Downloads);
REGISTER_TYPE(Events);
REGISTER_TYPE(Forms);
REGISTER_TYPE(Localization);
REGISTER_TYPE(Procedures);
REGISTER_TYPE(Settings);
REGISTER_TYPE(Sounds);

} // namespace app
