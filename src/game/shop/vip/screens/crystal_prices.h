#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How many crystals come with what one pays: five prices as they are written where the player lives
class CrystalPrices : public Component
{
    FIELDS(CrystalPrices, Component, texts)
protected:
    void Activated() override;

private:
    std::vector<Ref<Text>> texts;
};

} // namespace NerioGame
