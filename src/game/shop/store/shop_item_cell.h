#pragma once

#include <string>
#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/reward_item_cell_v1.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

struct DRShop;

// A pack on sale: what is in it, and what it costs. Diamonds and coins lie in heaps of their own, where the template
// has a place for them; the rest follows in small cells.
class ShopItemCell : public Component
{
    FIELDS(ShopItemCell, Component, title, price, formerPrice, LeftIcon, LeftText, RightIcon, RightText, bgImg,
           bgSprite, titleStyles, diamondIcon, diamondText, coinIcon, coinText, rewardTemp, rewardTrans, lives,
           livesText)
    ACTIONS(OnPurchaseClick)
public:
    virtual void RefreshUI(const DRShop& newRow);
    void OnPurchaseClick();
    static void ShowReward(RewardItemCellV1& cell, const RewardItem& reward); // marked if it is for a level's start

    Action<> sell; // in place of the shop's own way

protected:
    void Created() override;
    virtual size_t LookOf(const DRShop& newRow) const; // of `bgSprite` and `titleStyles`

    Ptr<const DRShop> row;

private:
    void ShowRewards(const std::vector<RewardItem>& rewards);

    Ref<Text> title, price, formerPrice;
    Ref<Object> LeftIcon, RightIcon; // labels such as "-80%"
    Ref<Text> LeftText, RightText;
    Ref<Image> bgImg;
    std::vector<Ptr<Sprite>> bgSprite;
    std::vector<std::string> titleStyles;
    Ref<Object> diamondIcon, coinIcon;
    Ref<Text> diamondText, coinText;
    Ref<RewardItemCellV1> rewardTemp;
    Ref<Object> rewardTrans; // where the small cells lie
    Ref<Object> lives;       // of the pack that has nothing else
    Ref<Text> livesText;
    PooledItemList<RewardItemCellV1> rewardCells;
};

} // namespace NerioGame
