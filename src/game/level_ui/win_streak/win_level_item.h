#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A step on the way of a win streak. The way winds: even steps are mirrored.
class WinLevelItem : public Component
{
    FIELDS(WinLevelItem, Component, bgSprites, txtWinLevel, imgLevelBg)
public:
    void SetWinLevel(int level, int curWinCount);
    void UpateUI(int curWinCount);
    Object& AddRewardBox(const Object& box); // a copy of it, beside the step

private:
    bool IsMirrored() const { return winLevel % 2 == 0; }

    std::vector<Ptr<Sprite>> bgSprites; // still ahead, won
    Ref<Text> txtWinLevel;
    Ref<Image> imgLevelBg;
    int winLevel = 0; // wins that lead here
};

} // namespace NerioGame
