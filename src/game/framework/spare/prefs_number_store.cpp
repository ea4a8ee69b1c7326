/*
 * Puts defaults and sums on top of Preferences: a getter that finds nothing stores its default
 * first, so later calls see the same value. Long numbers and BigIntegers share one form, decimal
 * text fetched through LongText, so GetBigInteger also reads what SetLong wrote. AddInt and
 * AddLong read, add and write back, and stop at the ends of the range.
 */
#include "game/framework/spare/prefs_number_store.h"

#include <algorithm>
#include <limits>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"

namespace NerioGame {

namespace {

// The text of a long number; the default's when there is none yet.
std::string LongText(std::string_view key, int64_t defaultValue)
{
    // Emptiness is the test here, not HasKey, so a key that holds an empty text counts as missing
    // and has the default written over it.
    std::string text = Preferences::GetText(key);
    if (!text.empty()) return text;
    PrefsNumberStore::SetLong(key, defaultValue);
    return std::to_string(defaultValue);
}

[[noreturn]] void RaiseNoNumber(std::string_view key, std::string_view text)
{
    throw Error(Format("{0} holds no whole number: \"{1}\"", key, text));
}

} // namespace

int32_t PrefsNumberStore::GetInt(std::string_view key, int32_t defaultValue)
{
    if (!HasKey(key)) SetInt(key, defaultValue);
    return Preferences::GetInt(key);
}

float PrefsNumberStore::GetFloat(std::string_view key, float defaultValue)
{
    if (!HasKey(key)) SetFloat(key, defaultValue);
    return Preferences::GetFloat(key);
}

std::string PrefsNumberStore::GetString(std::string_view key, std::string_view defaultValue)
{
    if (!HasKey(key)) SetString(key, defaultValue);
    return Preferences::GetText(key);
}

bool PrefsNumberStore::GetBool(std::string_view key, int32_t defaultValue)
{
    return GetInt(key, defaultValue) == 1;
}

int64_t PrefsNumberStore::GetLong(std::string_view key, int64_t defaultValue)
{
    std::string text = LongText(key, defaultValue);
    int64_t number = 0;
    if (!ReadNumber(text, number)) RaiseNoNumber(key, text);
    return number;
}

BigInteger PrefsNumberStore::GetBigInteger(std::string_view key, int64_t defaultValue)
{
    std::string text = LongText(key, defaultValue);
    auto number = BigInteger::Read(text);
    if (!number) RaiseNoNumber(key, text);
    return *number;
}

void PrefsNumberStore::SetInt(std::string_view key, int32_t value)
{
    Preferences::SetInt(key, value);
}

void PrefsNumberStore::SetFloat(std::string_view key, float value)
{
    Preferences::SetFloat(key, value);
}

void PrefsNumberStore::SetString(std::string_view key, std::string_view value)
{
    Preferences::SetText(key, value);
}

void PrefsNumberStore::SetLong(std::string_view key, int64_t value)
{
    Preferences::SetText(key, std::to_string(value));
}

bool PrefsNumberStore::SetBigInteger(std::string_view key, const BigInteger& value)
{
    Preferences::SetText(key, value.Write());
    return true;
}

bool PrefsNumberStore::AddInt(std::string_view key, int32_t amount, int32_t defaultValue)
{
    if (!HasKey(key)) {
        // The amount isn't added to a default: AddInt(key, 5, 10) on a missing key stores 10, not
        // 15. With NoDefault the key stays missing.
        if (defaultValue != NoDefault) SetInt(key, defaultValue);
        return false;
    }
    // Added in 64 bits, so that 2147483647 + 1 is cut back to 2147483647 and doesn't wrap to a
    // negative number.
    int64_t sum = int64_t{Preferences::GetInt(key)} + amount;
    SetInt(key, static_cast<int32_t>(std::clamp<int64_t>(sum, INT32_MIN, INT32_MAX)));
    return true;
}

bool PrefsNumberStore::AddLong(std::string_view key, int64_t amount, int64_t defaultValue)
{
    // The same test as in LongText, so GetLong below finds a text and doesn't store its own
    // default.
    if (Preferences::GetText(key).empty()) {
        SetLong(key, defaultValue);
        return false;
    }
    int64_t sum = 0;
    // Only two numbers of the same sign can overflow, so the sign of the amount tells which end
    // was passed.
    if (__builtin_add_overflow(GetLong(key), amount, &sum)) sum = amount < 0 ? INT64_MIN : INT64_MAX;
    SetLong(key, sum);
    return true;
}

bool PrefsNumberStore::HasKey(std::string_view key)
{
    return Preferences::Has(key);
}

void PrefsNumberStore::DeleteKey(std::string_view key)
{
    Preferences::Delete(key);
}

} // namespace NerioGame
