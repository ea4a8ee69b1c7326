#include "game/ui/dialog_dim.h"

#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(DialogDim);

static constexpr float fadeTime = 0.2f;

void DialogDim::Created()
{
    alpha = Get<Image>()->Tint().a;
}

void DialogDim::Activated()
{
    auto image = Get<Image>();
    KillTweens(*image);
    image->SetAlpha(0);
    FadeTo(*image, alpha, fadeTime);
}

void DialogDim::LateUpdate()
{
    float around = Owner().Parent()->LocalScale().x;
    float scale = around > 0 ? 1 / around : 1;
    if (Owner().LocalScale().x != scale) Owner().SetLocalScale(scale);
}

} // namespace NerioGame
