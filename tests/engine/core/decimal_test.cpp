/*
 * Shows that Decimal adds, reads and writes decimal fractions without binary rounding errors, and
 * that BigInteger goes on where 64 bits end. Both give an empty result for text they can't read.
 */
#include "engine/core/decimal.h"

#include <gtest/gtest.h>

#include "engine/core/big_integer.h"
#include "engine/core/error.h"

namespace engine {
namespace {

TEST(Decimal, AddsMoneyExactly)
{
    Decimal total;
    // 0.1f is not exactly a tenth, so the conversion has to settle on the short decimal, or a
    // thousand additions would miss 100.
    for (int i = 0; i < 1000; ++i) total = total + Decimal(0.1f);
    EXPECT_EQ(total, Decimal(100));
    EXPECT_EQ((Decimal(4.99) + Decimal(0.02)).Write(), "5.01");
    EXPECT_EQ((Decimal(1) - Decimal(1.25)).Write(), "-0.25");
    EXPECT_GE(Decimal(19.99f), *Decimal::Read("19.99"));
}

TEST(Decimal, ReadsWhatItWrites)
{
    for (const char* text : {"0", "-0.000000000001", "9223372036854775807.5", "12"}) {
        // A failed read turns into 1, which equals none of the texts and so fails the comparison.
        EXPECT_EQ(Decimal::Read(text).value_or(1).Write(), text);
    }
    EXPECT_EQ(Decimal::Read(" +1.50 ")->Write(), "1.5");
    EXPECT_EQ(Decimal::Read(".5")->Write(), "0.5");
    for (const char* text : {"", ".", "-", "1.2.3", "1e5", "1,5", "--1", "99999999999999999999"}) {
        EXPECT_FALSE(Decimal::Read(text)) << text;
    }
}

TEST(BigInteger, HasNoLimit)
{
    BigInteger big = *BigInteger::Read("123456789012345678901234567890");
    // Cut drops the fraction, so this is times 1500, then divided by 1000: one and a half times
    // the number, with no digit lost.
    EXPECT_EQ((big * BigInteger::Cut(1500.9) / 1000).Write(), "185185183518518518351851851835");
    // Division rounds towards zero, so -3.5 becomes -3 and not -4.
    EXPECT_EQ((BigInteger(-7) / 2).Write(), "-3");
    EXPECT_EQ(BigInteger::Cut(1e22).Write(), "10000000000000000000000");
    EXPECT_EQ(BigInteger::Cut(-0.9), BigInteger(0));
    EXPECT_THROW(big / 0, Error);
    for (const char* text : {"", "-", "1.5", "abc"}) EXPECT_FALSE(BigInteger::Read(text)) << text;
}

} // namespace
} // namespace engine
