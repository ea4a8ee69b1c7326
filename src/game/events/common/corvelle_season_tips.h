#pragma once

#include <string_view>
#include <vector>

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"
#include "game/shop/rewards/reward_item_cell_v1.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// A bubble that points at a reward and says what is in it: in words, in pictures or both. Screens place it with
// `Forms/RewardTips` and tell it where:
//
//     tips->RefreshContext(rewards, "", isLeftColumn, isBelow, tips->PlaceOf(*cell), {});
//     tips->ShowHide(true);
class CorvelleSeasonTips : public Component
{
    FIELDS(CorvelleSeasonTips, Component, tipsTopSprite, tipsDownSprite, m_Bg, m_Content, m_GiftRoot, m_GiftTemp,
           m_GiftHorizonRoot, m_Group, m_VerticalLayoutGroup, paddingTop, paddingBottom, m_GridLayoutGroup)
public:
    void Init();

    // `free`: it reaches to the right of the point, else to the left. `top`: it hangs below the point, else it stands
    // above. `centerpos` counts in the bubble's own units.
    void RefreshContext(const std::vector<RewardItem>& rewards, std::string_view content, bool free, bool top,
                        Vec2 centerpos, Action<> closePageAction);
    void RefreshContext(std::string_view content, bool free, bool top, Vec2 centerpos, Action<> closePageAction);
    void OnlyRefreshContext(std::string_view content, bool free, bool top, Vec2 centerpos, Action<> closePageAction);

    void ShowHide(bool show);
    void UpdatePosition(float x, float y, float z); // in the world
    void SetGridGroupRowCount(int count);
    Vec2 PlaceOf(const Object& element) const; // the `centerpos` of its middle

protected:
    void Created() override { Init(); }

private:
    void SetBg(bool free, bool top, Vec2 centerpos);
    void StayOnScreen();

    Ptr<Sprite> tipsTopSprite, tipsDownSprite;
    Ref<Image> m_Bg;
    Ref<Text> m_Content;
    Ref<Object> m_GiftRoot; // the bubble
    Ref<RewardItemCellV1> m_GiftTemp;
    Ref<Object> m_GiftHorizonRoot; // of the cells
    Ref<CanvasGroup> m_Group;
    Ref<LinearGroup> m_VerticalLayoutGroup;
    int paddingTop = 0, paddingBottom = 0;
    Ref<GridGroup> m_GridLayoutGroup;

    PooledItemList<RewardItemCellV1> m_GiftsTips;
    bool isInit = false;
    Action<> m_ClosePageAction; // of who asked last
};

} // namespace NerioGame
