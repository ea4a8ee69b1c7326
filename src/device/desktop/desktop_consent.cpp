/*
 * Plays the consent dialog on the desktop. Start keeps the callback for acceptance and asks only
 * where an answer is required and none is stored yet, while ShowOptions asks on every call. Both
 * go through Ask, which takes a prepared answer or else shows a question.
 */
#include "device/desktop/desktop_consent.h"

#include "device/desktop/screens.h"
#include "device/phone.h"
#include "engine/io/preferences.h"

namespace device {

using namespace engine;

static constexpr std::string_view answeredKey = "Desktop.ConsentAnswered";

// Where the law wants players to be asked: the European Economic Area, the United Kingdom and Switzerland.
static constexpr std::string_view askingRegions =
    "AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV "
    "MT NL NO PL PT RO SE SI SK";

std::unique_ptr<Consent> Consent::ForDesktop()
{
    return std::make_unique<DesktopConsent>();
}

bool DesktopConsent::AreOptionsRequired() const
{
    // The region is searched for as text. The blanks between the codes keep "AT BE" from matching
    // "TB"; an empty region is found at once and so counts as asking.
    return areOptionsRequired.value_or(askingRegions.find(Phone::Current().Region()) != askingRegions.npos);
}

void DesktopConsent::Start(Action<> onAccepted)
{
    Note("Start");
    m_onAccepted = std::move(onAccepted);
    if (AreOptionsRequired() && !Preferences::GetBool(answeredKey)) Ask({});
}

void DesktopConsent::ShowOptions(Action<const std::string&> onDismissed)
{
    Note("ShowOptions");
    Ask(std::move(onDismissed));
}

void DesktopConsent::Ask(Action<const std::string&> done)
{
    auto end = [this, done](const std::string& error, bool accepts) {
        done(error);
        // After an error nothing is stored, so the next Start asks again. A "no" is stored like a
        // "yes" but leaves m_onAccepted uncalled.
        if (!error.empty()) return;
        Preferences::SetBool(answeredKey, true);
        if (accepts) m_onAccepted();
    };
    if (auto agreed = answers.Take()) {
        Later([end, error = agreed->answer] { end(error, true); }, agreed->seconds);
        return;
    }
    Question::Ask({.title = "93110", .text = "93111", .yes = "93112", .no = "93113"},
                  Bind(this, [end](Question::Answer answer) { end("", answer == Question::Answer::Yes); }));
}

} // namespace device
