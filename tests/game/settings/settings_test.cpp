/*
 * Tests the settings dialog without starting the whole game: the fixture registers the needed
 * parts of the framework, loads the configuration and the English texts and adds a player. The
 * tests work the dialog's switches, panels and links, then look at the stored settings, the sound
 * groups and the calls noted by the desktop browser and mail. A closed dialog comes back as the
 * same object, so two tests reopen it to see what it sets anew.
 */
#include "device/desktop/desktop_browser.h"
#include "device/desktop/desktop_mail.h"
#include "device/phone.h"
#include "engine/ui/button.h"
#include "game/data/build_settings.h"
#include "game/data/config_extension.h"
#include "game/data/csv_config_helper.h"
#include "game/data/csv_localization_helper.h"
#include "game/data/localization_extension.h"
#include "game/data/sound_extension.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/settings/setting_dialog.h"
#include "tests/game/ui/forms_fixture.h"

#include <gmock/gmock.h>

namespace NerioGame {
namespace {

using namespace engine;

struct SettingsTest : FormsFixture
{
    SettingsTest() : FormsFixture({{10001, true}, {10162, true}})
    {
        // The form's file only points at the game's own prefab, so the tests work on the real
        // layout and its paths.
        Files::Write(content / "10001.xml", R"(<use template="GameMain/Resources/Prefabs/UI/SettingUI"/>)");
        app::Framework::Add<app::Resources>();
        app::Framework::Add<app::Config>();
        app::Framework::Add<app::Localization>();
        app::Framework::Add<CsvConfigHelper>();
        app::Framework::Add<CsvLocalizationHelper>();
        ConfigExtension::LoadConfig(*GameEntry::Config(), "GlobalConfig", false);
        LocalizationExtension::LoadDictionary(*GameEntry::Localization(), "uiText_English", false);
        // Lets the configuration and the texts finish loading before the player is registered.
        Settle();
        ProxyManager::Instance().RegisterProxy(std::make_unique<UserProxy>("UserProxy"));
        GameEntry::Setting()->SetBool("Setting.SoundMuted", false);
    }

    SettingDialog& Open()
    {
        UIExtension::OpenUIForm(UIFormType::SettingUI);
        Settle();
        return *UIExtension::Get<SettingDialog>(UIFormType::SettingUI);
    }
    // Also finds texts in inactive parts, which the account area needs because all its parts are
    // switched off.
    static std::string TextOf(SettingDialog& dialog, std::string_view path)
    {
        return dialog.Find(path)->GetBelow<Text>(true)->GetText();
    }
};

TEST_F(SettingsTest, ASwitchMutesAtOnceAndForGood)
{
    SettingDialog& dialog = Open();
    auto sound = dialog.Find("settingPanel/sound")->GetBelow<Toggle>();
    auto look = sound->GetBelow<Image>();
    // A switch that is on means muted, as the steps below show. Sound has a stored false from the
    // fixture and is off; music has no stored value, and its switch is on although the group isn't
    // muted.
    EXPECT_FALSE(sound->IsOn());
    EXPECT_TRUE(dialog.Find("settingPanel/music")->GetBelow<Toggle>()->IsOn()); // nothing is stored yet
    EXPECT_FALSE(SoundExtension::IsMuted("Music"));

    auto heard = look->GetSprite();
    sound->SetOn(true);
    EXPECT_NE(look->GetSprite(), heard);
    EXPECT_TRUE(SoundExtension::IsMuted("Sound"));
    EXPECT_TRUE(GameEntry::Setting()->GetBool("Setting.SoundMuted"));

    dialog.Close();
    SoundExtension::Mute("Sound", false); // levels can switch sounds, too
    // The switch was on when the dialog closed, but the group was unmuted meanwhile. Opening must
    // take over the group's present state, for the toggle and its picture alike.
    Open();
    EXPECT_FALSE(sound->IsOn());
    EXPECT_EQ(look->GetSprite(), heard);
}

TEST_F(SettingsTest, ItOpensOnItsFirstPanel)
{
    SettingDialog& dialog = Open();
    // The dialog is left on this panel, so the second opening has to switch both panels back
    // itself.
    dialog.OpenLanuagePanel();
    EXPECT_FALSE(dialog.Find("settingPanel")->IsActive());
    dialog.Close();
    Open();
    EXPECT_TRUE(dialog.Find("settingPanel")->IsActive());
    EXPECT_FALSE(dialog.Find("lanuagePanel")->IsActive());
}

TEST_F(SettingsTest, TheAccountIsNeverShown)
{
    SettingDialog& dialog = Open();
    EXPECT_EQ(TextOf(dialog, "settingPanel/account/userIdArea"), "");
    ProxyManager::userProxy()->Model().loginUserID = "42";
    // The model must hold the id before this event, as the dialog fills in its text in answer to
    // it.
    EventManager::Instance().NotifyEvent(Constant::Event::UserLoginStatusChanged);
    EXPECT_EQ(TextOf(dialog, "settingPanel/account/userIdArea"), "ID:42");
    // The text is filled in, yet no part that could show it is active.
    for (Object* part : dialog.Find("settingPanel/account")->Children()) EXPECT_FALSE(part->IsActive()) << part->Name();
}

TEST_F(SettingsTest, LinksAndMailLeaveTheGame)
{
    SettingDialog& dialog = Open();
    EXPECT_EQ(TextOf(dialog, "settingPanel/versionText"), "v" + device::Phone::Current().AppVersion());
    dialog.Find("settingPanel/links/ppButton")->Get<Button>()->Click();
    EXPECT_EQ(device::DesktopBrowser::Current().calls.back(), "Open https://nerio.example/privacy");

    // A chapter other than 1 can be told from the level in the mail's text.
    ProxyManager::userProxy()->Model().ChapterID = 3;
    dialog.Find("settingPanel/links/contactUsButton")->Get<Button>()->Click();
    // Only the beginning is compared, since the text goes on with the version. The body is
    // percent-encoded: %3A is a colon, %3B a semicolon and %20 a blank, so its middle reads
    // "Level:1; Chapter:3".
    EXPECT_THAT(device::DesktopMail::Current().calls.back(),
                testing::StartsWith("Write mailto:support@nerio.example?subject=Zentory%20User%20Feedback&body="
                                    "%5BGame%3A%20Zentory%3B%20Level%3A1%3B%20Chapter%3A3%3B%20Version"));
}

TEST_F(SettingsTest, ThreeTapsOnTheVersionAskDevelopersForTheCode)
{
    SettingDialog& dialog = Open();
    // Calls the handler directly instead of tapping. For developers the dialog for the code takes
    // the place of the settings; in other builds the settings stay open and nothing else appears.
    dialog.OnMutiClickVeriosnText();
    Settle();
    EXPECT_EQ(dialog.IsOpen(), !BuildSettings::isForDevelopers);
    EXPECT_EQ(UIExtension::HasUIForm(UIFormType::OpenTestConfigDialog), BuildSettings::isForDevelopers);
}

} // namespace
} // namespace NerioGame
