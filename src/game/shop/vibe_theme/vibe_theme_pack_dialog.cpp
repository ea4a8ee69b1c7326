/*
 * Runs the dialog that sells the pack of the week. OnOpen takes row, look and callback from the
 * data it is given, fills the offer and starts a timer that renews the time left every second. The
 * dialog closes after a purchase, when the week changes, or at once if its pack is no longer the
 * current one.
 */
#include "game/shop/vibe_theme/vibe_theme_pack_dialog.h"

#include "game/data/asset_utility.h"
#include "game/framework/game_entry.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(VibeThemePackDialog);

static constexpr std::string_view backgrounds[] = {"VibeTheme/ui_haitandujiafeng@2x", "VibeTheme/ui_yedian@2x",
                                                   "VibeTheme/ui_banjiang@2x", "VibeTheme/ui_xingji@2x"};

void VibeThemePackDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<VibeThemePackOpenData>();
    // Set before the check below, so that the callback is in place even if the dialog closes at
    // once.
    whenClosed = data.closed;
    row = ShopManager::Instance().GetShopRow(data.themeId);
    auto& themes = VibeThemeManager::Instance();
    if (!row || data.themeId != themes.GetId()) return Close(); // it may have waited into the next week
    week = themes.VibeThemePhase();
    // Replaces the cell's own purchase, so that the source from `data` is passed on and success
    // closes the dialog.
    offer->sell = Bind(this, &VibeThemePackDialog::PurchaseClick);
    offer->RefreshUI(*row);
    bgImg->SetSprite(AssetUtility::LoadSpriteSync(backgrounds[data.position]));
    ribbon->SetSprite(ribbonSprites[data.position]);
    offTxt->SetText(row->DiscountStringPopup);
    ShowTime();
    everySecond = StartTimer(this, 1, Bind(this, &VibeThemePackDialog::ShowTime), {.loops = true, .realTime = true});
}

void VibeThemePackDialog::ShowTime()
{
    auto& themes = VibeThemeManager::Instance();
    // Has to come before the comparison: this call may itself begin the next week.
    std::string left = themes.leftTime();
    if (themes.VibeThemePhase() != week) return Close(); // the next one has begun
    endlineTxt->SetText(GameEntry::Localization()->Get("30632") + left);
}

void VibeThemePackDialog::PurchaseClick()
{
    auto bought = [this](const std::string&) { Close(); };
    BusinessManager::Instance().BuyProduct(row->PurchaseId, Bind(this, bought), data.sourceType, {}, {}, true);
}

void VibeThemePackDialog::OnClose(bool isShutdown, const Any& userData)
{
    everySecond.Cancel();
    bgImg->SetSprite(Ptr<Sprite>());
    BaseDialog::OnClose(isShutdown, userData);
}

} // namespace NerioGame
