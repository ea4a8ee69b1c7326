/*
 * Draws one step of a guide: the dark screen with its windows, the words, the buttons and the
 * hand. `SetData` hides everything behind a blocker and starts `Reveal`, which shows the content
 * half a second later and sets the timers. The blocker is the shared state: `IsWaiting` reads it,
 * and the guide manager accepts taps on cells only while it is off. Buttons and timers both go
 * back to the manager, which removes the tips or puts them into the waiting state again.
 */
#include "game/match3/hud/guides/match_guide_tips.h"

#include <algorithm>
#include <set>

#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/ui/reading_time.h"

namespace MatchGame::UI {

REGISTER_TYPE(MatchGuideTips);

void MatchGuideTips::SetData(const GuideStepData& step)
{
    stepData = step;
    ShowWait();
    StartRoutine(Reveal());
}

void MatchGuideTips::ShowWait()
{
    // Drops the timers of `Reveal`, so a step that has been tapped away doesn't move the guide on
    // a second time.
    CancelCalls();
    contentObj->SetActive(false);
    empty4Raycast->SetActive(true);
}

Routine MatchGuideTips::Reveal()
{
    constexpr float untilShown = 0.5f, untilNext = 5, untilEnd = 3; // s
    co_await Seconds(untilShown);
    // From here on `IsWaiting` is false: the cells answer, and the manager begins to check that
    // the step can be played.
    empty4Raycast->SetActive(false);
    contentObj->SetActive(true);
    skipBtnObj->SetActive(stepData.showSkipBtn);
    continueBtnObj->SetActive(stepData.showContinueBtn);
    CutHoles();
    ShowText();
    PlaceText();
    PlaceHand();
    Ref<MatchGuideManager> manager = MatchGuideManager::Instance();
    // Comes after `ShowText`, because it measures the words on the screen. Words that take 8 s to
    // read get 8 s, short ones 5 s. If the step also closes by itself, its 3 s run out first and
    // the whole guide ends.
    float untilRead = std::max(untilNext, ReadingTime(guideText->GetText()));
    if (stepData.showContinueBtn) CallLater(untilRead, Bind(manager.Get(), &MatchGuideManager::NextGuide));
    if (stepData.autoClose) CallLater(untilEnd, Bind(manager.Get(), [manager] { manager->EndGuide(true); }));
}

void MatchGuideTips::FollowBoard()
{
    // Hidden content needs no update, as `Reveal` places everything anew.
    if (!contentObj->IsActiveItself()) return;
    CutHoles();
    PlaceText();
    PlaceHand();
}

// --- What is lit

std::vector<Ref<GoalUiElement>> MatchGuideTips::LitGoals() const
{
    // The order of the lists matters: `ShowText` takes its number from the first goal found.
    const GoalUi& goals = *Board::Instance()->gameUi->goalUi;
    std::vector<Ref<GoalUiElement>> lit;
    auto add = [&](auto& kinds) {
        for (auto kind : kinds) lit.push_back(goals.GetGoalUiElement(kind));
    };
    add(stepData.elementTypes);
    add(stepData.collectableTypes);
    add(stepData.candyColors);
    add(stepData.specialBlockTypes);
    add(stepData.coverTypes);
    if (stepData.collectCoinGoal) lit.push_back(goals.GetCollectCoinGoalUiElement());
    // The goal bar gives null for kinds that it doesn't show, and the callers use the entries
    // without a check.
    std::erase(lit, nullptr);
    return lit;
}

Box MatchGuideTips::WindowOf(int cell) const
{
    const Board& board = *Board::Instance();
    // Half a step to each side of the centre, so the windows of neighbours meet without a gap. The
    // result is in parts of the screen: a cell 90 pixels wide on a screen of 900 has a width of
    // 0.1.
    Vec3 reach(board.ColumnStep() / 2, board.RowStep() / 2, 0);
    Vec2 least = Vec2(board.mainCamera->ToScreen(board.PositionOf(cell) - reach)) / Screen::Size();
    Vec2 most = Vec2(board.mainCamera->ToScreen(board.PositionOf(cell) + reach)) / Screen::Size();
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

// Closer above, where the level's sign is, than below, where the number hangs out
Box MatchGuideTips::WindowOf(const GoalUiElement& goal) const
{
    constexpr float reach = 1.3f, above = 1.1f; // from its centre, in halves of its size
    Box bounds = goal.Rect()->BoundsIn(*Rect());
    // Both are in parts of this rectangle. Adding 0.5 counts from its corner instead of its
    // middle, so a centre at 0 becomes 0.5.
    Vec2 half = bounds.Size() / 2.0f / Rect()->Size(), centre = bounds.Centre() / Rect()->Size() + 0.5f;
    Vec2 corner = centre - half * reach;
    // With a half height of 0.05 the window begins 0.065 below the centre and is 0.12 high, so it
    // ends 0.055 above.
    return {corner.x, corner.y, 2 * reach * half.x, (reach + above) * half.y};
}

void MatchGuideTips::CutHoles()
{
    // A set, so a cell that is named twice for a single tap counts once.
    std::set<int> tapped{stepData.swapTileIndexA, stepData.swapTileIndexB};
    tapped.erase(0);
    std::set<int> cells(stepData.highlightTiles.begin(), stepData.highlightTiles.end());
    cells.insert(tapped.begin(), tapped.end());
    auto count = static_cast<int>(Board::Instance()->tilePositions.size());
    // `WindowOf` needs the position of a cell, so numbers outside the board are dropped.
    std::erase_if(cells, [count](int cell) { return cell < 0 || cell >= count; });

    for (auto& windows : {multiRect, shade, answering}) windows->Clear();
    for (int cell : cells) {
        // If 20, 21 and 22 are lit and 21 is to be tapped, all three get a window, but 20 and 22
        // go to `shade`. Without a cell to tap, all of them go to `answering`.
        bool answers = tapped.empty() || tapped.contains(cell);
        multiRect->AddRect(WindowOf(cell));
        (answers ? answering : shade)->AddRect(WindowOf(cell));
    }
    for (auto& goal : LitGoals()) {
        multiRect->AddRect(WindowOf(*goal));
        answering->AddRect(WindowOf(*goal));
    }
    glow->SetMaskMode(tapped.empty() ? MaskMode::Outside : MaskMode::None); // what is lit together has one rim
    for (auto& windows : {multiRect, shade, answering}) windows->Refresh();
}

// --- What is said

void MatchGuideTips::ShowText()
{
    auto lit = LitGoals();
    // What is left of the first lit goal fills the "{0}"; without a lit goal it is 0.
    int left = lit.empty() ? 0 : lit.front()->GetRemainAmount();
    guideText->SetText(stepData.guideTipsNum.empty() ? Format(stepData.guideTips, left)
                                                     : GameEntry::Localization()->Get(stepData.guideTipsNum, left));
}

void MatchGuideTips::PlaceText()
{
    Board::Instance()->gameUi->CoverTopBar(dialogTrans->Owner());
    if (!stepData.resetDialogPos) return;
    // On wide screens things stand closer to the middle.
    auto scaler = GetAbove<CanvasScaler>();
    Vec2 screen = Screen::Size(), reference = scaler->Reference();
    float wider = screen.x / screen.y / (reference.x / reference.y);
    // A screen 1.42 times as wide as the reference shape divides by 0.42 / 2.1 + 1 = 1.2, so 240
    // becomes 200. Narrower screens keep the position as it is.
    dialogTrans->SetPosition(stepData.dialogPosition / (wider > 1 ? (wider - 1) / 2.1f + 1 : 1));
}

// --- Where to tap, or from where to where to swipe

Vec2 MatchGuideTips::PlaceOf(Vec3 world) const
{
    auto board = Board::Instance();
    return ScreenToRectangle(Vec2(board->mainCamera->ToScreen(world)), *Rect(), GetAbove<Canvas>()->GetCamera());
}

void MatchGuideTips::PlaceHand()
{
    const Board& board = *Board::Instance();
    int a = stepData.swapTileIndexA, b = stepData.swapTileIndexB, count = static_cast<int>(board.tilePositions.size());
    Object& hand = fingerAnimator->Owner();
    // No hand without a first cell, or when one of the cells lies beyond the board, where it has
    // no position.
    hand.SetActive(a != 0 && a < count && b < count);
    if (!hand.IsActive()) return;
    // Cells are numbered row by row, so a difference of 1 means neighbours in a row, and any other
    // one a move up or down.
    bool isBeside = std::abs(a - b) == 1, goesUp = b < a && !isBeside;
    const char* move = a == b     ? "Click"
                       : isBeside ? (b > a ? "HorizontalRight" : "HorizontalLeft")
                                  : (b > a ? "Vertical" : "VerticalUp");
    // In a board nine cells wide, 12 to 21 and 21 to 12 both put the hand on 21, the lower cell,
    // and the trigger gives the direction. For taps and sideways moves it stands on the second
    // cell.
    hand.SetLocalPosition(Vec3(PlaceOf(board.PositionOf(goesUp ? a : b)), 0));
    fingerAnimator->SetTrigger(move);
}

// --- Its buttons

void MatchGuideTips::OnClickContinue()
{
    SoundManager::Instance().PlaySound("Button");
    // The same call as that of the timer in `Reveal`; whichever comes first finishes the step.
    MatchGuideManager::Instance()->NextGuide();
}

void MatchGuideTips::OnClickSkip()
{
    SoundManager::Instance().PlaySound("Button");
    // Ends the guides that are still queued, too, and not just this step.
    MatchGuideManager::Instance()->EndGuide(true);
}

} // namespace MatchGame::UI
