#include "game/shop/vip/screens/global_vip_dialog.h"

#include <utility>

#include "engine/assets/assets.h"
#include "engine/core/timer.h"
#include "game/framework/game_entry.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/currency_events.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/vip/global_vip_club_open_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/shop/vip/screens/vip_subscribe_success_dialog.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(GlobalVipDialog);

using Clubs = GlobalVipDataManager;
using Event = Constant::Event;
using Form = UIFormType;

namespace {

// How a club is opened without money
struct Entry
{
    VipLevel level;
    Price price;
    Form howToGet;
    void (Clubs::*start)();
    void (*report)(std::string_view source, int count);
    std::string_view source;
};
constexpr Entry entries[] = {
    {VipLevel::Sliver,
     {Clubs::ACTIVATE_SLIVER_COST, Constant::Item::SliverCoin},
     Form::HowToGetSliverCoinDialog,
     &Clubs::StartSliverVip,
     &AnalyticsRecorder::RecordSliverUse,
     "sliver_vip"},
    {VipLevel::Gold,
     {Clubs::ACTIVATE_GOLD_COST, Constant::Item::Crystal},
     Form::HowToGetCrystalDialog,
     &Clubs::StartGoldVip,
     &AnalyticsRecorder::RecordCrystalUse,
     "gold_vip"},
};

// Called once the price has been taken.
void BecomeMember(const Entry& entry)
{
    auto& clubs = Clubs::Instance();
    (clubs.*entry.start)();
    entry.report(entry.source, entry.price.amount);
    UIExtension::OpenUIForm(Form::VipSubscribeSuccessDialog, *clubs.GetVipLevelData(entry.level));
}

} // namespace

void GlobalVipDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    swipeListener->SetSlideListener(Bind(this, [this](int direction) { SetPageTo(curPage + direction); }));
    purchase->onBought = Bind(this, &GlobalVipDialog::Refresh);
}

void GlobalVipDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    for (auto event : {Event::SliverVIPEnd, Event::GoldVIPEnd, Event::NewVIPEnd, Event::VIPDataChange,
                       Event::UserDataSliverChangeNotify, Event::UserDataCrystalChangeNotify})
        AddEventListener(event, Bind(this, &GlobalVipDialog::Refresh));
    Clubs::Instance().UpdateSliverGoldTimeState();
    Clubs::Instance().EnterVipPage();
    curPage = -1;
    SetPageTo(FirstPage(userData));
    Refresh();
}

// The pictures of the three clubs take too much memory to keep them at home. They can only be freed a moment after they
// were last drawn.
void GlobalVipDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) StartTimer(&Clubs::Instance(), 0.5f, [] { Assets::ReleaseUnused(); });
}

GlobalVipDialog::Page GlobalVipDialog::FirstPage(const Any& userData)
{
    constexpr int knowsTheGame = 30; // the level from which on the Crown Club comes first
    std::string source = userData.Or(GlobalVipClubOpenData()).source;
    if (source == "can_activite_sliver") return Silver;
    bool crownFirst = MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= knowsTheGame || source == "gold_guide";
    return crownFirst ? Crown : Silver;
}

void GlobalVipDialog::SetPageTo(int index)
{
    if (index < Silver || index > Gold || index == curPage) return;
    int before = std::exchange(curPage, index);
    for (size_t i = 0; i < objPages.size(); ++i) {
        objPages[i]->Owner().SetActive(i == static_cast<size_t>(index));
        imgTabs[i]->SetActive(i == static_cast<size_t>(index));
    }
    arrowAhead->SetActive(index > Silver);
    arrowBack->SetActive(index < Gold);
    if (before != -1) objPages[static_cast<size_t>(index)]->SlideIn(index > before ? 1 : -1);
}

void GlobalVipDialog::Refresh()
{
    auto& clubs = Clubs::Instance();
    for (auto& page : objPages) page->Refresh();
    redDots[Silver]->SetActive(clubs.CanGetGoldDailyReward(VipLevel::Sliver) || clubs.CanActiviteSliver());
    redDots[Crown]->SetActive(clubs.CanGetGoldDailyReward(VipLevel::CrownVIP));
    redDots[Gold]->SetActive(clubs.CanGetGoldDailyReward(VipLevel::Gold) || clubs.CanActiviteGold());
}

void GlobalVipDialog::OnActivateClick(int level)
{
    auto& clubs = Clubs::Instance();
    auto& entry = static_cast<VipLevel>(level) == VipLevel::Sliver ? entries[0] : entries[1];
    if (clubs.IsMember(entry.level)) return;
    if (!entry.price.IsCovered()) {
        UIExtension::OpenUIForm(entry.howToGet);
        return;
    }
    VipSubscribeSuccessDialog::ReadAhead(entry.level);
    auto& page = *objPages[static_cast<size_t>(curPage)];
    PayOnTheWay(entry.price, page.coinStart, page.startReady, Bind(&clubs, [&entry] { BecomeMember(entry); }), {},
                Bind(&clubs, [&entry] { return Clubs::Instance().IsMember(entry.level); }));
}

void GlobalVipDialog::OnClaimRewardClick(int level)
{
    auto& clubs = Clubs::Instance();
    auto club = static_cast<VipLevel>(level);
    if (!clubs.CanGetGoldDailyReward(club)) return;
    clubs.UpdateDailyRewardGotDay(club);
    Claim("vip", clubs.GetVipLevelData(club)->rewards).Title(GameEntry::Localization()->Get("30049")).Take();
}

void GlobalVipDialog::OnClickSliverCoinBar()
{
    UIExtension::OpenUIForm(Form::HowToGetSliverCoinDialog);
}

void GlobalVipDialog::OnClicCrystalBar()
{
    UIExtension::OpenUIForm(Form::HowToGetCrystalDialog);
}

} // namespace NerioGame
