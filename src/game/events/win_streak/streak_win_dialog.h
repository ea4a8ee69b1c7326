#pragma once

#include <vector>

#include "engine/ui/scroll_view.h"
#include "game/events/common/corvelle_season_tips.h"
#include "game/events/win_streak/win_level_item.h"
#include "game/events/win_streak/win_streak_reward_box.h"
#include "game/framework/listening.h"
#include "game/shop/rewards/reward_item_cell.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

struct StreakWinDialogOpenData
{
    Action<> closed;
};

// The ladder of a win streak: a measuring tape with a mark for each win, down which the dog rides past the boxes. It
// shows what has changed since it was last seen, and hands out what the boxes hold.
class StreakWinDialog : public BaseDialog
{
    FIELDS(StreakWinDialog, BaseDialog, scrollView, itemsParent, itemCell, boxItem, bottomBox, manRect, txtCurWinCount,
           imgBottomBox, bottomBoxOpen, txtBigBox, bigBoxCells, tips, mask)
    ACTIONS(OnCloseClick, ClickBigBox, ClickMask)
public:
    void OnCloseClick();
    void ClickBigBox();
    void ClickMask();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    // The tape
    void Build();
    void BuildBigBox(const DRStreakWinReward& row);
    void LabelRungs();
    float PlaceOf(int count) const;          // of the dog, from the tape's upper end
    float ScrollPositionOf(int count) const; // with the dog in sight
    void PutDogAt(int count);

    // The ride
    Routine DOScroll();
    void RideTo(int count);
    Routine UpdateItem(int steps);
    void TakeBoxes(const Action<>& next);
    void ShowTaken();

    // The guide to the last box
    Routine BeginGuide();
    void OnGuideChanged(int reason);
    Routine LeadBack();

    void ShowRewardTips(const std::vector<RewardItem>& rewards, const Object& target);

    Ref<ScrollView> scrollView;
    Ref<Object> itemsParent;
    Ref<WinLevelItem> itemCell;
    Ref<Object> boxItem;   // what `WinLevelItem::AddRewardBox` copies
    Ref<Object> bottomBox; // the tape's end
    Ref<Rectangle> manRect;
    Ref<Text> txtCurWinCount;

    Ref<Image> imgBottomBox; // the last box is always in sight
    Ptr<Sprite> bottomBoxOpen;
    Ref<Text> txtBigBox;
    std::vector<Ref<RewardItemCell>> bigBoxCells;
    Ref<CorvelleSeasonTips> tips;
    Ref<Object> mask; // a tap beside the tips

    PooledItemList<WinLevelItem> rungs; // one a win
    std::vector<Ref<WinStreakRewardBox>> boxes;
    std::vector<RewardItem> bigBoxRewards;
    Listening listening;
    bool isGuiding = false; // to the last box; then the way back follows
    bool isLeadingBack = false;
};

} // namespace NerioGame
