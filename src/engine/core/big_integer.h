#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

struct bignum_st;

namespace engine {

// A whole number of any size.
class BigInteger
{
public:
    BigInteger(int64_t number = 0);
    static BigInteger Cut(double number); // rounds toward zero; NaN and infinity give 0
    static std::optional<BigInteger> Read(std::string_view digits);
    std::string Write() const;

    BigInteger operator*(const BigInteger& other) const;
    BigInteger operator/(const BigInteger& other) const; // rounds toward zero; raises an error for 0
    bool operator==(const BigInteger& other) const;

private:
    explicit BigInteger(std::shared_ptr<bignum_st> number) : m_number(std::move(number)) {}

    std::shared_ptr<bignum_st> m_number; // never changed once it is made
};

} // namespace engine
