#pragma once

#include "engine/core/routine.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/home/chapter_reward/chapter_clothes.h"
#include "game/home/chapter_reward/chapter_finish_skin_item.h"
#include "game/ui/ugui_form.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// The end of a chapter: a gift box flies in, a tap opens it, the next ones take what was in it and what she has worn.
// Then the story goes on.
class ChapterCompleteRewardDialog : public UGuiForm
{
    FIELDS(ChapterCompleteRewardDialog, UGuiForm, Background, Panel, Panel2, GiftBox, GiftBoxFinalPos, GiftBoxBgLight,
           GiftBoxOpen, GiftBoxLand, TitleImg, DiamondImage, EnergyImage, SliverCoinImage, TxtDiamondCount,
           TxtEnergyCount, TxtSliverCoinNum, TxtTapToOpen, TxtTapToContinue, SkinCell, SkinCellParent, lockSkinCell,
           lockSkinCellParent)
    ACTIONS(OnTapToContinue)
public:
    static void Open(Vec3 giftBoxFromPos); // the place in the world where the box comes from

    void OnTapToContinue();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    enum class State
    {
        BoxClosed,
        RewardsShown,
        ClothesShown,
        Leaving
    };

    void ResetView();
    void PlayStartAnimation(Vec3 from);
    void LandGiftBox();

    void OpenGiftBox();
    void ShowRewards();
    void TakeRewards();
    void GoOnToClothes(); // if there are enough to show
    void TakeClothes();
    void FlyClothes(Object& wardrobe);
    void TapColse(); // on to the story

    void ShowFor(Ref<Object> effect, float seconds);
    Routine DelayDo(float seconds, Action<> action);
    void After(float seconds, Action<> action) { StartRoutine(DelayDo(seconds, std::move(action))); }

    Ref<Image> Background;
    Ref<Object> Panel, Panel2; // the box and what was in it; the clothes
    Ref<Object> GiftBox, GiftBoxFinalPos, TitleImg;
    Ref<Object> GiftBoxBgLight, GiftBoxOpen, GiftBoxLand;
    Ref<Object> DiamondImage, EnergyImage, SliverCoinImage;
    Ref<Text> TxtDiamondCount, TxtEnergyCount, TxtSliverCoinNum;
    Ref<Text> TxtTapToOpen, TxtTapToContinue;
    Ref<ChapterFinishSkinItem> SkinCell, lockSkinCell;
    Ref<Object> SkinCellParent, lockSkinCellParent;

    PooledItemList<ChapterFinishSkinItem> SkinCellList, lockSkinCellList; // what she wears; what else was offered
    ChapterClothes clothes;
    State m_State = State::BoxClosed;
    bool m_ClickDisable = false;
};

} // namespace NerioGame
