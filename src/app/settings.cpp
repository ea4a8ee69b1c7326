/*
 * Passes every call straight to the static Preferences functions and keeps no state of its own, so
 * it doesn't matter which Settings object is asked.
 */
#include "app/settings.h"

namespace app {

using engine::Preferences;

bool Settings::Has(std::string_view name) const
{
    return Preferences::Has(name);
}

void Settings::Remove(std::string_view name)
{
    Preferences::Delete(name);
}

// Clears the whole shared store, so entries that other code wrote straight to Preferences go too.
void Settings::RemoveAll()
{
    Preferences::DeleteAll();
}

bool Settings::GetBool(std::string_view name, bool fallback) const
{
    return Preferences::GetBool(name, fallback);
}

void Settings::SetBool(std::string_view name, bool value)
{
    Preferences::SetBool(name, value);
}

int Settings::GetInt(std::string_view name, int fallback) const
{
    return Preferences::GetInt(name, fallback);
}

void Settings::SetInt(std::string_view name, int value)
{
    Preferences::SetInt(name, value);
}

float Settings::GetFloat(std::string_view name, float fallback) const
{
    return Preferences::GetFloat(name, fallback);
}

void Settings::SetFloat(std::string_view name, float value)
{
    Preferences::SetFloat(name, value);
}

// GetObject asks Has before it reads here, so it doesn't parse the fallback as JSON.
std::string Settings::GetString(std::string_view name, std::string_view fallback) const
{
    return Preferences::GetText(name, fallback);
}

void Settings::SetString(std::string_view name, std::string_view value)
{
    Preferences::SetText(name, value);
}

void Settings::Save()
{
    Preferences::Flush();
}

} // namespace app
