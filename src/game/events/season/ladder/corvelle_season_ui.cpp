/*
 * Runs the season's ladder screen: it fills the list of steps, keeps bar, pass and coin bank up to
 * date, and leads newcomers through the guides. When opened with playAni it first draws the old
 * state from m_Data, then plays the way to the season's present one. Events from the season bring
 * later changes in. Scrolling animations and the grade-up block input through SetCanOption, whose
 * mask also serves to dismiss the tips, so m_CanOption tells the two uses apart.
 */
#include "game/events/season/ladder/corvelle_season_ui.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/tween/end_of.h"
#include "engine/tween/tweens.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_look.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/store/local_price_data.h"
#include "game/ui/elements/ui_gray_group.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/layout/screen_fit.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonUI);

using Event = Constant::Event;

// --- The screen as a whole

void CorvelleSeasonUI::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    m_Rewards.Init(cell, content->Owner(), true);
    scroll->changed = Bind(this, &CorvelleSeasonUI::ChooseFooter);
}

void CorvelleSeasonUI::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    m_Data = userData.Or(SeasonOpenData());
    whenClosed = m_Data.closeCallBack;
    Listen();
    FitScreen();
    SetCanOption(true);
    title->SetText(SeasonLook::Current().Name());
    auto tick = [this] { countdown->SetText(Season().CurrentCDFormat()); };
    // Called once by hand, so that the countdown has its text before the timer's first tick.
    tick();
    clock = StartTimer(this, 1, Bind(this, tick), {.loops = true, .realTime = true});

    // With an animation to come the rows start at the old grade; ClimbTo moves them on later.
    int32_t shownGrade = m_Data.playAni ? m_Data.lastGrade : Season().CurrentGrade();
    RefreshProcess();
    RefreshRewards(shownGrade);
    RefreshPurchase();
    RefreshCoinBank();
    // The rows must be filled before this, since the offset is measured on them.
    LocateTo(m_Data.playAni ? shownGrade : Season().LocateGrade());
    Season().SetLastOpenFantasyPassUI();
    // Comes after LocateTo because it may scroll to the far end instead, and after
    // SetCanOption(true) because it may block input again.
    BeginGuide();
    if (m_Data.playAni) StartRoutine(PlayGradeUp());
}

void CorvelleSeasonUI::OnClose(bool isShutdown, const Any& userData)
{
    clock.Cancel();
    KillTweens(*this);
    UGuiForm::OnClose(isShutdown, userData);
}

void CorvelleSeasonUI::Listen()
{
    AddEventListener(Event::FantasyPassInfoUpdate, Bind(this, [this] {
                         RefreshProcess();
                         RefreshRewards(Season().CurrentGrade());
                     }));
    AddEventListener(Event::FantasyPassPurchasedStatusChanged, Bind(this, &CorvelleSeasonUI::RefreshPurchase));
    AddEventListener(Event::FantasyPassPurchasedStatusChangedAfterAnimation, Bind(this, [this] {
                         // After a purchase the list returns to its top within a second.
                         constexpr float slide = 1;
                         SlideTo(0, slide);
                     }));
    AddEventListener(Event::NewUserGuideStatusChanged, Bind(this, &CorvelleSeasonUI::ShowGuide));
}

// Short screens have no room above the ribbon.
void CorvelleSeasonUI::FitScreen()
{
    constexpr float tallest = 0.5f, free = 37, belowHeader = 244, townWidth = 621;
    bool isShort = Rect()->Width() / Rect()->Height() >= tallest;
    // The header moves up by what the screen margin leaves of 37, and the list's padding shrinks
    // by as much, so the two stay together. A short screen with a margin of 20 gives 37 - 20 = 17
    // and a padding of 244 - 17 = 227; a margin of 37 or more moves nothing.
    float raised = isShort ? std::max(free - ScreenMarginUtil::GetScreenMarginTop(Rect()->Height()), 0.0f) : 0;
    header->Rect()->SetPosition({0, raised});
    town->SetWidth(std::max(townWidth, Rect()->Width()));
    Edges padding = content->Padding();
    padding.top = belowHeader - raised;
    content->SetPadding(padding);
}

// At the ladder's end the coin bank itself comes into sight, so the footer that stands for it is hidden.
void CorvelleSeasonUI::ChooseFooter(Vec2 position)
{
    constexpr float lowest = 0.042f;
    fixedFooter->SetActive(position.y > lowest);
}

void CorvelleSeasonUI::SetCanOption(bool can)
{
    m_CanOption = can;
    // The mask is made clear again, as ShowTips may have left it tinted.
    m_TipsMask->SetTint(Color::clear);
    m_TipsMask->Owner().SetActive(!can);
}

void CorvelleSeasonUI::ClickQuestion()
{
    UIExtension::OpenUIForm(UIFormType::CorvelleSeasonQuestionDialog);
}

// --- The bar

constexpr int somethingIsDone = 2004;

void CorvelleSeasonUI::ShowBar(int32_t crowns, int32_t total)
{
    progressText->SetText(Format("{0}/{1}", crowns, total));
    progressBar->SetFillAmount(total > 0 ? static_cast<float>(crowns) / static_cast<float>(total) : 0);
}

void CorvelleSeasonUI::ShowGrade(int32_t reached)
{
    // The badge names the step being worked towards: 4 reached shows 5. At the top it stays at
    // MaxGrade.
    gradeText->SetText(std::to_string(std::clamp(reached + 1, 0, Season().MaxGrade())));
}

void CorvelleSeasonUI::RefreshProcess()
{
    // While playAni is set the old values stand, so that a refresh does not give away the result
    // before the bar has filled.
    if (m_Data.playAni) {
        ShowBar(m_Data.lastCrown, m_Data.lastTotalCrown);
        ShowGrade(m_Data.lastGrade);
    } else {
        ShowBar(Season().CurrentCrownInProgress(), Season().TotalCrownInProgress());
        ShowGrade(Season().CurrentGrade());
    }
}

// The time is proportional to the way: from 3 to 10 of 10 takes 2 * 7 / 10 = 1.4 seconds. With
// nothing to fill, or no total, it ends at once and leaves the bar as it was.
Routine CorvelleSeasonUI::FillBar(int32_t from, int32_t to, int32_t total)
{
    constexpr float whole = 2; // s
    if (total <= 0 || to <= from) co_return;
    float seconds = whole * static_cast<float>(to - from) / static_cast<float>(total);
    auto show = Bind(this, [this, from, to, total](float fraction) {
        ShowBar(from + static_cast<int32_t>(static_cast<float>(to - from) * fraction), total);
    });
    Tween filling = DelayedCall(this, seconds, {}).OnUpdate(show);
    co_await EndOf(filling);
    // The fractions are cut to whole crowns on the way, so the exact end is set here.
    ShowBar(to, total);
}

// The old step's bar fills up, the player climbs, and a new bar begins.
Routine CorvelleSeasonUI::PlayGradeUp()
{
    SetCanOption(false);
    auto full = StartRoutine(FillBar(m_Data.lastCrown, m_Data.lastTotalCrown, m_Data.lastTotalCrown));
    co_await full;
    // Cleared only after the old bar is full; from here on RefreshProcess shows the season's own
    // values.
    m_Data.playAni = false;
    if (Season().CurrentGrade() > m_Data.lastGrade) {
        auto climbed = StartRoutine(ClimbTo(Season().CurrentGrade()));
        co_await climbed;
    }
    auto begun = StartRoutine(FillBar(0, Season().CurrentCrownInProgress(), Season().TotalCrownInProgress()));
    co_await begun;
    // Needed when the new step has no crowns yet: FillBar(0, 0, total) returns without drawing,
    // and the old full bar would stay.
    RefreshProcess();
    SetCanOption(true);
}

// The badge swells, the curtain opens and falls again further down.
Routine CorvelleSeasonUI::ClimbTo(int32_t grade)
{
    ShowGrade(grade);
    PlayUISound(somethingIsDone);
    // Off and on again, so that the effect restarts even if it was still active from before.
    upgradeParticle->SetActive(false);
    upgradeParticle->SetActive(true);
    Sequence upgrade(&*gradeBadge);
    upgrade.Append(ScaleTo(*gradeBadge, 1.35f, 0.18f)).Append(ScaleTo(*gradeBadge, 1, 0.3f).Ease(Ease::OutBack));

    if (auto left = GroupOf(m_Data.lastGrade)) {
        Tween opening = left->OpenLock();
        // RefreshRewards would end the opening at once, since each row kills its tweens on
        // Refresh. It also switches on the curtain that CloseLock then draws.
        co_await EndOf(opening);
    }
    RefreshRewards(grade);
    if (auto reached = GroupOf(grade); reached && grade < Season().MaxGrade() - 1) reached->CloseLock();
}

// --- The ladder

void CorvelleSeasonUI::RefreshRewards(int32_t shownGrade)
{
    m_Rewards.ShowEach(Season().PassRewards(), [=, this](CorvelleSeasonRewardGroup& group, const SeasonStep& step) {
        group.FreeCell->tell = group.VipCell->tell = Bind(this, &CorvelleSeasonUI::ShowTips);
        group.Refresh(step, shownGrade);
    });
    // The rows are made in the same content, so the big reward is put behind them again each time.
    bigReward->SetAsLastSibling();
    Layout::Changed(*content->Rect());
}

// Looks the grade up among the steps and takes the row at the same index. An unknown grade asks
// for index -1, so callers check the result before using it.
Ref<CorvelleSeasonRewardGroup> CorvelleSeasonUI::GroupOf(int32_t grade) const
{
    auto& steps = Season().PassRewards();
    auto found = std::ranges::find(steps, grade, [](const SeasonStep& step) { return step->grade; });
    return m_Rewards.GetItem(found == steps.end() ? -1 : static_cast<int>(found - steps.begin()));
}

// How far to scroll to reach a step. The step before it stays in sight.
float CorvelleSeasonUI::OffsetOf(int32_t grade) const
{
    // Rows change height with their curtains, so the layout is brought up to date before anything
    // is measured.
    Layout::Now();
    auto group = GroupOf(grade - 1);
    if (!group) return 0;
    constexpr float gap = 6; // the one above it is out of sight
    // Puts the row's top 6 above the edge of the padding. A top at -1000 with a padding of 244
    // gives 6 + 1000 - 244 = 762. The clamp keeps the list from running past its end, and a list
    // shorter than the view stays at 0.
    float top = gap - group->Rect()->BoundsIn(*scroll->content).Top() - content->Padding().top;
    float greatest = scroll->content->Height() - scroll->Rect()->Height();
    return std::clamp(top, 0.0f, std::max(greatest, 0.0f));
}

void CorvelleSeasonUI::LocateTo(int32_t grade)
{
    scroll->StopMovement();
    scroll->content->SetPosition({0, OffsetOf(grade)});
}

void CorvelleSeasonUI::SlideTo(float offset, float seconds, Action<> done)
{
    SetCanOption(false);
    scroll->StopMovement();
    AnchorYTo(scroll->content->Owner(), offset, seconds).OnComplete(Bind(this, [this, done] {
        // Input is released before done runs, so done may block it again.
        SetCanOption(true);
        done();
    }));
}

void CorvelleSeasonUI::ShowTips(const std::vector<RewardItem>& rewards, const std::string& text,
                                const CorvelleSeasonReward& at)
{
    using M = UserModel;
    // Any tap that reaches this ends the guide for the pass, even one with nothing to say, hence
    // the order of these two lines.
    NewPlayerGuideUI::CloseGuide(M::CorvelleSeasonClickVip, M::Dimen4, M::Dimen5, true);
    if (rewards.empty() && text.empty()) return;
    bool isHigh = at.Rect()->BoundsIn(*Rect()).Centre().y > 0;
    tips->RefreshContext(rewards, text, at.IsFree(), isHigh, tips->PlaceOf(at.Owner()), {});
    tips->ShowHide(true);
    m_TipsMask->SetTint({0.165f, 0.09f, 0.25f, 0.28f});
    // Switched on directly and not through SetCanOption: m_CanOption stays true, which lets
    // ClickMask close the tips.
    m_TipsMask->Owner().SetActive(true);
}

void CorvelleSeasonUI::ClickMask()
{
    // Here the mask is blocking input for an animation, so a tap on it must do nothing.
    if (!m_CanOption) return;
    tips->ShowHide(false);
    SetCanOption(true);
}

// --- Guides

bool CorvelleSeasonUI::IsGuided(int32_t step)
{
    return ProxyManager::userProxy()->CheckNewUserGuideStatus(step, UserModel::Dimen4, UserModel::Dimen5);
}

// Newcomers see the best gifts first, then the way up to them.
void CorvelleSeasonUI::BeginGuide()
{
    if (Season().CurrentGrade() > 0) return;
    constexpr float delay = 0.5f;
    if (IsGuided(UserModel::CorvelleSeasonFirstReward)) {
        LocateTo(Season().MaxGrade());
        // Stays blocked through both delays and the slide, 0.5 + 0.5 + 5 = 6 seconds, until
        // SlideTo releases it.
        SetCanOption(false);
    }
    DelayedCall(this, delay, Bind(this, [this] { ShowGuide(GuideSeasonConstants::PanelShown); }));
}

// At most one guide is started for each call, in a fixed order: first reward, beating a level, the
// pass. It is called again when a guide's status changes, which is how the next one follows.
void CorvelleSeasonUI::ShowGuide(int reason)
{
    constexpr auto form = UIFormType::CorvelleSeasonUI;
    if (IsGuided(UserModel::CorvelleSeasonFirstReward)) {
        constexpr float delay = 0.5f, slide = 5;
        auto show = Bind(this, [] { NewPlayerGuideUI::ShowFantasyPassFirstRewardGuide(form); });
        DelayedCall(this, delay, Bind(this, [this, show] { SlideTo(0, slide, show); }));
    } else if (IsGuided(UserModel::CorvelleSeasonBeatLevel) && reason != GuideSeasonConstants::NoReason) {
        NewPlayerGuideUI::ShowFantasyPassBeatLevelGuide(form);
    } else if (IsGuided(UserModel::CorvelleSeasonClickVip)) {
        NewPlayerGuideUI::ShowFantasyPassClickVipGuide(form);
    }
}

// --- The pass and the coin bank

void CorvelleSeasonUI::RefreshPurchase()
{
    bool isBought = Season().IsPassPurchased();
    subscribeButton->Get<UIGrayGroup>()->SetGray(isBought);
    subscribed->SetActive(isBought);
    bigRewardLock->SetActive(!isBought);
    for (auto& button : activateButtons) button->SetActive(!isBought);
    for (auto& button : claimButtons) {
        button->SetActive(isBought);
        // Once the pass is bought the button is there, but grey until the coin bank can be
        // claimed.
        button->Get<UIGrayGroup>()->SetGray(!Season().CanClaimCoinBank());
    }
    auto row = CorvelleSeasonManager::PassShopItem();
    // Without a shop entry the price is left blank.
    for (auto& text : priceTexts) text->SetText(row ? LocalPriceData::Of(*row).price_string : "");
}

void CorvelleSeasonUI::RefreshCoinBank()
{
    constexpr int32_t all = CorvelleSeasonManager::COIN_BANK_NUM;
    float progress = Season().GetCoinBankProgress();
    for (auto& text : coinBankTexts)
        text->SetText(Format("{0}/{1}", static_cast<int32_t>(progress * static_cast<float>(all)), all));
    for (auto& bar : coinBankBars) bar->SetFillAmount(progress);
}

void CorvelleSeasonUI::ClickPurchase()
{
    using M = UserModel;
    NewPlayerGuideUI::CloseGuide(M::CorvelleSeasonClickVip, M::Dimen4, M::Dimen5, true);
    if (Season().IsPassPurchased()) return UIManager::Toast(GameEntry::Localization()->Get("30470"));
    constexpr int32_t fromLadder = 111;
    // Captures nothing of this screen, so it can run after the screen has closed. If it is open,
    // Listen's handler answers by sliding to the top.
    auto shown = [] { EventManager::Instance().NotifyEvent(Event::FantasyPassPurchasedStatusChangedAfterAnimation); };
    BusinessManager::Instance().BuyProduct(CorvelleSeasonManager::PurchaseId(), {}, fromLadder, {}, shown);
}

void CorvelleSeasonUI::ClickCoinBank()
{
    if (Season().GetCoinBankProgress() < 1) return UIManager::Toast(GameEntry::Localization()->Get("30469"));
    // Reached with a full bank that cannot be claimed, for which there is no message.
    if (!Season().CanClaimCoinBank()) return;
    // Marked as claimed before the coins are given, so a second tap stops at the check above.
    // RefreshPurchase then updates the grey of the buttons.
    Season().SetCoinBankClaimed();
    Claim("pass_coin_bank", {CorvelleSeasonManager::CoinBank()}).Title(GameEntry::Localization()->Get("30049")).Take();
    RefreshPurchase();
}

} // namespace NerioGame
