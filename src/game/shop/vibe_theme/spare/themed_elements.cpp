/*
 * Gives pictures and texts the look of the scene's theme, once at their start and again at each
 * change until they are destroyed.
 */
#include "game/shop/vibe_theme/spare/themed_elements.h"

namespace NerioGame {

REGISTER_TYPE(ThemeImage);
REGISTER_TYPE(ThemeText);

void ThemedElement::Started()
{
    CheckAndApply();
    ThemeManager::Instance().Register(ThemeName::Scene, *this);
}

void ThemedElement::Destroyed()
{
    ThemeManager::Instance().UnRegister(ThemeName::Scene, *this);
}

void ThemedElement::OnThemeChange(int themeId)
{
    // Theme 3 becomes index 2; theme 0 becomes -1, for which InTheme returns the default.
    index = themeId - 1;
    CheckAndApply();
}

void ThemeImage::CheckAndApply()
{
    Get<Image>()->SetSprite(InTheme(themes, defaultSprite));
}

void ThemeText::CheckAndApply()
{
    auto text = Get<Text>();
    text->SetTint(InTheme(colors, defaultColor));
    text->SetOutlineColor(InTheme(outlineColors, defaultOutlineColor));
}

} // namespace NerioGame
