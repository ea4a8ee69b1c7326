/*
 * Runs the guides of a level one by one, and each of them step by step. `Try2ShowGuide` makes the
 * queue, `StartNextGuide` takes its first guide, and `ShowStepAfter` puts up a `MatchGuideTips`
 * for each step. `NextGuide` moves on after a step is done; when the steps run out the next guide
 * starts, and an empty queue leads to `EndGuide`, which calls the callback. `currentStepData` is
 * null between steps, and much of the code relies on that to tell whether a step is on the screen.
 */
#include "game/match3/hud/guides/match_guide_manager.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/io/preferences.h"
#include "game/framework/common/file_utils.h"
#include "game/levels/level_config_manager.h"
#include "game/match3/hud/boosters/booster_use_guide_dialog.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/ui_extension.h"

namespace MatchGame::UI {

REGISTER_TYPE(MatchGuideManager);

static constexpr std::string_view SAVE_GUIDE_PARAM = "Candy_Game_Guide_Param_{0}";
static constexpr std::string_view SAVE_GUIDE_FLAG_BONUS = "bonus"; // all of them share one guide

void MatchGuideManager::Created()
{
    InScene::Created();
    guideDatasNew = FileUtils::LoadJsonFile<Guides>("Board/Hud/guides");
}

// Needs `currentLevel`, so `Try2ShowGuide` sets that first. Level 12 gives
// "Candy_Game_Guide_Param_12", and bonus levels share the key that ends in "bonus".
std::string MatchGuideManager::DoneKey() const
{
    auto board = Board::Instance();
    return board->IsBonusLevel() ? Format(SAVE_GUIDE_PARAM, SAVE_GUIDE_FLAG_BONUS)
                                 : Format(SAVE_GUIDE_PARAM, currentLevel);
}

// --- A guide comes and goes

void MatchGuideManager::Try2ShowGuide(int levelNumber, int guideID, Action<bool> done)
{
    currentLevel = levelNumber;
    onGuideClosed = std::move(done);
    bool comesAgain = LevelConfigManager::LevelCircleIndex() < levelNumber;
    bool isHidden = !Owner().IsActive(); // with the whole interface
    // Without guides the queue is empty, and `StartNextGuide(false)` runs straight into
    // `EndGuide`, so the callback still comes, with false.
    upcomingGuides = comesAgain || isHidden || Preferences::GetInt(DoneKey()) != 0 ? Guides() : GuidesFor(guideID);
    StartNextGuide(false);
}

// First the guides to things that are new on the board, then the level's own guide.
Guides MatchGuideManager::GuidesFor(int guideID) const
{
    auto board = Board::Instance();
    bool isBonus = board->IsBonusLevel();
    // Guides with an `about` are lessons, which `LessonsFor` handles. A bonus level takes the
    // first guide of its type, whatever its id; for other levels the id has to match as well.
    auto found = std::ranges::find_if(guideDatasNew, [=](auto& guide) {
        if (!guide->about.empty()) return false;
        return isBonus ? guide->type == LevelType::Bonus : guide->type == LevelType::Normal && guide->id == guideID;
    });
    Guides guides = LessonsFor(*board, guideDatasNew);
    if (found != guideDatasNew.end()) guides.push_back(*found);
    return guides;
}

void MatchGuideManager::StartNextGuide(bool hasShown)
{
    if (upcomingGuides.empty()) return EndGuide(hasShown);
    currentGuideData = upcomingGuides.front();
    upcomingGuides.erase(upcomingGuides.begin());
    currentStepIndex = 0;
    StartGuide();
}

void MatchGuideManager::EndGuide(bool hasShown)
{
    // Also set when the player skips or the guide breaks off, so the guide doesn't come back when
    // the level is played again.
    Preferences::SetInt(DoneKey(), 1);
    // A step that is still waiting would otherwise appear after the end.
    StopRoutine(nextStep);
    if (currentTips) currentTips->Owner().Destroy();
    auto board = Board::Instance();
    // Has to come before `currentGuideData` is cleared, because `inGuide` reads it.
    if (inGuide() && board->GetFlag(Flag::OnBoosterMode)) board->DisableBoosterMode(); // only the guide had armed it
    upcomingGuides.clear();
    currentGuideData = nullptr;
    currentStepData = nullptr;
    // Comes last, when the state is already cleared, and takes the callback out first: whoever is
    // called may start another guide at once.
    std::exchange(onGuideClosed, {})(hasShown);
}

// Each way ends in `ShowStep(0)`, but a booster is armed before the first step shows, as that step
// may need it.
void MatchGuideManager::StartGuide()
{
    switch (currentGuideData->showItemGuide) {
    case GuideItemType::Lollipop: return ArmBooster(BoosterType::Lollipop);
    case GuideItemType::Bomb: return ArmBooster(BoosterType::Bomb);
    case GuideItemType::Switch: return ArmBooster(BoosterType::Switch);
    case GuideItemType::ColorBomb: return ArmBooster(BoosterType::ColorBomb);
    case GuideItemType::MagicWand: return ArmBooster(BoosterType::MagicWand);
    case GuideItemType::NotGuide: return ShowStep(0);
    }
}

// Arms the booster for the player. Whoever has none gets three first.
void MatchGuideManager::ArmBooster(BoosterType type)
{
    constexpr int present = 3;
    auto button = Board::Instance()->gameUi->BottomBtn(type);
    auto arm = [this, button] {
        button->Press();
        ShowStep(0);
    };
    if (BoosterInventory::GetBoosterCount(type) > 0) return arm();
    auto give = [type, arm] {
        BoosterInventory::AddBooster(type, present, "guide", true, 0);
        arm();
    };
    BoosterUseGuideDialog::Data data{button, Bind(this, give)};
    // If the dialog can't open, nobody would call `give` and the guide would hang, so the boosters
    // come at once.
    if (!UIExtension::OpenUIForm(UIFormType::BoosterUseGuideDialog, data, false)) give();
}

// --- Steps

bool MatchGuideManager::IsGuidingTile(int index) const
{
    // An index of 0 means no cell, so the upper left cell can't be one to tap.
    if (!currentStepData || currentStepData->swapTileIndexA == 0 || currentStepData->swapTileIndexB == 0) return false;
    if (currentTips && currentTips->IsWaiting()) return false; // taps on the guide reach the board, too
    return index == currentStepData->swapTileIndexA || index == currentStepData->swapTileIndexB;
}

void MatchGuideManager::NextGuide()
{
    // Between two steps there is nothing to finish, so a double tap, or a tap just before the
    // timer of the tips, moves on by one step and not by two.
    if (!currentStepData) return;
    AnalyticsRecorder::RecordMatchGuideStep(currentLevel, static_cast<int>(currentStepIndex), "click");
    ++currentStepIndex;
    // The reference stays valid, because it points into the steps that `currentGuideData` holds.
    // Clearing the pointer closes the step to further taps.
    const GuideStepData& step = *std::exchange(currentStepData, nullptr);
    // A second tap on the last button, or one that comes too late, isn't meant for the pieces below.
    constexpr float lateTap = 0.5f;
    bool isLast = currentStepIndex == currentGuideData->steps.size() && upcomingGuides.empty();
    // The last step with a continue button and no wait of its own gets 0.5 s; with a wait of 2 s
    // it keeps the 2 s.
    ShowStep(std::max(step.waitTime2Next, isLast && step.showContinueBtn ? lateTap : 0));
}

void MatchGuideManager::ShowStep(float wait)
{
    // Replaces a step that is still waiting, so that two can't appear.
    StopRoutine(nextStep);
    nextStep = StartRoutine(ShowStepAfter(wait));
}

Routine MatchGuideManager::ShowStepAfter(float wait)
{
    // The old tips stay during the wait, without their content, to keep touches off the board.
    if (currentTips) currentTips->ShowWait();
    if (wait > 0) co_await Seconds(wait);
    auto board = Board::Instance();
    while (board->GetFlags(BlockExtraPropFlags)) co_await NextFrame(); // until the cells have their pieces again
    if (currentTips) currentTips->Owner().Destroy();

    auto& steps = currentGuideData->steps;
    if (currentStepIndex == steps.size()) {
        StartNextGuide(true);
        co_return;
    }
    // Set before `CanPlay`, which reads it through `IsGuidingTile`. The old tips have to be gone
    // by then, too, because waiting ones make `IsGuidingTile` say no.
    currentStepData = &steps[currentStepIndex];
    auto tips = CanPlay(*currentStepData) ? Assets::Load<Template>(currentStepData->guidePrefab) : nullptr;
    if (!tips) {
        EndGuide(true);
        co_return;
    }
    currentTips = tips->Instantiate<MatchGuideTips>(board->gameUi->Owner());
    currentTips->SetData(*currentStepData);
    // Marked when a step is on the screen and not when the guide is queued, so a lesson that
    // couldn't be shown stays new. Repeating it for later steps changes nothing.
    MarkTold(*currentGuideData);
    AnalyticsRecorder::RecordMatchGuideStep(currentLevel, static_cast<int>(currentStepIndex), "show");
}

// A step that waits for a tap may lose what it needs, such as its booster.
void MatchGuideManager::Update()
{
    // Waiting tips are left out: `IsGuidingTile` refuses every cell during that time, which would
    // end a guide before its first tap.
    bool isAwaited = currentStepData && currentTips && !currentTips->IsWaiting();
    if (isAwaited && !CanPlay(*currentStepData)) EndGuide(true);
}

bool MatchGuideManager::CanPlay(const GuideStepData& step) const
{
    // Such a step goes on by a button or a timer and needs no cell. One without them needs both
    // indices, and at least one of the two cells has to be playable; else the guide ends.
    if (step.showSkipBtn || step.showContinueBtn || step.autoClose) return true;
    auto board = Board::Instance();
    return IsGuidingTile(step.swapTileIndexA) &&
           (board->CanPlay(step.swapTileIndexA) || board->CanPlay(step.swapTileIndexB));
}

} // namespace MatchGame::UI
