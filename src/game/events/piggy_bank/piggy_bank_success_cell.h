#pragma once

#include "engine/ui/text.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/piggy_bank/piggy_figure.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How a won level has fed the piggy bank
class PiggyBankSuccessCell : public Component
{
    FIELDS(PiggyBankSuccessCell, Component, moneyBoxSpine, dlg, dlgIcon, dlgDiamond, dlgCoinText, dlgDiamondText,
           AddCoinObj, AddDiamondObj, AddCoinText, AddDiamondText)
public:
    void StartAnim(const PiggyBankRecord& before, const Action<>& end);

private:
    void Reset(const PiggyBankRecord& savings);
    void Fly(const PiggyBankRecord& savings);
    Action<int> CountOnArrival(Ref<Text> counter, int saved, int more, int cap); // of the first piece

    Ref<PiggyFigure> moneyBoxSpine;
    Ref<Object> dlg; // what is in it
    Ref<Object> dlgIcon, dlgDiamond;
    Ref<Text> dlgCoinText, dlgDiamondText;
    Ref<Object> AddCoinObj, AddDiamondObj; // "+80"
    Ref<Text> AddCoinText, AddDiamondText;
};

} // namespace NerioGame
