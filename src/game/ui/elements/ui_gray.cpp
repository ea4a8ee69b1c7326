/*
 * Switches the images between the grey material and none, remembering the last state set.
 */
#include "game/ui/elements/ui_gray.h"

#include "engine/assets/assets.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(UIGray);

void UIGray::SetIsGray(bool gray)
{
    if (gray == isGray) return;
    isGray = gray;
    SetGray(gray);
}

void UIGray::SetGray(bool gray)
{
    // Ungreying hands over an empty material, not the one an image had before.
    for (Image* image : Owner().GetAllBelow<Image>()) image->SetMaterial(gray ? GrayMaterial() : Ptr<Material>());
}

Ptr<Material> UIGray::GrayMaterial()
{
    return Assets::Load<Material>("grey");
}

} // namespace NerioGame
