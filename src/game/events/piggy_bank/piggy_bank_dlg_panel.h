#pragma once

#include <string>
#include <string_view>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/piggy_bank/piggy_bank_pack.h"
#include "game/events/piggy_bank/piggy_figure.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What its dialog opens with
struct PiggyBankDialogData
{
    static constexpr std::string_view lastBuyTips = "lastBuyTips"; // the last chance

    std::string source;
};

// The pig, how full it is, and its two packs once it is full. The last chance shows the better one alone.
class PiggyBankDlgPanel : public Component
{
    FIELDS(PiggyBankDlgPanel, Component, objCollectState, objFullState, txtDiamondProgress, txtCoinProgress,
           imgDiamondProgress, imgCoinProgress, objCountDown, txtCountDown, bubble, txtBubble, highLevelShop,
           commonShop, normalBuyTips, lightSmall, lightBig, piggyBankSpine, btnClose, btnGiveUp)
    ACTIONS(OnCloseClick, ClickMoreBtn, ClickGoBtn)
public:
    void Open(const PiggyBankDialogData& data);

    void OnCloseClick();
    void ClickMoreBtn();
    void ClickGoBtn();

private:
    void Update() override;
    void ShowSavings();
    void ShowForm();
    void ShowPacks();
    void Sell(int32_t shopRow);
    void SetRemainTime();

    Ref<Object> objCollectState, objFullState;
    Ref<Text> txtDiamondProgress, txtCoinProgress;
    Ref<Image> imgDiamondProgress, imgCoinProgress;
    Ref<Object> objCountDown;
    Ref<Text> txtCountDown;
    Ref<Object> bubble; // what the pig says
    Ref<Text> txtBubble;
    Ref<PiggyBankPack> highLevelShop, commonShop;
    Ref<Object> normalBuyTips;
    Ref<Object> lightSmall, lightBig;
    Ref<PiggyFigure> piggyBankSpine;
    Ref<Object> btnClose, btnGiveUp;
    bool isLastChance = false;
    EverySecond second;
};

} // namespace NerioGame
