#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Gives the picture, the particles or the words on its object the looks of the season that runs, whenever they are
// shown:
//
//     <Image/><SeasonDress picture="ribbon"/>     its drawing in the season's colours
//     <Image/><SeasonDress tint="Line"/>
//     <Text/><SeasonDress outline="Edge"/>
class SeasonDress : public Component
{
    FIELDS(SeasonDress, Component, picture, tint, outline)
public:
    enum class Part
    {
        None,
        Line,
        Edge
    };
    void Refresh();

    std::string picture;
    Part tint = Part::None, outline = Part::None;

protected:
    void Activated() override { Refresh(); }
};
ENUM_NAMES(SeasonDress::Part, None, Line, Edge)

} // namespace NerioGame
