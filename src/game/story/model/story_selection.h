#pragma once

#include <cstdint>
#include <string>

#include "engine/core/fields.h"
#include "engine/ui/text_style.h"
#include "game/framework/prelude.h"
#include "game/story/model/talk_link.h"

namespace NerioGame {

// One answer that the player may choose at the end of a talk.
struct StorySelection
{
    FIELDS(StorySelection, void, id, text, textAnchor, textLocalizationId, coinCost, diamondCost,
           selectionResultContent, selectionResultContentLocalizationId, width, nextTalk)

    std::string LocalizationText() const;

    int32_t id = 0;
    std::string text;
    TextAlign textAnchor = TextAlign::MiddleCenter;
    int32_t textLocalizationId = 0;
    int32_t coinCost = 0, diamondCost = 0;
    std::string selectionResultContent; // pops up once it was paid for
    int32_t selectionResultContentLocalizationId = 0;
    float width = 312;
    Ptr<StoryTalk> nextTalk; // nothing: as after any talk
};

} // namespace NerioGame
