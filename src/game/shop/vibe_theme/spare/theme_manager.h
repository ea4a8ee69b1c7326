#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/framework/singleton.h"

namespace NerioGame {

// An element of a screen that has a look for each theme. Themes count from 1; any other number means the usual look.
struct ITheme
{
    virtual ~ITheme() = default;
    virtual void OnThemeChange(int themeId) = 0;
};

struct ThemeName
{
    static constexpr std::string_view Scene = "Scene";
};

// Switches all elements of one name together.
class ThemeManager : public Singleton<ThemeManager>
{
public:
    void Register(std::string_view name, ITheme& element);
    void UnRegister(std::string_view name, ITheme& element);
    void OnThemeChange(std::string_view name, int themeId) const;

private:
    std::map<std::string, std::vector<ITheme*>, std::less<>> mThemeMap;
};

} // namespace NerioGame
