#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/core/rectangle.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The room that a reward screen has for what it lists, be it one coin or a whole season's gifts.
class RewardRoom : public Component
{
    FIELDS(RewardRoom, Component, content)
public:
    // Moves the content, and makes it smaller if need be, until all of these lie in the room. Some of its top may be
    // taken. Only before they begin to move.
    void Fit(const std::vector<Ref<Object>>& listed, float takenAbove = 0);

protected:
    void Created() override;

private:
    Box Around(const std::vector<Ref<Object>>& listed) const;

    Ref<Object> content; // holds them
    Vec2 place{0};       // where it is while it fits
    float scale = 1;
};

} // namespace NerioGame
