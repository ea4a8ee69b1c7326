#pragma once

#include <string>
#include <string_view>

#include "app/events.h"
#include "engine/core/component.h"
#include "engine/core/ordered_map.h"

namespace app {

struct ConfigLoaded : EventArgsOf<ConfigLoaded>
{
    std::string name, path;
    float seconds = 0;
};
struct ConfigFailed : EventArgsOf<ConfigFailed>
{
    std::string name, path, error;
};

// Fixed values that ship with the game. Each can be read as any kind; what can't be parsed is false or 0.
class Config : public engine::Component
{
public:
    void Load(std::string_view name, std::string_view path, int priority = 0, engine::Any userData = {});
    bool Has(std::string_view name) const { return m_values.Contains(name); }
    bool GetBool(std::string_view name, bool fallback = false) const;
    int GetInt(std::string_view name, int fallback = 0) const;
    float GetFloat(std::string_view name, float fallback = 0) const;
    std::string GetString(std::string_view name, std::string_view fallback = {}) const;
    bool Add(std::string_view name, std::string_view value); // false when it is there already
    void Clear() { m_values.Clear(); }

    // The game sets this function, which adds the values of a file. If it returns false or raises, the load has failed,
    // but what it added stays.
    using Parser = engine::Func<bool, const std::string& /*path*/, const std::string& /*data*/, Config&>;
    void SetParser(Parser parser) { m_parser = std::move(parser); }

private:
    engine::OrderedMap<std::string, std::string> m_values;
    Parser m_parser;
};

} // namespace app
