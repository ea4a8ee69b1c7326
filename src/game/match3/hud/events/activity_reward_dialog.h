#pragma once

#include <map>
#include <vector>

#include "engine/ui/button.h"
#include "game/events/gather_item/gather_item_progress.h"
#include "game/match3/hud/boosters/buy_booster_btn.h"
#include "game/shop/rewards/item_cells.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct ActivityRewardDialogData
{
    Action<> CloseBlock;
    GatherItemActivityMgr::Tasks Tasks; // that the level has completed
    Ref<GatherItemProgress> progress;   // the level's bar
    int32_t Owed = 0;                   // the number under which their rewards are owed already
};

// What the tasks of a level have brought. A single reward jumps out of the level's bar, and the next one into it;
// several are shown as a list. A tap sends them to where the player keeps them.
class ActivityRewardDialog : public BaseDialog
{
    FIELDS(ActivityRewardDialog, BaseDialog, RewardCell, NextRewardCell, Mask, Pannel, TitleImage, TextLab, ParticleObj,
           ExplodeParticle, MultiRewardCells, valueBar, coinCellIcon, diamondCellIcon, liveCellIcon)
    ACTIONS(TapToContinue)
public:
    void TapToContinue();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void Reset();
    void PlaySingleRewardAnim();
    void PlayMultiRewardAnim();
    void Reveal();
    void ShowMultiRewardContent();
    void HideParticles();

    void FlyAll();
    void PlayRewardAnim(Ref<Object> from, const RewardItem& reward, const Action<>& then);
    Ref<Object> ButtonOf(int32_t itemId);
    void ShowNextRewardOrJustClose();
    void PlayNextRewardToProgressBarAnim(Ptr<DRCollectItemTask> task);

    struct Place
    {
        Vec3 position;
        float scale;
    };
    Place InBar() const; // of the level's reward

    Ref<GatherItemRewardCell> RewardCell, NextRewardCell;
    Ref<Image> Mask;
    Ref<Button> Pannel; // the whole screen
    Ref<Object> TitleImage, TextLab, ParticleObj, ExplodeParticle;
    Ref<ItemCells> MultiRewardCells;
    Ref<Object> valueBar, coinCellIcon, diamondCellIcon, liveCellIcon;

    ActivityRewardDialogData data;
    std::vector<RewardItem> rewardItemList;
    int32_t debt = 0;
    bool hasTapToContinue = false;
    int rewardAnimCount = 0;
    std::map<int32_t, Ref<MatchGame::UI::BuyBoosterBtn>> BoosterBtnDic; // unseen, over the level's buttons
};

} // namespace NerioGame
