/*
 * Finds the particle system that belongs to a section and a slot in a small table and plays it.
 * Callers may pass a pair that has no entry, or whose particles aren't set: then nothing plays.
 */
#include "game/ui/widgets/tween/house_particle_manager.h"

#include "game/player/outfit_types.h"

namespace NerioGame {

REGISTER_TYPE(HouseParticleManager);

void HouseParticleManager::PlayParticle(int32_t sectionType, int32_t skinType)
{
    // Built anew at each call, so it has the references as they are now. A new place needs a line
    // here as well as a field.
    const struct
    {
        int32_t section, skin;
        Ref<ParticleSystem> particles;
    } places[] = {
        {ChangeSectionTypeFurniture, DecorateFurnitureTypeDesk, TableParticle},
        {ChangeSectionTypeFurniture, DecorateFurnitureTypeChair, ChairParticle},
        {ChangeSectionTypeFurniture, DecorateFurnitureTypeLamp, LampParticle},
        {ChangeSectionTypeFurniture, DecorateFurnitureTypeShelf, PendantParticle},
        {ChangeSectionTypeFurniture, DecorateFurnitureTypeWallArt, PaintingParticle},
        {ChangeSectionTypeFurniture, DecorateFurnitureTypeCarpet, CarpetParticle},
        {ChangeSectionTypeFurniture, DecorateFurnitureTypePlant, BotanyParticle},
        {ChangeSectionTypeRoom, DecorateRoomTypeWall, WallParticle},
        {ChangeSectionTypeRoom, DecorateRoomTypeFloor, FloorParticle},
    };
    for (auto& place : places) {
        // Both numbers must match: the furniture section with the lamp slot plays LampParticle,
        // while the same slot number under the room section doesn't.
        if (place.section == sectionType && place.skin == skinType && place.particles) place.particles->Play();
    }
}

void HouseParticleManager::PlayEndParticle()
{
    if (EndParticle) EndParticle->Play();
}

} // namespace NerioGame
