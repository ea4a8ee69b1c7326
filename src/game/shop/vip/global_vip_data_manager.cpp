#include "game/shop/vip/global_vip_data_manager.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/io/preferences.h"
#include "game/framework/corrected_time.h"
#include "game/framework/countdown_text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/saturated.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/net/vip_server_time_manager.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

using Event = Constant::Event;
using Item = Constant::Item;

namespace {

constexpr std::string_view rewardDaysKey = "VipGetRewardDay", signKey = "BenefitsDailySign",
                           oldVipKey = "old_vip_end_times";

const Answer extraLives(UserModel::extraLives, [] { return GlobalVipDataManager::Instance().GetMaxLive(); });

const PurchaseEffect membership(ShopType::Club, [](const DRShop& row) {
    if (row.Id == GlobalVipDataManager::VIP_SHOP_ID)
        GlobalVipDataManager::Instance().StartNewVip();
    else
        GlobalVipDataManager::Instance().StartOldVip(row);
});

int64_t Now()
{
    return VipServerTimeManager::Instance().CurTimeStamp();
}

int32_t SecondsUntil(int64_t time)
{
    return std::max(Saturated(time - Now()), 0);
}

} // namespace

const GlobalVipDataManager::Membership GlobalVipDataManager::memberships[3] = {
    {VipLevel::Sliver, "sliver_vip_end_time", "sliver_vip_end_set_aside", SLIVER_VIP_DAY,
     &GlobalVipDataManager::hasSliverVip, &GlobalVipDataManager::sliverRemainTime,
     &GlobalVipDataManager::sliverNextRewardTime, &VipRewardDayRecord::sliverNextGift, Event::SliverVIPEnd},
    {VipLevel::Gold, "gold_vip_end_time", "gold_vip_end_set_aside", GOLD_VIP_DAY, &GlobalVipDataManager::hasDiamondVip,
     &GlobalVipDataManager::diamondRemainTime, &GlobalVipDataManager::diamondNextRewardTime,
     &VipRewardDayRecord::goldNextGift, Event::GoldVIPEnd},
    {VipLevel::CrownVIP, "new_vip_end_time", "", NEW_VIP_DAY, &GlobalVipDataManager::hasNewVip,
     &GlobalVipDataManager::newVipRemainTime, &GlobalVipDataManager::newVipNextRewardTime,
     &VipRewardDayRecord::crownNextGift, Event::NewVIPEnd},
};

std::vector<VipLevelData> GlobalVipDataManager::MakeLevels()
{
    VipLevelData silver{.vipLevel = VipLevel::Sliver, .maxLive = 2, .levelMoves = 2};
    silver.rewards = {{Item::Coin, "", 100}, {Item::Live_Limit, "", 900}, {Item::BoardHorizontalBomb_Limit, "", 900}};

    VipLevelData gold{.vipLevel = VipLevel::Gold, .diamondBonusRate = 0.25f};
    gold.rewards = {{Item::Diamond, "", 200}, {Item::Live_Limit, "", 900}, {Item::BoardRoundBomb_Limit, "", 900}};

    VipLevelData crown{.vipLevel = VipLevel::CrownVIP, .levelMoves = 4, .coinBonusRate = 0.25f};
    crown.rewards = {{Item::Coin, "", 200},
                     {Item::Live_Limit, "", 1800},
                     {Item::BoardRoundBomb_Limit, "", 900},
                     {Item::BoardHorizontalBomb_Limit, "", 900},
                     {Item::BoardColorBomb_Limit, "", 900}};
    return {silver, gold, crown};
}

void GlobalVipDataManager::Init()
{
    if (std::exchange(inited, true)) return;
    auto products = GameEntry::DataTable()->Get<DRShop>();
    WeekVip = products.Find(WEEK_VIP_SHOP_ID);
    MonthVip = products.Find(MONTH_VIP_SHOP_ID);
    YearVip = products.Find(YEAR_VIP_SHOP_ID);
    VIpShopData = products.Find(VIP_SHOP_ID);
    ReadStored(signKey, signRecord);
    ReadStored(rewardDaysKey, rewardDayRecord);
    ReadStored(oldVipKey, oldVipExpiry);
    if (TimeUtil::CheckNewDayAndMark("vip_auto_popup_date")) set_enter_game_auto_popup_time(0);
    UpdateSliverGoldTimeState();
    UpdateJoinNum();
    GetConsecutiveSignInDay();
}

bool GlobalVipDataManager::Enable() const
{
    return StoryLineManager::GetStoryLineIndex(ProxyManager::userProxy()->Model().ChapterID) > 3;
}

// --- Members

void GlobalVipDataManager::StartSliverVip()
{
    Start(MembershipOf(VipLevel::Sliver));
}

void GlobalVipDataManager::StartGoldVip()
{
    Start(MembershipOf(VipLevel::Gold));
}

void GlobalVipDataManager::StartNewVip()
{
    auto& crown = MembershipOf(VipLevel::CrownVIP);
    int64_t end = Preferences::GetLong(crown.endKey, -1);
    if (end <= Now()) return Start(crown);
    // Paid again during a membership, as when an earlier payment arrives late: the new days are added, and today's gift
    // stays taken.
    Preferences::SetLong(crown.endKey, end + int64_t{crown.days} * aDay);
    Refresh(crown);
}

// Does nothing while the membership still runs.
void GlobalVipDataManager::Start(const Membership& membership)
{
    if (Now() < Preferences::GetLong(membership.endKey, -1)) return;
    Preferences::SetLong(membership.endKey, Now() + int64_t{membership.days} * aDay);
    ResetDailyRewardGotDay(membership.level);
    EventManager::Instance().NotifyEvent(Event::OnBuyVipSuccess);
}

void GlobalVipDataManager::StartOldVip(const DRShop& product)
{
    constexpr int daysOfWeek = 7, daysOfMonth = 30;
    int days = product.Id == MONTH_VIP_SHOP_ID ? daysOfMonth : daysOfWeek;
    oldVipExpiry[product.PurchaseId] = Now() + int64_t{days} * aDay;
    WriteStored(oldVipKey, oldVipExpiry);
    EventManager::Instance().NotifyEvent(Event::OnBuyVipSuccess);
}

void GlobalVipDataManager::UpdateSliverGoldTimeState()
{
    for (auto& membership : memberships) Refresh(membership);
}

void GlobalVipDataManager::CorrectEnd(const Membership& membership)
{
    if (membership.endSetAsideKey.empty()) return;
    int64_t stored = Preferences::GetLong(membership.endKey, -1), end = stored;
    int64_t setAside = Preferences::GetLong(membership.endSetAsideKey);
    CorrectTime(end, setAside, Now() + int64_t{membership.days} * aDay);
    if (end == stored) return;
    Preferences::SetLong(membership.endKey, end);
    Preferences::SetLong(membership.endSetAsideKey, setAside);
    // The days of its gifts are counted from the end, so they move with it.
    int64_t& nextGift = rewardDayRecord.*membership.nextGift;
    if (nextGift == 0) return;
    nextGift += end - stored;
    SaveRewardDays();
}

void GlobalVipDataManager::Refresh(const Membership& membership)
{
    CorrectEnd(membership);
    this->*membership.remainTime = SecondsUntil(Preferences::GetLong(membership.endKey, -1));
    this->*membership.has = this->*membership.remainTime > 0;
    this->*membership.nextRewardTime = SecondsUntil(rewardDayRecord.*membership.nextGift);
}

void GlobalVipDataManager::Update()
{
    if (tickTimer >= 1) {
        tickTimer -= 1;
        for (auto& membership : memberships) Tick(membership);
    }
    tickTimer += Clock::Delta();
}

// A membership can also come back, when the clock had been wrong for a moment.
void GlobalVipDataManager::Tick(const Membership& membership)
{
    bool wasMember = this->*membership.has;
    Refresh(membership);
    if (this->*membership.has == wasMember) return;
    EventManager::Instance().NotifyEvent(wasMember ? membership.hasEnded : Event::VIPDataChange);
}

void GlobalVipDataManager::ApplicationPaused(bool paused)
{
    if (!paused) tickTimer = 1;
}

int GlobalVipDataManager::DaysOf(VipLevel level)
{
    return MembershipOf(level).days;
}

bool GlobalVipDataManager::IsMember(VipLevel level) const
{
    return this->*MembershipOf(level).has || (level == VipLevel::CrownVIP && HasOldVip());
}

const GlobalVipDataManager::Membership& GlobalVipDataManager::MembershipOf(VipLevel level)
{
    return *std::ranges::find(memberships, level, &Membership::level);
}

int64_t GlobalVipDataManager::OldVipEnd() const
{
    int64_t last = 0;
    for (auto& [product, end] : oldVipExpiry) last = std::max(last, end);
    return last;
}

bool GlobalVipDataManager::HasOldVip() const
{
    int64_t end = OldVipEnd();
    return end != 0 && end > Now();
}

bool GlobalVipDataManager::HasActiveGoldVip() const
{
    auto hasBought = [](int productId) { return ShopManager::Instance().GetPurchaseCount(productId) > 0; };
    return hasBought(VIP_SHOP_ID) || hasBought(WEEK_VIP_SHOP_ID) || hasBought(MONTH_VIP_SHOP_ID);
}

bool GlobalVipDataManager::CanActiviteSliver() const
{
    return !hasSliverVip && ProxyManager::userProxy()->Model().SliverCoinCount >= ACTIVATE_SLIVER_COST;
}

bool GlobalVipDataManager::CanActiviteGold() const
{
    return !hasDiamondVip && ProxyManager::userProxy()->Model().CrystalCount >= ACTIVATE_GOLD_COST;
}

// --- What members get

Ptr<const VipLevelData> GlobalVipDataManager::GetVipLevelData(VipLevel vipLevel) const
{
    auto found = std::ranges::find(vipLevelDatas, vipLevel, &VipLevelData::vipLevel);
    return found == vipLevelDatas.end() ? nullptr : &*found;
}

// Of the Crown Club only the old members get room and moves.
int32_t GlobalVipDataManager::Sum(int32_t VipLevelData::*benefit) const
{
    int32_t sum = 0;
    for (auto& level : vipLevelDatas) {
        bool isMember = level.vipLevel == VipLevel::CrownVIP ? HasOldVip() : this->*MembershipOf(level.vipLevel).has;
        if (isMember) sum += level.*benefit;
    }
    return sum;
}

int32_t GlobalVipDataManager::GetMaxLive() const
{
    return Sum(&VipLevelData::maxLive);
}

int32_t GlobalVipDataManager::GetLevelMoves() const
{
    constexpr int32_t movesWithoutAds = 4;
    return Sum(&VipLevelData::levelMoves) + (ShopManager::Instance().HasPurchasedNoAds() ? movesWithoutAds : 0);
}

float GlobalVipDataManager::GetCoinBonusRate() const
{
    return IsMember(VipLevel::CrownVIP) ? GetVipLevelData(VipLevel::CrownVIP)->coinBonusRate : 0;
}

float GlobalVipDataManager::GetDiamondBonusRate() const
{
    return hasDiamondVip ? GetVipLevelData(VipLevel::Gold)->diamondBonusRate : 0;
}

void GlobalVipDataManager::ChangeVIPDataToOld()
{
    auto crown = std::ranges::find(vipLevelDatas, VipLevel::CrownVIP, &VipLevelData::vipLevel);
    crown->maxLive = 5;
    crown->levelMoves = 6;
}

// --- The gift of the day

int64_t GlobalVipDataManager::EndOf(VipLevel level) const
{
    auto& membership = MembershipOf(level);
    if (level == VipLevel::CrownVIP && !hasNewVip) return OldVipEnd();
    return this->*membership.has ? Preferences::GetLong(membership.endKey, -1) : 0;
}

bool GlobalVipDataManager::CanGetGoldDailyReward(VipLevel level) const
{
    return EndOf(level) > Now() && rewardDayRecord.*MembershipOf(level).nextGift <= Now();
}

// The next gift can be taken when this day of the membership is over. Days are counted from its end.
void GlobalVipDataManager::UpdateDailyRewardGotDay(VipLevel level)
{
    auto& membership = MembershipOf(level);
    int32_t daysAfterThis = (SecondsUntil(EndOf(level)) - 1) / aDay;
    rewardDayRecord.*membership.nextGift = EndOf(level) - int64_t{daysAfterThis} * aDay;
    Refresh(membership);
    SaveRewardDays();
    EventManager::Instance().NotifyEvent(Event::VIPDataChange);
}

void GlobalVipDataManager::ResetDailyRewardGotDay(VipLevel level)
{
    rewardDayRecord.*MembershipOf(level).nextGift = 0;
    Refresh(MembershipOf(level));
    SaveRewardDays();
    EventManager::Instance().NotifyEvent(Event::VIPDataChange);
}

void GlobalVipDataManager::SaveRewardDays() const
{
    WriteStored(rewardDaysKey, rewardDayRecord);
}

// --- A gift for each day of play in a row

int32_t GlobalVipDataManager::GetConsecutiveSignInDay()
{
    DateTime last{signRecord.lastSignTicks};
    if (TimeUtil::IsNewDay(last)) {
        bool isInARow = TimeUtil::GetToday() - last.Date() == TimeSpan::FromDays(1);
        signRecord = {isInARow ? signRecord.signDays + 1 : 1, WallClock::Local().ticks, false};
    }
    WriteStored(signKey, signRecord);
    return signRecord.signDays;
}

// Today's gift or, once that is taken, tomorrow's.
template<size_t count> static int32_t OfDay(const int32_t (&byDay)[count], int32_t day, bool isTaken)
{
    return byDay[std::clamp(day - 1 + (isTaken ? 1 : 0), 0, static_cast<int32_t>(count) - 1)];
}

int32_t GlobalVipDataManager::GetDailySliverCount()
{
    constexpr int32_t dailySliver[] = {1, 2, 2};
    int32_t day = GetConsecutiveSignInDay();
    return OfDay(dailySliver, day, signRecord.todayGot);
}

int32_t GlobalVipDataManager::GetDailyCrystalCount()
{
    constexpr int32_t dailyCrystal[] = {5, 10, 15, 20, 20};
    int32_t day = GetConsecutiveSignInDay();
    return OfDay(dailyCrystal, day, signRecord.todayGot);
}

bool GlobalVipDataManager::HasTodayBenefitsDailyGet()
{
    GetConsecutiveSignInDay();
    return signRecord.todayGot;
}

void GlobalVipDataManager::GetBenefitsDailyReward()
{
    signRecord.todayGot = true;
    WriteStored(signKey, signRecord);
}

} // namespace NerioGame
