#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the gift after a story: it is not offered yet.
struct StoryGiftManager : Singleton<StoryGiftManager>
{
    void Init() {}
    bool HasEntry() const { return false; }
    void CheckOpenStoryGift() {}
};

} // namespace NerioGame
