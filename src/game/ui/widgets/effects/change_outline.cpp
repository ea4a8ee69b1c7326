#include "game/ui/widgets/effects/change_outline.h"

#include <utility>

namespace NerioGame {

REGISTER_TYPE(ChangeOutline);

void ChangeOutline::Activated()
{
    PutImageBack();
    SetOutline(false);
}

void ChangeOutline::SetOutline(bool isEnable)
{
    if (std::exchange(isShining, isEnable) != isEnable)
        renderer->OwnMaterial().SetColor("_Emission2", isEnable ? brightColor : Color::black);
}

void ChangeOutline::PutImageBack()
{
    // The asset store owns it. Without one the material stays plain, and the piece is drawn together with the others.
    if (image) renderer->OwnMaterial().SetTexture("_MainTexture", {std::shared_ptr<void>(), image.Get()});
}

} // namespace NerioGame
