#pragma once

#include <string>

#include "engine/core/fields.h"
#include "engine/core/timer.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stand for what the dialogs after a level show of the events that run: there is nothing to see yet, and each is over
// at once.
class LevelEventCell : public Component
{
    FIELDS(LevelEventCell, Component)
public:
    float seconds = 0; // that it takes; tests make it longer

protected:
    void EndLater(const Action<>& end)
    {
        if (seconds > 0)
            StartTimer(this, seconds, end);
        else
            end();
    }
};

class PiggyBankSuccessCell : public LevelEventCell
{
    FIELDS(PiggyBankSuccessCell, LevelEventCell)
public:
    void StartAnim(const Action<>& end) { EndLater(end); }
};

class WinStreakSuccessCell : public LevelEventCell
{
    FIELDS(WinStreakSuccessCell, LevelEventCell)
public:
    void RefreshUI() {}
    void ShowAnim(const Action<>& end) { EndLater(end); }
};

class CorvelleSeasonLevelSuccessCell : public LevelEventCell
{
    FIELDS(CorvelleSeasonLevelSuccessCell, LevelEventCell)
public:
    void RefreshUI(bool /*animate*/) {}
    void AddCrownOnTargetLevel(int /*level*/, const Action<>& end) { EndLater(end); }
    void Close() {}

    bool IsBonusLevel = false;
};

class CollectProgressBar : public LevelEventCell
{
    FIELDS(CollectProgressBar, LevelEventCell)
public:
    void PlayAnim(int /*count*/, const Action<>& end) { EndLater(end); }
    void ShowMax() {}
};

// What of an event would be lost with the level
class ActivityContinueCell : public Component
{
    FIELDS(ActivityContinueCell, Component)
public:
    void UpdateUI() {}

    std::string ItemName; // may hold markup
};

class PiggyBankContinueCell : public ActivityContinueCell
{
    FIELDS(PiggyBankContinueCell, ActivityContinueCell)
};

class CorvelleSeasonContinueCell : public ActivityContinueCell
{
    FIELDS(CorvelleSeasonContinueCell, ActivityContinueCell)
};

// The way of a new player's first levels, with presents on it: `afterAction` comes when it has been seen.
class LevelRewardProcessBar : public LevelEventCell
{
    FIELDS(LevelRewardProcessBar, LevelEventCell)
public:
    void Load(bool hasActivity, const Action<>& afterAction, bool /*actionAfterShow*/)
    {
        AfterAction = afterAction;
        if (!hasActivity) TryShow();
    }
    bool TryShow()
    {
        AfterAction();
        return false;
    }
    void Hide() {}
    bool IsAniamting() const { return false; }

private:
    Action<> AfterAction;
};

} // namespace NerioGame
