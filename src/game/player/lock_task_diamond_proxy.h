#pragma once

#include "game/framework/base_proxy.h"

namespace NerioGame {

// Stands for the prices of tasks behind a payment: none is kept yet.
struct LockTaskDiamondProxy : BaseProxy
{
    explicit LockTaskDiamondProxy(std::string_view proxyName) : BaseProxy(proxyName) {}
    void OnRegister() override {}
    void CacheUnlockDiamondCount(int /*taskId*/) {}
    void ClearCacheUnlockDiamondCount(int /*taskId*/) {}
};

} // namespace NerioGame
