#pragma once

#include <string>
#include <string_view>

#include "game/events/new_player_gift/new_player_gift_dlg_panel.h"
#include "game/framework/listening.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// A dog shows new players their welcome gift.
class NewPlayerGiftDialog : public BaseDialog
{
    FIELDS(NewPlayerGiftDialog, BaseDialog, dog, panel, bubbleTips)
public:
    struct Data
    {
        int source = 0; // 1: the player has tapped its button at home, 2: it came by itself
    };

    void OnClickPurchase();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ShowTimeLeft(float seconds);
    void OnPurchased();
    void OnPurchaseFailed(int reason);
    void Record(std::string_view action, std::string_view paymentStatus = {}) const;

    Ref<Object> dog, bubbleTips;
    Ref<NewPlayerGiftDlgPanel> panel;
    Listening listening;
    Data data;
    std::string purchaseId, price;
};

} // namespace NerioGame
