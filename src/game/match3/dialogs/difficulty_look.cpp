/*
 * Turns a difficulty position into sprites and colours through one table row: its ending completes
 * four sprite names, and its colour texts are parsed into the look.
 */
#include "game/match3/dialogs/difficulty_look.h"

#include <algorithm>
#include <array>

#include "engine/core/fields.h"

namespace NerioGame {

DifficultyLook DifficultyLook::Of(int position)
{
    struct Name
    {
        std::string_view ending, ribbonLetters, buttonLetters, text;
    };
    static constexpr std::array<Name, 3> names = {{{"", "#A81E54", "#B8430F", "#6D3FA0"},
                                                   {"-hard", "#53307F", "#8C1D14", "#B8460F"},
                                                   {"-super", "#2B1640", "#6E0828", "#B81440"}}};
    // Positions outside the table take the nearest row, so -1 looks like 0 and 5 looks like 2, and
    // the index is valid after the cast.
    const Name& name = names.at(static_cast<size_t>(std::clamp(position, 0, 2)));
    // For position 1, "UI/panel" becomes "UI/panel-hard".
    auto sprite = [&](std::string_view body) { return Assets::Load<Sprite>(std::string(body).append(name.ending)); };
    DifficultyLook look{.panel = sprite("UI/panel"),
                        .ribbon = sprite("UI/ribbon"),
                        .rewardTab = sprite("UI/reward-tab"),
                        .button = sprite("UI/btn-orange")};
    ReadLiteral(name.ribbonLetters, look.ribbonLetters);
    ReadLiteral(name.buttonLetters, look.buttonLetters);
    ReadLiteral(name.text, look.text);
    return look;
}

} // namespace NerioGame
