#pragma once

#include <vector>

#include "game/events/level_track/level_reward_process_manager.h"
#include "game/events/level_track/level_reward_split_item.h"

namespace NerioGame {

// How far it is to the next gift on the way of the first levels. Reaching one hands it over.
class LevelRewardProcessBar : public Component
{
    FIELDS(LevelRewardProcessBar, Component, transformStart, Items, imageProcessBar, activityIcon, transformProcessIcon)
public:
    // Shows what the last win has brought, if the player is on that way. `afterAction` comes once, at the end.
    void Load(const Action<>& afterAction);
    void Hide() { Owner().SetActive(false); }
    bool IsAniamting() const { return isAnimating; }

private:
    using Kind = LevelRewardItemKind;
    struct Fill // of the bar, before the win and after it
    {
        float start, target;
    };

    Fill Refresh();
    void FillSplitItem(LevelRewardSplitItem& item, Kind kind, bool mayBeNew, bool isFinished);
    float PlaceOf(int item) const; // as a fraction of the bar
    float XOf(float fraction) const;
    void PlayShowAnimation(Fill fill);
    void AfterFinishAnima();
    void GetReward(const RewaredData& gift);
    void End();

    Ref<Object> transformStart;
    std::vector<Ref<LevelRewardSplitItem>> Items; // the last one stands at the bar's end
    Ref<Image> imageProcessBar;
    Ptr<Sprite> activityIcon;         // of something new that is no gift
    Ref<Object> transformProcessIcon; // rides on the fill
    Action<> AfterAction;
    bool isAnimating = false;
};

} // namespace NerioGame
