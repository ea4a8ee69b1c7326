#pragma once

#include "engine/core/object.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// The picture behind the launch page.
class LaunchUI : public MonoSingleton<LaunchUI>
{
public:
    void ShowLanuchBg();
    void HideLanuchBg(); // only what `ShowLanuchBg` has made

private:
    Ref<Object> background;
};

} // namespace NerioGame
