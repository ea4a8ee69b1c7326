/*
 * Lays out one step of the win streak's way and colours it by whether its wins are reached.
 * SetWinLevel has to come first. The mirroring, the colours and the place of a reward box all
 * follow from the level it keeps.
 */
#include "game/level_ui/win_streak/win_level_item.h"

#include "engine/core/rectangle.h"

namespace NerioGame {

REGISTER_TYPE(WinLevelItem);

static constexpr Vec3 mirrored{0, 180, 0};

void WinLevelItem::SetWinLevel(int level, int curWinCount)
{
    winLevel = level;
    txtWinLevel->SetText(std::to_string(level));
    if (IsMirrored()) {
        imgLevelBg->Owner().SetLocalAngles(mirrored);
        imgLevelBg->Rect()->SetPosition({8.8f, 16.8f});
        txtWinLevel->Rect()->SetPosition({10.6f, 10.9f});
    }
    UpateUI(curWinCount);
}

void WinLevelItem::UpateUI(int curWinCount)
{
    constexpr Color ahead{224 / 255.0f, 116 / 255.0f, 11 / 255.0f, 1};
    constexpr Color won{66 / 255.0f, 143 / 255.0f, 209 / 255.0f, 1};
    // With 5 wins step 5 is won and step 6 is still ahead.
    bool isWon = curWinCount >= winLevel;
    txtWinLevel->SetOutlineColor(isWon ? won : ahead);
    imgLevelBg->SetSprite(bgSprites.at(isWon ? 1 : 0));
}

Object& WinLevelItem::AddRewardBox(const Object& box)
{
    Object& copy = box.Clone(Owner());
    // The box is turned on odd steps, just where the step's own background isn't.
    if (!IsMirrored()) copy.SetLocalAngles(mirrored);
    copy.Rect()->SetPosition({IsMirrored() ? 56.8f : -70, 38.6f});
    copy.SetAsFirstSibling();
    return copy;
}

} // namespace NerioGame
