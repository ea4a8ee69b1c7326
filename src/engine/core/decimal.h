/*
 * Keeps a number as a 128-bit count of trillionths, so that sums, differences and comparisons are
 * plain integer work without rounding: 4.99 is 4,990,000,000,000 units. Their results pass through
 * OfUnits, which takes units as they are, whereas the int constructor scales whole numbers.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// An exact decimal number with twelve places after the point: money.
class Decimal
{
public:
    Decimal() = default;
    Decimal(int whole) : m_units(whole * one) {}
    explicit Decimal(float number); // with the digits that people would write
    explicit Decimal(double number);

    static std::optional<Decimal> Read(std::string_view text);
    std::string Write() const; // "4.99"
    double ToDouble() const { return static_cast<double>(m_units) / static_cast<double>(one); }

    Decimal operator-() const { return OfUnits(-m_units); }
    Decimal operator+(Decimal o) const { return OfUnits(m_units + o.m_units); }
    Decimal operator-(Decimal o) const { return OfUnits(m_units - o.m_units); }
    auto operator<=>(const Decimal&) const = default;

private:
    using Units = __int128;
    static constexpr int places = 12;
    // Ten to the power of places; the two must change together.
    static constexpr Units one = 1'000'000'000'000;

    static Decimal OfUnits(Units units)
    {
        Decimal number;
        number.m_units = units;
        return number;
    }

    Units m_units = 0;
};

} // namespace engine
