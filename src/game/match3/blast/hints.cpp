#include "game/match3/blast/hints.h"

namespace MatchGame::Scenes {

void Hints::HighlightRandomMatch(bool /*highlightMatch*/, bool /*mayRegenerateOrFail*/) {}

void Hints::ClearSuggestedMatch() {}

} // namespace MatchGame::Scenes
