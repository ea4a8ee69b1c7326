#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// A row of rewards in which each has its fixed place.
class LiveReward : public Component
{
    FIELDS(LiveReward, Component, iconlist, numlist)
public:
    void RefreshUI(const std::vector<RewardItem>& rewards); // at least as many as there are places

private:
    std::vector<Ref<Image>> iconlist;
    std::vector<Ref<Text>> numlist;
};

} // namespace NerioGame
