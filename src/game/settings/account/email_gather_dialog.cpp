/*
 * Takes an e-mail address, checks its form and pays a reward for it. A valid submission only sets
 * a flag and closes the dialog; the closing step reads that flag and gives the reward. The
 * opener's action travels along and runs after the reward has been shown.
 */
#include "game/settings/account/email_gather_dialog.h"

#include <utility>

#include "engine/core/text.h"
#include "engine/io/regex.h"
#include "game/framework/game_entry.h"
#include "game/player/energy_cd_manager.h"
#include "game/settings/account/email_manager.h"
#include "game/ui/reward_data.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(EmailGatherDialog);

static bool IsAddress(std::string_view text)
{
    // The anchors make this a match of the whole text. Hyphens are accepted only before the first
    // dot of the name part, and the domain needs at least one dot and an ending of two to five
    // word characters.
    static const Regex m_EmailRegex(R"(^\s*([A-Za-z0-9_-]+(\.\w+)*@(\w+\.)+\w{2,5})\s*$)");
    return m_EmailRegex.Find(ToUnits(text)).has_value();
}

void EmailGatherDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    m_SuccessGather = false;
    m_OnCloseAction = userData.Or(Data()).OnCloseAction;
    m_eamilInput->SetText("");
    m_emailContent->SetText(GameEntry::Localization()->Get("30157"));
}

void EmailGatherDialog::OnSubmit()
{
    if (!IsAddress(Trim(m_eamilInput->GetText()))) return UIManager::Toast(GameEntry::Localization()->Get("30161"));
    SubmitSuccess();
    UIManager::CloseLoading();
}

void EmailGatherDialog::SubmitSuccess()
{
    m_SuccessGather = true;
    EmailManager::Submited();
    Close();
}

void EmailGatherDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    // Both members are emptied as they are read, so nothing carries over to the next opening.
    auto closed = std::exchange(m_OnCloseAction, {});
    if (std::exchange(m_SuccessGather, false)) Reward(closed);
}

// The lives are given here; the next dialog only shows them.
void EmailGatherDialog::Reward(const Action<>& closed)
{
    // 1800 seconds are 30 minutes. The countdown and the item on show use the same number, so they
    // can't disagree.
    constexpr int seconds = 1800;
    EnergyCDManager::Instance().StartLifeNotConsumeCountDown(seconds);
    PurchaseSuccessData data;
    data.RewardItems = {{Constant::Item::Live_Limit, "", seconds}};
    data.CloseAction = closed;
    data.Type = PurchaseSuccessData::ShowType::EmailReward;
    // Without a reward dialog nobody else would run the action, so it runs here.
    if (!UIExtension::OpenUIForm(UIFormType::PurchaseSuccessDialogExp, data)) closed();
}

} // namespace NerioGame
