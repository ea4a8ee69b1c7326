#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/dressup/mixer/worn_skins.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Which variants of a dress were chosen; 0 or less: none yet.
struct DressChoices
{
    int32_t dressChooseType = 0, dressDyeType = 0, dressFabricType = 0;
};

// What a change does to an outfit. It is first applied to the figure, at once or with an animation, and to the saved
// outfit when it is confirmed.
struct OutfitChange
{
    struct Put
    {
        WornSkins::Slot slot;
        std::string skin; // empty: takes off what is there
    };
    std::vector<Put> puts;
    std::vector<std::string> equips, takesOff;    // overlays: mud, foam, wet hair
    std::vector<int32_t> baresDress, baresMakeUp; // slots that no longer show clothes of earlier chapters
    bool washesFace = false;                      // removes make-up and all overlays but those of her hair
    std::optional<bool> masks;                    // puts on the chapter's mask, or takes it off
    std::optional<DressChoices> choices;

    void WriteTo(CharacterModel& outfit) const;

    // Overlays of the hair, such as foam, are drawn over any haircut.
    static bool IsHair(std::string_view overlay);
};

} // namespace NerioGame
