#include "engine/core/rectangle.h"
#include "game/events/coin_rush/coin_rush_dlg_panel.h"
#include "game/framework/game_entry.h"

// Three bubbles that tell a new player what a race is.
namespace NerioGame {

// How far a bubble and its arrow are moved to stay on the screen.
struct BubbleShift
{
    Vec2 bubble{0};
    float arrow = 0;
};

static BubbleShift ShiftAt(int level)
{
    switch (level) {
    case 0: return {{-80, 25}, 65};
    case 2:
    case 3: return {{50, 0}, -50};
    case 5: return {{-50, 0}, 50};
    default: return {};
    }
}

void CoinRushDlgPanel::ShowLevelBubbleTips(int level)
{
    auto shift = ShiftAt(level);
    bubbleTips->SetPosition(levelPos[level]->Position());
    float up = 100 - 2 * static_cast<float>(level - 1);
    bubbleTips->SetLocalPosition(bubbleTips->LocalPosition() + Vec3(shift.bubble + Vec2(0, up), 0));
    ShowBubble(false, shift.arrow, level == 0 ? "30652" : "30653");
}

void CoinRushDlgPanel::ShowRewardBubbleTips()
{
    bubbleTips->SetPosition(rewardTrans->Position());
    ShowBubble(true, 0, "30654");
}

// Upside down its arrow points up; what it says stays upright.
void CoinRushDlgPanel::ShowBubble(bool isUpsideDown, float arrowX, std::string_view textKey)
{
    Vec3 turn(0, 0, isUpsideDown ? 180 : 0);
    bubbleTips->SetLocalAngles(turn);
    bubbleBody->SetLocalAngles(turn);
    arrow->Rect()->SetPosition({arrowX, arrow->Rect()->Position().y});
    txtBubbleTips->SetText(GameEntry::Localization()->Get(textKey));
    mask->SetActive(true);
    bubbleTips->SetActive(true);
}

void CoinRushDlgPanel::ClickMask()
{
    constexpr int furtherOn = 4;
    bubbleTips->SetActive(false);
    mask->SetActive(false);
    if (guideStep == 0)
        ShowLevelBubbleTips(furtherOn);
    else if (guideStep == 1)
        ShowRewardBubbleTips();
    ++guideStep;
}

} // namespace NerioGame
