/*
 * Declares the dialog that offers a race, with a click to accept and one to decline. Declining
 * only closes it, so the manager's record stays as it was.
 */
#pragma once

#include "engine/ui/text.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Offers a new race.
class CoinRushStartDialog : public BaseDialog
{
    FIELDS(CoinRushStartDialog, BaseDialog, countDown, TxtRemainCount, txtRule, txtPrize)
    ACTIONS(OnStartClick, OnCloseClick)
public:
    void OnStartClick();
    void OnCloseClick();

protected:
    void OnOpen(const Any& userData) override;

private:
    void Update() override;
    void SetRemainTime();

    Ref<Text> countDown, TxtRemainCount, txtRule, txtPrize;
    // Paces Update, so the time isn't written anew in each frame.
    EverySecond second;
};

} // namespace NerioGame
