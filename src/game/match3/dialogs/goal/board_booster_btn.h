#pragma once

#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"

namespace NerioGame {

enum class BoardBoosterBtnStatus : int32_t
{
    BoardBoosterBtnStatusLock = 1,
    BoardBoosterBtnStatusNotEnough,
    BoardBoosterBtnStatusEnoughDeselect,
    BoardBoosterBtnStatusEnoughSelected
};

// A booster to take along into the next level. What the player sees is what the store says: ticked ones stay so until
// the level begins.
class BoardBoosterBtn : public Component
{
    FIELDS(BoardBoosterBtn, Component, BgDefault, BgGray, BgSelect, IconBg, IconImg, IconRight, ColorBomb, Bomb,
           HorizontalBob, CountBg, GouSprite, BigLockSprite, AddSprite, countText, lockedUntil, addTimeObj,
           leftTimeText)
    ACTIONS(ClickBtn)
public:
    using BoosterType = MatchGame::Common::BoosterType;

    void RefreshUI(BoosterType type, Action<> onBoughtByAdvert = {});
    void ClickBtn();
    BoardBoosterBtnStatus Status() const { return status; }

private:
    void RefreshStatus();
    void SetStatus(BoardBoosterBtnStatus newStatus);
    void OfferSome();
    void OnBuySuccess(std::string_view source);
    void CountDown();
    Ptr<Sprite> Picture() const;

    BoosterType boosterType = BoosterType::BoardHorizontalBomb;
    BoardBoosterBtnStatus status = BoardBoosterBtnStatus::BoardBoosterBtnStatusLock;
    Action<> adBuyCallback;
    TimerHandle timer; // while the booster is free for a time

    Ptr<Sprite> BgDefault, BgGray, BgSelect;
    Ptr<Sprite> ColorBomb, Bomb, HorizontalBob, BigLockSprite;
    Ptr<Sprite> CountBg, GouSprite, AddSprite;
    Ref<Image> IconBg, IconImg, IconRight;
    Ref<Text> countText, lockedUntil, leftTimeText;
    Ref<Object> addTimeObj;
};

} // namespace NerioGame
