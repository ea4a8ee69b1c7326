#pragma once

#include "engine/ui/canvas.h"
#include "game/match3/hud/boosters/buy_booster_btn.h"
#include "game/ui/base_dialog.h"

namespace MatchGame::UI {

// Shows a booster large, then lets it fly into its button below the board. It takes no taps and closes by itself.
class BoosterUseGuideDialog : public BaseDialog
{
    FIELDS(BoosterUseGuideDialog, BaseDialog, panel, mask, BgRay, boosterImg, boosterDesc, copiesButton, landingScale)
public:
    struct Data
    {
        Ref<BuyBoosterBtn> boosterButton;
        Action<> closeAction;
    };

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void Reset();
    void CopyButton();
    void Exit();

    Ref<CanvasGroup> panel;
    Ref<Image> mask, boosterImg;
    Ref<Object> BgRay;
    Ref<Text> boosterDesc;
    bool copiesButton = true; // over the dark
    float landingScale = 0.4f;
    Vec2 magicWandOriginPos{0}; // of the picture
    Ref<BuyBoosterBtn> buttonCopy;
    Data data;
};

} // namespace MatchGame::UI
