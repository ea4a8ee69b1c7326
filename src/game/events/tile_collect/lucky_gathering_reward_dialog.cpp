/*
 * Lists the gifts of the present round and opens a bubble for a tapped box. OnInit sets up the
 * cell pool; OnOpen hides the bubble, fills the cells and starts the scroll to the present gift. A
 * cell reports a tap through `tell`, which leads to ShowTips; the bubble and the mask behind it
 * are switched together.
 */
#include "game/events/tile_collect/lucky_gathering_reward_dialog.h"

#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckyGatheringRewardDialog);

void LuckyGatheringRewardDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    rewardCells.Init(itemTemplate, itemParent, true);
}

void LuckyGatheringRewardDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // A bubble left open at the last closing mustn't show again.
    MaskButton();
    UpdateList();
    StartRoutine(DelayScroll());
}

void LuckyGatheringRewardDialog::UpdateList()
{
    rewardCells.ShowEach(TileCollectManager::Instance().Rows(), [this](CollectRewardCell& cell, auto* row) {
        cell.SetData(*row);
        cell.tell = Bind(this, &LuckyGatheringRewardDialog::ShowTips);
    });
}

// Scrolls to the current gift, once the list has been laid out.
Routine LuckyGatheringRewardDialog::DelayScroll()
{
    constexpr int atTheEnd = 24;
    co_await Seconds(0.1);
    int step = TileCollectManager::Instance().GetCurrentStep();
    float way = static_cast<float>(step - 1) / TileCollectManager::lastLevel;
    // Runs from 1 at the first gift towards 0: step 11 gives 1 - 10/25 = 0.6. From step 24 on it
    // goes straight to the end.
    scrollRect->SetPositionY(step >= atTheEnd ? 0 : 1 - way);
}

// --- What is in a box

void LuckyGatheringRewardDialog::ShowTips(const CollectRewardCell& cell, int level)
{
    Vec2 place = m_GiftTipsReward->PlaceOf(cell.Icon());
    m_GiftTipsReward->RefreshContext(TileCollectManager::Instance().GetRewardList(level), "", true, place.y > 0, place,
                                     {});
    m_GiftTipsReward->ShowHide(true);
    buttonMask->SetActive(true);
}

void LuckyGatheringRewardDialog::MaskButton()
{
    m_GiftTipsReward->ShowHide(false);
    buttonMask->SetActive(false);
}

// --- The way on

void LuckyGatheringRewardDialog::OpenLuckyGatheringDialog()
{
    UIExtension::CloseUIForm(*this);
    UIExtension::OpenUIForm(UIFormType::LuckyGatheringDialog);
}

} // namespace NerioGame
