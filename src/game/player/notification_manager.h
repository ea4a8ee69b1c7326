#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for notices while the game is closed: none is sent yet, so none brought the player here.
struct NotificationManager : Singleton<NotificationManager>
{
    void OnLandPage() {}
    void CleanNotification() {}
};

} // namespace NerioGame
