#pragma once

#include <string>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

struct DRShop;

// What a product costs where the player lives, as the phone's store knows it, or else in dollars.
struct LocalPriceData
{
    static LocalPriceData Of(const DRShop& row);
    static LocalPriceData Of(std::string_view purchaseId, double price, double originPrice); // USD

    std::string isoCurrencyCode;
    double price = 0, original_price = 0; // the second: before a discount
    std::string price_string, original_price_string;
};

} // namespace NerioGame
