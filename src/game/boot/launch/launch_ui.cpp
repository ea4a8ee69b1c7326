/*
 * Shows the launch background, either the canvas already below the owner or a copy made from a
 * template.
 */
#include "game/boot/launch/launch_ui.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"

namespace NerioGame {

void LaunchUI::ShowLanuchBg()
{
    if (auto own = Owner().Find("LaunchCanvas")) return own->SetActive(true);
    // Removes an earlier copy first, so calling this twice leaves one.
    HideLanuchBg();
    auto mainCanvas = Object::FindInScenes("MainCanvas-375*812");
    background = Assets::Load<Template>("Prefabs/UI/LaunchCanvas")->Instantiate(mainCanvas);
    // The first sibling is drawn before the others and so lies behind them.
    background->SetAsFirstSibling();
}

void LaunchUI::HideLanuchBg()
{
    if (auto gone = std::exchange(background, nullptr)) gone->Destroy();
}

} // namespace NerioGame
