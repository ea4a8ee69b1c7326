/*
 * Books coins and diamonds as one debt, shows the amounts, and pays each currency when its flight
 * lands. ShowDialog books and passes the debt's number along in Data; a tap starts the flights and
 * a routine that closes the dialog after them. OnClose then pays the debt by its number once more,
 * for what hasn't landed, and runs the caller's action. The handler registered below turns debts
 * of this cause into coins and diamonds.
 */
#include "game/shop/rewards/common_reward_dialog.h"

#include <string>
#include <utility>

#include "engine/core/format.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/rewards/shop_counters.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CommonRewardDialog);

using ItemId = Constant::Item;

static constexpr std::string_view cause = "common_reward";

// Whatever isn't a coin is added as diamonds, so debts with this cause must hold these two items
// only. The details are the source that ShowDialog was given, and go to the reports.
static const GivesOwed freeGift(cause, [](const Debt& from, const RewardItem& good) {
    auto player = ProxyManager::userProxy();
    int level = MatchGame::Common::PuzzleMatchManager::Instance().lastSelectedLevel;
    int chapter = player->Model().ChapterID;
    if (good.rewardID == ItemId::Coin) {
        AnalyticsRecorder::RecordCoinGain(from.details, good.rewardNum, level, chapter);
        player->AddCoin(good.rewardNum, true);
    } else {
        AnalyticsRecorder::RecordDiamondGain(from.details, good.rewardNum, level, chapter);
        player->AddDiamond(good.rewardNum, true);
    }
});

static void Pay(int32_t debt, int32_t item)
{
    ProxyManager::owedProxy()->Pay(debt, item);
}

void CommonRewardDialog::ShowDialog(int32_t diamondNum, int32_t coinNum, std::string_view source, Action<> closeAction,
                                    bool jumpTheQueue)
{
    Debt debt{
        std::string(cause), {{ItemId::Diamond, "", diamondNum}, {ItemId::Coin, "", coinNum}}, std::string(source)};
    // Booked before the dialog is asked for: the number has to travel in its data, and the way
    // without a dialog pays by the same number.
    int32_t number = ProxyManager::owedProxy()->Owe(std::move(debt));
    Data data{diamondNum, coinNum, closeAction, number};
    if (UIExtension::OpenUIForm(UIFormType::CommonRewardDialog, data, true, jumpTheQueue)) return;
    ProxyManager::owedProxy()->Pay(number); // the dialog can't open, so this is paid at once
    closeAction();
}

void CommonRewardDialog::OnOpen(const Any& userData)
{
    data = userData.As<Data>();
    // The flag is still set from the tap of an earlier showing, and the panel was hidden by it;
    // without a reset here and in ShowAmounts a second showing would be empty and deaf to taps.
    m_ClickDisable = false;
    ShowAmounts();
    // The dialog brings its own counters only when those of the shop aren't on screen.
    valueBar->SetActive(!ShopCounters::AreShown());
    BaseDialog::OnOpen(userData);
}

void CommonRewardDialog::ShowAmounts()
{
    Panel->SetActive(true);
    TxtCoinCount->SetText(Format("+{0}", data.coinNum));
    TxtDiamondCount->SetText(Format("+{0}", data.diamondNum));
    coinCell->SetActive(data.coinNum > 0);
    diamondCell->SetActive(data.diamondNum > 0);
}

void CommonRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    // Were the data cleared after the action, a dialog opened by that action would lose its own
    // amounts and debt.
    auto closed = std::exchange(data, {}); // the next one may open at once
    BaseDialog::OnClose(isShutdown, userData);
    // At shutdown nothing is paid here and the action doesn't run; what hasn't landed stays
    // booked.
    if (isShutdown) return;
    ProxyManager::owedProxy()->Pay(closed.debt); // closed before all had landed
    closed.CloseAction();
}

// --- The tap

void CommonRewardDialog::OnTapToContinue()
{
    // The first tap finds false and goes on, the next ones find true. Otherwise each tap would
    // start new flights.
    if (std::exchange(m_ClickDisable, true)) return;
    FlyCoins();
    FlyDiamonds();
    StartRoutine(LeaveAfterFlights());
}

Routine CommonRewardDialog::LeaveAfterFlights()
{
    // The panel stays for 0.4 s while the pieces set off, and the form closes 1.8 s later, 2.2 s
    // after the tap. A piece that takes longer does no harm to the amount, as OnClose pays.
    co_await Seconds(0.4f);
    Panel->SetActive(false);
    Background->SetAlpha(0);
    co_await Seconds(1.8f);
    Close();
}

// Pays the whole amount when the first piece lands.
static Action<int> PaysWithFirst(int32_t debt, int32_t item)
{
    // The callback gets the number of pieces that landed before this one, so only 0 pays. It is
    // bound to TrailPlayUI and holds plain numbers, so it doesn't need the dialog to be open
    // still.
    return Bind(&TrailPlayUI::Instance(), [debt, item](int before) {
        if (before == 0) Pay(debt, item);
    });
}

void CommonRewardDialog::FlyCoins()
{
    // With nothing to fly there is nothing to pay either. With an amount but no counter to fly to,
    // the item is paid at once.
    if (data.coinNum == 0) return;
    constexpr float bend = -2;
    if (auto counter = ShopCounters::Find(ShopCounters::Coins, coinCellIcon))
        TrailPlayUI::Instance().ShowCoin(CoinImage, counter, false, {}, true, bend,
                                         PaysWithFirst(data.debt, ItemId::Coin));
    else
        Pay(data.debt, ItemId::Coin);
}

void CommonRewardDialog::FlyDiamonds()
{
    if (data.diamondNum == 0) return;
    constexpr float bend = -2;
    if (auto counter = ShopCounters::Find(ShopCounters::Diamonds, diamondCellIcon))
        TrailPlayUI::Instance().ShowDiamond(DiamondImage, counter, false, {}, false, bend,
                                            PaysWithFirst(data.debt, ItemId::Diamond));
    else
        Pay(data.debt, ItemId::Diamond);
}

} // namespace NerioGame
