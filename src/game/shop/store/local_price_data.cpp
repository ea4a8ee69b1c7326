/*
 * Gives a product's price as the store writes it and builds a matching text for the price before
 * the discount. The store knows only the current price, so `Of` scales the old one by the same
 * rate, and `WrittenLike` copies the store's style.
 */
#include "game/shop/store/local_price_data.h"

#include <algorithm>
#include <cmath>

#include "device/store.h"
#include "engine/core/format.h"
#include "game/data/rows/dr_shop.h"

namespace NerioGame {

namespace {

constexpr std::string_view digits = "0123456789";

// How prices are written where the player lives, read from one that the store has written: "1.299,00 €"
struct PriceStyle
{
    std::string before, after; // around the number
    char point = 0;            // before the decimals; 0: there are none
    std::string thousands;     // between them; more than a byte for a narrow space
};

// Needs at least one digit. A last separator with at most two digits behind it marks decimals:
// "1.299,00 €" gives point ',' and thousands ".", while "1,299" has no decimals.
PriceStyle StyleOf(std::string_view price)
{
    size_t first = price.find_first_of(digits), end = price.find_last_of(digits) + 1;
    std::string_view number = price.substr(first, end - first);
    PriceStyle style{.before = std::string(price.substr(0, first)), .after = std::string(price.substr(end))};
    size_t point = number.find_last_not_of(digits);
    if (point != number.npos && number.size() - point <= 3) {
        style.point = number[point];
        // A guess for prices too small to show a separator; one that is found below replaces it.
        style.thousands = style.point == ',' ? "." : ",";
        number = number.substr(0, point);
    }
    size_t gap = number.find_first_not_of(digits);
    if (gap != number.npos) style.thousands = number.substr(gap, number.find_first_of(digits, gap) - gap);
    return style;
}

std::string WrittenLike(std::string_view price, double amount)
{
    // A text without digits has no style to copy.
    if (price.find_first_of(digits) == price.npos) return std::string(price);
    PriceStyle style = StyleOf(price);
    std::string number = Format(style.point ? "{0:0.00}" : "{0:0}", amount);
    size_t wholeDigits = std::min(number.find('.'), number.size());
    if (style.point) number[wholeDigits] = style.point;
    // Goes from right to left, so that insertions don't shift the places still to come: 1234567
    // becomes 1234,567, then 1,234,567.
    for (size_t at = wholeDigits; at > 3;) number.insert(at -= 3, style.thousands);
    return style.before + number + style.after;
}

} // namespace

LocalPriceData LocalPriceData::Of(const DRShop& row)
{
    return Of(row.PurchaseId, row.Price, row.OriginPrice);
}

LocalPriceData LocalPriceData::Of(std::string_view purchaseId, double price, double originPrice)
{
    auto local = device::Store::Current().PriceOf(purchaseId);
    if (!local) local = device::LocalPrice{"$", price, Format("${0:0.00}", price)};
    // If $4.99 is sold for 5.49 here, an old price of $9.99 becomes 10.99. A price of 0 can't give
    // a rate, so 1 is used.
    double scale = price > 0 ? local->price / price : 1;
    double original = std::round(originPrice * scale * 100) / 100;
    return {local->currency, local->price, original, local->text, WrittenLike(local->text, original)};
}

} // namespace NerioGame
