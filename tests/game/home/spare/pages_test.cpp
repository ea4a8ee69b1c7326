/*
 * Exercises the bar that switches pages: which page it shows, which extra forms come and go with
 * the current page, and what the listeners of a page are told. The constructor starts the game and
 * opens the bar, so both tests begin on the home page.
 */
#include "game/home/spare/bottom_page_switch_panel.h"

#include "engine/core/clock.h"
#include "engine/io/preferences.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using enum UIFormType;

// The bar over the home page. Next to home, it has one other page here, which shows the settings.
struct PagesTest : GameTest
{
    PagesTest()
    {
        StartAtHome();
        UIExtension::OpenUIForm(BottomPageSwitchPanel);
        Run(0.1);
    }
    static NerioGame::BottomPageSwitchPanel& Bar()
    {
        // The class needs its namespace here, because the enum brings in a form type of the same
        // name.
        return *UIExtension::Get<NerioGame::BottomPageSwitchPanel>(BottomPageSwitchPanel);
    }
    static bool Shows(PageType page) { return Bar().GetButton(page)->IsShow(); }
};

TEST_F(PagesTest, APageThatShowsHidesTheOthersAndHomeStaysBelow)
{
    EXPECT_TRUE(Shows(PageType::Home));
    Bar().ChangeAndShowPage(PageType::Story);
    EXPECT_TRUE(Shows(PageType::Story));
    EXPECT_FALSE(Shows(PageType::Home));
    // The form of the home page stays open, though its button no longer counts as shown.
    EXPECT_TRUE(IsOpen(MainPageUI));
    EXPECT_EQ(Preferences::GetInt("storiesRedPoint"), 1);
    EXPECT_TRUE(Bar().TryShowDefaultPage());
    EXPECT_TRUE(Shows(PageType::Home));
    EXPECT_TRUE(Bar().IsDefaultPage());
}

TEST_F(PagesTest, ExtraFormsAndDisplayEventsBelongToAPage)
{
    std::string heard;
    NerioGame::BottomPageSwitchPanel::DisplayPageAction hear =
        Bind(this, [&heard](UIFormType, const PageSwitchButton::UserData& data) {
            for (auto& each : data) heard += std::to_string(each.id) + " ";
        });
    EXPECT_TRUE(Bar().AddExtralUIToCurPage(SettingUI, false, true));
    Run(0.1);
    EXPECT_TRUE(IsOpen(SettingUI));
    Bar().HideCurPage();
    // Hiding the page also closes the form that was added to it.
    EXPECT_FALSE(IsOpen(SettingUI));

    Bar().AddCustomDisplayPageEvent(PageType::Home, SettingUI, true, hear, true);
    Bar().AddCustomDisplayPageEvent(PageType::Home, SettingUI, true, hear); // already there
    Bar().AddTempUserData({{7, 0, false, 0}});
    Bar().ShowCurPage({{5, 0, false, 0}});
    // One call hears both sets, first the data passed to ShowCurPage(), then the temporary data. A
    // second registration would have doubled the text.
    EXPECT_EQ(heard, "5 7 ");
    Bar().HideCurPage();
    Bar().ShowCurPage(); // that one ran only once, and the temporary data is gone
    EXPECT_EQ(heard, "5 7 ");
    Run(0.1);
    EXPECT_TRUE(IsOpen(SettingUI));
}

} // namespace
} // namespace NerioGame
