#pragma once

#include "engine/core/routine.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRShop;

// A heap of diamonds on sale. Above it, "first time" and what it brings more then take turns.
class GemCell : public Component
{
    FIELDS(GemCell, Component, amount, price, tips, tipsIcon, firstGift, firstGiftText, firstGiftIcon, changeText)
    ACTIONS(OnPurchaseClick)
public:
    void RefreshUI(const DRShop& newRow, int position);
    void OnPurchaseClick();

private:
    Routine TakeTurns(float delay);

    Ptr<const DRShop> row;
    Ref<Text> amount, price;
    Ref<Text> tips; // "+10%"
    Ref<Object> tipsIcon;
    Ref<Object> firstGift; // the strip
    Ref<Text> firstGiftText;
    Ref<Object> firstGiftIcon, changeText;
    RoutineHandle turns;
};

} // namespace NerioGame
