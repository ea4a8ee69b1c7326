#pragma once

#include <string>

#include "game/framework/singleton.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

// What the club opens with
struct GlobalVipClubOpenData
{
    std::string source; // why
};

// Stands for the VIP club: nobody is a member yet, but tests can be.
struct GlobalVipDataManager : Singleton<GlobalVipDataManager>
{
    void Init() {}
    bool Enable() const { return isEnabled; }
    bool ShowAdRewardSliverTip() const { return isEnabled; } // adverts bring silver coins, too
    bool HasOldVip() const { return false; }
    bool CanActiviteSliver() const; // 100 silver coins buy a membership
    bool HasVipRedDot() const { return CanActiviteSliver(); }
    void EnterVipPage() {}
    void CheckShowCrystalGift(bool /*onlyAtHome*/) const {}
    bool HasActiveGoldVip() const { return hasGoldVip; }
    int GetMaxLive() const { return 0; } // extra lives
    // Extra moves at a level's start
    int GetLevelMoves() const { return ShopManager::Instance().HasPurchasedNoAds() ? 4 : 0; }
    float GetCoinBonusRate() const { return coinBonusRate; } // extra share of what a level brings
    float GetDiamondBonusRate() const { return diamondBonusRate; }

    bool isEnabled = false;
    bool hasDiamondVip = false, hasSliverVip = false, hasGoldVip = false;
    float coinBonusRate = 0, diamondBonusRate = 0;
};

} // namespace NerioGame
