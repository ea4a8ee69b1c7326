#pragma once

#include <cstdint>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/events/common/corvelle_season_tips.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/endless_treasure/gift_pack_icon.h"
#include "game/events/endless_treasure/treasure_item.h"
#include "game/framework/every_second.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The chest of drawers: the next three, of which the uppermost can be opened, and the gifts for opening many.
class EndlessTreasureDialog : public BaseDialog
{
    FIELDS(EndlessTreasureDialog, BaseDialog, imageProcessBar, textCount, textGoals, spriteBorders, giftPackIcons,
           containerTreasureitem, treasureItem, transformRing, boxRewardTips, buttomHideTips, imageTouch, processlimit,
           clock, countdown)
    ACTIONS(OnCloseClick, HideTips)
public:
    // How far the bar is filled: each gift takes an equal part of it.
    float GetProcessFillAmount(const EndlessTreasureRecord& record) const;
    void OnCloseClick();
    void HideTips();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void Update() override;

private:
    static EndlessTreasureManager& Manager() { return EndlessTreasureManager::Instance(); }

    void SetView();
    void ShowCountdown();
    void RefreshGiftPack();
    Ref<TreasureItem> CreateTreasureItem(int slot);
    void ClearTreasureItems();
    void OnClickkPurchase(TreasureItem& item);
    void OnclickGiftPack(GiftPackIcon& icon);
    void ShowTips(const TreasureItem& item);
    void ShowTips(const GiftPackIcon& icon);
    void ShowBubble();

    void DoRoundNextAnima();
    void MoveUp();
    void EnableLayout(bool enabled) { containerTreasureitem->SetEnabled(enabled); }
    Tween DoFillProcessAnima();

    Ref<Image> imageProcessBar;
    Ref<Text> textCount;
    std::vector<Ref<Text>> textGoals;
    std::vector<Ptr<Sprite>> spriteBorders; // from the first drawer to the last
    std::vector<Ref<GiftPackIcon>> giftPackIcons;
    Ref<LinearGroup> containerTreasureitem;
    Ref<TreasureItem> treasureItem; // the template
    std::vector<Ref<TreasureItem>> treasureItems;
    Ref<Object> transformRing; // where the buttons are counted
    Ref<CorvelleSeasonTips> boxRewardTips;
    Ref<Object> buttomHideTips;
    Ref<Object> imageTouch;         // keeps the fingers off while something moves
    std::vector<Vec2> processlimit; // between which the bar ends in each part, so that no gift hides its end
    Ref<Object> clock;
    Ref<Text> countdown;
    Tween AnimaSequence;
    bool isAnimating = false;
    int64_t shownCycle = 0;
    EverySecond second;
};

} // namespace NerioGame
