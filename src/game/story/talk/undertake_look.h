#pragma once

#include <optional>
#include <vector>

#include "game/story/model/story_part.h"
#include "game/story/stage/dressed_figure.h"

namespace NerioGame {

// What the character of a talk wears as a dressed figure. Nothing when the player has none of the outfits that are
// wanted: then it comes as a picture.
std::optional<StoryLook> UndertakeLook(const StoryForeground& foreground,
                                       const std::vector<UndertakeTestData>& testData);

} // namespace NerioGame
