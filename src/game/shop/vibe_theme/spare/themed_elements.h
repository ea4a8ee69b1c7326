/*
 * Components that choose their look by the number of the current theme. The base class registers
 * itself and keeps the index; a subclass implements CheckAndApply, where it passes its lists and
 * defaults to InTheme.
 */
#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/shop/vibe_theme/spare/theme_manager.h"

namespace NerioGame {

// Follows the themes of the scene from its start to its end.
class ThemedElement : public Component, public ITheme
{
    FIELDS(ThemedElement, Component, index)
public:
    void OnThemeChange(int themeId) override;

protected:
    void Started() override;
    void Destroyed() override;
    virtual void CheckAndApply() = 0;

    // Lists may differ in length: at index 2 a list of three gives its last entry, a list of two
    // the default.
    template<class T> T InTheme(const std::vector<T>& looks, const T& otherwise) const
    {
        return index >= 0 && index < static_cast<int>(looks.size()) ? looks[static_cast<size_t>(index)] : otherwise;
    }

private:
    // Counts from 0, so the initial value is the look of theme 1, not the default one.
    int index = 0;
};

class ThemeImage : public ThemedElement
{
    FIELDS(ThemeImage, ThemedElement, themes, defaultSprite)
protected:
    void CheckAndApply() override;

private:
    std::vector<Ptr<Sprite>> themes;
    Ptr<Sprite> defaultSprite;
};

class ThemeText : public ThemedElement
{
    FIELDS(ThemeText, ThemedElement, colors, outlineColors, defaultColor, defaultOutlineColor)
protected:
    void CheckAndApply() override;

private:
    std::vector<Color> colors, outlineColors;
    Color defaultColor{1, 1, 1, 1}, defaultOutlineColor{0, 0, 0, 1};
};

} // namespace NerioGame
