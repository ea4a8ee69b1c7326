#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

enum class ArpType
{
    NONE,
    AD, // adverts
    IAP // purchases
};

// Stands for what the player has brought in: it is not counted yet.
struct UserArpManager : Singleton<UserArpManager>
{
    void RecordArp(ArpType /*type*/, double /*value*/) {} // USD
    void CheckAdCount(int /*count*/) {}                   // rewarded adverts that were ever shown
};

} // namespace NerioGame
