#pragma once

#include <utility>

#include "game/ui/ui_extension.h"

namespace MatchGame::Scenes {

// Opens a dialog for which the level waits. If it can't be opened, `goOn` runs at once.
template<class Data> void OpenOrGoOn(UIFormType dialog, Data data, const Action<>& goOn)
{
    if (!UIExtension::OpenUIForm(dialog, std::move(data))) goOn();
}

} // namespace MatchGame::Scenes
