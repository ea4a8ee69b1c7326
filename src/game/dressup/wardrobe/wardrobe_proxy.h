#pragma once

#include <string_view>

#include "game/dressup/wardrobe/wardrobe_data.h"
#include "game/framework/base_proxy.h"

namespace NerioGame {

// What the player owns and has seen in the wardrobe. Everybody reads it; only `WardrobeManager` changes it.
class WardrobeProxy : public ProxyOf<WardrobeData>
{
public:
    explicit WardrobeProxy(std::string_view proxyName) : ProxyOf(proxyName) {}
    using ProxyOf::Save;

    void UpdateData() { Save(); }
    void ClearUnlockChara()
    {
        Model().unlockCharactersList.clear();
        Save();
    }
};

} // namespace NerioGame
