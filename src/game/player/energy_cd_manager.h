#pragma once

#include <string>

#include "engine/core/date_time.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// Gives lives back one by one, ends unlimited lives, and counts the time of four boosters. What it stores is always
// complete: kind, rest and moment belong together, so that nothing is lost or counted twice whenever the game ends.
class EnergyCDManager : public MonoSingleton<EnergyCDManager>
{
public:
    using BoosterType = MatchGame::Common::BoosterType;

    enum : int
    {
        CD_TYPE_NONE,      // lives are full
        CD_TYPE_NO_FULL,   // until the next life
        CD_TYPE_NO_CONSUME // until unlimited lives end
    };
    int CountDownType() const { return countDownType; }
    bool ShowCD() const { return countDownType != CD_TYPE_NONE; }
    bool IsInNoConsumeStatus() const { return countDownType == CD_TYPE_NO_CONSUME; }
    bool HasLives() const;         // or needs none for a time
    std::string CountDown() const; // "04:59", or that lives are full

    void StartLifeNotConsumeCountDown(float seconds); // or longer, when they are unlimited already
    void StartLifeNotFullCountDown();                 // when none runs and a life is missing
    void ResetNoFullCountDown();
    void ClearCountDownCD();

    void CheckThreeMatchGameFail(); // takes the life of a level that was lost, left or cut short
    void CheckCountDownData();      // catches up with the time away

    int GetNoConsumeTime() const;                   // s
    float GetFullLiveSpan() const;                  // s until lives are full
    bool CheckIfFullLive(const DateTime& at) const; // at that moment, UTC

    double* LeftTimeOf(BoosterType type); // null for those that aren't counted here
    void ExtendBooster(BoosterType type, double seconds);

    // s; a float would stand still beyond some days.
    double BoardColorBombLeftTime = 0;
    double BoardHorizontalBombLeftTime = 0;
    double BoardRoundBombLeftTime = 0;
    double Step5LeftTime = 0;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override { listening.End(); }
    void ApplicationPaused(bool paused) override;

private:
    void Update() override;
    void CountLives(double seconds);
    void CountBoosters(double seconds);
    void OnLivesChanged();

    void SetCountDown(int type, double seconds);
    void EndNoConsume();
    void CatchUp(double seconds);
    void RestoreBoosters();
    double EndByClock() const; // when the running countdown ends, in seconds
    void StoreCountDown();
    void StoreBoosters();

    double saveTimer = 0;
    double remaining = 0; // s
    double storedEnd = 0; // `EndByClock` as last stored; the disk is left alone while it holds
    int countDownType = CD_TYPE_NONE;
    Listening listening;
};

} // namespace NerioGame
