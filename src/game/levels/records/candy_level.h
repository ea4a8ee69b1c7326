#pragma once

#include <memory>
#include <vector>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_goals.h"
#include "game/levels/records/candy_level_tile.h"
#include "game/levels/records/multi_tile_object.h"

namespace MatchGame::Common {

// A level as its file says, and the state of its cells while it is played. A cell (x, y) counts from the upper left;
// its index is x + y × width.
class CandyLevel : public Tracked
{
    FIELDS(CandyLevel, void, id, width, height, guideID, tiles, curtainDatas, bigObjects, levelType, limitType, limit,
           goals, position, availableColors, availableColorsWeighting, collectableChance, globalGenerateCollectable,
           awardSpecialCandies, awardedSpecialCandyType)
public:
    std::shared_ptr<CollectMovableBlockGoal> GetMovableBlockGoal(MovableBlockType type) const; // of exactly that kind
    int GetElementNum(ElementType type) const; // cells with exactly that element
    int PerfumeCornerOf(int index) const;      // the upper left cell of the closet that holds it; -1 without one

    int32_t id = 0;
    int32_t width = 0, height = 0;
    int32_t guideID = 0;
    std::vector<std::shared_ptr<CandyLevelTile>> tiles; // null: a plain cell without content
    std::vector<CurtainData> curtainDatas;
    std::vector<std::shared_ptr<MultiTileObject>> bigObjects; // in building order
    LevelType levelType = LevelType::Normal;
    LimitType limitType = LimitType::Moves;
    int32_t limit = 0;
    CandyGoals goals;
    int32_t position = 0; // 1 = hard, 2 = super hard
    std::vector<CandyColor> availableColors;
    std::vector<float> availableColorsWeighting; // counts when it is as long as the colours
    int32_t collectableChance = 0;               // per cent
    bool globalGenerateCollectable = true;       // false: only generators that list `Gold` make some
    bool awardSpecialCandies = true;
    AwardedSpecialCandyType awardedSpecialCandyType = AwardedSpecialCandyType::Striped;
};

} // namespace MatchGame::Common
