/*
 * Checks that themed elements follow the theme they are told of, first with a text built from a
 * template and then with a bare listener. ThemeManager passes a theme's name and number on to the
 * elements registered under that name.
 */
#include "engine/assets/template_reader.h"
#include "engine/ui/text.h"
#include "game/shop/vibe_theme/spare/theme_manager.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

struct ThemedElementsTest : engine::EngineTest
{
    static void Change(int themeId) { ThemeManager::Instance().OnThemeChange(ThemeName::Scene, themeId); }
};

TEST_F(ThemedElementsTest, TakeTheLookOfTheSceneAndTheUsualOneBesides)
{
    constexpr std::string_view text = R"(<object name="title" size="40 20"><Text text="Ball"/>
        <ThemeText index="1" colors="#FF0000, #00FF00" outlineColors="#0000FF" defaultColor="#FFFFFF"/></object>)";
    TemplateReader reader;
    auto objects = reader.Read("title", std::string(text));
    ASSERT_TRUE(reader.Problems().empty());
    Ref<Object> title = Object::Wake(std::move(objects.front()));
    auto look = [&] { return title->Get<Text>()->Tint(); };
    Step();
    // No theme has been set yet, and the text has the second colour. Theme numbers count from one,
    // so theme 1 below gives the first colour, #FF0000.
    EXPECT_EQ(look(), Color(0, 1, 0, 1));
    Change(1);
    EXPECT_EQ(look(), Color(1, 0, 0, 1));
    EXPECT_EQ(title->Get<Text>()->OutlineColor(), Color(0, 0, 1, 1));
    // With two colours in the list, 0 and 3 lie just outside on either side and lead to
    // defaultColor.
    for (int noTheme : {0, 3}) {
        Change(noTheme);
        EXPECT_EQ(look(), Color(1, 1, 1, 1)) << noTheme;
    }
    title->Destroy();
    // The destroyed element must no longer be registered, or this change would reach an object
    // that is gone.
    Change(1);
}

TEST_F(ThemedElementsTest, HearOnceHoweverOftenTheyRegister)
{
    struct Element : ITheme
    {
        // Adds instead of storing, so a second call for the same change would show as 4, not 2.
        void OnThemeChange(int themeId) override { sum += themeId; }
        int sum = 0;
    } element;
    auto& themes = ThemeManager::Instance();
    themes.Register("Menu", element);
    themes.Register("Menu", element);
    themes.OnThemeChange("Menu", 2);
    themes.OnThemeChange("Scene", 3);
    EXPECT_EQ(element.sum, 2);
    // One call is enough to undo both registrations.
    themes.UnRegister("Menu", element);
    themes.OnThemeChange("Menu", 2);
    EXPECT_EQ(element.sum, 2);
}

} // namespace
} // namespace NerioGame
