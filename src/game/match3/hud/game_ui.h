#pragma once

#include "engine/assets/template.h"
#include "game/events/gather_item/gather_item_progress.h"
#include "game/framework/listening.h"
#include "game/match3/hud/boosters/buy_booster_btn.h"
#include "game/match3/hud/boosters/match_prop_use_desc.h"
#include "game/match3/hud/boosters/prop_fly_in.h"
#include "game/match3/hud/gift_area.h"
#include "game/match3/hud/goals/goal_ui.h"
#include "game/match3/hud/match_game_top_canvas.h"
#include "game/match3/hud/pet_avatar.h"
#include "game/match3/hud/screen_effects.h"
#include "game/shop/vip/add_sliver_coin_anim.h"

namespace MatchGame::UI {

// What surrounds the board: goals, moves, the dog, boosters. The level tells it what to show.
class GameUi : public Component
{
    FIELDS(GameUi, Component, goalUi, goalPrefab, movesAmountText, limitUnitText, levelHeadlineText, goalTitleText,
           click2QuitAwardingText, topBar, topBarBgNew, topBarGoalBg, topBaDogBg, topBarBgSprites, topBarGoalBgSprites,
           topBarDogBgSprites, dog, bottomBarRect, BottomBtnsNew, flyIn, LeftMoveEffect, tips, effectMask,
           dogRewardFallEffect, dogRewardSprite, matchPropsDesc, BallonView, topCanvas, addSliverCoinAnim,
           CollectItemProgreeBar, TestButton)
    ACTIONS(ShowDebugDialog)
public:
    using Boosters = std::vector<BoosterType>;

    // --- The top bar
    void SetGoals(const CandyGoals& goals, int levelNumber, bool animate, float seconds, Action<> done);
    void UpdateGoals(const MatchGameState& state) { goalUi->UpdateGoals(state); }
    void UpdateTopbar(); // its colours tell how hard the level is
    void ShowLeftMoveEffect(bool show) { LeftMoveEffect->SetActive(show); }
    void PlayDog(DogState state) { dog->PlayDog(state); }
    void ReassureDog() { dog->Reassure(); }
    void CoverTopBar(Object& words) const; // there they hide nothing that can be tapped
    MatchGameTopCanvas& Menu() const { return *topCanvas; }

    // --- The bottom bar
    void UpdateBottomBarPos(); // above the banner
    void ControlBottomBtnEnable(bool enable);
    const std::vector<Ref<BuyBoosterBtn>>& BottomBtns() const { return BottomBtnsNew; } // by `BoosterType`
    Ref<BuyBoosterBtn> BottomBtn(BoosterType type) const; // nothing for those that have none
    void RefreshBoosterButtons();                         // their counts
    void RefreshBoosterButtonsEffect(bool shine);
    void ShowBoosterDescription(const Ref<IBuyBoosterButton>& button); // of the armed one
    void HideBoosterDescription();
    void ShowBallon(); // what it gives is armed at once
    void DismissBallon() { BallonView->StopAnimation(); }

    // --- What flies in. `done` always comes.
    void ShowAnimation(const Boosters& boosters, int addedMoves, bool darkens, Action<> done);
    void ShowAnimation(const Boosters& boosters, Action<> done, float beginScale = -1); // to buttons
    void ShowConsecutiveSuccessRewardEffect();
    void ShowAddSliverAnim();
    void OpenTipsObj() { tips->Run(); } // five moves are left
    void StopTipsObj() { tips->Stop(); }
    void ShowEffectMask() { effectMask->Show(); }
    void EffectMaskPlay() { effectMask->Play(); }
    void ShowDebugDialog();

    Ref<GoalUi> goalUi;
    Ref<Text> movesAmountText, limitUnitText, levelHeadlineText, goalTitleText;
    Ref<Object> click2QuitAwardingText;
    Ref<GatherItemProgress> CollectItemProgreeBar; // hidden

protected:
    void Created() override;
    void Started() override;
    void SizeChanged() override; // of the window
    void Destroyed() override { listening.End(); }

private:
    struct RoomBesideBoard
    {
        float above, below; // units of the canvas
    };
    RoomBesideBoard RoomAround(const Board& board) const;
    void TakeRoomOfBanner(); // it has gone for good
    void HideCSEffect();

    Listening listening;
    Ptr<Template> goalPrefab;
    Ref<Rectangle> topBar, bottomBarRect;
    Ref<Image> topBarBgNew, topBarGoalBg, topBaDogBg, dogRewardSprite;
    std::vector<Ptr<Sprite>> topBarBgSprites, topBarGoalBgSprites, topBarDogBgSprites; // usual, hard, very hard
    Ref<PetAvatar> dog;
    std::vector<Ref<BuyBoosterBtn>> BottomBtnsNew;
    Ref<PropFlyIn> flyIn;
    Ref<Object> LeftMoveEffect, dogRewardFallEffect, TestButton;
    Ref<TipsBanner> tips;
    Ref<EffectMask> effectMask;
    Ref<MatchPropUseDesc> matchPropsDesc;
    Ref<MatchGameTopCanvas> topCanvas;
    Ref<AddSliverCoinAnim> addSliverCoinAnim;
    Ref<GiftArea> BallonView;
};

} // namespace MatchGame::UI
