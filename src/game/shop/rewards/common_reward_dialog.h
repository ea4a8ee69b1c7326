#pragma once

#include <cstdint>
#include <string_view>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Coins and diamonds for free. A tap sends them to their counters, where they become the player's.
class CommonRewardDialog : public BaseDialog
{
    FIELDS(CommonRewardDialog, BaseDialog, Background, Panel, DiamondImage, CoinImage, TxtDiamondCount, TxtCoinCount,
           coinCell, diamondCell, coinCellIcon, diamondCellIcon, valueBar)
    ACTIONS(OnTapToContinue)
public:
    struct Data
    {
        int32_t diamondNum = 0, coinNum = 0;
        Action<> CloseAction;
        int32_t debt = 0; // both are owed until they land
    };

    // Books both and shows them. The source is for reports: "att", "task_list", "shop".
    static void ShowDialog(int32_t diamondNum, int32_t coinNum, std::string_view source, Action<> closeAction = {},
                           bool jumpTheQueue = false);

    void OnTapToContinue();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ShowAmounts();
    void FlyCoins();
    void FlyDiamonds();
    Routine LeaveAfterFlights();

    Ref<Image> Background;
    Ref<Object> Panel, DiamondImage, CoinImage, coinCell, diamondCell;
    Ref<Text> TxtDiamondCount, TxtCoinCount;
    Ref<Object> valueBar, coinCellIcon, diamondCellIcon; // the dialog's own counters
    bool m_ClickDisable = false;
    Data data;
};

} // namespace NerioGame
