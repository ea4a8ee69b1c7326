#pragma once

#include <vector>

#include "engine/ui/canvas.h"
#include "game/data/rows/dr_collect_reward.h"
#include "game/events/tile_collect/collect_gift.h"

namespace NerioGame {

// One gift in the list of the tile collection, linked to the next
class CollectRewardCell : public Component
{
    FIELDS(CollectRewardCell, Component, gift, fade, progressObj, badge, levelTxt, finishState, current, track,
           progress, progressTxt, sou, badgeTints, linkTints)
    ACTIONS(OnClickRewardTips)
public:
    void SetData(const DRCollectReward& row);
    const Object& Icon() const { return gift->Picture(); }

    Action<const CollectRewardCell&, int> tell; // what is in the box of that level

private:
    void OnClickRewardTips();

    Ref<CollectGift> gift;
    Ref<CanvasGroup> fade;
    Ref<Image> progressObj; // the link
    Ref<Image> badge;
    Ref<Text> levelTxt;
    Ref<Object> finishState; // it has been handed over
    Ref<Object> current;     // it is the one that is collected for
    Ref<Rectangle> track;
    Ref<Image> progress;
    Ref<Text> progressTxt;
    Ref<Object> sou;                          // there is a box to be asked about
    std::vector<Color> badgeTints, linkTints; // finished, current, to come; finished, to come

    int level = 0;
};

} // namespace NerioGame
