/*
 * Shows the goals of a level on a panel that drops in, then hands them over to the goal bar.
 * `Show` fills and dresses the banner and starts its animation, whose end calls `Close`; a tap may
 * call it earlier. `Close` sends the goals off and fades the rest, and `Finish` hides the banner
 * and calls the callback that `Show` was given. A banner that can't become active goes straight to
 * `Finish`, so the caller gets its callback on that path too.
 */
#include "game/match3/hud/guides/guide_goal_banner.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/match3/hud/design_units.h"
#include "game/match3/hud/game_ui.h"
#include "game/ui/reading_time.h"

namespace MatchGame::UI {

REGISTER_TYPE(GuideGoalBanner);

void GuideGoalBanner::Show(const CandyGoals& goals, int levelNumber, Action<> done)
{
    onClose = std::move(done);
    Owner().SetActive(true);
    if (!Owner().IsActive()) return Finish(); // the interface is hidden
    Fill(goals, levelNumber);
    Dress();
    StartAnim();
}

void GuideGoalBanner::Fill(const CandyGoals& goals, int levelNumber)
{
    // A coin goal beside other goals is drawn like them; just a coin goal that stands alone gets
    // the picture and its own words.
    isAboutCoins = goals.size() == 1 && std::dynamic_pointer_cast<CollectCoinGoal>(goals.front());
    group->Owner().DestroyChildren();
    group->Owner().SetActive(!isAboutCoins);
    imgCollectCoin->SetActive(isAboutCoins);
    auto texts = GameEntry::Localization();
    txtTitle->SetText(texts->Get(isAboutCoins ? "30070" : "20052"));
    txtTips->SetText(texts->Get(isAboutCoins ? "20072" : "20060"));
    if (isAboutCoins) return;
    for (auto& goal : goals) goalPrefab->Instantiate<GoalUiElement>(group->Owner())->Fill(goal, levelNumber);
}

void GuideGoalBanner::Dress()
{
    auto board = Board::Instance();
    // The index into the three looks. Positions beyond the range are clamped, so 5 takes the last
    // look, and a bonus level takes the first one. Each list needs an entry for it, because `at`
    // throws otherwise.
    auto difficulty = static_cast<size_t>(board->IsBonusLevel() ? 0 : std::clamp(board->level->position, 0, 2));
    bg->SetSprite(bgSprites.at(difficulty));
    titleBg->SetSprite(titleBgSprites.at(difficulty));
    txtTitle->SetOutlineColor(titleTxtColor.at(difficulty));
}

void GuideGoalBanner::StartAnim()
{
    constexpr float start = Designed(1500), low = Designed(250), rest = Designed(200);
    constexpr float falls = 0.5f, settles = 1, swells = 0.2f, untilLeft = 0.1f, untilCoinsLeft = 0.6f; // s
    isClosing = false;
    panel->SetLocalPosition({0, start, 0});
    canvasGroup->SetAlpha(0);
    maskImage->SetAlpha(0.66f);

    Sequence show(this);
    show.Append(LocalMoveTo(*panel, {0, low, 0}, falls).Ease(Ease::InFlash))
        .Join(FadeTo(*canvasGroup, 1, falls).Ease(Ease::InQuart))
        .Append(LocalMoveTo(*panel, {0, rest, 0}, settles).Ease(Ease::OutElastic));
    // Appended, not joined, so the goals swell one after another, each going up to 1.3 and back.
    for (Object* goal : group->Owner().Children()) show.Append(ScaleTo(*goal, 1.3f, swells).Loops(2, LoopKind::Yoyo));
    // The words can already be read while the panel settles, so that second is taken off: a
    // reading time of 3 s leaves a wait of 2 s, and 1.2 s gives 0.6 s, the least.
    float untilCoinsRead = std::max(untilCoinsLeft, ReadingTime(txtTips->GetText()) - settles);
    show.Wait(isAboutCoins ? untilCoinsRead : untilLeft).Call(Bind(this, &GuideGoalBanner::Close));
    showing = show;
}

void GuideGoalBanner::Close()
{
    constexpr float fade = 0.4f, untilNext = 0.1f; // s
    // A tap and the end of the animation can both come here. The second call does nothing, so the
    // goals are sent once.
    if (std::exchange(isClosing, true)) return;
    // After an early tap the entrance may still be fading the group in, against the fade below.
    showing.Kill();
    // Counted before `SendGoals`, which moves goals out of the group. Three goals give 0.4 s of
    // fading and 0.3 s of waiting.
    auto goals = static_cast<float>(group->Owner().ChildCount());
    SendGoals();
    Sequence(this)
        .Append(FadeTo(*canvasGroup, 0, fade))
        .Join(FadeTo(*maskImage, 0, fade))
        .Wait(untilNext * goals)
        .Call(Bind(this, &GuideGoalBanner::Finish));
}

// Sends all goals at once, each to its place above the board, which has been filled just now. They are taken out of the
// banner first, because it is gone before they arrive.
void GuideGoalBanner::SendGoals()
{
    constexpr float untilOff = 0.2f, flight = 0.5f; // s
    const GoalUi& bar = *Board::Instance()->gameUi->goalUi;
    for (Object* goal : group->Owner().Children()) {
        auto place = bar.GetGoalUiElement(goal->Get<GoalUiElement>());
        // A goal without a place in the bar stays in the banner and fades with it.
        if (!place) continue;
        // Keeping the world placement lets the goal start its flight from where it is seen.
        goal->SetParent(Owner().Parent().Get(), Object::Keep::World);
        Sequence(goal)
            .Wait(untilOff)
            .Append(MoveTo(*goal, place->Owner().Position(), flight))
            .Join(ScaleTo(*goal, 1 / 1.2f, flight))
            .Call(Bind(goal, [goal] { goal->Destroy(); }));
    }
}

void GuideGoalBanner::Finish()
{
    Owner().SetActive(false);
    // The callback is taken out before it runs, so one that calls `Show` again doesn't lose the
    // new callback.
    std::exchange(onClose, {})();
}

} // namespace MatchGame::UI
