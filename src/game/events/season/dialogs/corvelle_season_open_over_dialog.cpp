/*
 * Serves both the start and the end of a season, with data.isOpen choosing the texts and the
 * visible block. The caller learns through closeAction how it was closed: the buttons report
 * through Leave, and OnClose covers the other ways. Both take the action out of data first, so it
 * is told once per opening.
 */
#include "game/events/season/dialogs/corvelle_season_open_over_dialog.h"

#include <utility>

#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_look.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonOpenOverDialog);

using Player = UserModel;

void CorvelleSeasonOpenOverDialog::OnOpen(const Any& userData)
{
    data = userData.As<SeasonOpenOverData>();
    auto words = GameEntry::Localization();
    title->SetText(SeasonLook::Current().Name());
    nextSeason->SetText(SeasonLook::Next().Name());
    countdown->SetText(data.isOpen ? CorvelleSeasonManager::Instance().CurrentCDFormat() : words->Get("92605"));
    description->SetText(words->Get(data.isOpen ? "30254" : "30258"));
    buttonText->SetText(words->Get(data.isOpen ? "30179" : "30190"));
    opening->SetActive(data.isOpen);
    over->SetActive(!data.isOpen);
    BaseDialog::OnOpen(userData);

    constexpr float delay = 0.5f;
    // The guide belongs to the opening only. Its status is asked after the delay, not before.
    if (!data.isOpen) return;
    StartRoutine(
        DelayAction(delay, Bind(this, [] {
                        bool isNew = ProxyManager::userProxy()->CheckNewUserGuideStatus(Player::CorvelleSeasonStart,
                                                                                        Player::Dimen4, Player::Dimen5);
                        if (isNew)
                            NewPlayerGuideUI::ShowFantasyPassStartGuide(UIFormType::CorvelleSeasonOpenOverDialog);
                    })));
}

void CorvelleSeasonOpenOverDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    // After Leave the action is already empty here, so the caller isn't told twice. On shutdown
    // nobody is told.
    if (!isShutdown) std::exchange(data.closeAction, {})(SeasonOpenOverData::closed); // no button closed it
}

void CorvelleSeasonOpenOverDialog::ClickPlay()
{
    // The guide goes first, since closeAction may open another screen.
    NewPlayerGuideUI::CloseGuide(Player::CorvelleSeasonStart, Player::Dimen4, Player::Dimen5, true);
    Leave(SeasonOpenOverData::play);
}

// The action must be out of data before Close, which leads to OnClose, and is called last, when
// this dialog is already closed.
void CorvelleSeasonOpenOverDialog::Leave(int button)
{
    auto closed = std::exchange(data.closeAction, {}); // the next one may open at once
    Close();
    closed(button);
}

} // namespace NerioGame
