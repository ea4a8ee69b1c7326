#pragma once

namespace NerioGame {

// From now on text="90200" in any template shows what the player's language has for that key.
void LocalizeTemplates();

} // namespace NerioGame
