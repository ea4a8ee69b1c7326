#pragma once

#include <optional>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// One reward in a list: its picture and how many.
class RewardItemCellV1 : public Component
{
    FIELDS(RewardItemCellV1, Component, m_icon, m_num, m_infinite, m_numStyle)
public:
    enum class NumStyle
    {
        NormalStyle, // "+5"
        BannerStyle  // "5"
    };

    void Refresh(const RewardItem& item, bool hasGlow);
    void Refresh(const OldItemData& item, bool hasGlow);
    Ref<Rectangle> Transform() const { return Rect(); }
    Ref<Object> Icon() const { return m_icon->Owner(); }

    std::optional<RewardItem> itemData; // the last one shown
    std::optional<OldItemData> ServerItemData;

private:
    void ShowIcon(Ptr<DRItem> row, std::string_view path, bool hasGlow);

    Ref<Image> m_icon;
    Ref<Text> m_num;
    Ref<Object> m_infinite; // the mark of what has no end
    NumStyle m_numStyle = NumStyle::NormalStyle;
};
ENUM_NAMES(RewardItemCellV1::NumStyle, NormalStyle, BannerStyle)

} // namespace NerioGame
