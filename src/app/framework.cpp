#include "app/framework.h"

#include "engine/core/per_run.h"

namespace app {

engine::Object& Framework::Root()
{
    static engine::PerRun<engine::Ref<engine::Object>> root;
    if (!*root) {
        *root = engine::Object::Create("Framework");
        (*root)->KeepAcrossScenes();
    }
    return *root->operator->();
}

} // namespace app
