/*
 * Keeps one flag per run, which Set writes and IsOn reads back.
 */
#include "game/ui/ui_testing.h"

#include "engine/core/per_run.h"
#include "game/framework/prelude.h"

namespace NerioGame {

static PerRun<bool> isOn;

bool UITesting::IsOn()
{
    return *isOn;
}

void UITesting::Set(bool on)
{
    *isOn = on;
}

} // namespace NerioGame
