/*
 * Shows the reward of one level, takes it on the first tap and pays it while the pieces fly to
 * their counters. OnTapToContinue books the debt through CharmGift, the Fly methods start the
 * trails, and PayAndEnd pays each kind on a timer and then closes. The number in debt links these
 * steps: it is 0 until something was taken, and OnClose uses it to settle whatever is still owed.
 */
#include "game/dressup/charm/charm_reward_dialog.h"

#include <utility>

#include "engine/core/format.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/charm/charm_gift.h"
#include "game/dressup/wardrobe/wardrobe_part.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CharmRewardDialog);

using ItemId = Constant::Item;

namespace {

constexpr std::string_view counters[] = {HomePage::diamonds, HomePage::coins};

// Whether the home page's counters can be seen. In a level and in the story, the page may be open, but out of sight.
bool HasHomesCounters()
{
    using Scene = Constant::Config;
    auto procedure = ProcedureBase::Current();
    std::string_view scene = procedure ? procedure->SceneKey() : "";
    return UIExtension::HasUIForm(UIFormType::MainPageUI) && scene != Scene::CandyScene && scene != Scene::StoryScene;
}

// Picks the target of a flight. If the result is null, the callers pay at once instead of flying.
Ref<Object> Counter(std::string_view ofHome, Ref<Object> own)
{
    return HasHomesCounters() ? HomePage::At(ofHome) : own;
}

} // namespace

void CharmRewardDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    rewardData = userData.As<CharmRewardDialogData>();
    reward = rewardData.Reward;
    // Both are reset here, as a form that is opened again would otherwise ignore the tap or settle
    // an old debt.
    isTapped = false;
    debt = 0;
    ShowReward();
    StartRoutine(RaiseCountersSoon());
}

void CharmRewardDialog::ShowReward()
{
    TxtTapToContinue->SetActive(true);
    TitleLab->SetText(GameEntry::Localization()->Get("91432", reward->Level + 1));
    TxtCoinCount->SetText(Format("+{0}", reward->Coin));
    TxtDiamondCount->SetText(Format("+{0}", reward->Diamond));
    bool hasPicture = !reward->SpriteName.empty();
    if (hasPicture) SkinImage->SetSprite(AssetUtility::LoadSpriteSync(Format("DressUp/{0}", reward->SpriteName)));
    clothes->SetActive(hasPicture);
    CoinImage->SetActive(reward->Coin > 0);
    DiamondImage->SetActive(reward->Diamond > 0);
    // The dialog's own cells appear just when Counter picks their icons as targets, so a trail
    // doesn't end at a hidden cell.
    coinCell->SetActive(!HasHomesCounters());
    diamondCell->SetActive(!HasHomesCounters());
}

// --- What the player owns stays in sight

Routine CharmRewardDialog::RaiseCountersSoon()
{
    co_await Seconds(0.2f);
    RaiseCounters();
}

void CharmRewardDialog::RaiseCounters()
{
    // The highlight is tied to the dialog's depth at this moment, one above it. That is why
    // OnDepthChanged raises the counters again.
    for (auto counter : counters) HomePage::HighlightTopBarItem(Depth() + 1, counter);
}

void CharmRewardDialog::OnDepthChanged(int uiGroupDepth, int depthInUIGroup)
{
    UGuiForm::OnDepthChanged(uiGroupDepth, depthInUIGroup);
    RaiseCounters();
}

void CharmRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    UGuiForm::OnClose(isShutdown, userData);
    // Pay without a kind settles the whole debt. On a shutdown nothing is paid here.
    if (!isShutdown) ProxyManager::owedProxy()->Pay(debt); // closed before all had landed
    for (auto counter : counters) HomePage::RemoveHighlightTopBarItem(counter);
}

// --- The tap

void CharmRewardDialog::OnTapToContinue()
{
    // Yields the old value while setting the new one, so only the first tap after OnOpen gets
    // through. A second one would get 0 from Take and close the dialog in the middle of the
    // flights.
    if (std::exchange(isTapped, true)) return;
    // The debt has to be booked before the Fly methods run, since they may pay parts of it at
    // once.
    debt = CharmGift::Take(*reward, rewardData.SourceType);
    // There was nothing to take, so the dialog closes without flights. OnClaimed is still called
    // with the level.
    if (debt == 0) return OnCloseClick();
    TxtTapToContinue->SetActive(false);
    FlyCoins();
    FlyDiamonds();
    FlyClothes();
    StartRoutine(PayAndEnd());
}

// Pays each kind of reward when its first piece lands.
Routine CharmRewardDialog::PayAndEnd()
{
    auto owed = ProxyManager::owedProxy();
    // Counted from the tap, coins and diamonds are paid after 0.7 s, clothes after 0.8 s, and the
    // dialog closes after 3 s. The waits must fit the trails, as nothing here listens for their
    // landing.
    co_await Seconds(0.7f);
    // A kind that its Fly method has already paid is asked for again here, so paying must be
    // harmless when repeated.
    owed->Pay(debt, ItemId::Coin);
    owed->Pay(debt, ItemId::Diamond);
    co_await Seconds(0.1f);
    owed->Pay(debt, CharmGift::clothes);
    co_await Seconds(2.2f);
    OnCloseClick();
}

void CharmRewardDialog::OnCloseClick()
{
    rewardData.OnClaimed(reward->Level);
    Close(true);
    // By now Take has recorded the claim, so dots that are refreshed no longer count this level.
    EventManager::Instance().NotifyEvent(Constant::Event::RefreshRedDot);
}

// Rewards without a place to fly to are paid at once.

void CharmRewardDialog::FlyCoins()
{
    if (reward->Coin == 0) return;
    if (auto counter = Counter(HomePage::coins, coinCellIcon))
        TrailPlayUI::Instance().ShowCoin(CoinImage, counter, false);
    else
        ProxyManager::owedProxy()->Pay(debt, ItemId::Coin);
}

void CharmRewardDialog::FlyDiamonds()
{
    if (reward->Diamond == 0) return;
    if (auto counter = Counter(HomePage::diamonds, diamondCellIcon))
        TrailPlayUI::Instance().ShowDiamond(DiamondImage, counter, false, {}, false);
    else
        ProxyManager::owedProxy()->Pay(debt, ItemId::Diamond);
}

void CharmRewardDialog::FlyClothes()
{
    if (reward->SpriteName.empty()) return;
    // The first part decides the tab for the whole set. Without parts or a tab there is no flight,
    // and the clothes are paid right away.
    if (auto tab = reward->Skin.empty() ? nullptr : TabFor(reward->Skin.front()))
        TrailPlayUI::Instance().ShowSkinImage(SkinImage->Owner(), tab, SkinImage->Owner(), 0.8f);
    else
        ProxyManager::owedProxy()->Pay(debt, CharmGift::clothes);
}

// The tab of the open wardrobe under which the part will be found.
Ref<Object> CharmRewardDialog::TabFor(int32_t part) const
{
    auto wardrobe = UIExtension::GetUIForm(UIFormType::WardrobeDialog);
    auto row = GameEntry::DataTable()->Get<DRWardrobe>().Find(part);
    // No tab if the wardrobe isn't open or the table doesn't know the part.
    if (!wardrobe || !row) return nullptr;
    bool isMakeUp = row->Type == static_cast<int32_t>(WardrobeType::makeup);
    return wardrobe->Owner().Find(isMakeUp ? "Bottom/Tab/MainMenuButton_MakeUp" : "Bottom/Tab/MainMenuButton_Clothing");
}

} // namespace NerioGame
