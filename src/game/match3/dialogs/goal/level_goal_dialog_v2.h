#pragma once

#include "game/match3/dialogs/goal/board_booster_btn.h"
#include "game/match3/dialogs/goal/level_goal_dlg_v1.h"
#include "game/match3/dialogs/goal/step5_limit_btn.h"
#include "game/shop/vip/add_sliver_coin_anim.h"

namespace NerioGame {

// The dialog before a level, with boosters to take along. What is ticked goes to the level through `BoosterInventory`.
class LevelGoalDialogV2 : public LevelGoalDlgV1
{
    FIELDS(LevelGoalDialogV2, LevelGoalDlgV1, PlayAndAdBtnContain, PlayBtn, btnAdTxt, btnPlayTxt, btnPlayTxt1,
           LeftBoosterBtn, MidBoosterBtn, RightBoosterBtn, m_Step5LimitInfo, addSliverCoinAnim)
    ACTIONS(ClickAdBtn)
public:
    void OnPlayButtonPressed() override;
    void ClickAdBtn(); // for an advert, all three boosters come along

protected:
    void OnOpen(const Any& userData) override;
    float GetDialogHeight(bool isHard) const override;

private:
    void ShowWaysToPlay();
    void ShowBoosters();
    Routine ShowBoosterGuide();
    void ShowAddSliverAnim();

    Ref<Object> PlayAndAdBtnContain, PlayBtn; // one of them is shown
    Ref<Text> btnAdTxt, btnPlayTxt, btnPlayTxt1;
    Ref<BoardBoosterBtn> LeftBoosterBtn, MidBoosterBtn, RightBoosterBtn;
    Ref<Step5LimitBtn> m_Step5LimitInfo;
    Ref<AddSliverCoinAnim> addSliverCoinAnim;
};

} // namespace NerioGame
