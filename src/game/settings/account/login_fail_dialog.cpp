/*
 * Fills the dialog about a failed sign-in, with title, text and picture chosen by the login type
 * that its opener passes in.
 */
#include "game/settings/account/login_fail_dialog.h"

#include "game/framework/game_entry.h"
#include "game/settings/account/user_login_engine.h"

namespace NerioGame {

REGISTER_TYPE(LoginFailDialog);

void LoginFailDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    auto show = [this](std::string_view titleKey, std::string_view textKey, const Ptr<Sprite>& sprite) {
        title->SetText(GameEntry::Localization()->Get(titleKey));
        description->SetText(GameEntry::Localization()->Get(textKey));
        icon->SetSprite(sprite);
    };
    // Apple has its own texts and sprite, while the other two types share theirs. A type without a
    // case leaves all three elements as they were.
    switch (userData.As<LoginFailData>().loginType) {
    case UserLoginEngine::LoginEngineAppleID: return show("30088", "30089", appleSprite);
    case UserLoginEngine::LoginEngineTypeOstro:
    case UserLoginEngine::LoginEngineTypeFaceBook: return show("30062", "30064", accountSprite);
    default: return;
    }
}

} // namespace NerioGame
