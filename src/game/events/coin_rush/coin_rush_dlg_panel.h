#pragma once

#include <initializer_list>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/text.h"
#include "game/events/coin_rush/coin_rush_avatar.h"
#include "game/events/coin_rush/coin_rush_data.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The board of the race: the player's group on its soap, and what a won or a lost level does to it.
class CoinRushDlgPanel : public Component
{
    FIELDS(CoinRushDlgPanel, Component, playerRingEffects, topInfoTrans, levelEffect, playerEffect, txtLevel, txtPlayer,
           txtPrize, textCountDown, leftTopArea, rightBottomArea, playerParents, playerItem, levelPos, floatCorrugation,
           ringSinkEffect, bubbleTips, bubbleBody, txtBubbleTips, arrow, mask, rewardTrans, topInfoContent, failTip,
           continueMask)
    ACTIONS(OnCloseClick, OnTipsClick, ClickMask)
public:
    void Open(const CoinRushDialogData& opened);
    void OnCloseClick(); // a race that is won pays first
    void OnTipsClick();
    void ClickMask();

protected:
    void Deactivated() override { StopFloating(); }
    void SizeChanged() override; // of the window

private:
    void Update() override;
    void SetRemainTime();
    float HeaderHeight() const;
    void SlideInHeader();

    // --- How things stand
    bool LayOut(); // false: there is no such stage
    void ShowPlatforms();
    void GatherPlayers();
    CoinRushAvatar& AddAvatar(Vec2 place);
    void DoFloating();
    void StopFloating();
    static void PlaceAt(Object& effect, const Object& platform, float up, float scale);

    // --- What happens
    Routine DoJumpAnim();
    Routine DoFailJump();
    Routine UpdateTopInfo();
    Routine ShowWinSoon();
    void ShowWin();
    float Follow(const Object& platform, std::initializer_list<size_t> toTheLeft,
                 std::initializer_list<size_t> toTheRight);
    void Fall(size_t avatar, size_t ring);
    void Sink(Object& platform);

    // --- The first time
    void ShowLevelBubbleTips(int level);
    void ShowRewardBubbleTips();
    void ShowBubble(bool isUpsideDown, float arrowX, std::string_view textKey);

    std::vector<Ref<Object>> playerRingEffects;
    Ref<Object> topInfoTrans, topInfoContent, failTip;
    Ref<Object> levelEffect, playerEffect; // around the two numbers
    Ref<Text> txtLevel, txtPlayer, txtPrize, textCountDown;
    Ref<Object> leftTopArea, rightBottomArea; // free water
    Ref<Object> playerParents;                // stands on a platform, and bobs with it
    Ref<CoinRushAvatar> playerItem;           // as it is, the player
    std::vector<Ref<Object>> levelPos;        // the start, then one for each stage
    Ref<Object> floatCorrugation, ringSinkEffect;
    Ref<Object> bubbleTips, bubbleBody, arrow, rewardTrans;
    Ref<Text> txtBubbleTips;
    Ref<Object> mask, continueMask;

    CoinRushDialogData data;
    std::vector<Ref<CoinRushAvatar>> avatars; // the player is the last one
    Tween floatSequence, headerSlide;
    Vec3 restingPlace{0}; // of the platform that bobs
    bool hasWinScreen = false;
    int guideStep = -1;
    EverySecond second;
};

} // namespace NerioGame
