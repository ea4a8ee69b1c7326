#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/dressup/mixer/worn_skins.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Which of a dress's variants she chose; 0 or less: none yet.
struct DressChoices
{
    int32_t dressChooseType = 0, dressDyeType = 0, dressFabricType = 0;
};

// What something new does to an outfit. It is worn at once or comes with an animation; the saved outfit takes it over
// when it is confirmed.
struct OutfitChange
{
    struct Put
    {
        WornSkins::Slot slot;
        std::string skin; // empty: takes off what is there
    };
    std::vector<Put> puts;
    std::vector<std::string> equips, takesOff;    // what lies on her: mud, foam, wet hair
    std::vector<int32_t> baresDress, baresMakeUp; // slot types that show nothing from earlier chapters any more
    bool washesFace = false;                      // make-up goes, also what lies on her but for her hair
    std::optional<bool> masks;                    // puts on the chapter's mask, or takes it off
    std::optional<DressChoices> choices;

    void WriteTo(CharacterModel& outfit) const;

    // What lies on her and is hair lies over any haircut.
    static bool IsHair(std::string_view overlay);
    static std::string_view KindOf(std::string_view skin); // "hat" of "hat/beret-plum"
};

} // namespace NerioGame
