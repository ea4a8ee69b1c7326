/*
 * Stores settings as text under their names and turns the text into a bool or a number at the
 * moment of reading. Load goes through LoadContent, and the parser puts values in with Add. The
 * first value given to a name wins.
 */
#include "app/config.h"

#include "app/content_load.h"
#include "engine/core/text.h"

namespace app {

using namespace engine;

void Config::Load(std::string_view name, std::string_view path, int priority, Any userData)
{
    LoadContent<ConfigLoaded, ConfigFailed>(
        *this, name, path, priority, std::move(userData),
        [](Config& self, const std::string& file, const std::string& data) { return self.m_parser(file, data, self); });
}

bool Config::GetBool(std::string_view name, bool fallback) const
{
    const std::string* value = m_values.Find(name);
    // The fallback is for a missing name: "TRUE" gives true, while "1" or "yes" gives false.
    return value ? ToLower(*value) == "true" : fallback;
}

int Config::GetInt(std::string_view name, int fallback) const
{
    const std::string* value = m_values.Find(name);
    if (!value) return fallback;
    int32_t number = 0;
    // Text that ReadNumber refuses gives 0 and not the fallback.
    return ReadNumber(*value, number) ? number : 0;
}

float Config::GetFloat(std::string_view name, float fallback) const
{
    const std::string* value = m_values.Find(name);
    if (!value) return fallback;
    float number = 0;
    return ReadNumber(*value, number) ? number : 0;
}

std::string Config::GetString(std::string_view name, std::string_view fallback) const
{
    return m_values.Get(name, std::string(fallback));
}

bool Config::Add(std::string_view name, std::string_view value)
{
    if (Has(name)) return false;
    m_values[std::string(name)] = value;
    return true;
}

} // namespace app
