#include "game/ui/ui_testing.h"

#include "engine/core/per_run.h"

namespace NerioGame {

static engine::PerRun<bool> isOn;

bool UITesting::IsOn()
{
    return *isOn;
}

void UITesting::Set(bool on)
{
    *isOn = on;
}

} // namespace NerioGame
