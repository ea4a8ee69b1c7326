/*
 * Decides whether the player may be asked for a rating, then runs that question from the first
 * star to the answer. `Show` reads the remote switch and lets `IsDue` weigh it against counters
 * kept in the settings. The stars set `Rating`, which decides whether an answer can be sent and
 * where it leads. Both kinds of answer raise their counter before they report it, and `OnClose`
 * saves the settings afterwards.
 */
#include "game/home/popups/grading_guide_ui.h"

#include <charconv>

#include "device/phone.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "game/services/analytics/home_events.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(GradingGuideUI);

namespace {

constexpr std::string_view PREFSKEY_SUBMIT_COUNT = "PrefsKey-Submit-Count",
                           PREFSKEY_LATER_COUNT = "PrefsKey-Later-Count",
                           PREFSKEY_TIMESTAMP = "PrefsKey-Timestamp"; // of the last "later", local Unix seconds
constexpr int SUBMIT_SHOW_TIMES = 1, LATER_SHOW_TIMES = 2;
constexpr int64_t LATER_SHOW_INTERVAL = 86400;

int Count(std::string_view key)
{
    return GameEntry::Setting()->GetInt(key);
}

// Gives 0 when nothing is stored or the text holds no number that fits, since `from_chars` then
// leaves the value alone; the last "later" then counts as long past.
int64_t LastLater()
{
    std::string text = GameEntry::Setting()->GetString(PREFSKEY_TIMESTAMP, "0");
    int64_t seconds = 0;
    std::from_chars(text.data(), text.data() + text.size(), seconds);
    return seconds;
}

} // namespace

// --- When it comes

int GradingGuideUI::GetAllShowCount()
{
    return Count(PREFSKEY_SUBMIT_COUNT) + LaterCnt();
}

int GradingGuideUI::LaterCnt()
{
    return Count(PREFSKEY_LATER_COUNT);
}

bool GradingGuideUI::IsDue(const GradingGuideShouldShowData& config)
{
    int version = CommonUtility::GetVersionNumber();
    // `should_show` is only heard from `config.version` on: with 30 there and the switch off,
    // version 29 may still be asked, but 30 isn't.
    if (version == 0 || (version >= config.version && !config.should_show)) return false;
    if (Count(PREFSKEY_SUBMIT_COUNT) >= SUBMIT_SHOW_TIMES || LaterCnt() >= LATER_SHOW_TIMES) return false;
    return TimeUtil::GetLocalUnixNow() - LastLater() >= LATER_SHOW_INTERVAL;
}

void GradingGuideUI::Show(Action<> closed)
{
    auto config = FBRemoteConfigManager::Instance().GradingGuide();
    if (!config.android || !config.ios) return;
    if (IsDue(*config.android))
        UIExtension::OpenUIForm(UIFormType::ScoreGuideUI, closed);
    else
        closed();
}

// --- The question

void GradingGuideUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    CloseAction = userData.Or(Action<>());
    OnLightStar(0);
    Panle->SetActive(true);
    toast->SetActive(false);
    // One "later" makes `GetAllShowCount` 1, so the second time brings the other text, hides
    // `usText` and is reported as 2.
    tipText->SetText(GameEntry::Localization()->Get(IsFirstShow() ? "30008" : "30012"));
    usText->SetActive(IsFirstShow());
    AnalyticsRecorder::RecordRateShow(IsFirstShow() ? 1 : 2);
}

void GradingGuideUI::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    GameEntry::Setting()->Save();
}

void GradingGuideUI::OnLightStar(int count)
{
    Rating = count;
    // A count of 3 lights the indices 0 to 2; 0 clears them all and turns the submit button off.
    for (int i = 0; i < static_cast<int>(stars.size()); ++i)
        stars[i]->SetSprite(i < count ? selectSprite : unSelectSprite);
    ShowSubmit(count > 0);
}

void GradingGuideUI::ShowSubmit(bool canSubmit)
{
    constexpr float pale = 0.7f;
    Color tint = Color::white.WithAlpha(canSubmit ? 1 : pale);
    submitButton->SetInteractable(canSubmit);
    submitImage->SetTint(tint);
    submitText->SetTint(tint);
}

void GradingGuideUI::OnSubmitButton()
{
    constexpr int most = 5;
    if (Rating <= 0) return;
    // Raised before the report, so that the number sent includes this answer: 1 for the first, 2
    // after one "later".
    GameEntry::Setting()->SetInt(PREFSKEY_SUBMIT_COUNT, Count(PREFSKEY_SUBMIT_COUNT) + 1);
    AnalyticsRecorder::RecordRateShow(GetAllShowCount(), "submit", std::to_string(Rating));
    if (Rating < most) {
        StartRoutine(ThankAndClose());
        return;
    }
    Close();
    device::Phone::Current().AskForReview();
}

Routine GradingGuideUI::ThankAndClose()
{
    constexpr float seconds = 2;
    Panle->SetActive(false);
    toast->SetActive(true);
    co_await Seconds(seconds);
    LaterClose();
}

void GradingGuideUI::LaterClose()
{
    CloseAction();
    Close();
}

void GradingGuideUI::OnLaterButton()
{
    // `IsDue` measures its wait of 86400 seconds from this moment.
    GameEntry::Setting()->SetString(PREFSKEY_TIMESTAMP, std::to_string(TimeUtil::GetLocalUnixNow()));
    GameEntry::Setting()->SetInt(PREFSKEY_LATER_COUNT, LaterCnt() + 1);
    AnalyticsRecorder::RecordRateShow(GetAllShowCount(), "later", std::to_string(Rating));
    Close();
}

} // namespace NerioGame
