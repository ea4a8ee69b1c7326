#include "game/shop/store/local_price_data.h"

#include <cmath>

#include "device/store.h"
#include "engine/core/format.h"
#include "game/data/rows/dr_shop.h"

namespace NerioGame {

namespace {

constexpr std::string_view digits = "0123456789";

// Another amount in place of the one in a price text, with as many decimals and the same separators: "1.299,00 €".
std::string WithAmount(std::string_view text, double amount)
{
    size_t first = text.find_first_of(digits), last = text.find_last_of(digits);
    if (first == text.npos) return std::string(text);
    std::string_view number = text.substr(first, last + 1 - first);
    size_t separator = number.find_last_not_of(digits);
    bool hasDecimals = separator != number.npos && number.size() - separator <= 3;

    std::string written = Format(hasDecimals ? "{0:0.00}" : "{0:0}", amount);
    size_t point = written.find('.');
    size_t wholeDigits = std::min(point, written.size());
    if (hasDecimals) written[point] = number[separator];
    size_t wholeEnd = hasDecimals ? separator : number.size();
    size_t group = number.substr(0, wholeEnd).find_first_not_of(digits);
    std::string_view between; // thousands; more than a byte for a narrow space
    if (group != number.npos && group < wholeEnd)
        between = number.substr(group, number.find_first_of(digits, group) - group);
    else if (hasDecimals && amount >= 1000)
        between = number[separator] == ',' ? "." : ",";
    for (size_t at = wholeDigits; at > 3 && !between.empty();) written.insert(at -= 3, between);
    return std::string(text.substr(0, first)) + written + std::string(text.substr(last + 1));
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
    double scale = price > 0 ? local->price / price : 1;
    double original = std::round(originPrice * scale * 100) / 100;
    return {local->currency, local->price, original, local->text, WithAmount(local->text, original)};
}

} // namespace NerioGame
