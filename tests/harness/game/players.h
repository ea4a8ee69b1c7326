#pragma once

#include "game/player/user_model.h"

namespace NerioGame {

// A player who has reached this chapter and knows all guides
inline UserModel PlayerInChapter(int32_t chapter)
{
    UserModel player;
    player.CoinCount = 100;
    player.LiveCount = 5;
    player.ChapterID = chapter;
    player.StoryLineID = 1;
    for (int32_t i = 1; i <= chapter; ++i) player.StroyLineHistroy.push_back(i);
    player.StoryLineConfig = player.StroyLineHistroy;
    player.newUserGuideStatus = 253'143'209; // each digit past the last step of its guide
    return player;
}

} // namespace NerioGame
