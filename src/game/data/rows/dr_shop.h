#pragma once

#include "app/data_table.h"
#include "game/data/numbered_columns.h"

namespace NerioGame {

// Something that is sold for money.
struct DRShop : app::DataRow
{
    FIELDS(DRShop, DataRow, Name, Title, Price, OriginPrice, PurchaseId, Ios_PurchaseId, Type, LimitCount, Name2,
           LeftDiscountString, Name3, RightDiscountString, DiscountStringEntrance, DiscountStringPopup, Reward,
           FirstGift, Crystal)
    NUMBERED_COLUMNS(Name, 2, Name2, Name3)

    std::string Name; // text key
    std::string Title;
    double Price = 0; // USD
    double OriginPrice = 0;
    std::string PurchaseId;
    std::string Ios_PurchaseId;
    int32_t Type = 0;       // its family: 1 offers, 2 hot packs, 5 diamonds, 8 new player, 11 season, 13 no adverts
    int32_t LimitCount = 0; // 0: none
    std::string Name2;      // text key of the left label; empty: the text below
    std::string LeftDiscountString;
    std::string Name3; // the same on the right
    std::string RightDiscountString;
    std::string DiscountStringEntrance;
    std::string DiscountStringPopup;
    std::string Reward;    // "item:count,item:count"
    int32_t FirstGift = 0; // more diamonds at the first purchase
    int32_t Crystal = 0;

    void GeneratePropertyArray() override; // its labels break their lines
};

} // namespace NerioGame
