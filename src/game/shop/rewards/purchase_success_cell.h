#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// By how a reward leaves the screen. Those for a time go with the ones by count.
enum class RewardItemType
{
    Coin,
    Diamond,
    RoundBomb,
    VerticalBomb,
    MagicWand,
    HorizontalBomb,
    ColorBomb,
    BoardRoundBomb,
    BoardColorBomb,
    BoardHorizontalBomb,
    LifeNoConsume,
    Step,
    LimitStep5,
    Crystal
};

// One reward as the big screen lists it
struct ShopRewardDisplayItem
{
    std::string Content; // below the picture
    Ptr<engine::Sprite> Sprite;
    int32_t CellSize = 0;
    bool ShowEffect = false; // the picture glows
    RewardItemType ItemType = RewardItemType::Coin;
};

class PurchaseSuccessCell : public Component
{
    FIELDS(PurchaseSuccessCell, Component, Iv, Txt, CellRTOut, CellRTImg, plate)
public:
    void RefreshUI(const ShopRewardDisplayItem& item);

    Ref<Image> Iv;
    ShopRewardDisplayItem data;

private:
    Ref<Text> Txt;
    Ref<Object> CellRTOut, CellRTImg; // around all, around the picture
    Ref<Object> plate;                // below the text
};

} // namespace NerioGame
