#pragma once

#include <cstdint>
#include <memory>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/shop/shortage/value_bar.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct IAPTaskUnlockDlgData
{
    Action<bool> CloseAction; // comes when it was unlocked; true: for diamonds, false: for an advert
    Ptr<engine::Sprite> Sprite;
    int32_t SkinId = 0;
};

// A look that a task offers is locked: diamonds or an advert open it.
class IAPTaskUnlockDialog : public BaseDialog
{
    FIELDS(IAPTaskUnlockDialog, BaseDialog, MidImage, valueArea, DiamondIcon, DiamondText)
    ACTIONS(ClickDiamondBtn, ClickAdBtn, ClickClose)
public:
    void ClickDiamondBtn();
    void ClickAdBtn();
    void ClickClose();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

private:
    void Unlock(bool forDiamonds);

    Ref<Image> MidImage;
    Ref<ValueBar> valueArea;
    Ref<Object> DiamondIcon; // on the price
    Ref<Text> DiamondText;
    IAPTaskUnlockDlgData Data;
    // `CloseAction`, empty once it was called: an advert may end after diamonds were paid
    std::shared_ptr<Action<bool>> unlocked;
    bool ShowingAnimation = false; // the diamonds were paid and still fly
    int32_t refund = 0;            // the debt that gives the diamonds back if the game is closed before they land
};

} // namespace NerioGame
