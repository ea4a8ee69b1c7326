#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"

namespace app {

// The player's settings: one store and one key space with the preferences. Written to disk on `Save`, when the game
// pauses or ends, and every few seconds.
class Settings : public engine::Component
{
public:
    bool Has(std::string_view name) const;
    void Remove(std::string_view name);
    void RemoveAll();
    bool GetBool(std::string_view name, bool fallback = false) const;
    void SetBool(std::string_view name, bool value);
    int GetInt(std::string_view name, int fallback = 0) const;
    void SetInt(std::string_view name, int value);
    float GetFloat(std::string_view name, float fallback = 0) const;
    void SetFloat(std::string_view name, float value);
    std::string GetString(std::string_view name, std::string_view fallback = {}) const;
    void SetString(std::string_view name, std::string_view value);
    void Save();

    // A whole record as one JSON text. Reading leaves the record as it was when there is none; bad text raises.
    template<class T> bool GetObject(std::string_view name, T& record) const
    {
        if (!Has(name)) return false;
        engine::ReadJson(GetString(name), record);
        return true;
    }
    template<class T> void SetObject(std::string_view name, const T& record)
    {
        SetString(name, engine::WriteJson(record));
    }
};

} // namespace app
