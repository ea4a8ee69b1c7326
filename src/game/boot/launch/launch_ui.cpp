#include "game/boot/launch/launch_ui.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"

namespace NerioGame {

using namespace engine;

void LaunchUI::ShowLanuchBg()
{
    if (auto own = Owner().Find("LaunchCanvas")) return own->SetActive(true);
    HideLanuchBg();
    auto mainCanvas = Object::FindInScenes("MainCanvas-375*812");
    m_background = Assets::Load<Template>("Prefabs/UI/LaunchCanvas")->Instantiate(mainCanvas);
    m_background->SetAsFirstSibling();
}

void LaunchUI::HideLanuchBg()
{
    if (auto background = std::exchange(m_background, nullptr)) background->Destroy();
}

} // namespace NerioGame
