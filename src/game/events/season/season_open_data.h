#pragma once

#include <string_view>

#include "engine/core/action.h"
#include "game/data/rows/dr_shop.h"
#include "game/events/season/corvelle_season_grade_reward.h"
#include "game/framework/prelude.h"

// What the season's screens open with
namespace NerioGame {

// The ladder
struct SeasonOpenData
{
    static constexpr int FromHome = 1, FromStart = 2, FromLevel = 3;

    // A win that reached a new grade: the bar and the grade before it, to go on from there
    bool playAni = false;
    int32_t lastCrown = 0, lastTotalCrown = 0, lastGrade = 0;
    int source = FromHome;
    Action<> closeCallBack; // after the player has closed it
};

// A season begins or is over.
struct SeasonOpenOverData
{
    static constexpr int closed = 0, play = 1;

    bool isOpen = false;
    Action<int> closeAction; // once, with the way in which the player left
};

// Its last minutes
struct IAPSubscriptVipDialogData
{
    Ptr<DRShop> VipReward; // the offer
    Action<> OnCloseAction;
    int source_type = 0;
    Action<> PurchaseSuccessAction, PurchaseSuccessCloseAction;
    bool PurchaseSuccessDialogEnterMutexQueue = false;
};

// A gift with a second one for an advert
inline constexpr std::string_view bonusAdvert = "tu_pass_bonus_reward_r";
struct PassFreeBonusRewardData
{
    SeasonStep gradeReward;
    Action<> onClosed;
};

} // namespace NerioGame
