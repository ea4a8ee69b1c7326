#pragma once

#include <vector>

#include "engine/assets/template.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/match3/hud/goals/goal_ui_element.h"

namespace MatchGame::UI {

// The goals of a level that begins, across the screen. Then each flies to its place above the board.
class GuideGoalBanner : public Component
{
    FIELDS(GuideGoalBanner, Component, canvasGroup, maskImage, panel, bg, titleBg, bgSprites, titleBgSprites,
           titleTxtColor, txtTitle, txtTips, contentRect, group, imgCollectCoin, goalPrefab)
    ACTIONS(Close)
public:
    void Show(const CandyGoals& goals, int levelNumber, Action<> done); // `done` always comes
    void Close();                                                       // by itself, or when the player taps before

private:
    void Fill(const CandyGoals& goals, int levelNumber);
    void Dress();
    void StartAnim();
    void SendGoals();
    void Finish();

    Ref<CanvasGroup> canvasGroup;
    Ref<Image> maskImage, bg, titleBg;
    std::vector<Ptr<Sprite>> bgSprites, titleBgSprites; // usual, hard, very hard
    std::vector<Color> titleTxtColor;                   // around the letters
    Ref<Object> panel, contentRect, imgCollectCoin;
    Ref<Text> txtTitle, txtTips;
    Ref<HorizontalGroup> group;
    Ptr<Template> goalPrefab;
    bool isAboutCoins = false; // a picture in place of the goals
    bool isClosing = false;
    Tween showing;
    Action<> onClose;
};

} // namespace MatchGame::UI
