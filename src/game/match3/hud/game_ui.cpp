/*
 * Joins the level's display to its board. It registers itself there, so that others reach it
 * through `Board`, and lays out both bars around the cells whenever the size or the banner's room
 * changes. Flights, descriptions and the balloon are handed to their own components; this class
 * finds the buttons and targets they need.
 */
#include "game/match3/hud/game_ui.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/render/screen.h"
#include "engine/tween/tweens.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "game/levels/match_test_switches.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/hud/design_units.h"
#include "game/match3/hud/guides/match_guide_tips.h"
#include "game/ui/ui_extension.h"

namespace MatchGame::UI {

REGISTER_TYPE(GameUi);

void GameUi::Created()
{
    if (auto board = Board::Instance()) board->gameUi = this;
    listening.To(Constant::Event::RemoveAdsOfferPurchased, Bind(this, &GameUi::TakeRoomOfBanner));
}

void GameUi::Started()
{
    TestButton->SetActive(MatchTestSwitches::IsTestModeEnabled());
}

void GameUi::ShowDebugDialog()
{
    UIExtension::OpenUIForm(UIFormType::DebugDialog);
}

// --- The top bar

void GameUi::SetGoals(const CandyGoals& goals, int levelNumber, bool animate, float seconds, Action<> done)
{
    constexpr float usual = 0.8f, counter = 0.9f;
    Object& group = *goalUi->group;
    group.DestroyChildren();
    goalUi->SetGoalCount(static_cast<int>(goals.size()), false);
    for (auto& goal : goals) {
        auto element = goalPrefab->Instantiate<GoalUiElement>(group);
        element->Owner().SetLocalScale(std::dynamic_pointer_cast<CollectCoinGoal>(goal) ? counter : usual);
        element->Fill(goal, levelNumber);
    }
    // `done` belongs to the animation: without one it isn't called, so such a caller must not wait
    // for it.
    if (!animate) return;
    // Read before it is set to zero, as the group grows back to this size and not to 1.
    Vec3 scale = group.LocalScale();
    group.SetLocalScale(0.0f);
    ScaleTo(group, scale, seconds).OnComplete(done);
    goalTitleText->Owner().SetLocalScale(0.0f);
    ScaleTo(goalTitleText->Owner(), 1, seconds);
}

void GameUi::UpdateTopbar()
{
    auto board = Board::Instance();
    // Keeps the index within three pictures, since `at` throws beyond the list: a position of 5
    // gives 2. Bonus levels look like the first kind.
    int difficulty = board->IsBonusLevel() ? 0 : std::clamp(board->level->position, 0, 2);
    topBarBgNew->SetSprite(topBarBgSprites.at(difficulty));
    topBarGoalBg->SetSprite(topBarGoalBgSprites.at(difficulty));
    topBaDogBg->SetSprite(topBarDogBgSprites.at(difficulty));
    for (auto& button : BottomBtnsNew) button->SetBg(difficulty);
}

void GameUi::CoverTopBar(Object& words) const
{
    words.SetPosition(topBar->Owner().Position());
    words.SetLocalScale(topBar->Owner().LocalScale());
}

// --- The bottom bar

// The bars keep off the board, however little room it leaves them.
void GameUi::UpdateBottomBarPos()
{
    constexpr float usual = Designed(165), aboveBanner = Designed(290);
    auto board = Board::Instance();
    topCanvas->UpdateUIPos();
    float wanted = board->hasRoomForBanner ? aboveBanner : usual;
    RoomBesideBoard room = RoomAround(*board);
    // The bar's middle may be no higher than lets its top edge meet the board's frame. With 120
    // below the board and a height of 80 that is 80, even if about 101 is wanted above a banner.
    bottomBarRect->SetPosition(
        {bottomBarRect->Position().x, std::min(wanted, room.below - bottomBarRect->Height() / 2)});

    // From pixels into canvas units, like the other lengths here.
    float notch = (Screen::Size().y - Screen::SafeArea().Top()) / GetAbove<Canvas>()->ScaleFactor();
    float free = room.above - notch - topBar->Height();
    // Spare room puts the bar lower, missing room makes it smaller. With a height of 100, 50 to
    // spare moves it 30 below the notch at full size; 20 too few leaves it at the notch, at 0.8.
    topBar->SetPosition({0, -notch - std::max(free, 0.0f) * 0.6f});
    topBar->Owner().SetLocalScale(std::min(1 + free / topBar->Height(), 1.0f));
    BallonView->Rect()->SetPosition({0, -notch}); // the balloon flies above the cells
    BallonView->Owner().SetLocalScale(topBar->Owner().LocalScale());
    // Has to follow the placing of the top bar, whose position and size it copies.
    CoverTopBar(*matchPropsDesc->Body());
    matchPropsDesc->FollowButton();
    if (auto lesson = GetBelow<MatchGuideTips>()) lesson->FollowBoard();
}

void GameUi::SizeChanged()
{
    // The size can change before there is a board or before its level is known; there is nothing
    // to lay out then.
    if (auto board = Board::Instance(); board && board->level) UpdateBottomBarPos();
}

void GameUi::TakeRoomOfBanner()
{
    Board::Instance()->hasRoomForBanner = false;
    UpdateBottomBarPos();
}

GameUi::RoomBesideBoard GameUi::RoomAround(const Board& board) const
{
    constexpr float frame = 0.76f; // from the middle of the outer cells to the frame's edge
    float height = GetAbove<Canvas>()->Rect()->Height();
    // Without cells nothing limits the bars.
    if (board.tilePositions.empty()) return {height, height};
    // `viewSize` is half the visible height: a canvas of 800 and a size of 5 give 80 per unit. An
    // upper row at 3 then leaves 400 - 3.76 * 80 = 99.2 above. The list must begin with the top
    // row and end with the lowest.
    float unit = height / 2 / board.mainCamera->viewSize;
    return {height / 2 - (board.tilePositions.front().y + frame) * unit,
            height / 2 + (board.tilePositions.back().y - frame) * unit};
}

void GameUi::ControlBottomBtnEnable(bool enable)
{
    for (auto& button : BottomBtnsNew) button->Get<Button>()->SetInteractable(enable);
}

Ref<BuyBoosterBtn> GameUi::BottomBtn(BoosterType type) const
{
    auto index = static_cast<size_t>(type);
    // Null for a type without a button in the bar.
    return index < BottomBtnsNew.size() ? BottomBtnsNew[index] : nullptr;
}

void GameUi::RefreshBoosterButtons()
{
    for (auto& button : BottomBtnsNew) button->RefreshAmount();
}

// The button of the wand also shows a text.
void GameUi::RefreshBoosterButtonsEffect(bool shine)
{
    for (auto& button : BottomBtnsNew) {
        button->RefreshEffect(shine);
        shine ? button->StartAnimation() : button->StopAnimation();
    }
    auto wand = BottomBtn(BoosterType::MagicWand);
    constexpr float bubble = 44;
    float top = bottomBarRect->Position().y + bottomBarRect->Height() / 2;
    // The bubble needs 44 between the bar and the board; otherwise it would cover cells.
    bool hasRoom = RoomAround(*Board::Instance()).below > top + bubble;
    if (shine && hasRoom)
        wand->ShowMagicWandBubble();
    else
        wand->HideMagicWandBubble();
}

void GameUi::ShowBoosterDescription(const Ref<IBuyBoosterButton>& button)
{
    // The button given may stand elsewhere; the description goes with the one of the same type in
    // this bar.
    auto own = BottomBtn(button->GetCandyBoosterType());
    if (own) matchPropsDesc->Show(own);
}

void GameUi::HideBoosterDescription()
{
    matchPropsDesc->Hide();
}

// --- What flies in

void GameUi::ShowAnimation(const Boosters& boosters, int addedMoves, bool darkens, Action<> done)
{
    flyIn->ShowMoves(boosters, addedMoves, movesAmountText->Owner(), darkens, done);
}

void GameUi::ShowAnimation(const Boosters& boosters, Action<> done, float beginScale)
{
    std::vector<Ref<Object>> targets;
    for (BoosterType type : boosters) {
        auto button = BottomBtn(type);
        // A missing button still takes its place in the list, so that targets and boosters keep
        // the same index.
        targets.push_back(button ? Ref<Object>(button->Owner()) : nullptr);
    }
    flyIn->ShowBoosters(boosters, targets, beginScale, done);
}

void GameUi::ShowConsecutiveSuccessRewardEffect()
{
    constexpr float darkness = 0.75f, seconds = 1.5f, height = 200, fall = 0.6f;
    auto& streak = ConsecutiveSuccessManager::Instance();
    dogRewardSprite->SetSprite(streak.GetCountSprite(streak.GetSuccessCount()));
    dogRewardFallEffect->SetPosition(dog->Owner().Position());
    dogRewardFallEffect->SetActive(true);
    dogRewardSprite->Owner().SetLocalPosition({0, height, 0});
    LocalMoveYTo(dogRewardSprite->Owner(), 0, fall).Ease(Ease::OutBounce);
    flyIn->Darken(darkness);
    // Leaves time after the fall of 0.6 seconds, then takes back both the effect and the darkness.
    CallLater(seconds, Bind(this, &GameUi::HideCSEffect));
}

void GameUi::HideCSEffect()
{
    dogRewardFallEffect->SetActive(false);
    flyIn->Darken(0);
}

void GameUi::ShowAddSliverAnim()
{
    addSliverCoinAnim->ShowForAdvert();
}

void GameUi::ShowBallon()
{
    BallonView->PlayAnimation(Bind(this, [this](BoosterType type) {
        // Looked up when the balloon reports, as the board may have gone since it set off.
        if (auto board = Board::Instance()) board->EnableBoosterMode(BottomBtn(type), true);
    }));
}

} // namespace MatchGame::UI
