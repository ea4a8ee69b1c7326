/*
 * Draws one gift of a ladder step, answers taps on it and hands it over. Refresh stores the step
 * and the grade to be shown, and later taps and claims are judged by these two. The free and the
 * pass side share the same objects, so each side's refresh sets the visibility of them all. Taking
 * marks the gift claimed with the season first and then gives it; a free gift that has a bonus is
 * left to the dialog. What is to be said about a tapped gift goes out through tell, which the
 * owner must set.
 */
#include "game/events/season/ladder/corvelle_season_reward.h"

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/ladder/wiggle.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/claim.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonReward);

static std::string Words(std::string_view key)
{
    return GameEntry::Localization()->Get(key);
}

static void Take(std::vector<RewardItem> rewards)
{
    Claim("pass", std::move(rewards)).Title(Words("30049")).Take();
}

// --- What it shows

void CorvelleSeasonReward::Refresh(const SeasonStep& ofStep, int32_t shownGrade)
{
    step = ofStep;
    m_globalGrade = shownGrade;
    if (m_Free)
        RefreshFree();
    else
        RefreshPass();
    constexpr float aside = -35;
    // This reads the visibility that RefreshFree or RefreshPass has just set, so it has to come
    // after them. With any one of the four beside it, the gift moves from 0 to -35.
    bool isAlone = true;
    for (auto& beside : {claimedMark, Ref<Object>(bonusArea->Owner()), Ref<Object>(claimButton->Owner()),
                         Ref<Object>(bonusButton->Owner())})
        isAlone = isAlone && !beside->IsActiveItself();
    gift->Rect()->SetPosition({isAlone ? 0 : aside, 0});
    float strength = claimedMark->IsActiveItself() ? 0.5f : 1;
    for (auto& given : {gift, bonusArea}) given->SetAlpha(strength);
}

void CorvelleSeasonReward::ShowGift(const RewardItem& reward)
{
    item->Refresh(reward, false);
}

void CorvelleSeasonReward::RefreshFree()
{
    bool hasBonus = step->bonus_reward.has_value();
    // The bonus has three stages. Before the free gift is claimed bonusArea previews it, between
    // the two claims bonusButton offers it, and after both bonusArea is back, at half strength
    // under the claimed mark.
    bool isBonusOpen = hasBonus && step->free_claim && !step->bonus_claim;
    if (step->free_reward) ShowGift(*step->free_reward);
    if (hasBonus) bonusItem->Refresh(*step->bonus_reward, false);
    item->Owner().SetActive(step->free_reward.has_value());
    box->Owner().SetActive(false);
    claimedMark->SetActive(step->free_claim && (!hasBonus || step->bonus_claim));
    claimButton->Owner().SetActive(IsReached() && step->free_reward && !step->free_claim);
    bonusArea->Owner().SetActive(hasBonus && !isBonusOpen);
    bonusButton->Owner().SetActive(isBonusOpen);
    lock->SetActive(false);
    vipGlow->SetActive(false);
}

void CorvelleSeasonReward::RefreshPass()
{
    // No rewards show neither picture, one shows the item, and two or more show the box.
    bool isBought = Season().IsPassPurchased(), isBox = step->pass_rewards.size() > 1;
    item->Owner().SetActive(step->pass_rewards.size() == 1);
    box->Owner().SetActive(isBox);
    if (item->Owner().IsActiveItself()) ShowGift(step->pass_rewards.front());
    if (isBox) {
        auto picture = Season().GetBoxSprite(step->box_image);
        if (!picture) Log::Error("Cant find Icon ,Icon Path ={0}", step->box_image);
        box->SetSprite(picture);
    }
    claimedMark->SetActive(step->pass_claim);
    claimButton->Owner().SetActive(IsReached() && isBought && !step->pass_claim && !step->pass_rewards.empty());
    lock->SetActive(!isBought && !step->pass_claim);
    vipGlow->SetActive(!isBought);
    bonusArea->Owner().SetActive(false);
    bonusButton->Owner().SetActive(false);
}

// --- It is tapped

void CorvelleSeasonReward::ClickCell()
{
    if (!CanHandleClick) return;
    if (m_Free)
        ClickFree();
    else
        ClickPass();
}

void CorvelleSeasonReward::ClickFree()
{
    if (step->free_claim) {
        // While the bonus is still open a tap says nothing, as bonusButton is there to offer it.
        if (step->bonus_claim || !step->bonus_reward) tell({}, Words("30197"), *this);
    } else if (IsReached()) {
        // A tap on the cell itself does not claim; that is left to claimButton.
        EndFirstGuide();
    } else {
        tell({}, Words("30194"), *this);
    }
}

void CorvelleSeasonReward::ClickPass()
{
    if (step->pass_claim) return tell({}, Words("30197"), *this);
    bool isBought = Season().IsPassPurchased();
    std::string text;
    if (isBought)
        text = IsReached() ? "" : Words("30194");
    else
        text = Words(IsReached() ? "30262" : "30261");
    if (!isBought) Wiggle(*lock, 0.08f);
    // Contents are sent along only for a box, since a single reward is already in view. A bought,
    // reached, single gift thus sends an empty list and an empty text, which the receiver has to
    // accept.
    tell(step->pass_rewards.size() > 1 ? step->pass_rewards : std::vector<RewardItem>(), text, *this);
}

void CorvelleSeasonReward::EndFirstGuide() const
{
    using M = UserModel;
    bool isGuided = NewPlayerGuideUI::CloseGuide(M::CorvelleSeasonFirstReward, M::Dimen4, M::Dimen5, true);
    // The ladder screen listens for this event and then looks which guide comes next.
    if (!isGuided)
        EventManager::Instance().NotifyEvent(Constant::Event::NewUserGuideStatusChanged,
                                             GuideSeasonConstants::GuideClosed);
}

// --- It is taken

void CorvelleSeasonReward::ClickClaim()
{
    if (step->grade == 0) EndFirstGuide();
    if (m_Free)
        TakeFree();
    else
        TakePass();
    // If TakeFree opened the dialog, nothing is claimed yet and this changes nothing; the refresh
    // that counts is the one handed to the dialog for its closing.
    Refresh(step, m_globalGrade);
}

void CorvelleSeasonReward::TakeFree()
{
    // The conditions of the button are checked again, because a tap can arrive after the state
    // behind it has changed. IsReached goes by the shown grade, which lags behind the season's
    // while the climb is being played.
    if (!IsReached() || step->free_claim || !step->free_reward) return;
    if (step->bonus_reward) {
        auto refresh = Bind(this, [this] { Refresh(step, m_globalGrade); });
        UIExtension::OpenUIForm(UIFormType::PassFreeBonusRewardDialog, PassFreeBonusRewardData{step, refresh});
        return;
    }
    Season().ClaimFreeReward(step->grade);
    Take({*step->free_reward});
}

void CorvelleSeasonReward::TakePass()
{
    if (!IsReached() || !Season().IsPassPurchased() || step->pass_claim) return;
    Season().ClaimPassReward(step->grade);
    Take(step->pass_rewards);
}

// Static, so that the bonus can be given when neither a cell nor the dialog is left. The check for
// bonus_claim keeps a second advert for the same step from giving it twice.
void CorvelleSeasonReward::TakeBonus(const SeasonStep& step)
{
    if (step->bonus_claim) return;
    Season().ClaimBonusReward(step->grade);
    Take({*step->bonus_reward});
}

// The reward may come when the ladder has long been closed.
void CorvelleSeasonReward::ClickBonus()
{
    // The step is held by itself because the pooled cell may show another one by then: the bonus
    // goes to the held step, while the cell is redrawn with whatever it has now.
    auto reward = [step = step, cell = Ref(this)] {
        TakeBonus(step);
        if (cell) cell->Refresh(cell->step, cell->m_globalGrade);
    };
    BusinessManager::Instance().ShowRewardedAD(bonusAdvert, Bind(&Season(), reward));
}

} // namespace NerioGame
