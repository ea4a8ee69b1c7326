/*
 * Converts decimals from and to text. Floating-point numbers take the same way: they are written
 * with at most twelve places and then read; a text that Read refuses gives zero.
 */
#include "engine/core/decimal.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {

namespace {

constexpr std::string_view allPlaces = "{0:0.############}";

} // namespace

Decimal::Decimal(float number) : Decimal(Read(Format(allPlaces, number)).value_or(Decimal())) {}

Decimal::Decimal(double number) : Decimal(Read(Format(allPlaces, number)).value_or(Decimal())) {}

std::optional<Decimal> Decimal::Read(std::string_view text)
{
    text = Trim(text);
    bool isNegative = text.starts_with('-');
    if (isNegative || text.starts_with('+')) text.remove_prefix(1);
    size_t point = std::min(text.find('.'), text.size());
    std::string_view digits = text.substr(0, point);
    std::string fraction(text.substr(std::min(point + 1, text.size())));
    bool areDigits = text.find_first_not_of("0123456789.") == std::string_view::npos &&
                     fraction.find('.') == std::string::npos && digits.size() + fraction.size() > 0;
    // Pads or cuts to twelve places, so that the digits are units: "4.99" gives 4 and
    // 990000000000. Further digits are dropped without rounding.
    fraction.resize(places, '0');
    int64_t whole = 0, rest = 0;
    if (!areDigits || (!digits.empty() && !ReadNumber(digits, whole)) || !ReadNumber(fraction, rest)) {
        return std::nullopt;
    }
    Units units = whole * one + rest;
    return OfUnits(isNegative ? -units : units);
}

std::string Decimal::Write() const
{
    // The sign is kept apart because -0.5 has a whole part of 0, which can't carry it.
    Units size = m_units < 0 ? -m_units : m_units;
    std::string text = Format("{0}.{1:D12}", static_cast<uint64_t>(size / one), static_cast<int64_t>(size % one));
    // The zeros go first, then a bare point: "5.000000000000" becomes "5." and then "5".
    text.resize(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return m_units < 0 ? "-" + text : text;
}

} // namespace engine
