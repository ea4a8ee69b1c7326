/*
 * Puts the cheer over the board from a template whose component runs Cheer as soon as it is
 * activated. It watches for the dialog by itself and destroys its own object at the end, so the
 * caller has nothing to keep or close.
 */
#include "game/match3/dialogs/success/level_victory_ui.h"

#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LevelVictoryUI);

void LevelVictoryUI::Show(Object& canvas)
{
    Assets::Load<Template>("Forms/LevelVictory")->Instantiate(canvas);
}

static bool HasDialog()
{
    return UIExtension::HasUIForm(UIFormType::LevelSuccessDialogExp);
}

Routine LevelVictoryUI::Cheer()
{
    constexpr float way = 1450, time = 1, brightens = 0.25f;
    // Both waits end when the dialog comes, or at these limits. Without them the board would stay
    // dark if no dialog came.
    constexpr double longestCheer = 2.3, longestDusk = 3; // s
    co_await Seconds(0.2);
    cheer->SetActive(true);
    for (double end = Clock::Now() + longestCheer - dueEarly; Clock::Now() < end && !HasDialog();) co_await NextFrame();
    LocalMoveYTo(*cheer, way, time).Ease(Ease::InBack);
    co_await Seconds(time);
    for (double end = Clock::Now() + longestDusk; Clock::Now() < end && !HasDialog();) co_await NextFrame();
    FadeTo(*bg->Get<Image>(), 0, brightens).Ease(Ease::InQuad);
    co_await Seconds(brightens);
    Owner().Destroy();
}

} // namespace NerioGame
