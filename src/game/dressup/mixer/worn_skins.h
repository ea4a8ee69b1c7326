#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "game/framework/prelude.h"
#include "game/player/character_model.h"

namespace NerioGame {

// What a figure wears: the path of a skin in every place of the outfit. Empty: nothing.
struct WornSkins
{
    std::string hairSkin, blushSkin, lipstickSkin, eyebrowSkin, eyeShadowSkin, necklaceSkin, earringSkin, eyeSkin,
        nailSkin, eyelashSkin, hairBandSkin, faceSkin;
    std::string clothSkin, pantsSkin, shoesSkin, dressSkin, bagSkin, braceletSkin, coatSkin, glassSkin, sockSkin,
        tieSkin, scarfSkin, hatSkin, gogglesSkin, glovesSkin, featherSkin, jewelrySkin, beltSkin, giftBoxSkin,
        tattooingSkin, braceletRightSkin, maskSkin;
    std::string wallSkin, floorSkin, tableSkin, chairSkin, lampSkin, pendantSkin, paintingSkin, carpetSkin, plantSkin;

    using Slot = std::string WornSkins::*;
};

// One of them with its place in the saved outfit, and the section and type under which it is saved and asked for.
struct SkinSlot
{
    static constexpr int32_t none = -1;

    WornSkins::Slot worn;
    CharacterModel::Slot CharacterModel::*saved;
    int32_t section, type;

    bool IsOnBody() const;      // not of a room
    bool IsHalfOfDress() const; // top or trousers

    static std::span<const SkinSlot> All(); // as they lie over each other, the lowest first
    static const SkinSlot& Of(WornSkins::Slot worn);
    static const SkinSlot* Find(int32_t section, int32_t type);
};

} // namespace NerioGame
