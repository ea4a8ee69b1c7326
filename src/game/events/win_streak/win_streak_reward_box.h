#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

struct DRStreakWinReward;

// A box beside the ladder of a win streak, on its shelf
class WinStreakRewardBox : public Component
{
    FIELDS(WinStreakRewardBox, Component, box, got, imgBox, imgGot, imgLeaves, spriteLeaves, safeZoneTips)
    ACTIONS(ClickBox, ClickBubble)
public:
    using Clicked = Action<const WinStreakRewardBox&>;

    void Show(const DRStreakWinReward& row, Clicked onClick);
    void UpdateState(); // taken or not

    std::vector<RewardItem> Rewards; // what is in it

    const Object& Box() const { return *box; } // without its shelf
    void ClickBox() { onClick(*this); }
    void ClickBubble();

private:
    Ref<Object> box, got;
    Ref<Image> imgBox, imgGot;
    Ref<Image> imgLeaves;                  // what it stands on
    std::vector<Ptr<Sprite>> spriteLeaves; // a plain one, a safe one
    Ref<Object> safeZoneTips;
    Clicked onClick;
    int level = 0; // wins that it takes
};

} // namespace NerioGame
