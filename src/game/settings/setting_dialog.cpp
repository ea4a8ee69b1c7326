/*
 * Runs the settings dialog, which has two pages, the settings and the languages, with one shown at
 * a time. Each opening sets the sound and music switches from the stored settings and refreshes
 * the account part, which also follows the login event while the dialog is open. Links, mail and
 * consent go to the device layer, logins to UserLoginEngine. Two handlers on the version text lead
 * to the developers' tools.
 */
#include "game/settings/setting_dialog.h"

#include "device/browser.h"
#include "device/consent.h"
#include "device/phone.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "engine/ui/events.h"
#include "game/data/build_settings.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/settings/account/user_login_engine.h"
#include "game/settings/debug/debug_dialog.h"
#include "game/settings/feedback_mail.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(SettingDialog);

static constexpr int tapSound = 2003;
static constexpr int loginSource = 3, logoutSource = 1;
static constexpr double quickTap = 0.5; // s
static constexpr int tapsForMessage = 5;

void SettingDialog::OnInit(const Any& userData)
{
    PauseGameBaseDialog::OnInit(userData);
    // The button for the privacy options appears only where the consent service requires it.
    umpOptionBtn->SetActive(device::Consent::Current().AreOptionsRequired());
}

// The sound can also be switched within a level, so each opening reads the settings anew.
void SettingDialog::InitSwitch(Toggle& toggle, Ref<Image> background, std::string_view group)
{
    // The handler is removed before SetOn, so that showing the stored state isn't taken for a tap,
    // with its sound and animation. It is set again at the end.
    toggle.changed = {};
    // The toggle is on when the group is muted: sprite 0 is for muted, sprite 1 for audible.
    auto show = [this, background](bool muted) { background->SetSprite(btnBgSprites.at(muted ? 0 : 1)); };
    bool isMuted = GameEntry::Setting()->GetBool(Format(Constant::Setting::SoundGroupMuted, group), true);
    toggle.SetOn(isMuted);
    show(isMuted);
    // The handler keeps group as a string_view, so the text must outlive the dialog. The literals
    // passed in OnOpen do.
    toggle.changed = Bind(this, [this, show, background, group](bool muted) {
        SoundExtension::Mute(group, muted);
        show(muted);
        background->Owner().SetLocalScale(0.85f);
        // The button shrinks to 85 percent at once and springs back within 0.2 seconds, going
        // slightly past full size on the way.
        ScaleTo(background->Owner(), 1, 0.2f).Ease(Ease::OutBack);
        PlayUISound(tapSound);
    });
}

void SettingDialog::OnOpen(const Any& userData)
{
    PauseGameBaseDialog::OnOpen(userData);
    InitSwitch(*soundToggle, imgBgSoundToggle, "Sound");
    InitSwitch(*musicToggle, imgBgMusicToggle, "Music");
    RefreshAccount();
    AddEventListener(Constant::Event::UserLoginStatusChanged, Bind(this, &SettingDialog::RefreshAccount));
    versionText->SetText(GameEntry::Localization()->Get("30019") + device::Phone::Current().AppVersion());
}

void SettingDialog::OnClose(bool isShutdown, const Any& userData)
{
    PauseGameBaseDialog::OnClose(isShutdown, userData);
    // Goes back to the settings page, so that the next opening doesn't start with the languages.
    // ShowLanguages is used rather than TurnPage, which would play the tap sound.
    ShowLanguages(false);
}

void SettingDialog::RefreshAccount()
{
    for (auto& part : {fbLoginButton, appleLoginButton, logOutButton, userIdArea}) part->SetActive(false);
    // A missing id and an empty one are treated alike: the text stays empty, without the ID:
    // prefix.
    std::string id = ProxyManager::userProxy()->Model().loginUserID.value_or("");
    userIdText->SetText(id.empty() ? "" : "ID:" + id);
}

void SettingDialog::OpenPrivacyPolicy()
{
    device::Browser::Current().Open(Constant::Config::URL_Privacy_Policy());
}

void SettingDialog::OpenTerms()
{
    device::Browser::Current().Open(Constant::Config::URL_Terms_Of_Use());
}

void SettingDialog::ClickFeedBack()
{
    FeedbackMail::Write();
}

void SettingDialog::OpenLanuagePanel()
{
    TurnPage(true);
    AnalyticsRecorder::RecordLanguageSetting("show");
}

void SettingDialog::CloseLanuagePanel()
{
    TurnPage(false);
}

void SettingDialog::FadeOut()
{
    PlayUISound(tapSound);
    Close(false);
}

// The second tap of a double tap isn't meant for the page that has come.
void SettingDialog::TurnPage(bool toLanguages)
{
    PlayUISound(tapSound);
    ShowLanguages(toLanguages);
    UIExtension::FrontChanged(*this, EventSystem::Click());
}

void SettingDialog::ShowLanguages(bool shown)
{
    settingPanel->SetActive(!shown);
    lanuagePanel->SetActive(shown);
}

// The dialog closes without waiting for the outcome, which UserLoginEngine handles on its own.
void SettingDialog::Login(int provider)
{
    UserLoginEngine::Instance().Login(provider, loginSource, {});
    Close();
}

void SettingDialog::LogOut()
{
    UserLoginEngine::Instance().Logout(logoutSource, {}, {});
    Close();
}

void SettingDialog::ShowPrivacyOptions()
{
    Log::Info("==> showing privacy option");
    device::Consent::Current().ShowOptions(Bind(this, [](const std::string& error) {
        // The callback also comes after success, then with an empty text, so only a real error is
        // logged.
        if (!error.empty()) Log::Error("show privacy option Error: {0}", error);
    }));
}

void SettingDialog::OnClickVersionText()
{
    double now = Clock::RealNow();
    // Counts taps less than half a second apart; a longer pause starts again at 1. Taps at 0, 0.3,
    // 0.6, 0.9 and 1.2 seconds reach five and ask for the message, while a gap of exactly 0.5
    // breaks the row. The count then returns to 0, so the next message takes five more taps.
    quickTaps = now - lastTap < quickTap ? quickTaps + 1 : 1;
    lastTap = now;
    if (quickTaps < tapsForMessage) return;
    DebugDialog::GainMessage_Static();
    quickTaps = 0;
}

void SettingDialog::OnMutiClickVeriosnText()
{
    // In builds that aren't for developers the gesture does nothing, and the dialog stays open.
    if (!BuildSettings::isForDevelopers) return;
    Close();
    UIExtension::OpenUIForm(UIFormType::OpenTestConfigDialog);
}

} // namespace NerioGame
