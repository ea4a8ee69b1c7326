/*
 * Changes the language in the settings of a running game and checks when the choice is stored, how
 * often listeners hear of it and which dialogs are open afterwards. The fixture opens the settings
 * at home and counts the events. Since a choice takes effect only while the game runs on, the
 * tests let time pass between a tap and most of their checks.
 */
#include "engine/assets/assets.h"
#include "engine/io/files.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct LanguageTest : GameTest
{
    LanguageTest()
    {
        StartAtHome();
        EventManager::Instance().AddEventListener(Constant::Event::LanguageChangeSuccess,
                                                  Bind(this, [this] { ++changes; }));
        UIExtension::OpenUIForm(UIFormType::SettingUI);
        Run(0.5);
    }
    void Choose(int index)
    {
        // The list has to be opened and given a moment before one of its rows can be tapped.
        Tap("SettingUI/openlanuagePanel");
        Run(0.1);
        Tap("SettingUI/" + std::to_string(index));
    }
    static std::string Stored() { return GameEntry::Setting()->GetString("Setting.Language"); }

    int changes = 0;
};

TEST_F(LanguageTest, TheGameGoesOnAtHomeInTheNewLanguage)
{
    UIManager::Toast("Hello");
    Choose(4);
    // The tap alone stores nothing yet. The new language is stored within the next 0.4 s, and the
    // event comes exactly once.
    EXPECT_NE(Stored(), "Japanese");
    Run(0.4);
    EXPECT_EQ(Stored(), "Japanese");
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(GameEntry::Localization()->Get("90200"), "設定");
    EXPECT_TRUE(IsOpen(UIFormType::SettingUI)); // it closes only behind the curtain
    Run(3.2);
    EXPECT_FALSE(IsOpen(UIFormType::SettingUI));
    EXPECT_TRUE(IsOpen(UIFormType::MainPageUI));
    EXPECT_EQ(changes, 1);
    EXPECT_GT(UIExtension::OpenUIForm(UIFormType::SettingUI), 0); // other dialogs can open again
    Run(0.5);
    EXPECT_EQ(Element("SettingUI/title")->Get<Text>()->GetText(), "設定");
}

TEST_F(LanguageTest, WhatWaitedBehindTheSettingsComesInTheNewLanguage)
{
    // The -1 says that the dialog didn't open now. It waits until the settings close, which the
    // change of language brings about.
    EXPECT_EQ(UIExtension::OpenUIForm(UIFormType::PiggyBankDialog), -1);
    Choose(4);
    Run(5);
    EXPECT_EQ(Stored(), "Japanese");
    EXPECT_TRUE(IsOpen(UIFormType::PiggyBankDialog));
}

TEST_F(LanguageTest, ALanguageTappedWhileTheSettingsFadeIsTaken)
{
    Tap("SettingUI/openlanuagePanel");
    Run(0.1);
    // The row is fetched while the list is open and clicked directly one step after the close
    // button, so that the click arrives during the fade.
    auto french = Element("SettingUI/2")->Get<Button>();
    Tap("SettingUI/lanuagePanel/closeButton");
    Step();
    french->Click();
    Run(4);
    EXPECT_EQ(Stored(), "French");
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(IsOpen(UIFormType::MainPageUI));
}

TEST_F(LanguageTest, ADoubleTapOnlyOpensTheList)
{
    Vec2 row = MiddleOf(*Element("SettingUI/openlanuagePanel"));
    TapAt(row);
    Run(0.1);
    // The list is open by now, and the second tap lands on whatever lies at this spot. It must not
    // count as a choice.
    TapAt(row);
    Run(4);
    EXPECT_TRUE(Element("SettingUI/lanuagePanel"));
    EXPECT_EQ(changes, 0);
}

TEST_F(LanguageTest, WhatDoesntLoadChangesNothing)
{
    TestFolder content;
    Assets::AddFolder(content.path);
    Files::CreateFolder(content / "GameMain/ArtResources/Localization");
    // The key 1 occurs twice, which keeps this table from loading when row 12 chooses its
    // language.
    Files::Write(content / "GameMain/ArtResources/Localization/uiText_Thai.csv", "key|Thai\n1|a\n1|b\n");
    std::string before = Stored();
    Choose(12);
    Run(4);
    EXPECT_EQ(Stored(), before);
    EXPECT_EQ(changes, 0);
    EXPECT_TRUE(IsOpen(UIFormType::GlobalToast)); // a message says that it failed
}

} // namespace
} // namespace NerioGame
