/*
 * Runs the page that covers loading and asks a new player to agree to the terms. Opened with a
 * `ProcedurePreload`, it moves a bar until loading is done and then calls `ShowContent`; opened
 * without one, it shows the content at once, and the play button leads into the story.
 * `ShowContent` lets players in who have agreed before and shows the others the terms. The play
 * button, the consent event and earlier agreement all end in `AutoEnter` or `EnterStory`, where
 * `hasEntered` lets only the first through.
 */
#include "game/boot/launch/splash_launch_page.h"

#include <algorithm>

#include "device/browser.h"
#include "device/consent.h"
#include "device/phone.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout_fitters.h"
#include "game/boot/launch/launch_ui.h"
#include "game/boot/launch/splash_launch_texts.h"
#include "game/boot/procedure_preload.h"
#include "game/data/build_settings.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/user_lt_manager.h"
#include "game/settings/account/user_login_engine.h"
#include "game/settings/feedback_mail.h"
#include "game/shop/ads/ad_helper.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using Setting = Constant::Setting;

REGISTER_TYPE(SplashLaunchPage);

// --- Opening

void SplashLaunchPage::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    // Without user data there is nothing to load; `OnOpen` sets the page up for that case.
    if (!userData) return;
    m_PreLoadState = userData.As<Ref<ProcedurePreload>>();
    imgProcess->SetFillAmount(0);
    InitUI();
    AnalyticsRecorder::RecordLoadingPageEnter();
    AdHelper::RecoardIfHasPersistence();
    AdHelper::RecoardIfHasPersistenceClose();
}

void SplashLaunchPage::InitUI()
{
    m_Process->SetActive(true);
    // Loading has to be under way before `m_IsLaunching` lets `OnUpdate` move the bar, which reads
    // its progress from `m_PreLoadState`.
    m_PreLoadState->BeginGame();
    m_IsLaunching = true;
}

void SplashLaunchPage::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    AddEventListener(Constant::Event::UMPAccept, Bind(this, &SplashLaunchPage::OnConsent));
    // Reset at each opening, as otherwise a page that is opened again could not be left.
    hasEntered = false;
    SetTexts();
    if (userData) return;

    m_PreLoadState = nullptr;
    m_IsLaunching = waitForAutoEnter = false;
    directSwitchStory = true;
    // No loading happens here, so the bar counts as done and `OnUpdate` leaves it alone.
    imgProcess->SetFillAmount(1);
    ShowContent();
    LaunchUI::Instance().ShowLanuchBg();
}

void SplashLaunchPage::OnUpdate(float seconds, float realSeconds)
{
    UGuiForm::OnUpdate(seconds, realSeconds);
    if (m_IsLaunching) AdvanceBar(seconds);
    BreakPolicyLine();
}

// --- The bar

void SplashLaunchPage::AdvanceBar(float seconds)
{
    constexpr float secondsToFill = 20;
    constexpr int steps = 13;
    // The bar follows real progress only at its end: when both parts are loaded, it runs to full
    // in 0.8 s from wherever it is.
    if (m_PreLoadState->HasRoleload && m_PreLoadState->HasStoryload) {
        FillBar(1, 0.8f);
    } else if ((curtotalvalue += seconds / secondsToFill) > imgProcess->FillAmount()) {
        int next = 1;
        while (next <= steps && initProgressValue + value * next <= curtotalvalue) ++next;
        // The goal is the first step beyond the total. If `initProgressValue` were 0.1 and `value`
        // 0.05, a total of 0.22 would pass 0.15 and 0.2 and aim for 0.25. After the last step
        // there is no new goal, and the bar waits for loading to finish.
        if (next <= steps) FillBar(initProgressValue + value * next, 0.3f);
    }
    if (!IsBarFull()) return;
    // Ends the calls from `OnUpdate`, so that `ShowContent` runs once for each time the bar fills.
    m_IsLaunching = false;
    barTween.Kill();
    ShowContent();
}

void SplashLaunchPage::FillBar(float amount, float seconds)
{
    // `AdvanceBar` asks for the same goal frame after frame. Starting the tween anew each time
    // would keep it in its first moments.
    if (std::exchange(barGoal, amount) == amount) return; // the bar is moving there already
    barTween.Kill();
    barTween = FillTo(*imgProcess, amount, seconds);
}

// --- The terms

void SplashLaunchPage::ShowContent()
{
    UserLoginEngine::Instance().InitInstance();
    m_Process->SetActive(false);
    noLoginPart->SetActive(false);
    bool hasAgreed = GameEntry::Setting()->GetBool(Setting::EULA);
    // With `waitForAutoEnter` set, `EnterWhenFull` goes on without a tap, so neither the terms nor
    // the pulsing button are needed.
    firstLaunch->SetActive(!hasAgreed && !waitForAutoEnter);
    auto terms = firstLaunch->GetOrAdd<CanvasGroup>();
    terms->SetAlpha(0);
    FadeTo(*terms, 1, 0.25f);
    if (hasAgreed) {
        AutoEnter();
        // Fills the gap for players who have agreed but have no version stored; one that is there
        // stays.
        if (Preferences::GetText(Setting::ActivateVersion).empty())
            Preferences::SetText(Setting::ActivateVersion, "1.0.0");
        AnalyticsRecorder::RecordLoadingPageShow(2);
    } else {
        if (!waitForAutoEnter) PulsePlayButton();
        Preferences::SetText(Setting::ActivateVersion, device::Phone::Current().AppVersion());
        UserLTManager::RecordActivateTime();
        AnalyticsRecorder::RecordLoadingPageShow(1);
        Preferences::SetInt(Setting::NewThreeMatch, 1);
    }
    AnalyticsRecorder::RecordLanguage("default_set");
}

void SplashLaunchPage::PulsePlayButton()
{
    constexpr float seconds = 1.4f;
    pulse = Sequence(this).Append(ScaleTo(*playButton, 0.45f, seconds)).Append(ScaleTo(*playButton, 0.5f, seconds));
    // Repeats without end, 2.8 s a round, until `AutoEnter` or `EnterStory` kills it.
    pulse.Loops(-1);
}

// For languages that aren't in `SplashLaunchTexts`, the template's own texts stay.
void SplashLaunchPage::SetTexts()
{
    auto* texts = SplashLaunchTexts::Find(GameEntry::Localization()->CurrentLanguage());
    if (!texts) return;
    plTxt1->SetText(texts->policyText_1);
    plTxt2->SetText(texts->policyText_2);
    plTxt3->SetText(texts->policyText_3);
    plTxt4->SetText(texts->policyText_4);
    plTxt5->SetText(texts->policyText_5);
    loadingText->SetText(texts->loadingText);
    playText->SetText(texts->playText);
    feedBack->SetText(texts->feedback);
}

void SplashLaunchPage::BreakPolicyLine()
{
    // When the line of terms is wider than the canvas, its three middle texts move to the second
    // container; the first and the last stay.
    if (policyTxtContainer->Size().x <= GameEntry::UI()->MainCanvas()->Rect()->Size().x) return;
    for (auto& text : {plTxt2, plTxt3, plTxt4})
        text->Owner().SetParent(policyTxtContainer2->Owner(), Object::Keep::Local);
}

// --- On into the game

void SplashLaunchPage::OnPlayButton()
{
    constexpr int tapSound = 2003;
    PlayUISound(tapSound);
    // Set before entering, so that the `Save` in `Agree` includes it.
    GameEntry::Setting()->SetString("registTime", std::to_string(WallClock::UnixSeconds()));
    if (directSwitchStory)
        EnterStory();
    else
        AutoEnter();
}

void SplashLaunchPage::Agree()
{
    GameEntry::Setting()->SetBool(Setting::EULA, true);
    GameEntry::Setting()->Save();
}

void SplashLaunchPage::AutoEnter()
{
    if (std::exchange(hasEntered, true)) return;
    pulse.Kill();
    // Null when the page was opened without user data.
    if (m_PreLoadState) m_PreLoadState->LaunchFinish();
    Agree();
    EventManager::Instance().NotifyEvent(Constant::Event::ApplicationStart);
}

void SplashLaunchPage::EnterStory()
{
    if (std::exchange(hasEntered, true)) return;
    Agree();
    auto& cover = SceneTransition::Instance(); // outlives this page
    // The callback is bound to the cover and uses nothing of this page, which is closed below and
    // may be gone when the screen is black.
    cover.PerformBlackTransition(
        std::string(Constant::Config::StoryScene), 0, Bind(&cover, [](const std::string& sceneKey) {
            SoundExtension::Mute("Music", false);
            ProcedureBase::Current()->SwitchScene(sceneKey, false, false, false, Constant::Config::DressUpScene, -1);
            SoundExtension::SetVolume("Music", 1);
        }));
    pulse.Kill();
    LaunchUI::Instance().HideLanuchBg();
    Close();
}

// The phone has asked the player for consent.
void SplashLaunchPage::OnConsent()
{
    // With a full bar, consent works like a tap on the play button. Before that, it matters only
    // to players who haven't agreed yet and whose consent options are required.
    if (IsBarFull()) return OnPlayButton();
    if (GameEntry::Setting()->GetBool(Setting::EULA) || !device::Consent::Current().AreOptionsRequired()) return;
    // A second event finds the flag set and starts no second routine.
    if (!std::exchange(waitForAutoEnter, true)) StartRoutine(EnterWhenFull());
}

Routine SplashLaunchPage::EnterWhenFull()
{
    while (!IsBarFull()) co_await Seconds(0.1f);
    OnPlayButton();
}

// --- Small things

void SplashLaunchPage::OnFeedbackClick()
{
    FeedbackMail::Write();
}

void SplashLaunchPage::OnEULA()
{
    OnClickLink(Constant::Config::URL_Terms_Of_Use());
}

void SplashLaunchPage::OnPP()
{
    OnClickLink(Constant::Config::URL_Privacy_Policy());
}

void SplashLaunchPage::OnClickLink(std::string_view link)
{
    device::Browser::Current().Open(link);
}

void SplashLaunchPage::OnAppleLoginButtonClick()
{
    Login(UserLoginEngine::LoginEngineAppleID);
}

void SplashLaunchPage::OnFacebookLoginButtonClick()
{
    Login(UserLoginEngine::LoginEngineTypeFaceBook);
}

void SplashLaunchPage::Login(int provider)
{
    constexpr int fromLaunchPage = 1;
    UserLoginEngine::Instance().Login(provider, fromLaunchPage, Bind(this, [this] {
                                          // A login that didn't succeed leaves the buttons, so the
                                          // player can try again.
                                          if (!ProxyManager::userProxy()->IsLoginUser()) return;
                                          for (auto& button : {appleLogin, facebookLogin, androidFacebookLogin})
                                              button->SetActive(false);
                                      }));
}

void SplashLaunchPage::OnClickWinnerText()
{
    constexpr double longestGap = 0.5; // s
    constexpr int taps = 8;
    double now = Clock::RealNow();
    // Counts taps that follow each other in less than 0.5 s; a longer gap starts again at 1. The
    // eighth in a row sets the count back to 0, so the next time takes eight taps again.
    clickTimes = now - lastClickTime < longestGap ? clickTimes + 1 : 1;
    lastClickTime = now;
    if (clickTimes < taps) return;
    clickTimes = 0;
    if (BuildSettings::isForDevelopers) UIExtension::OpenUIForm(UIFormType::DebugDialog);
}

} // namespace NerioGame
