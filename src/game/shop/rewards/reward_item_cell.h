#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// The plainest picture of a reward, hidden until it shows one.
class RewardItemCell : public Component
{
    FIELDS(RewardItemCell, Component, image, text1)
public:
    void RefreshUI(const RewardItem& item);

private:
    Ref<Image> image;
    Ref<Text> text1; // how many
};

} // namespace NerioGame
