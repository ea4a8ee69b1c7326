#pragma once

#include <cstdint>
#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What pops up once a choice was paid for. Nothing does yet.
class StorySelectionResultUI : public Component
{
    FIELDS(StorySelectionResultUI, Component)
public:
    void ShowText(const std::string& /*content*/, int32_t /*contentId*/) {}
};

} // namespace NerioGame
