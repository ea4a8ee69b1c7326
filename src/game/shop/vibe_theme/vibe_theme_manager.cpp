/*
 * Works out from the player's active days which weekly pack is on offer, and remembers which ones
 * were bought. Init reads the stored weeks and sets the current one through BeginWeek; later,
 * leftTime and ShowIconId call CatchUp, which moves on once the end has passed. The week, the
 * pack's row and its look all follow from `activationDays`. SuccPurchase marks the week as bought,
 * and IsEnable then withdraws the offer.
 */
#include "game/shop/vibe_theme/vibe_theme_manager.h"

#include <algorithm>
#include <iterator>

#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/framework/common/json_list_util.h"
#include "game/framework/countdown_text.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/saturated.h"
#include "game/framework/time_util.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

constexpr std::string_view VibeThemeKey = "VibeThemeKey1";
constexpr int aWeek = 7;
constexpr int giftId[] = {34, 35, 36, 37, 38}; // rows of the shop; the last one stays

// A pack that arrives when its week is over says nothing about the next one.
static const PurchaseEffect bought(ShopType::ThemePack, [](const DRShop& row) {
    auto& themes = VibeThemeManager::Instance();
    if (row.Id == themes.GetId()) themes.SuccPurchase();
});

// --- Weeks

void VibeThemeManager::Init()
{
    vibeThemDatas.clear();
    std::string stored = Preferences::GetText(VibeThemeKey);
    if (!stored.empty())
        Guarded("the packs of the weeks", [&] { vibeThemDatas = JsonListUtil::FromJson<VibeThemData>(stored); });
    BeginWeek(GetActiveDay());
}

int VibeThemeManager::GetActiveDay() const
{
    int day = std::max(ProxyManager::userProxy()->GetActiveDay(), 1); // also where the clock was set back
    Log::Info("激活天数: {0}", day);
    return day;
}

void VibeThemeManager::BeginWeek(int day)
{
    activationDays = day;
    // On day 10, 10 % 7 is 3, so the end lies four days after today's midnight: the start of day
    // 14, when the phase goes from 1 to 2.
    DateTime end = TimeUtil::GetToday() + TimeSpan::FromDays(aWeek - day % aWeek);
    themeEndTime = TimeUtil::LocalDateTimeToUnix(end);
}

void VibeThemeManager::CatchUp()
{
    int64_t before = themeEndTime, left = before - TimeUtil::GetUnixNow(true);
    // A week that has just begun has at most seven days left; the eighth is slack. An end of 0
    // means that no week was begun yet, which is left to Init.
    bool isOfThisWeek = left >= 0 && left <= (aWeek + 1) * aDay; // more: the clock was set back
    if (before == 0 || isOfThisWeek) return;
    BeginWeek(GetActiveDay());
    // The new week is already set when the event goes out, so a listener that asks for the pack or
    // the time gets the new one.
    if (themeEndTime == before) return;
    EventManager::Instance().NotifyEvent(Constant::Event::SalesDialogPurchased);
}

std::string VibeThemeManager::leftTime()
{
    CatchUp();
    return TimeLeft(Saturated(std::max<int64_t>(themeEndTime - TimeUtil::GetUnixNow(true), 0)));
}

void VibeThemeManager::GmInfo(int day)
{
    BeginWeek(day);
    EventManager::Instance().NotifyEvent(Constant::Event::SalesDialogPurchased);
}

// --- The pack

bool VibeThemeManager::IsEnable() const
{
    if (activationDays < aWeek || MatchGame::Common::PuzzleMatchManager::CurrentLevel() < OpenLevel) return false;
    // A week without an entry counts as not bought. The search runs from the back, so the latest
    // entry for a week decides.
    auto ofThisWeek =
        std::ranges::find(vibeThemDatas.rbegin(), vibeThemDatas.rend(), VibeThemePhase(), &VibeThemData::phaseId);
    return ofThisWeek == vibeThemDatas.rend() || !ofThisWeek->state;
}

int VibeThemeManager::ShowIconId()
{
    CatchUp();
    if (!IsEnable()) return -1;
    int phase = VibeThemePhase();
    // The entry is made when the pack is first offered, because SuccPurchase only marks entries
    // that exist.
    if (std::ranges::find(vibeThemDatas, phase, &VibeThemData::phaseId) == vibeThemDatas.end()) {
        vibeThemDatas.push_back({phase, false});
        SaveInfo();
    }
    return GetId();
}

int VibeThemeManager::GetId() const
{
    // Week 1 gives row 34, week 5 and later ones 38. Week 0, before any pack is offered, is raised
    // to 1 to keep the index in range.
    return giftId[std::clamp(VibeThemePhase(), 1, static_cast<int>(std::size(giftId))) - 1];
}

int VibeThemeManager::GetPos() const
{
    constexpr int looks = 4;
    // Weeks 1 to 4 give looks 0 to 3, and week 5 begins again at 0.
    return std::max(VibeThemePhase() - 1, 0) % looks;
}

void VibeThemeManager::SuccPurchase()
{
    for (VibeThemData& week : vibeThemDatas) {
        if (week.phaseId == VibeThemePhase()) week.state = true;
    }
    SaveInfo();
    EventManager::Instance().NotifyEvent(Constant::Event::SalesDialogPurchased);
}

void VibeThemeManager::SaveInfo() const
{
    Preferences::SetText(VibeThemeKey, JsonListUtil::ToJson(vibeThemDatas));
    Preferences::Flush();
}

} // namespace NerioGame
