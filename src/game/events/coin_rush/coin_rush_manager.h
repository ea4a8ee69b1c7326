#pragma once

#include <array>
#include <cstdint>
#include <string_view>

#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What is stored of the races
struct CoinRushRecord
{
    FIELDS(CoinRushRecord, void, IsStarted, Stage, OpenTime, TodayRewardCount, PlayerCount, LastRewardTime,
           PreviousPlayerCount)

    bool IsStarted = false;
    int32_t Stage = 0;    // cleared in this race, or in the last one
    int64_t OpenTime = 0; // Unix s; 0: never
    int32_t TodayRewardCount = 0;
    int32_t PlayerCount = 0;
    DateTime LastRewardTime;         // local: what counts is the day that the player had
    int32_t PreviousPlayerCount = 0; // before the last stage
};

// A race over seven won levels in a row. A hundred players start, each stage leaves fewer, and those at the end share
// the coins. Three races a day can be won.
class CoinRushManager : public MonoSingleton<CoinRushManager>
{
public:
    static constexpr int Reward_Total_Count = 10000; // coins
    static constexpr int Max_Level = 7;
    static constexpr int Daily_Max_Reward_Count = 3;
    static constexpr int playersAtStart = 100;
    static constexpr std::string_view ofAllStages = "{0}/7", ofAllPlayers = "{0}/100"; // as screens write them

    bool Enable(); // whether the races are open for this player
    bool HasStart() const { return record.IsStarted; }
    int CurrentLevel() const { return record.Stage; } // the player's stage, of 7
    int TodayGetRewardCount() const { return record.TodayRewardCount; }
    bool CanStart() const { return !HasStart() && TodayGetRewardCount() < Daily_Max_Reward_Count; }
    bool ShowInMatchGame() { return Enable() && HasStart(); }
    bool IsUndecided() { return ShowInMatchGame() && record.Stage < Max_Level; } // levels still count
    int GetTodayLeftTime() const { return todayLeftSeconds; }                    // s until 23:59:59
    Ptr<Sprite> GetPlayerSprite(int avatar);                                     // 1 to 15
    Ptr<Sprite> AnyPlayerSprite();

    void EnableCoinRushAct(); // from tomorrow on; only the first time counts
    void StartCoinRush();
    void AddLevel();   // a level was won
    void ClearLevel(); // a level was lost or left

    // Each opens its screen if it is time for it. False: there is nothing to show, and the callback won't come.
    void CheckShowStartDialog(int sceneId); // the scene from which the player came home
    bool CheckShowDialog(bool fromLevelSuccess, Action<> closeCallBack);
    void CheckFailShowDialog(Action<> checkDone); // calls back in any case
    bool CheckShowWinDialog(Action<> winCloseAction);

protected:
    void Created() override { Init(); }
    void ApplicationFocused(bool focused) override;

private:
    void Update() override;
    void Init();
    void ReadRecord();
    void UpdateInfo();
    void UpdateTodayLeftTime();
    void CheckUpdateRewardGotCount(DateTime today);
    void UpdateCurrentPlayer(int stage);
    void GetReward(int rewardNum);
    void Save() const;

    CoinRushRecord record;
    EverySecond second;
    int todayLeftSeconds = 0;
    int64_t cachedNow = 0;      // Unix s; `Enable` reads the clock only until the races have opened
    int checkStartTopCount = 0; // how often the player came home from a level while a race could have started
    std::array<Ptr<Sprite>, 15> playerSprites;
};

} // namespace NerioGame
