#pragma once

#include <memory>
#include <vector>

#include "engine/core/ordered_map.h"
#include "game/levels/records/candy_level.h"
#include "game/match3/board/multi_tile.h"

namespace MatchGame::Common {
class Curtain;
class SpawnShoeBox;
} // namespace MatchGame::Common

namespace MatchGame::Scenes {

class TilePath;

enum class GameProcedure : int32_t
{
    NoStart,
    Playing,
    Pause,
    End
};

// What the play of one level changes. Each play begins with a new one.
struct BoardState
{
    std::shared_ptr<CandyLevel> level;

    // --- One entry a cell
    using Layer = std::vector<Ref<Tile>>;
    Layer tiles;       // the piece in it
    Layer cachedTiles; // a special that waits for its cell to be emptied
    Layer ices, ices2, ices3, floor, lawn, lawn2, cotton;
    Layer vines, monsters, lotions, adobes;
    Layer blanks;
    std::vector<int> tileCurtainTag; // 1 under a closed curtain
    std::vector<Vec2> tilePositions; // world
    bool hasRoomForBanner = false;   // below them and the buttons

    // --- What covers several cells, falls or is still to come
    std::vector<Ref<Curtain>> curtains;
    std::vector<Ref<MultiTile>> multiTiles;
    std::vector<Ref<SpawnShoeBox>> Shoeboxs;
    OrderedMap<Tile*, std::shared_ptr<TilePath>> tilePathDic;
    OrderedMap<Tile*, float> tileAnimTimeDic;
    std::vector<Ref<Tile>> allReplaceingList; // candies that are about to be replaced by something that flies to them
    std::vector<CollectableType> remainCollectables;
    bool needCreateCollectable = false;
    int waitToCreateCollectable = 0;

    // --- How the play stands
    GameProcedure gameProcedure = GameProcedure::NoStart;
    OperationType operaType = OperationType::None;
    int currentLimit = 0;     // moves or seconds left
    int usePerform = 0;       // moves or seconds used
    int currentFailTimes = 0; // how often more moves were offered
    float delayTime = 0;      // s, by which the next offer of more moves is delayed
    std::vector<CandyColor> goalCandyColors;
    std::vector<Cell> needBoneCansGoalPos, needToteBagBlockGoalPos; // cells whose block still has an item to give
    std::vector<Ref<Object>> goalUiElements;                        // things on their way to a goal
    std::vector<int> extraCoinTileList;                             // cells that have paid in the bonus phase
    Cell zeroPoint{0, 0};
    bool CanExpendCloud = false, CanChangeChangeableCandy = false;
    bool checkOnMoveEnd = true;
    bool needCheckFinish = false, hasHandleMatches = false;
    float accSuggestedMatchTime = 0, accCheckRegeneratingTime = 0; // s; of the hint and the search for a stuck board
};

} // namespace MatchGame::Scenes
