#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// A prize: on the wheel, and large once it is won.
class LuckySpinCell : public Component
{
    FIELDS(LuckySpinCell, Component, icon, count, heaps, outlineColors)
public:
    void Refresh(int index, const RewardItem& reward); // on the wheel
    void Show(const RewardItem& reward);

    int Index = 0;
    RewardItem Reward;

private:
    Ref<Image> icon;
    Ref<Text> count;
    std::vector<Ptr<Sprite>> heaps;   // of coins, from few to many
    std::vector<Color> outlineColors; // by slot
};

} // namespace NerioGame
