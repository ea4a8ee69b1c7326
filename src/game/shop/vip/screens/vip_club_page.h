#pragma once

#include "engine/core/fields.h"
#include "engine/core/timer.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/shop/vip/vip_level_data.h"

namespace NerioGame {

// One club's page: how to join, or what a member may take today and how long it lasts
class VipClubPage : public Component
{
    FIELDS(VipClubPage, Component, level, content, offer, member, clock, txtCountDown, btnClaim, btnClaimGray,
           txtRewardCountDown, txtBalance, startReady, startLater, coinStart)
public:
    void Refresh();
    void SlideIn(int direction); // from the right when 1, from the left when -1

    VipLevel level = VipLevel::Sliver;
    Ref<Object> content;               // the sheet and what lies on it
    Ref<Object> coinStart, startReady; // between them flies what a club costs

protected:
    void Activated() override;
    void Deactivated() override { seconds.Cancel(); }

private:
    void ShowCountDowns();

    Ref<Object> offer, member; // one of them shows
    Ref<Object> clock, btnClaim, btnClaimGray, startLater;
    Ref<Text> txtCountDown, txtRewardCountDown;
    Ref<Text> txtBalance; // of what opens the club; the Crown Club has none of these
    TimerHandle seconds;
};

} // namespace NerioGame
