#pragma once

#include "game/ui/base_dialog.h"

namespace NerioGame {

// Stands for the shop: nothing is on sale yet.
class ShopDialog : public BaseDialog
{
    FIELDS(ShopDialog, BaseDialog)
public:
    struct Data
    {
        int SourceType = 0;   // where the player came from
        Action<> CloseAction; // whatever closed it
        Vec2 position{0};
        bool PurchaseSuccessDialogEnterMutexQueue = true;
    };

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    Data data;
};

} // namespace NerioGame
