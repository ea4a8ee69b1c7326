#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "game/framework/base_proxy.h"

namespace NerioGame {

struct WardrobeOneData
{
    FIELDS(WardrobeOneData, void, CharaUnlockDict, GuideStatus, IsGuideFinish, IsGuiding, IsNewPlayer,
           IsFirstShowWardrobeTrail, IsShowWardrobeArrow)

    OrderedMap<std::string, std::string> CharaUnlockDict; // those whom the player saw come in; both are her number
    int32_t GuideStatus = 0;                              // a `NewPlayerGuideStep`
    bool IsGuideFinish = false;
    bool IsGuiding = false;
    bool IsNewPlayer = true;
    bool IsFirstShowWardrobeTrail = true; // the invitation is still to come
    bool IsShowWardrobeArrow = false;     // only kept
};

// How well the player knows the wardrobe: its guide, the invitation, and who has come in.
class WardrobeOneProxy : public ProxyOf<WardrobeOneData>
{
public:
    explicit WardrobeOneProxy(std::string_view proxyName) : ProxyOf(proxyName) {}
    using ProxyOf::Save;

    void GuideStart();
    void GuideFinish();
    bool IsGuideFinish() const; // with its last step
    void SetGuideStep(int32_t status);

    void UnlockChara(int32_t id);
    bool IsCharaUnlock(int32_t id) const;

    void SetNewPlayer(bool isNew);
    void SetIsShowWardrobeArrow(bool isShown);
    void SetIsFirstShowWardrobeTrail(bool isFirst);
    void TestClearCharaUnlockData();
};

} // namespace NerioGame
