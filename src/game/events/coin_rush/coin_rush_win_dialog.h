#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/coin_rush/coin_rush_data.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The end of a won race. The coins are the player's already; here they are counted and fly to their counter.
class CoinRushWinDialog : public BaseDialog
{
    FIELDS(CoinRushWinDialog, BaseDialog)
protected:
    void OnOpen(const Any& userData) override;
};

class CoinRushWinDlgPanel : public Component
{
    FIELDS(CoinRushWinDlgPanel, Component, coinFrom, coinInto, txtCoins, txtRewardCount, txtPlayerNumTips, playerTrans,
           ShowItems)
    ACTIONS(OnClose)
public:
    void OnOpen(const CoinRushWinData& opened);
    void OnClose(); // not before all has been seen

private:
    void ShowWin(int coins);
    Object& KeepCounter() const;

    Ref<Object> coinFrom, coinInto, playerTrans;
    Ref<Text> txtCoins, txtRewardCount, txtPlayerNumTips;
    std::vector<Ref<Object>> ShowItems; // come one after the other
    CoinRushWinData winData;
    bool isShowAnim = true;
};

} // namespace NerioGame
