#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A mark on the tape of a win streak
class WinLevelItem : public Component
{
    FIELDS(WinLevelItem, Component, bgSprites, txtWinLevel, imgLevelBg)
public:
    void SetWinLevel(int level, int curWinCount);
    void UpateUI(int curWinCount);
    Object& AddRewardBox(const Object& box, bool isLeft); // a copy of it; its own place is on the right

private:
    std::vector<Ptr<Sprite>> bgSprites; // still ahead, won
    Ref<Text> txtWinLevel;
    Ref<Image> imgLevelBg;
    int winLevel = 0; // wins that lead here
};

} // namespace NerioGame
