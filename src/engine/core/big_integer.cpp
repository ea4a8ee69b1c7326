/*
 * Calculates with whole numbers through OpenSSL's BIGNUM. The int64_t constructor and `Cut` both
 * write their number as decimal digits and let `Read` parse them. Each operation puts its result
 * in a new BIGNUM, because copies of a BigInteger share theirs.
 */
#include "engine/core/big_integer.h"

#include <cmath>
#include <cstdio>

#include <openssl/bn.h>

#include "engine/core/error.h"

namespace engine {

namespace {

using Scratch = std::unique_ptr<BN_CTX, decltype(&BN_CTX_free)>;

std::shared_ptr<BIGNUM> New()
{
    return {BN_new(), BN_free};
}

} // namespace

BigInteger::BigInteger(int64_t number) : BigInteger(*Read(std::to_string(number))) {}

BigInteger BigInteger::Cut(double number)
{
    if (!std::isfinite(number)) return 0;
    // The largest double has 309 digits before the point, so sign and terminator fit as well.
    char digits[400];
    std::snprintf(digits, sizeof digits, "%.0f", std::trunc(number));
    return *Read(digits);
}

std::optional<BigInteger> BigInteger::Read(std::string_view digits)
{
    std::string text(digits);
    // 1 if there is a minus, else 0. It is also the length of a text without digits, so "" and "-"
    // are both refused.
    size_t sign = text.starts_with('-');
    if (text.size() == sign || text.find_first_not_of("0123456789", sign) != std::string::npos) return std::nullopt;
    BIGNUM* number = nullptr;
    BN_dec2bn(&number, text.c_str());
    return BigInteger(std::shared_ptr<BIGNUM>(number, BN_free));
}

std::string BigInteger::Write() const
{
    char* digits = BN_bn2dec(m_number.get());
    std::string text = digits;
    OPENSSL_free(digits);
    return text;
}

BigInteger BigInteger::operator*(const BigInteger& other) const
{
    auto result = New();
    BN_mul(result.get(), m_number.get(), other.m_number.get(), Scratch(BN_CTX_new(), BN_CTX_free).get());
    return BigInteger(std::move(result));
}

BigInteger BigInteger::operator/(const BigInteger& other) const
{
    if (BN_is_zero(other.m_number.get())) throw Error("division by zero");
    auto result = New();
    BN_div(result.get(), nullptr, m_number.get(), other.m_number.get(), Scratch(BN_CTX_new(), BN_CTX_free).get());
    return BigInteger(std::move(result));
}

bool BigInteger::operator==(const BigInteger& other) const
{
    return BN_cmp(m_number.get(), other.m_number.get()) == 0;
}

} // namespace engine
