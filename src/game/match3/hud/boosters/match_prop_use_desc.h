#pragma once

#include <vector>

#include "engine/ui/canvas.h"
#include "game/match3/hud/boosters/buy_booster_btn.h"

namespace MatchGame::UI {

// Says what the armed booster does. Meanwhile the board and the booster's button stand out; all else lies in the dark
// behind them.
class MatchPropUseDesc : public Component
{
    FIELDS(MatchPropUseDesc, Component, content, body, btnArea, imgProp, txtTitle, txtDesc, ingameBoosterPanel)
    ACTIONS(HideBoosterMode)
public:
    void Show(const Ref<BuyBoosterBtn>& button);
    void Hide();
    void FollowButton();                      // to its new place
    Ref<Object> Body() const { return body; } // what is read
    void HideBoosterMode();                   // the player thinks better of it

private:
    void CopyButton();
    void ChangeCanvas();
    void RollBackCanvas();
    void FadeInInGameBoosterOverlay();
    void FadeOutInGameBoosterOverlay();

    Ref<BuyBoosterBtn> mBtn;
    Ref<Object> content, body, btnArea;
    Ref<Image> imgProp;
    Ref<Text> txtTitle, txtDesc;
    Ref<CanvasGroup> ingameBoosterPanel; // the dark
    Tween overlayFade;
    int usualOrder = 0; // of the canvas around all of it
};

} // namespace MatchGame::UI
