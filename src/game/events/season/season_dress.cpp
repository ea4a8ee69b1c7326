/*
 * Looks up the running season's look at each activation and writes its picture and colours to the
 * components on the same object, as the three fields ask.
 */
#include "game/events/season/season_dress.h"

#include "engine/render/particle_system.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/season/season_look.h"

namespace NerioGame {

REGISTER_TYPE(SeasonDress);

void SeasonDress::Refresh()
{
    const SeasonLook& look = SeasonLook::Current();
    auto colour = [&look](Part part) { return part == Part::Line ? look.line : look.edge; };
    auto particles = Get<ParticleSystem>();
    // Particles take precedence: where there are any, they get the picture and the Image is left
    // alone.
    if (particles)
        particles->sprites = {look.Picture(picture)};
    else if (!picture.empty())
        Get<Image>()->SetSprite(look.Picture(picture));
    if (tint != Part::None) Get<Graphic>()->SetTint(colour(tint));
    if (outline != Part::None) Get<Text>()->SetOutlineColor(colour(outline));
}

} // namespace NerioGame
