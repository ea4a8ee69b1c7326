#include "app/framework.h"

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
    return **root.operator->();
}

} // namespace app
