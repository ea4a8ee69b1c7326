#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/big_integer.h"
#include "engine/io/json.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Preferences that begin with a value of their own: asked for one that is missing, it stores the default. Long numbers
// are kept as text; one that can't be read raises.
struct PrefsNumberStore
{
    static int32_t GetInt(std::string_view key, int32_t defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    static std::string GetString(std::string_view key, std::string_view defaultValue = {});
    static bool GetBool(std::string_view key, int32_t defaultValue = 0); // 1 is true, all else false
    static int64_t GetLong(std::string_view key, int64_t defaultValue = 0);
    static BigInteger GetBigInteger(std::string_view key, int64_t defaultValue = 0);
    template<class T> static std::optional<T> GetObject(std::string_view key)
    {
        std::string text = GetString(key);
        if (text.empty()) return std::nullopt;
        T object;
        ReadJson(text, object);
        return object;
    }

    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);
    static void SetLong(std::string_view key, int64_t value);
    static bool SetBigInteger(std::string_view key, const BigInteger& value);
    template<class T> static void SetObject(std::string_view key, const T& object)
    {
        SetString(key, WriteJson(object));
    }

    // False when nothing was there to add to: then the default is stored instead.
    static constexpr int32_t NoDefault = INT32_MIN; // stores nothing
    static bool AddInt(std::string_view key, int32_t amount, int32_t defaultValue = NoDefault);
    static bool AddLong(std::string_view key, int64_t amount, int64_t defaultValue = 0);

    static bool HasKey(std::string_view key);
    static void DeleteKey(std::string_view key);
};

} // namespace NerioGame
