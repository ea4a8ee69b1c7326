#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/lucky_spin/lucky_spin_cell.h"
#include "game/events/lucky_spin/wheel_turn.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// The wheel of eight prizes. It opens with an int: where the player came from.
class LuckySpinDialog : public BaseDialog
{
    FIELDS(LuckySpinDialog, BaseDialog, rim, rimSprites, wheel, cell, pointer, spinArea, spinPrice, winEffect,
           rewardPanel, rewardCell, coinIcon, diamondIcon, addSliverCoinAnim)
    ACTIONS(OnClickSpin, OnCollectClick, OnDoubleCollectClick, OnCloseClick)
public:
    static constexpr int fromEntry = 1, byItself = 2;
    enum class SpinStatus
    {
        Idle,
        QuickSpin,
        SlowDown,
        WaitResponse, // it rolls out
        Success,
        Fail
    };

    static void WhenEntryHome(); // opens it once, at its first level
    SpinStatus Status() const { return m_status; }

    void OnClickSpin();
    void OnCollectClick() { GetReward(false); }
    void OnDoubleCollectClick();
    void OnCloseClick();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void Update() override;

private:
    void FillWheel();
    Routine Spin(int slot);
    void TurnTo(float angle);
    void Tick();
    void SpinOver();
    void GetReward(bool fromAd);
    void Fly(const RewardItem& reward, int silverCoins, Action<> give);

    Ref<Image> rim;
    std::vector<Ptr<Sprite>> rimSprites; // its lamps take turns
    Ref<Object> wheel;
    Ref<LuckySpinCell> cell; // the first of eight
    Ref<Object> pointer;
    Ref<Object> spinArea;
    Ref<Text> spinPrice;
    Ref<Object> winEffect;
    Ref<Object> rewardPanel;
    Ref<LuckySpinCell> rewardCell;
    Ref<Object> coinIcon, diamondIcon;
    Ref<AddSliverCoinAnim> addSliverCoinAnim;

    SpinStatus m_status = SpinStatus::Idle;
    int source_type = 0;
    PooledItemList<LuckySpinCell> cells;
    WheelTurn turn;
    float angle = 0;  // of the wheel
    float during = 0; // s that it has turned
    float m_BgUpdateDiff = 0;
    size_t m_BgSpriteIndex = 0;
};

} // namespace NerioGame
