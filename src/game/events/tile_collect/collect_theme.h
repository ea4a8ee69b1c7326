#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Fits a screen to what is collected now: its pictures, its title, what to do.
class CollectTheme : public Component
{
    FIELDS(CollectTheme, Component, pictures, title, task, time)
protected:
    void Activated() override;
    void Update() override;

private:
    std::vector<Ref<Image>> pictures;
    Ref<Text> title, task;
    Ref<Text> time; // that is left

    EverySecond second;
};

} // namespace NerioGame
