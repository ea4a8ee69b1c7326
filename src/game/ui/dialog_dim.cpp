#include "game/ui/dialog_dim.h"

#include "engine/assets/template.h"
#include "engine/core/per_run.h"
#include "engine/render/drawables.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(DialogDim);

static constexpr float fadeTime = 0.2f;
static PerRun<int> shownDims;
static PerRun<Ref<Image>> dusk; // the last dark layer, which is fading out

void DialogDim::Created()
{
    alpha = Get<Image>()->Tint().a;
}

void DialogDim::Activated()
{
    auto image = Get<Image>();
    KillTweens(*image);
    image->SetAlpha(0);
    StartRoutine(Darken());

    ++*shownDims;
    auto canvas = GameEntry::UI() ? GameEntry::UI()->MainCanvas() : nullptr;
    if (*dusk || !canvas) return;
    *dusk = Assets::Load<Template>("Forms/Dusk")->Instantiate(canvas->Owner()).Get<Image>();
    (*dusk)->SetAlpha(0);
}

// Together with the dialog, which appears once its pictures are there. It stays as dark until then as it was before.
Routine DialogDim::Darken()
{
    do {
        if (*dusk) KillTweens(**dusk);
        co_await NextFrame();
    } while (Drawables::Get().IsComing(*GetAbove<Canvas>()));
    FadeTo(*Get<Image>(), alpha, fadeTime);
    if (*dusk) FadeTo(**dusk, 0, fadeTime).Ease(Ease::InQuad);
}

void DialogDim::Deactivated()
{
    if (--*shownDims > 0 || !*dusk) return;
    Color shown = Get<Image>()->Tint(); // less, if the dialog has faded
    for (CanvasGroup* group : Owner().GetAllAbove<CanvasGroup>()) shown.a *= group->Alpha();
    KillTweens(**dusk);
    (*dusk)->SetTint(shown);
    FadeTo(**dusk, 0, fadeTime).Ease(Ease::InQuad);
}

bool DialogDim::IsClear() const
{
    return Get<Image>()->Tint().a == 0;
}

void DialogDim::LateUpdate()
{
    float around = Owner().Parent()->LocalScale().x;
    float scale = around > 0 ? 1 / around : 1;
    if (Owner().LocalScale().x != scale) Owner().SetLocalScale(scale);
}

} // namespace NerioGame
