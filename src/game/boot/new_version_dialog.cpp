/*
 * Shows and hides the offer of a newer version and reports back through HideBlock. Both buttons go
 * through Hide, so the waiting start continues whichever one is pressed.
 */
#include "game/boot/new_version_dialog.h"

#include <string>
#include <utility>

#include "device/browser.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/services/net/net_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(NewVersionDialog);

// The template was made before there was a dictionary, and still shows keys.
static void Translate(Text& text)
{
    auto dictionary = GameEntry::Localization();
    // The text on screen is itself the key. Words that are no key are left as they are.
    if (dictionary->Has(text.GetText())) text.SetText(dictionary->GetRaw(text.GetText()));
}

void NewVersionDialog::Show()
{
    UIExtension::DoWithChildren<Text>(Owner(), Translate);
    for (Object* child : Owner().Children()) child->SetActive(true);
}

void NewVersionDialog::Hide()
{
    for (Object* child : Owner().Children()) child->SetActive(false);
    // The callback is taken out before it is called, so it can't run a second time, and one that
    // it sets itself isn't lost.
    std::exchange(HideBlock, {})();
}

void NewVersionDialog::CheckUpdate(const Action<>& completion)
{
    // The completion runs first and so still sees the count without this call.
    completion();
    OpenCounter.AddToday();
}

void NewVersionDialog::OnClickStart()
{
    Hide();
    data.OnClickStartBtn();
    device::Browser::Current().Open(NetConstant::STORE_URL);
}

void NewVersionDialog::OnClickClose()
{
    Hide();
    Preferences::SetText("kLastClickCancelTimeStamp",
                         std::to_string(TimeUtil::LocalDateTimeToUnix(TimeUtil::GetToday())));
}

} // namespace NerioGame
