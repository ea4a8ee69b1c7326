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
    Action<bool> CloseAction; // it is unlocked: for diamonds, or else for an advert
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
    std::shared_ptr<Action<bool>> unlocked; // `CloseAction`, once: an advert may end after the diamonds were paid
    bool ShowingAnimation = false;          // it is paid for; the diamonds are on their way
    int32_t refund = 0;                     // owed until they land: should the game end before, they come back
};

} // namespace NerioGame
