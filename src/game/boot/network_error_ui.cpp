/*
 * Shows the message for a failed load and keeps the two answers as callbacks until a button is
 * pressed. Show replaces the text and both callbacks, so a second call while the message is open
 * leaves only the later ones.
 */
#include "game/boot/network_error_ui.h"

#include "engine/ui/text.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(NetworkErrorUI);

// The error may be that the dictionary itself is missing. Then the template's own words stay.
static void Say(Text& text, std::string_view key)
{
    if (GameEntry::Localization()->Has(key)) text.SetText(GameEntry::Localization()->GetRaw(key));
}

void NetworkErrorUI::Show(std::string_view text, Action<> retry, Action<> goOn)
{
    retryAction = std::move(retry);
    goOnAction = std::move(goOn);
    Say(*message, text);
    Say(*retryButton->GetBelow<Text>(true), "90013");
    Say(*goOnButton->GetBelow<Text>(true), "90014");
    goOnButton->SetActive(static_cast<bool>(goOnAction));
    for (Object* child : Owner().Children()) child->SetActive(true);
}

void NetworkErrorUI::Hide()
{
    for (Object* child : Owner().Children()) child->SetActive(false);
}

void NetworkErrorUI::Retry()
{
    // Hidden before the callback runs. A retry that fails at once may call Show again, and hiding
    // afterwards would take that new message away.
    Hide();
    retryAction();
}

void NetworkErrorUI::GoOn()
{
    Hide();
    goOnAction();
}

} // namespace NerioGame
