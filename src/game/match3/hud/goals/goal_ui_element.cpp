/*
 * Shows one goal of a level: its picture, the number beside it and the tick once it is reached.
 * Filling it sets the goal and the starting amounts; after that each update compares the level's
 * state with what is shown and redraws when something differs. Pieces still flying to the goal are
 * held back from the number until they land. Arrival effects are prepared before a piece lands and
 * set off when it does, with a time limit shared by all goals.
 */
#include "game/match3/hud/goals/goal_ui_element.h"

#include <algorithm>
#include <array>

#include "engine/animation/animator.h"
#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/per_run.h"
#include "engine/render/particle_system.h"
#include "engine/tween/tweens.h"
#include "game/levels/level_config_manager.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::UI {

REGISTER_TYPE(GoalUiElement);

namespace {

constexpr double betweenArrivals = 0.1; // s; many pieces come at once, and one burst says so
constexpr float freshParticles = 2;     // s

// Shared by the elements, so arrivals at different goals within the interval also give one burst.
PerRun<double> LastReachGoalTime;

// Special blocks may name their own picture and are asked first; with none named they go on to the
// general pattern. Whatever no branch recognises gets the coin.
std::string IconOf(const CandyGoal& goal)
{
    if (auto* blocks = dynamic_cast<const CollectSpecialBlockGoal*>(&goal)) {
        auto picture = KindOf(blocks->specialBlockType).goalPicture;
        if (!picture.empty()) return std::string(picture);
    }
    if (auto* counted = dynamic_cast<const CountedGoal*>(&goal)) return Format("CandyGame/{0}New", counted->KindName());
    if (dynamic_cast<const DestroyAllCloudGoal*>(&goal)) return "CandyGame/CloudNew";
    return dynamic_cast<const CollectExtraDiamondGoal*>(&goal) ? "CandyGame/Diamond" : "CandyGame/CoinNew";
}

// The scale of a goal's picture if its template doesn't set one
float ShrinkageOf(const CandyGoal& goal)
{
    constexpr float usual = 1, small = 0.8f, half = 0.5f;
    using enum SpecialBlockType;
    // Special blocks are settled completely in this branch, so the checks below are for other
    // goals.
    if (auto* blocks = dynamic_cast<const CollectSpecialBlockGoal*>(&goal)) {
        switch (blocks->specialBlockType) {
        case Bush:
        case SafeBox:
        case PlushtoyBox:
        case PearlBox: return half;
        case Snow:
        case Cloud:
        case ColorBox: return small;
        default: return usual;
        }
    }
    bool isSmall = dynamic_cast<const CollectCandyGoal*>(&goal) || dynamic_cast<const DestroyAllCloudGoal*>(&goal) ||
                   IsTargetGoal(goal, CoverType::Monster) || IsTargetGoal(goal, CollectItemType::Photo);
    return isSmall ? small : usual;
}

// Clouds as the level's file has them, for when there is no board to count on. Empty cells are
// passed over, because casting a null pointer gives null.
int CloudsOf(const CandyLevel& level)
{
    return static_cast<int>(std::ranges::count_if(level.tiles, [](auto& cell) {
        auto* block = dynamic_cast<const SpecialBlockTile*>(cell.get());
        return block && block->type == SpecialBlockType::Cloud;
    }));
}

int CloudsOn(const Board& board)
{
    return static_cast<int>(std::ranges::count_if(board.tiles, [](auto& tile) {
        auto block = As<SpecialBlock>(tile);
        return block && block->type == SpecialBlockType::Cloud;
    }));
}

std::shared_ptr<CandyLevel> FileOf(int levelNumber)
{
    return LevelConfigManager::Instance().LoadCandyLevelConfig(levelNumber);
}

void Achieved(const Component& part)
{
    if (auto animator = part.Get<Animator>()) animator->SetTrigger("GoalAchieved");
}

} // namespace

void GoalUiElement::Created()
{
    // Measured before the first picture is fitted. `FitImage` changes the rectangle, so measuring
    // later would take an already shrunken size for the room.
    room = image->Rect()->Size();
    tickImage->Owner().SetActive(false);
}

// Goals that can ask for more while the level is played are never ticked off.
void GoalUiElement::Started()
{
    if (!currentCandyGoal) return;
    auto board = Board::Instance();
    // Movable snow can grow in number when the level also has a goal for PearlBox. Reaching the
    // target still plays its sound; just the tick is withheld.
    bool fillsAgain = IsTargetGoal(MovableBlockType::MovableSnow) && board && board->level &&
                      std::ranges::any_of(board->level->goals, [](auto& goal) {
                          return UI::IsTargetGoal(*goal, SpecialBlockType::PearlBox);
                      });
    if (fillsAgain || IsTargetGoal(ElementType::Lawn)) showCompleteStick = false;
}

// --- A goal is shown

void GoalUiElement::Fill(std::shared_ptr<CandyGoal> goal, int levelNumber)
{
    // The goal comes first, since the picture, the scale and the amounts below are all derived
    // from it.
    currentCandyGoal = std::move(goal);
    currentLevel = levelNumber;
    currentAmount = clouds = 0;
    if (auto icon = Assets::Load<Sprite>(IconOf(*currentCandyGoal))) image->SetSprite(icon);
    // A scale of exactly 1 is taken as not set by the template.
    if (WidthHeightScale == 1) WidthHeightScale = ShrinkageOf(*currentCandyGoal);
    FitImage();

    // Floor the level starts with counts as collected from the beginning.
    if (IsTargetGoal(ElementType::Floor)) currentAmount = FileOf(levelNumber)->GetElementNum(ElementType::Floor);
    if (dynamic_cast<DestroyAllCloudGoal*>(currentCandyGoal.get())) clouds = CloudsOf(*FileOf(levelNumber));
    ShowAmount(GetRemainAmount());
}

// Keeps the proportions and never enlarges beyond the scaled size. A picture of 200 by 100 at
// scale 0.8 is 160 by 80; in a room of 120 by 120 the factor is 0.75, which gives 120 by 60. The
// mask has to follow or it would no longer cover the same area.
void GoalUiElement::FitImage()
{
    image->SetNativeSize();
    Vec2 size = image->Rect()->Size() * WidthHeightScale;
    size *= std::min({1.0f, room.x / size.x, room.y / size.y});
    image->Rect()->SetSize(size);
    if (mask) mask->Rect()->SetSize(size);
}

std::string GoalUiElement::GetAmountText(const CandyGoal& /*goal*/, int amount) const
{
    return std::to_string(amount);
}

// A goal whose things only come while the level is played shows no number at first: "0" would look as if it was done.
void GoalUiElement::ShowAmount(int amount)
{
    // Remembered so that `UpdateCounted` notices a changed target even when nothing new was
    // collected.
    shownTarget = GetTargetAmount();
    bool isStillToCome = shownTarget == 0 && dynamic_cast<const CountedGoal*>(currentCandyGoal.get());
    amountText->SetText(isStillToCome ? "" : GetAmountText(*currentCandyGoal, amount));
}

void GoalUiElement::HideAmount()
{
    amountText->SetText("");
    tickImage->Owner().SetActive(false);
}

// Changes just the goal, not the display; the next update sees that the target differs from the
// shown one and redraws.
void GoalUiElement::AddTargetAmout(int count)
{
    if (currentCandyGoal) currentCandyGoal->AddAmount(count);
}

int GoalUiElement::GetTargetAmount() const
{
    auto* counted = dynamic_cast<const CountedGoal*>(currentCandyGoal.get());
    return counted ? counted->amount : clouds;
}

// --- It follows the level

void GoalUiElement::UpdateGoal(const MatchGameState& state, bool hasAnimAndSound)
{
    // With no goal set, the casts give null and nothing happens.
    CandyGoal* goal = currentCandyGoal.get();
    if (auto* dropped = dynamic_cast<DroppedGoal*>(goal)) UpdateDropped(*dropped, state, hasAnimAndSound);
    if (auto* clouds = dynamic_cast<DestroyAllCloudGoal*>(goal)) UpdateClouds(*clouds, state, hasAnimAndSound);
    if (auto* counted = dynamic_cast<CountedGoal*>(goal)) UpdateCounted(*counted, state, hasAnimAndSound);
}

// The level counts what is collected at once, its goal what has reached it.
int GoalUiElement::Arrived(int collected)
{
    // Travellers that are gone leave null references, and these must not count as still flying.
    std::erase(onTheWay, nullptr);
    // With 10 collected, 3 flying and 5 shown, the range is 7 to 10 and the result 7; the next
    // landing makes it 8. A number already within the range stays, so it doesn't drop when more
    // pieces take off.
    return std::clamp(currentAmount, collected - static_cast<int>(onTheWay.size()), collected);
}

// Shows how many were collected, not how many are missing.
void GoalUiElement::UpdateDropped(const DroppedGoal& goal, const MatchGameState& state, bool hasAnimAndSound)
{
    int count = Arrived(state.collectedDroppableBlocks.Get(goal.Kind()));
    if (count == currentAmount) return;
    currentAmount = count;
    ShowAmount(count);
    if (hasAnimAndSound && amountText->IsRunning()) Achieved(*amountText);
}

void GoalUiElement::UpdateClouds(DestroyAllCloudGoal& goal, const MatchGameState& state, bool hasAnimAndSound)
{
    // The flag on the goal makes tick and sound happen once. Later updates still set the number,
    // but it stays hidden behind the tick.
    if (state.destroyedAllClouds && !goal.completed) {
        goal.completed = true;
        SetCompletedTick(true);
        if (hasAnimAndSound) SoundManager::Instance().PlaySound("ReachedGoal");
        return;
    }
    auto board = Board::Instance();
    ShowAmount(board && board->IsActiveScene() ? CloudsOn(*board) : CloudsOf(*FileOf(currentLevel)));
}

void GoalUiElement::UpdateCounted(const CountedGoal& goal, const MatchGameState& state, bool hasAnimAndSound)
{
    // Anything beyond the target is cut off: 23 collected of 20 count as 20, so the last step is
    // recognised by equality.
    int count = std::min(Arrived(goal.CompletingCount(state)), goal.amount);
    bool isNew = count != currentAmount;
    // A goal whose target is still 0 also ends here while nothing has been collected, and so isn't
    // ticked at once.
    if (!isNew && goal.amount == shownTarget) return;
    currentAmount = count;
    if (isNew && count == goal.amount) {
        if (showCompleteStick) SetCompletedTick(true);
        if (hasAnimAndSound) SoundManager::Instance().PlaySound("ReachedGoal");
    }
    // If the target grows from 20 to 25 with 20 collected, the tick gives way to the number again,
    // although the count itself is unchanged.
    if (isCompleted && count < goal.amount) SetCompletedTick(false); // more of it has come to the board
    ShowAmount(GetRemainAmount());
}

// Number and tick take turns. The tick is switched on before its animator is triggered, and taking
// it back plays nothing.
void GoalUiElement::SetCompletedTick(bool completed)
{
    isCompleted = completed;
    amountText->Owner().SetActive(!completed);
    tickImage->Owner().SetActive(completed);
    if (!completed) return;
    Achieved(*image);
    Achieved(*tickImage);
}

// --- A piece arrives

void GoalUiElement::ReadyForReachGoal(const MatchEffectPool& fxPool, const Ref<Tile>& tile)
{
    auto dropped = As<DroppableBlock>(tile);
    if (dropped && dropped->type == DroppableBlockType::Coin) reachGoalPool = fxPool.coinReachGoal;
}

void GoalUiElement::ReachGoal(Vec3 at)
{
    double now = Clock::RealNow();
    // After a burst at 10.00 s, an arrival at 10.05 stays silent and one at 10.12 bursts. A silent
    // one keeps its pool for the next arrival; a burst uses it up, so it has to be prepared again.
    if (!reachGoalPool || now - *LastReachGoalTime < betweenArrivals) return;
    ShowEffect(std::exchange(reachGoalPool, nullptr), at);
    *LastReachGoalTime = now;
}

void GoalUiElement::PlayParticle()
{
    auto sparks = particle ? particle->Get<ParticleSystem>() : nullptr;
    if (!sparks) return;
    particle->SetActive(true);
    // Sparks that have run for 1.5 s are left alone, while after 2.5 s they start afresh. Quick
    // arrivals therefore don't keep cutting them off.
    if (!sparks->IsPlaying())
        sparks->Play();
    else if (sparks->Time() > freshParticles)
        sparks->Restart();
}

void GoalUiElement::Bounce()
{
    struct Leap
    {
        float scale, seconds;
        Ease ease;
    };
    // The swings around 0.8 get smaller and shorter: 1, 0.7, 0.85, 0.77. All eight steps take 0.36
    // s, and the element stays at 0.8 afterwards.
    static constexpr std::array leaps{Leap{1, 0.06f, Ease::OutCirc},     Leap{0.8f, 0.06f, Ease::InCirc},
                                      Leap{0.7f, 0.05f, Ease::OutCirc},  Leap{0.8f, 0.05f, Ease::InCirc},
                                      Leap{0.85f, 0.04f, Ease::OutCirc}, Leap{0.8f, 0.04f, Ease::InCirc},
                                      Leap{0.77f, 0.03f, Ease::OutCirc}, Leap{0.8f, 0.03f, Ease::InOutCirc}};
    // A bounce still running would write the same scale as the new one, so it is stopped first.
    scaleSequence.Kill();
    Sequence bounce(this);
    for (const Leap& leap : leaps) bounce.Append(ScaleTo(Owner(), leap.scale, leap.seconds).Ease(leap.ease));
    scaleSequence = bounce;
}

} // namespace MatchGame::UI
