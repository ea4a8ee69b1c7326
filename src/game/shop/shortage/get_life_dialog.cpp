/*
 * Offers lives for diamonds or an advert and lets a player who can play go on. ShowLives redraws
 * the whole view from the current state, and OnOpen ties it to the events for lives, countdown
 * type and shop, so the buttons needn't update the view themselves. Play runs PlayAction, while
 * CloseAction belongs to the close button alone.
 */
#include "game/shop/shortage/get_life_dialog.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/lease.h"
#include "engine/core/rectangle.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_dialog.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(GetLifeDialog);

static constexpr int DiamondNeedAmount = 500;
static constexpr float endlessTime = 600; // s, which the diamonds buy, too

// Reported as plain numbers, from Opened = 0 to Closed = 4, so an entry added in the middle would
// shift the later ones.
enum Reported : int
{
    Opened,
    AdvertTapped,
    RefillTapped,
    Played,
    Closed
};

// The player may have more than the maximum, if a club membership has ended meanwhile: then nothing is taken away.
static void FillLives()
{
    auto player = ProxyManager::userProxy();
    // If the maximum were 5, a player with 3 lives would get 2, and one with 7 would get max(-2,
    // 0) = 0.
    player->AddLive(std::max(UserModel::MAX_LIVE_POINT() - player->Model().LiveCount, 0));
}

// --- What it shows

void GetLifeDialog::OnOpen(const Any& userData)
{
    data = userData.Or(Data());
    BaseDialog::OnOpen(userData);
    auto changed = Bind(this, &GetLifeDialog::ShowLives);
    AddEventListener(Constant::Event::UserDataLiveChangeNotify, changed);
    AddEventListener(Constant::Event::LiveCountDownTypeChangeNotify, changed);
    AddEventListener(Constant::Event::UpdateShopInfo, changed);

    DiamondText->SetText(std::to_string(DiamondNeedAmount));
    bool bringsSilver = GlobalVipDataManager::Instance().ShowAdRewardSliverTip();
    adSliverCoin->SetActive(bringsSilver);
    adFull->SetActive(!bringsSilver);
    ShowLives();
    Report(Opened);
}

void GetLifeDialog::OnDepthChanged(int uiGroupDepth, int depthInUIGroup)
{
    BaseDialog::OnDepthChanged(uiGroupDepth, depthInUIGroup);
    // The counters are raised relative to the dialog's depth, so this has to be repeated whenever
    // the depth changes.
    valueArea->ShowOver(Depth());
}

void GetLifeDialog::OnClose(bool isShutdown, const Any& userData)
{
    // Takes back the highlights that ShowOver put on home's counters.
    valueArea->Leave();
    BaseDialog::OnClose(isShutdown, userData);
}

void GetLifeDialog::ShowOffer()
{
    constexpr float above = 81;
    auto row = ShopManager::Instance().GetFirstUnlimitedOfferRow();
    // The lives pack is offered once a day. While it shows, the panel moves up by 81 to make room.
    bool isOnSale = row && !ShopManager::Instance().HasBoughtLivesPackToday();
    shopItemCell->Owner().SetActive(isOnSale);
    panel->Rect()->SetPosition({0, isOnSale ? above : 0});
    if (isOnSale) shopItemCell->RefreshUI(*row);
}

// Playing is possible with endless lives, with full lives, or with at least one life if the player
// was waiting to play. In that last case, say with 1 life, the play button replaces the offers,
// the countdown stays and the description is hidden.
void GetLifeDialog::ShowLives()
{
    ShowOffer();
    int lives = ProxyManager::userProxy()->Model().LiveCount;
    bool isEndless = EnergyCDManager::Instance().IsInNoConsumeStatus();
    // Endless lives don't count as full, whatever their number, so the countdown stays in sight.
    bool isFull = !isEndless && lives >= UserModel::MAX_LIVE_POINT();
    bool hasWaited = data.playAfterWatchAd && lives > 0; // for a life, which has come
    bool canPlay = isEndless || isFull || hasWaited;

    panel->Rect()->SetHeight(isFull ? 372 : 403);
    lifeImg->SetSprite(isEndless ? NoConsumeSprite : normalLiveSprite);
    lifeText->SetText(std::to_string(lives));
    lifeText->Owner().SetActive(!isEndless);
    cdObj->SetActive(!isFull);
    // Comes after cdObj was switched, because the text is written only while cdObj is active.
    ShowCountDown();
    std::string_view text = isEndless ? "30090" : isFull ? "30033" : "30034";
    descText->SetText(GameEntry::Localization()->Get(text));
    descText->Owner().SetActive(isEndless || isFull || !canPlay);
    for (auto& offer : {refillButton, adButton, refillHint}) offer->SetActive(!canPlay);
    playButton->SetActive(canPlay);
}

void GetLifeDialog::ShowCountDown()
{
    // Any redraw starts the wait anew, so Update writes the text about every 0.3 s and not in each
    // frame.
    updateCDTime = 0;
    if (cdObj->IsActiveItself()) cdText->SetText(EnergyCDManager::Instance().CountDown());
}

void GetLifeDialog::Update()
{
    updateCDTime += Clock::Delta();
    if (updateCDTime >= 0.3) ShowCountDown();
}

void GetLifeDialog::Report(int action, int diamonds) const
{
    AnalyticsRecorder::RecordGetLifeAction(data.source_type, action, diamonds);
}

// --- The ways on

void GetLifeDialog::OnPlayClick()
{
    Report(Played);
    Play();
}

void GetLifeDialog::Play()
{
    data.PlayAction();
    Close();
}

void GetLifeDialog::OnCloseClick()
{
    Report(Closed);
    // Copied first, so that the call after Close doesn't depend on the dialog's data.
    auto closed = data.CloseAction;
    Close();
    closed();
}

void GetLifeDialog::OnRefillClick()
{
    Price price{DiamondNeedAmount};
    // With too few diamonds the shop opens and the tap is reported with 0 diamonds; otherwise it
    // is reported with 500.
    if (!price.IsCovered()) {
        constexpr int fromLives = 2;
        UIExtension::OpenUIForm(UIFormType::ShopDialog, ShopDialog::Data{.SourceType = fromLives});
        return Report(RefillTapped);
    }
    Report(RefillTapped, DiamondNeedAmount);
    auto opening = Form().get(); // if the dialog closes meanwhile, the diamonds stay
    PayOnTheWay(price, valueArea->Diamonds(), DiamondIcon, Bind(opening, [this] { Refill(); }));
}

// What the 500 diamonds buy: the missing lives and 600 s, or ten minutes, in which lives aren't
// used up.
void GetLifeDialog::Refill()
{
    FillLives();
    EnergyCDManager::Instance().StartLifeNotConsumeCountDown(endlessTime);
    AnalyticsRecorder::RecordDiamondSpend("hp_show", DiamondNeedAmount);
    AnalyticsRecorder::RecordDiamondUse("free_lives_gain", DiamondNeedAmount);
}

// A watched advert brings the lives even if the dialog has closed meanwhile.
void GetLifeDialog::OnAdClick()
{
    auto& adverts = BusinessManager::Instance();
    // The lease tells whether the dialog is still there. FillLives is a free function and needs no
    // dialog, so only the step into the level depends on it.
    auto rewarded = [dialog = Lease<GetLifeDialog>(this)] {
        FillLives();
        EnergyCDManager::Instance().ResetNoFullCountDown();
        if (dialog) dialog->PlayAfterAdvert();
    };
    adverts.ShowRewardedAD("tu_fill_live_r", Bind(&adverts, rewarded));
    Report(AdvertTapped);
}

// The level is handed to the silver coin animation as what comes next. If the player didn't come
// here to play, the dialog stays open.
void GetLifeDialog::PlayAfterAdvert()
{
    Action<> goOn = Bind(Form().get(), [this] {
        if (data.playAfterWatchAd) Play();
    });
    addSliverCoinAnim->ShowForAdvert(goOn);
}

} // namespace NerioGame
