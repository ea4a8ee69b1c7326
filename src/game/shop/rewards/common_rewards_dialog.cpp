/*
 * Shows rewards in rows below a title, lights them up, and sends them flying when the player takes
 * them. It gives nothing itself: the close action from the data goes to the base dialog, and the
 * flights are only for show. OnOpen fills the cells first, since the layout, the pop-in and the
 * lights all work on the cells that result.
 */
#include "game/shop/rewards/common_rewards_dialog.h"

#include <utility>

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/player/booster_items.h"
#include "game/shop/rewards/shop_counters.h"
#include "game/ui/effects/pop_in.h"
#include "game/ui/trails/effect_move_manager.h"

namespace NerioGame {

REGISTER_TYPE(CommonRewardsDialog);

using Item = Constant::Item;
using Event = Constant::Event;

void CommonRewardsDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    // The cell pools must exist before the first SetData in OnOpen.
    itemCells->Init();
}

void CommonRewardsDialog::OnOpen(const Any& userData)
{
    m_Data = userData.As<CommonRewardsData>();
    whenClosed = m_Data.CloseAction;
    isTaken = false;
    title->SetText(m_Data.TitleStr.empty() ? GameEntry::Localization()->Get("30049") : m_Data.TitleStr);
    subTitle->SetText(m_Data.SubTitleStr);
    panel->SetActive(true);
    valueBar->SetActive(false);
    HideLights();
    itemCells->SetData(m_Data.ItemDatas, Has(m_Data.Options, CommonRewardsOptions::GlowEffect));
    std::vector<Ref<Object>> cells;
    // Collected after SetData, which decides how many cells there are and in which order.
    for (auto& cell : itemCells->Cells()) cells.push_back(cell->Owner());
    // An empty subtitle takes up no height, so the rewards get its room too.
    room->Fit(cells, m_Data.SubTitleStr.empty() ? 0 : subTitle->Rect()->Height());
    PopInOneByOne(cells, 0.2f);
    BaseDialog::OnOpen(userData);
    StartRoutine(LightUp());
}

void CommonRewardsDialog::OnClose(bool isShutdown, const Any& userData)
{
    HideLights();
    itemCells->Clear();
    BaseDialog::OnClose(isShutdown, userData);
}

// --- Light behind one or two rewards, one after the other

Routine CommonRewardsDialog::LightUp()
{
    co_await Until([this] { return AnimationFinish; });
    // It is all or none: with two lights, two rewards are both lit, but three get no light at all.
    // This also keeps the index below within the lights.
    bool isLit =
        Has(m_Data.Options, CommonRewardsOptions::ParticalBg) && m_Data.ItemDatas.size() <= m_ItemEffects.size();
    if (!isLit) co_return;
    for (size_t i = 0; i < m_Data.ItemDatas.size(); ++i) {
        // Cells come row by row, which can differ from the order of the data. That doesn't matter
        // here, as each cell gets a light and only the count has to agree.
        m_ItemEffects[i]->SetPosition(itemCells->Cells()[i]->Icon()->Position());
        m_ItemEffects[i]->SetActive(true);
        co_await EndOfFrame();
    }
}

void CommonRewardsDialog::HideLights()
{
    for (auto& light : m_ItemEffects) light->SetActive(false);
}

// --- The way out

void CommonRewardsDialog::OnGetClick()
{
    if (std::exchange(isTaken, true)) return;
    HideLights();
    // Without the trail option FlyAway isn't even called, so the panel stays up and the dialog
    // closes at once. The same delay is skipped when no reward had anywhere to fly.
    bool flies = Has(m_Data.Options, CommonRewardsOptions::TrailAnimation) && FlyAway();
    // Longer than the 0.8 s that boosters are given in Fly.
    constexpr float wholeFlight = 1.2f;
    if (flies)
        StartRoutine(DelayAction(wholeFlight, Bind(this, [this] { Close(); })));
    else
        Close();
}

bool CommonRewardsDialog::FlyAway()
{
    FadeTo(*bg, 0, 0.3f);
    valueBar->SetActive(!ShopCounters::AreShown());
    bool any = false;
    // Fly stands first on purpose: with "any || Fly(cell)" the flights would stop after the first
    // reward that flew.
    for (auto& cell : itemCells->Cells()) any = Fly(cell) || any;
    panel->SetActive(false);
    return any;
}

bool CommonRewardsDialog::Fly(Cell cell) const
{
    constexpr float boosterTime = 0.8f;
    // A cell without data counts as id 0.
    int32_t id = cell->itemData ? cell->itemData->rewardID : 0;
    switch (id) {
    case Item::Live:
    case Item::Live_Limit: return EffectMoveManager::ShowLiveAnimation(cell->Icon(), liveCellIcon, 0.7f);
    case Item::Diamond:
        return EffectMoveManager::ShowDiamondAnimation(
            cell->Icon(), ShopCounters::Find(ShopCounters::Diamonds, diamondCellIcon), false,
            ShopCounters::Announcing(Event::UserDataDiamondChangeNotify));
    case Item::Coin:
        return EffectMoveManager::ShowCoinAnimation(cell->Icon(), ShopCounters::Find(ShopCounters::Coins, coinCellIcon),
                                                    false, ShopCounters::Announcing(Event::UserDataCoinChangeNotify));
    // These have no counter to go to, so the cell's own icon is passed as the target as well, as
    // for the boosters below.
    case Item::FrenzyGift: return EffectMoveManager::ShowFrenzyCrushAnim(cell->Icon(), boosterTime, cell->Icon());
    }
    // The limited boosters are tested as a span of ids, so this relies on their numeric order: a
    // new id between the two ends counts as a booster too.
    bool isBooster = IsForUseInLevels(id) || IsForStartOfLevels(id) ||
                     (id >= Item::BoardHorizontalBomb_Limit && id <= Item::limit_Step5);
    return isBooster && EffectMoveManager::ShowBoosterAnim(cell->Icon(), boosterTime, cell->Icon(), false);
}

} // namespace NerioGame
