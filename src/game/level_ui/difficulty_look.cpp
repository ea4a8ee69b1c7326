/*
 * Builds the look of a level dialog from its difficulty: one table row gives the ending of three
 * sprite names and two colours.
 */
#include "game/level_ui/difficulty_look.h"

#include <algorithm>
#include <array>

#include "engine/core/fields.h"

namespace NerioGame {

DifficultyLook DifficultyLook::Of(int position)
{
    struct Name
    {
        std::string_view ending, title, text;
    };
    static constexpr std::array<Name, 3> names = {
        {{"", "#A81E54", "#6D3FA0"}, {"-hard", "#53307F", "#C4304A"}, {"-super", "#6E0A22", "#53307F"}}};
    // Positions outside the table are clamped: -1 takes row 0 and 5 takes row 2. Position 1 loads
    // "UI/panel-hard".
    const Name& name = names.at(static_cast<size_t>(std::clamp(position, 0, 2)));
    auto sprite = [&](std::string_view body) { return Assets::Load<Sprite>(std::string(body).append(name.ending)); };
    DifficultyLook look{sprite("UI/panel"), sprite("UI/ribbon"), sprite("UI/reward-tab"), {}, {}};
    ReadLiteral(name.title, look.title);
    ReadLiteral(name.text, look.text);
    return look;
}

} // namespace NerioGame
