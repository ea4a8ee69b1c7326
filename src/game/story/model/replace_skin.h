#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/fields.h"

namespace NerioGame {

// Wherever a dressed figure would wear the one skin, it wears the other.
struct UndertakeReplaceSkin
{
    FIELDS(UndertakeReplaceSkin, void, originSkin, replaceSkin)

    std::string originSkin, replaceSkin;
};
using UndertakeBgReplaceSkin = UndertakeReplaceSkin;

// The first that names the skin decides; without one it stays.
std::string ReplaceSkin(const std::vector<UndertakeReplaceSkin>& replacements, const std::string& skin);

} // namespace NerioGame
