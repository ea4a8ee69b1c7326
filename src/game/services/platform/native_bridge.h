#pragma once

#include <cstdint>
#include <string_view>

#include "game/framework/singleton.h"

namespace NerioGame {

// The few things that the phone does by itself, over the game
struct NativeBridge : Singleton<NativeBridge>
{
    void Vibrate(int64_t milliseconds, int amplitude); // 1 to 255
    void showNativeLoading();
    void dismissNativeLoading();
    void showNativeToast(std::string_view text);

    int GetAttAuthorizationStatus() const; // -1: nobody is asked on this phone; 3: the player may be tracked
    void RequestAttAuthorization();        // pauses the game until the player has answered
    void OnLaunchFinished() {}
};

} // namespace NerioGame
