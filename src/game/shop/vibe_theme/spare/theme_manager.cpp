/*
 * Keeps a list of elements for each name and passes a change of theme on to them. The pointers
 * don't own anything, so an element has to unregister before it is destroyed.
 */
#include "game/shop/vibe_theme/spare/theme_manager.h"

#include "game/framework/lists.h"

namespace NerioGame {

void ThemeManager::Register(std::string_view name, ITheme& element)
{
    AddOnce(mThemeMap[std::string(name)], &element);
}

void ThemeManager::UnRegister(std::string_view name, ITheme& element)
{
    auto elements = mThemeMap.find(name);
    if (elements != mThemeMap.end()) RemoveFrom(elements->second, &element);
}

void ThemeManager::OnThemeChange(std::string_view name, int themeId) const
{
    auto elements = mThemeMap.find(name);
    if (elements == mThemeMap.end()) return;
    // The loop walks a copy, since an element may register or unregister others while it is being
    // told.
    for (ITheme* element : std::vector(elements->second)) {
        if (Contains(elements->second, element)) element->OnThemeChange(themeId); // one may destroy another
    }
}

} // namespace NerioGame
