#pragma once

#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Invites the player into the wardrobe, once.
class WardrobeTrailer : public BaseDialog
{
    FIELDS(WardrobeTrailer, BaseDialog, WardrobeBtn)
    ACTIONS(OnClickAccept, ClickClose, OnClickClose)
public:
    void OnClickAccept();
    void ClickClose();               // shows where the wardrobe is
    void OnClickClose() { Close(); } // at once

protected:
    void OnOpen(const Any& userData) override;

private:
    static void BeginGuide();
    static void EnterWardrobe();

    Ref<Object> WardrobeBtn;
};

} // namespace NerioGame
