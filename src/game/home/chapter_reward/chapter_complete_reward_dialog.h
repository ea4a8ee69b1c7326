#pragma once

#include "engine/ui/text.h"
#include "game/dressup/chapters/chapter_clothes.h"
#include "game/dressup/chapters/chapter_finish_skin_item.h"
#include "game/framework/prelude.h"
#include "game/home/chapter_reward/chapter_gift_box_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// What a finished chapter brings: a tap takes diamonds, lives and silver coins, the next one what she has worn.
class ChapterCompleteRewardDialog : public ChapterGiftBoxDialog
{
    FIELDS(ChapterCompleteRewardDialog, ChapterGiftBoxDialog, Panel2, DiamondImage, EnergyImage, SliverCoinImage,
           TxtDiamondCount, TxtEnergyCount, TxtSliverCoinNum, SkinCell, SkinCellParent, lockSkinCell,
           lockSkinCellParent)
public:
    static void Open(Vec3 giftBoxFromPos); // the place in the world where the box comes from

protected:
    void OnInit(const Any& userData) override;
    void ResetView() override;
    void OnBoxOpened() override;
    void TakeNext() override;

private:
    void TakeRewards();
    void GoOnToClothes(); // if there are enough to show
    void TakeClothes();
    void FlyClothes(Object& wardrobe);

    Ref<Object> Panel2; // the clothes
    Ref<Object> DiamondImage, EnergyImage, SliverCoinImage;
    Ref<Text> TxtDiamondCount, TxtEnergyCount, TxtSliverCoinNum;
    Ref<ChapterFinishSkinItem> SkinCell, lockSkinCell;
    Ref<Object> SkinCellParent, lockSkinCellParent;

    PooledItemList<ChapterFinishSkinItem> SkinCellList, lockSkinCellList; // what she wears; what else was offered
    ChapterClothes clothes;
};

} // namespace NerioGame
