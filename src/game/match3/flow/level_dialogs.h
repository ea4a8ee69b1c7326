#pragma once

#include <utility>

#include "game/ui/ui_extension.h"

namespace MatchGame::Scenes {

// A dialog on which the level waits. Where it can't be opened, the level goes on without.
template<class Data> void OpenOrGoOn(UIFormType dialog, Data data, const Action<>& goOn)
{
    if (!UIExtension::OpenUIForm(dialog, std::move(data))) goOn();
}

} // namespace MatchGame::Scenes
