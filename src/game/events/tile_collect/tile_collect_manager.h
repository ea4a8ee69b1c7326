#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/action.h"
#include "engine/render/texture.h"
#include "game/events/tile_collect/tile_collect_type.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/player/reward_item.h"

namespace NerioGame {

struct DRCollectReward;

// What the dialog at its end opens with
struct LuckyGatheringOverDialogData
{
    Action<> closeAction;
};

// What is remembered of the player
struct TileCollectData
{
    FIELDS(TileCollectData, void, phase, collectNum, openTime, stepNum, step, collectRoundIndex, openTimeSetAside)

    int32_t phase = 0;      // the number of the present phase, from 1; 0 before the first
    int32_t collectNum = 0; // in this phase
    int64_t openTime = 0;   // Unix s; 0 before the first phase
    int32_t stepNum = 0;    // how many of them count for the present gift
    int32_t step = 1;       // the present gift; one more than there are once all are taken
    int32_t collectRoundIndex = 0;
    int64_t openTimeSetAside = 0; // by `CorrectTime`
};

// For five days at a time, levels collect one thing: hearts, rockets, clovers, disco balls, and hearts again. What they
// bring leads up a ladder of 25 gifts.
class TileCollectManager : public Singleton<TileCollectManager>
{
public:
    static constexpr int lastLevel = 25; // of the ladder

    void Init();      // call it once at the start of the game: only then may the next phase begin
    bool FirstOpen(); // begins the first phase; false if there was one before

    // --- Time
    bool IsCollectEnable();
    bool HasCollect() { return IsCollectEnable(); }
    int HasLeftTime();          // s; negative when it is over
    bool HasCollectNum() const; // there are gifts left
    std::string GetLeftTime();  // "4d 12h"

    // --- What is collected
    bool Collects(TileCollectType type) const;
    int CurrentCollectType() const;            // as its table names it
    Ptr<Sprite> GetCollectIcon() const;        // as it lies on the board
    Ptr<Sprite> GetCollectProcessIcon() const; // the same for all other screens
    std::string Title() const, Task() const;   // "Heart collection", "Collect red hearts in every level."

    // --- The ladder. Its levels count from 1.
    std::vector<DRCollectReward*> Rows() const;
    int GetCurrentStep() const { return data.step; }
    int LevelNum() const { return data.stepNum; }
    bool IsFinish(int level) const { return level < data.step; }
    int LevelNeedFish(int level) const;
    std::vector<RewardItem> GetRewardList(int level) const;
    std::string RewardIcon(int level) const; // the box that its gift comes in; empty when it needs none

    int CanUpLevel(int collected); // adds what a won level has collected, and returns how many gifts that earned
    bool ShowCollectProgressContinue(int collected) const; // whether so many would earn the present gift

    // --- What home has to tell
    bool NewPhase = false;        // a phase has begun with this start of the game
    bool TileCollectOver() const; // a phase has ended, and the player hasn't been told
    void SetTileCollectOver();
    void TileOverState(int phasesBefore); // the player has been told; 1 if the next phase has begun already
    int TileCollectOverStep() const;      // the gift that the player had reached in the ended phase
    void ShowFinishDialog();              // the end of the phase, if its time is up
    bool TileCollectNewGuide() const;     // whether the guide was shown
    void SetTileCollectNewGuide(bool isShown);

    void GmSetInfo(int level, int collected); // for developers

private:
    void Load();
    Ptr<DRCollectReward> RowOf(int level) const;
    void BeginPhase(int round);
    void LoadExcelData();
    void SaveInfo() const;

    TileCollectData data;
    std::vector<int32_t> needUpNumList = {0}; // by gift: how many things it takes from the start of the phase
    int32_t maxCollect = 0;                   // the same for the last gift
};

} // namespace NerioGame
