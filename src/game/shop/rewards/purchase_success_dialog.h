#pragma once

#include <array>
#include <vector>

#include "engine/ui/layout_group.h"
#include "game/shop/rewards/purchase_success_cell.h"
#include "game/shop/rewards/reward_room.h"
#include "game/ui/base_dialog.h"
#include "game/ui/reward_data.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// What the player has bought or won, unwrapped on up to three shelves: currencies and lives, boosters for use in a
// level, boosters for its start. All of it was given before, but for what the data says is owed.
class PurchaseSuccessDialog : public BaseDialog
{
    FIELDS(PurchaseSuccessDialog, BaseDialog, panel, bg, verticalContent, firstRow, secondRow, thirdRow, itemCell,
           itemCell120, effectLight, wrapping, confetti, room, valueBar, coinCellIcon, diamondCellIcon, liveCellIcon,
           PurchaseBoosterPos, PurchsaeIitle, CommonTitle, EmailImage, lifeNoConsumeSprite)
    ACTIONS(OnGetClick)
public:
    using Data = PurchaseSuccessData;
    using ShowType = Data::ShowType;

    void DirectShowReward(const std::vector<RewardItem>& rewards);
    static RewardItemType GetRewardItemType(int32_t rewardId);

    void OnGetClick();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    static constexpr size_t rowCount = 3;
    using Cell = Ref<PurchaseSuccessCell>;
    using Shelves = std::array<std::vector<ShopRewardDisplayItem>, rowCount>;

    static Shelves OnShelves(const std::vector<RewardItem>& rewards);
    std::vector<RewardItem> RewardsToList() const;
    bool ShowEndlessLives();
    void ShowTitle();
    void Unwrap();

    // The way out
    Cell FindCell(RewardItemType type) const; // nothing also when it can't fly
    void FlyAway();
    void FlyCurrencies();
    void FlyBoosters();
    void FlyCrystals();

    Ref<Object> panel, verticalContent, effectLight, wrapping, confetti;
    Ref<Image> bg;
    Ref<RewardRoom> room;
    Ref<GridGroup> firstRow, secondRow, thirdRow;
    Cell itemCell, itemCell120; // the second one for endless lives alone
    Ref<Object> valueBar, coinCellIcon, diamondCellIcon, liveCellIcon, PurchaseBoosterPos;
    Ref<Object> PurchsaeIitle, CommonTitle, EmailImage;
    Ptr<Sprite> lifeNoConsumeSprite;

    std::array<PooledItemList<PurchaseSuccessCell>, rowCount> rows;
    Data data;
    bool Clicked = false;
};

} // namespace NerioGame
