#pragma once

#include <cstdint>

#include "engine/core/fields.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What is remembered of the player
struct PiggyBankRecord
{
    FIELDS(PiggyBankRecord, void, coins, diamonds, endTime, isFull, highLevelBought, commonBought, lastBuyTipsShown,
           endTimeSetAside)

    int32_t coins = 0, diamonds = 0;
    int64_t endTime = -1; // of the sale, Unix seconds
    bool isFull = false;
    bool highLevelBought = false, commonBought = false;
    bool lastBuyTipsShown = false;
    int64_t endTimeSetAside = 0; // by `CorrectTime`
};

// The piggy bank: won levels fill it, then two packs of its content are on sale for two days. A day later comes a new
// one, at the next start.
class PiggyBankManager : public MonoSingleton<PiggyBankManager>
{
public:
    static constexpr int startLevel = 15;
    static constexpr int commonShopId = 24, highLevelShopId = 25;    // rows of the shop
    static constexpr int coinsPerLevel = 80, diamondsPerLevel = 400; // for a win

    void Init(); // once

    bool Enable() const;
    bool HasPiggyBank(); // it can be fed or bought
    int GetRemainTime(); // s, of the sale
    void LevelSuccessAddProgress();
    void Sold(int32_t shopRow);
    bool IsSoldOut() const { return record.commonBought && record.highLevelBought; }

    bool CanAutoPopup();
    bool CheckAndShowPopupLastBuyTips(); // true once when the sale has ended without a purchase

    const PiggyBankRecord& Data() const { return record; }
    int CoinCap() const { return coinCap; } // the bank is full when either cap is reached
    int DiamondCap() const { return diamondCap; }

    bool afterFull = false; // filled since home last looked; a start of the game shows a full one anyway

private:
    void ReadCaps();
    int64_t EndTime(); // of the sale
    bool CanStartNextCycle();
    bool IsFilled() const { return record.coins >= coinCap || record.diamonds >= diamondCap; }
    void Save() const;

    PiggyBankRecord record;
    int coinCap = 0, diamondCap = 0;
    bool initialised = false;
};

} // namespace NerioGame
