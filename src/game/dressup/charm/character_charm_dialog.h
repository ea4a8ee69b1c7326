#pragma once

#include "engine/core/rectangle.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/dressup/charm/charm_ladder_tab.h"
#include "game/dressup/charm/charm_reward_cell.h"
#include "game/dressup/wardrobe/wardrobe_data.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"
#include "game/ui/widgets/scroll/scroll_view_nevigation.h"

namespace NerioGame {

struct CharacterCharmDialogData
{
    int32_t CharacterId = 0; // 0: all together
    int SourceType = 0;      // where it was opened
};

// How charming somebody is, or all together, and what each level of charm brings.
class CharacterCharmDialog : public UGuiForm
{
    FIELDS(CharacterCharmDialog, UGuiForm, TitleLab, nextTxt, Level, progressTxt, progressSlider, initialImage,
           itemParent, itemPrefab, scrollRect, scrollNevi, hers, all)
    ACTIONS(openTipsDialog, OnCloseClick)
public:
    void refreshView();
    void openTipsDialog();
    void OnCloseClick();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    void ShowLadder(int32_t characterId);
    Ref<CharmRewardCell> RefreshList(); // gives the cell of the player's level
    Routine ScrollTo(Ref<CharmRewardCell> cell);
    void getReward(Ptr<DRCharmReward> row);
    void getRewardCallback(int level);

    Ref<Text> TitleLab, nextTxt, Level, progressTxt;
    Ref<Slider> progressSlider;
    Ref<Object> initialImage; // in place of the first level's number
    Ref<Rectangle> itemParent;
    Ref<CharmRewardCell> itemPrefab;
    Ref<ScrollView> scrollRect;
    Ref<ScrollViewNevigation> scrollNevi;
    Ref<CharmLadderTab> hers, all;

    CharacterCharmDialogData dialogData;
    int32_t her = 0; // also while the charm of all is shown
    CharacterCharmData charmData;
    PooledItemList<CharmRewardCell> cellList;
    bool needScroll = true; // once a list
};

} // namespace NerioGame
