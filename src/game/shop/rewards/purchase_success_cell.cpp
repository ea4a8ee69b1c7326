/*
 * Draws one reward as a picture with a text on a plate, in one of five sizes.
 */
#include "game/shop/rewards/purchase_success_cell.h"

#include <iterator>

#include "engine/core/rectangle.h"
#include "game/ui/effects/glow_effect.h"

namespace NerioGame {

REGISTER_TYPE(PurchaseSuccessCell);

void PurchaseSuccessCell::RefreshUI(const ShopRewardDisplayItem& item)
{
    struct Size
    {
        float side;
        float font;
    };
    static constexpr Size sizes[] = {{54, 15}, {100, 20}, {140, 23}, {120, 24}, {64, 18}};

    data = item;
    Iv->SetSprite(item.Sprite);
    Txt->SetText(item.Content);
    // CellSize is an index into the table; outside it the cell keeps the size it had.
    if (item.CellSize >= 0 && item.CellSize < static_cast<int32_t>(std::size(sizes))) {
        const Size& size = sizes[item.CellSize];
        CellRTOut->Rect()->SetSize(Vec2(size.side));
        CellRTImg->Rect()->SetSize(Vec2(size.side));
        // The plate grows with the font: 20 gives 90 by 34.
        plate->Rect()->SetSize(size.font * Vec2(4.5f, 1.7f));
        Txt->SetSize(size.font);
    }
    // Made for the new size.
    if (auto glow = Iv->Get<GlowEffect>()) item.ShowEffect ? glow->ForceGenerate() : glow->Clear();
}

} // namespace NerioGame
