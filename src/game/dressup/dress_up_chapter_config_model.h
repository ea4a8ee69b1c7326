#pragma once

#include <cstdint>

#include "engine/core/fields.h"

namespace NerioGame {

// What is to be done in a chapter: only who is dressed is known yet.
struct DressUpChapterConfigModel
{
    FIELDS(DressUpChapterConfigModel, void, characterID)

    int32_t characterID = 0;
};

} // namespace NerioGame
