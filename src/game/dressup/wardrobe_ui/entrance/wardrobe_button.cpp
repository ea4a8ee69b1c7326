/*
 * Finds the wardrobe button of the home page and sends a trail to it, with a callback timed to the
 * landing.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_button.h"

#include "engine/tween/tweens.h"
#include "game/scenes/way.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/trail_play_ui.h"

namespace NerioGame {

Ref<Object> WardrobeButton()
{
    return HomePage::At(HomePage::wardrobe);
}

void FlyToWardrobeButton(Ref<Object> from, Action<> landed)
{
    constexpr float seconds = 0.8f;
    auto& trails = TrailPlayUI::Instance();
    trails.ShowBombTrail(from, WardrobeButton(), seconds);
    auto lead = [landed = std::move(landed), way = Way()] {
        // The way is ended first, so landed can already start something of its own.
        way.End();
        landed();
    };
    DelayedCall(&trails, seconds, Bind(&trails, std::move(lead))); // nothing waits for its sparks
}

} // namespace NerioGame
