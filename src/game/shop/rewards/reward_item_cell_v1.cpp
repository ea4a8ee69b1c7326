/*
 * Draws a reward from either of two item types into the same kind of cell. Both Refresh overloads
 * keep a copy of the item, set the endless mark and leave the picture to ShowIcon. A cell may lack
 * m_num and m_infinite, but it must have m_icon.
 */
#include "game/shop/rewards/reward_item_cell_v1.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "game/data/dr_excel_extend.h"
#include "game/data/item_text_formatter.h"
#include "game/ui/effects/glow_effect.h"

namespace NerioGame {

REGISTER_TYPE(RewardItemCellV1);

void RewardItemCellV1::Refresh(const RewardItem& item, bool hasGlow)
{
    itemData = item;
    // An earlier OldItemData may have switched the mark on in this cell.
    if (m_infinite) m_infinite->SetActive(false);
    ShowIcon(item.DRItem(), item.RewardImg(), hasGlow);
    if (m_num) m_num->SetText(item.RewardString());
}

void RewardItemCellV1::Refresh(const OldItemData& item, bool hasGlow)
{
    ServerItemData = item;
    auto row = item.DRItem();
    if (m_infinite) m_infinite->SetActive(row && DRExcelExtend::HasInfiniteTag(*row));
    ShowIcon(row, row ? row->IconM : "", hasGlow);
    // Without a row there is nothing to format the amount with.
    if (!m_num || !row) return;
    m_num->SetText(m_numStyle == NumStyle::BannerStyle ? ItemTextFormatter::FormatItemAmount(*row, item.num)
                                                       : ItemTextFormatter::FormatItemAmountSigned(*row, item.num));
}

void RewardItemCellV1::ShowIcon(Ptr<DRItem> row, std::string_view path, bool hasGlow)
{
    // If the picture can't be loaded, the cell keeps its former sprite and the path is logged.
    if (auto sprite = Assets::Load<Sprite>(path))
        m_icon->SetSprite(sprite);
    else
        Log::Error("Cant find Icon ,Icon Path ={0} ,id= {1}", row ? row->IconM : "", row ? row->Id : 0);
    if (!hasGlow) return;
    if (auto glow = m_icon->Get<GlowEffect>()) glow->ForceGenerate();
}

} // namespace NerioGame
