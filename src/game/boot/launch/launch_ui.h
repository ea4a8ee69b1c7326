#pragma once

#include "engine/core/object.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// The picture behind the launch page.
class LaunchUI : public MonoSingleton<LaunchUI>
{
public:
    void ShowLanuchBg();
    void HideLanuchBg(); // the one that it made itself

private:
    engine::Ref<engine::Object> m_background;
};

} // namespace NerioGame
