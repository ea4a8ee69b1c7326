#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/shop/rewards/item_cells.h"
#include "game/shop/rewards/reward_room.h"
#include "game/ui/base_dialog.h"
#include "game/ui/reward_data.h"

namespace NerioGame {

// Rewards of any kind below a title. They were given before, or are when the dialog closes.
class CommonRewardsDialog : public BaseDialog
{
    FIELDS(CommonRewardsDialog, BaseDialog, panel, title, subTitle, bg, itemCells, room, m_ItemEffects, valueBar,
           coinCellIcon, diamondCellIcon, liveCellIcon)
    ACTIONS(OnGetClick)
public:
    void OnGetClick();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    using Cell = Ref<RewardItemCellV1>;

    Routine LightUp();
    void HideLights();
    bool FlyAway();
    bool Fly(Cell cell) const; // false: it has nowhere to go

    Ref<Object> panel;
    Ref<Text> title, subTitle;
    Ref<Image> bg;
    Ref<ItemCells> itemCells;
    Ref<RewardRoom> room;
    std::vector<Ref<Object>> m_ItemEffects; // lights behind the rewards, for as many as have one
    Ref<Object> valueBar, coinCellIcon, diamondCellIcon, liveCellIcon;
    CommonRewardsData m_Data;
    bool isTaken = false;
};

} // namespace NerioGame
