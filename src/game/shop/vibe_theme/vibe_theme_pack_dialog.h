/*
 * Dialog for the weekly pack: a cell shows the offer and sends its tap to PurchaseClick, while a
 * timer calls ShowTime to renew the time left and notice the end of the week.
 */
#pragma once

#include <vector>

#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vibe_theme/vibe_theme_pack_cell.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Sells the pack of the week, each in a world of its own.
class VibeThemePackDialog : public BaseDialog
{
    FIELDS(VibeThemePackDialog, BaseDialog, offer, bgImg, ribbon, ribbonSprites, endlineTxt, offTxt)
    ACTIONS(OnCloseClick)
public:
    void PurchaseClick();
    void OnCloseClick() { Close(); }

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ShowTime();

    Ref<VibeThemePackCell> offer;
    Ref<Image> bgImg, ribbon;
    // Indexed by `data.position`, so it needs one entry for each look.
    std::vector<Ptr<Sprite>> ribbonSprites;
    Ref<Text> endlineTxt, offTxt;
    VibeThemePackOpenData data;
    Ptr<DRShop> row;
    // The phase at opening; ShowTime closes the dialog once the manager's phase differs from it.
    int week = 0;
    TimerHandle everySecond;
};

} // namespace NerioGame
