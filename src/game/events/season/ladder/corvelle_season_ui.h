#pragma once

#include <string>
#include <vector>

#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "game/events/common/corvelle_season_tips.h"
#include "game/events/season/ladder/corvelle_season_reward_group.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// The season's ladder with all its gifts, the bar to the next step, the pass and the coin bank.
class CorvelleSeasonUI : public UGuiForm
{
    FIELDS(CorvelleSeasonUI, UGuiForm, header, town, title, countdown, progressBar, progressText, gradeText, gradeBadge,
           upgradeParticle, scroll, content, cell, bigReward, fixedFooter, tips, m_TipsMask, subscribeButton,
           subscribed, activateButtons, priceTexts, claimButtons, bigRewardLock, coinBankBars, coinBankTexts)
    ACTIONS(ClickQuestion, ClickPurchase, ClickCoinBank, ClickMask)
protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void SizeChanged() override { FitScreen(); }

private:
    // --- The screen as a whole
    void Listen();
    void FitScreen();
    void ChooseFooter(Vec2 position);
    void SetCanOption(bool can);
    void ClickQuestion();

    // --- The bar
    void ShowBar(int32_t crowns, int32_t total);
    void ShowGrade(int32_t reached);
    void RefreshProcess();
    Routine FillBar(int32_t from, int32_t to, int32_t total);
    Routine PlayGradeUp();
    Routine ClimbTo(int32_t grade);

    // --- The ladder
    void RefreshRewards(int32_t shownGrade);
    Ref<CorvelleSeasonRewardGroup> GroupOf(int32_t grade) const;
    float OffsetOf(int32_t grade) const;
    void LocateTo(int32_t grade);
    void SlideTo(float offset, float seconds, Action<> done = {});
    void ShowTips(const std::vector<RewardItem>& rewards, const std::string& text, const CorvelleSeasonReward& at);
    void ClickMask();

    // --- Guides
    static bool IsGuided(int32_t step);
    void BeginGuide();
    void ShowGuide(int reason);

    // --- The pass and the coin bank
    void RefreshPurchase();
    void RefreshCoinBank();
    void ClickPurchase();
    void ClickCoinBank();

    Ref<Object> header; // all that stays above the list
    Ref<Rectangle> town;
    Ref<Text> title, countdown, progressText, gradeText;
    Ref<Image> progressBar;
    Ref<Object> gradeBadge, upgradeParticle;
    Ref<ScrollView> scroll;
    Ref<VerticalGroup> content;
    Ref<CorvelleSeasonRewardGroup> cell;
    Ref<Object> bigReward, fixedFooter; // the coin bank at the ladder's end, and below the list until one is there
    Ref<CorvelleSeasonTips> tips;
    Ref<Image> m_TipsMask;
    Ref<Object> subscribeButton, subscribed, bigRewardLock;
    std::vector<Ref<Object>> activateButtons, claimButtons;
    std::vector<Ref<Text>> priceTexts, coinBankTexts;
    std::vector<Ref<Image>> coinBankBars;

    SeasonOpenData m_Data;
    PooledItemList<CorvelleSeasonRewardGroup> m_Rewards;
    bool m_CanOption = true; // input is allowed
    TimerHandle clock;
};

} // namespace NerioGame
