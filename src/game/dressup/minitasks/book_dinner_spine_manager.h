#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/player/character_model.h"

namespace NerioGame {

// On a laid table. It doesn't show yet what was chosen for it.
class BookDinnerSpineManager : public Component
{
    FIELDS(BookDinnerSpineManager, Component)
public:
    void SetTestSkin(const CharacterModel& /*model*/) {}
    void ResetLastSkin() {} // as the current character chose
};

} // namespace NerioGame
