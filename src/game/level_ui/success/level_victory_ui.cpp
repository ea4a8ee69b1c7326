/*
 * Puts the victory form on a canvas and plays its cheer, which takes 3.5 s before the owner object
 * is destroyed.
 */
#include "game/level_ui/success/level_victory_ui.h"

#include "engine/assets/template.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(LevelVictoryUI);

void LevelVictoryUI::Show(Object& canvas)
{
    Assets::Load<Template>("Forms/LevelVictory")->Instantiate(canvas);
}

Routine LevelVictoryUI::Cheer()
{
    constexpr float way = 1450, time = 1;
    co_await Seconds(0.2);
    cheer->SetActive(true);
    co_await Seconds(2.3);
    FadeTo(*bg->Get<Image>(), 0, time);
    LocalMoveYTo(*cheer, way, time).Ease(Ease::InBack);
    // Both tweens start together and last 1 s, so the owner has to live that long for them to be
    // seen.
    co_await Seconds(time);
    Owner().Destroy();
}

} // namespace NerioGame
