/*
 * Shows the savings on the piggy bank's button and hides the whole button while there is no piggy
 * bank. The page calls UpdateUI when it opens, and two events call it whenever the savings or the
 * sale change; both ways end in ShowSavings, which restarts the bubble's movement.
 */
#include "game/events/piggy_bank/piggy_bank_cell.h"

#include "engine/tween/tweens.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/amount_text.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankCell);

void PiggyBankCell::Created()
{
    // Listens from creation to destruction, not just while active, because UpdateUI itself can
    // switch the owner off and a later event has to bring it back. It passes false, so that only
    // an opened page is recorded as shown.
    for (auto event : {Constant::Event::MoneyBoxStatusChanged, Constant::Event::MoneyBoxAddReward})
        listening.To(event, Bind(this, [this] { UpdateUI(false); }));
}

void PiggyBankCell::UpdateUI(bool needRecordShown)
{
    auto& piggyBank = PiggyBankManager::Instance();
    Owner().SetActive(piggyBank.HasPiggyBank());
    if (!piggyBank.HasPiggyBank()) return;
    if (needRecordShown) AnalyticsRecorder::RecordPiggyBankCellAction("show");
    ShowSavings();
}

void PiggyBankCell::ShowSavings()
{
    auto& savings = PiggyBankManager::Instance().Data();
    std::string full = GameEntry::Localization()->Get("30426");
    diamondText->SetText(savings.isFull ? full : AmountText(savings.diamonds));
    coinText->SetText(savings.isFull ? full : AmountText(savings.coins));
    bubble->SetActive(savings.diamonds > 0 || savings.coins > 0);
    if (bubble->IsActiveItself()) SwellBubble();
}

void PiggyBankCell::SwellBubble()
{
    constexpr float later = 1, grows = 0.2f, breathes = 0.6f, small = 0.93f;
    // A refresh can come while the endless breathing still runs; left alive, the old tween would
    // work on the same scale as the new one.
    KillTweens(*bubble);
    bubble->SetLocalScale(0);
    // Waits 1 s, grows from 0 to full size in 0.2 s, then swings between 1 and 0.93 for good.
    ScaleTo(*bubble, 1, grows).Delay(later).OnComplete(Bind(this, [this] {
        ScaleTo(*bubble, small, breathes).Loops(-1, LoopKind::Yoyo);
    }));
}

void PiggyBankCell::ClickCell()
{
    UIExtension::OpenUIForm(UIFormType::PiggyBankDialog);
}

} // namespace NerioGame
