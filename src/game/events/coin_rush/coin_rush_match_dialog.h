/*
 * Declares the dialog that gathers a race's players and the panel that animates them. The dialog
 * passes opening and closing on to the panel, which holds the pictures, the number and the button.
 */
#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The players of a new race gather. It leads on to the board.
class CoinRushMatchDialog : public BaseDialog
{
    FIELDS(CoinRushMatchDialog, BaseDialog)
    ACTIONS(OnCloseClick)
public:
    void OnCloseClick();

protected:
    void OnOpen(const Any& userData) override;
};

class CoinRushMatchPanel : public Component
{
    FIELDS(CoinRushMatchPanel, Component, txtMatchNum, userTran, playerTrans, burestEffect, btnClose)
public:
    void Open();
    void Close();

private:
    Routine StartMatchAnim();
    Routine SingleAnim(Ref<Object> picture);

    Ref<Text> txtMatchNum;
    Ref<Object> userTran;
    // The rivals, in the order in which they pop up; their number also sets how late the button
    // comes.
    std::vector<Ref<Image>> playerTrans;
    Ref<Object> burestEffect, btnClose;
};

} // namespace NerioGame
