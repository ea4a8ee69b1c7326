#pragma once

#include "engine/core/enum_names.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Where revenue comes from. Milestones combine them.
enum class ArpType
{
    NONE,
    AD, // adverts
    IAP // purchases
};
ENUM_NAMES(ArpType, NONE, AD, IAP)

// What the player has brought in on this device, in USD
class UserArpManager : public Singleton<UserArpManager>
{
public:
    void RecordArp(ArpType type, double value);
    void CheckAdCount(int count); // rewarded adverts that were ever shown

    double GetCurrentArpValue(ArpType type) const;
    void SetCurrentArpValue(ArpType type, double value);
};

} // namespace NerioGame
