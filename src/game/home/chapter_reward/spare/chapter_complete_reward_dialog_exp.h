#pragma once

#include "game/dressup/chapters/chapter_clothes.h"
#include "game/dressup/chapters/chapter_finish_skin_item.h"
#include "game/framework/prelude.h"
#include "game/home/chapter_reward/chapter_gift_box_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// The same in another layout: clothes, coins and lives lie side by side, and one tap takes them all.
class ChapterCompleteRewardDialogExp : public ChapterGiftBoxDialog
{
    FIELDS(ChapterCompleteRewardDialogExp, ChapterGiftBoxDialog, SkinCell, SkinCellParent)
public:
    static void Open(Vec3 giftBoxFromPos);

protected:
    void OnInit(const Any& userData) override;
    void ResetView() override;
    void OnBoxOpened() override;
    void TakeNext() override;

private:
    std::vector<ChapterRewardRecord> Rewards() const;
    void FlyRewards();

    Ref<ChapterFinishSkinItem> SkinCell;
    Ref<Object> SkinCellParent;
    PooledItemList<ChapterFinishSkinItem> SkinCellList;
    ChapterClothes clothes;
};

} // namespace NerioGame
