/*
 * A dialog with a countdown, a scrolling list of the ladder's gifts and a button to buy the pass,
 * whose clock runs from opening to closing.
 */
#pragma once

#include "engine/core/timer.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "game/events/season/ladder/corvelle_season_reward.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// The season's last minutes, for those without the pass: all that it still brings.
class CorvelleSeasonAlertDialog : public BaseDialog
{
    FIELDS(CorvelleSeasonAlertDialog, BaseDialog, countdown, buyText, scroll, content, cell)
    ACTIONS(ClickBuy)
protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void AfterScaleAnimation(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void Tick();
    Routine ScrollToTop();
    void ClickBuy();

    Ref<Text> countdown, buyText;
    Ref<ScrollView> scroll;
    Ref<Object> content;
    Ref<CorvelleSeasonReward> cell;
    // Set up once with cell and content in OnInit, then filled again at each opening.
    PooledItemList<CorvelleSeasonReward> gifts;
    // Kept after opening because ClickBuy needs its product and callbacks.
    IAPSubscriptVipDialogData data;
    // Started by OnOpen and cancelled by OnClose.
    TimerHandle clock;
};

} // namespace NerioGame
