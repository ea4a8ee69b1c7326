#pragma once

#include "game/framework/in_scene.h"
#include "game/match3/hud/guides/lessons.h"
#include "game/match3/hud/guides/match_guide_tips.h"

namespace MatchGame::UI {

// Leads the player through the first moves of a level, once: step by step, with all but the step's cells closed. What
// can't be shown or played ends the guide, so that nobody is locked in.
class MatchGuideManager : public InScene<MatchGuideManager, Stays::Last>
{
    FIELDS(MatchGuideManager, Component)
public:
    // `done` always comes: true when something was shown.
    void Try2ShowGuide(int levelNumber, int guideID, Action<bool> done);
    void NextGuide();
    void EndGuide(bool hasShown);
    bool inGuide() const { return currentGuideData != nullptr; }
    bool IsGuidingTile(int index) const;

protected:
    void Created() override;
    void Update() override;

private:
    Guides GuidesFor(int guideID) const;
    void StartNextGuide(bool hasShown);
    void StartGuide();
    void ArmBooster(BoosterType type);
    void ShowStep(float wait);
    Routine ShowStepAfter(float wait);
    bool CanPlay(const GuideStepData& step) const;
    std::string DoneKey() const;

    Guides guideDatasNew;
    Guides upcomingGuides; // of this level, after the current one
    std::shared_ptr<GuideData> currentGuideData;
    const GuideStepData* currentStepData = nullptr; // on the screen
    size_t currentStepIndex = 0;
    int currentLevel = 0;
    Ref<MatchGuideTips> currentTips;
    Action<bool> onGuideClosed;
    RoutineHandle nextStep;
};

} // namespace MatchGame::UI
