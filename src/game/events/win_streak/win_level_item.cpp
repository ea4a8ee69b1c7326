/*
 * Shows one mark of the streak's tape as won or still ahead, and hangs copies of reward boxes
 * beside it. SetWinLevel must come before UpateUI, which compares with the stored level.
 */
#include "game/events/win_streak/win_level_item.h"

#include "engine/core/rectangle.h"

namespace NerioGame {

REGISTER_TYPE(WinLevelItem);

void WinLevelItem::SetWinLevel(int level, int curWinCount)
{
    winLevel = level;
    txtWinLevel->SetText(std::to_string(level));
    UpateUI(curWinCount);
}

void WinLevelItem::UpateUI(int curWinCount)
{
    constexpr Color ahead{224 / 255.0f, 116 / 255.0f, 11 / 255.0f, 1};
    constexpr Color won{15 / 255.0f, 110 / 255.0f, 83 / 255.0f, 1};
    // Reaching the mark is enough: level 5 is won with 5 wins, not with 4.
    bool isWon = curWinCount >= winLevel;
    txtWinLevel->SetOutlineColor(isWon ? won : ahead);
    imgLevelBg->SetSprite(bgSprites.at(isWon ? 1 : 0));
}

Object& WinLevelItem::AddRewardBox(const Object& box, bool isLeft)
{
    Object& copy = box.Clone(Owner());
    Vec2 place = box.Rect()->Position();
    // Mirrored at the mark: a box at (80, 10) goes to (-80, 10) on the left.
    copy.Rect()->SetPosition({isLeft ? -place.x : place.x, place.y});
    copy.SetAsFirstSibling();
    copy.SetActive(true);
    return copy;
}

} // namespace NerioGame
