/*
 * Adds signed amounts to the player's currencies and lives, saves the record and tells listeners.
 * The currencies share `ChangeBalance`, which works directly on the record's field through a
 * reference. Lives go their own way, because they have no lower limit at 0 and their event can't
 * be held back.
 */
#include "game/framework/command_log.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/saturated.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

using Event = Constant::Event;

namespace {

void LogChange(std::string_view what, int32_t count)
{
    CommandLog::Append(std::string(what) + std::to_string(count));
}

} // namespace

void UserProxy::ChangeBalance(int32_t& balance, int32_t count, EventId<> event, bool notify)
{
    // The sum is made in 64 bits so that it can't overflow, then limited to the 32-bit range and
    // raised to 0 if negative. A balance of 30 with a count of -50 ends at 0, and the caller isn't
    // told about the missing 20.
    balance = std::max(Saturated(int64_t{balance} + count), 0);
    Save();
    if (notify) EventManager::Instance().NotifyEvent(event);
}

void UserProxy::AddCoin(int32_t count, bool notify)
{
    ChangeBalance(Model().CoinCount, count, Event::UserDataCoinChangeNotify, notify);
    // This logs the amount asked for, which can be more than what the balance really lost.
    LogChange("金币变化：", count);
}

void UserProxy::AddSliverCoin(int32_t count, bool notify)
{
    ChangeBalance(Model().SliverCoinCount, count, Event::UserDataSliverChangeNotify, notify);
    LogChange("金币变化：", count);
}

void UserProxy::AddCrystal(int32_t count, bool notify)
{
    ChangeBalance(Model().CrystalCount, count, Event::UserDataCrystalChangeNotify, notify);
    LogChange("水晶变化：", count);
}

void UserProxy::AddDiamond(int32_t count, bool notify)
{
    ChangeBalance(Model().DiamondCount, count, Event::UserDataDiamondChangeNotify, notify);
}

void UserProxy::AddMoney(int32_t count, bool notify)
{
    ChangeBalance(Model().MoneyCount, count, Event::UserDataMoneyChangeNotify, notify);
}

void UserProxy::AddLive(int32_t count)
{
    // Limited only by the 32-bit range, so the number of lives can go below 0.
    Model().LiveCount = Saturated(int64_t{Model().LiveCount} + count);
    Save();
    EventManager::Instance().NotifyEvent(Event::UserDataLiveChangeNotify);
}

void UserProxy::SetReadyToMinusLive(bool ready)
{
    Model().ReadyToMinusLive = ready;
    Save();
}

} // namespace NerioGame
