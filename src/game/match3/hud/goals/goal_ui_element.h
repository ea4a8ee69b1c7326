#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/match3/hud/goals/goal_matching.h"

namespace MatchGame::UI {

// One goal of a level: its picture, and how many are missing until a tick says that it is met. Coins and diamonds
// count up instead.
class GoalUiElement : public Component
{
    FIELDS(GoalUiElement, Component, image, amountText, tickImage, mask, particle, WidthHeightScale)
public:
    void Fill(std::shared_ptr<CandyGoal> goal, int levelNumber); // as the level begins
    void UpdateGoal(const MatchGameState& state, bool hasAnimAndSound);
    void SetCurrentCandyGoal(std::shared_ptr<CandyGoal> goal) { currentCandyGoal = std::move(goal); }
    void HideAmount();
    void AddTargetAmout(int count); // the level asks for more
    template<class Sought> bool IsTargetGoal(const Sought& sought) const
    {
        return currentCandyGoal && UI::IsTargetGoal(*currentCandyGoal, sought);
    }

    int GetTargetAmount() const; // how many the goal asks for, which may rise; 0 for goals without a number
    int GetCurrentAmount() const { return currentAmount; }
    int GetRemainAmount() const { return GetTargetAmount() - currentAmount; }
    int GetSurplusAmount() const { return std::max(GetRemainAmount(), 0); }

    // A piece flies here: call the first two when it starts, the third when it arrives. It counts once it is destroyed.
    void Expect(Object& traveller) { onTheWay.emplace_back(traveller); }
    void ReadyForReachGoal(const MatchEffectPool& fxPool, const Ref<Tile>& tile);
    void ReachGoal(Vec3 at);
    void PlayParticle();
    void Bounce();

    bool isCompleted = false;
    bool showCompleteStick = true; // otherwise a met goal shows 0
    Ref<Image> image;
    Ref<Object> mask, particle;
    std::shared_ptr<CandyGoal> currentCandyGoal;

protected:
    void Created() override;
    void Started() override;
    virtual std::string GetAmountText(const CandyGoal& goal, int amount) const;

private:
    void FitImage();
    void ShowAmount(int amount);
    void SetCompletedTick(bool completed);
    int Arrived(int collected);
    void UpdateDropped(const DroppedGoal& goal, const MatchGameState& state, bool hasAnimAndSound);
    void UpdateClouds(DestroyAllCloudGoal& goal, const MatchGameState& state, bool hasAnimAndSound);
    void UpdateCounted(const CountedGoal& goal, const MatchGameState& state, bool hasAnimAndSound);

    Ref<Text> amountText;
    Ref<Image> tickImage;
    Vec2 room{0};               // the largest size of the picture
    float WidthHeightScale = 1; // the picture's scale; 1 means the usual one for its kind
    int currentLevel = 0;
    int clouds = 0; // at the start
    int currentAmount = 0;
    int shownTarget = 0; // the number that was shown last
    std::vector<Ref<Object>> onTheWay;
    Ref<ObjectPool> reachGoalPool; // the effect that the next arrival shows
    Tween scaleSequence;
};

} // namespace MatchGame::UI
