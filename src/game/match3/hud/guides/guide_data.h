#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_types.h"

namespace MatchGame::UI {

// A booster that a guide arms for the player
enum class GuideItemType : int32_t
{
    NotGuide,
    Lollipop,
    Bomb,
    Switch,
    ColorBomb,
    MagicWand
};
ENUM_NAMES(GuideItemType, NotGuide, Lollipop, Bomb, Switch, ColorBomb, MagicWand)

// One picture of a guide: what is lit, what is said, and how it goes on. Cells count from the upper left, row by row.
struct GuideStepData
{
    FIELDS(GuideStepData, void, swapTileIndexA, swapTileIndexB, highlightTiles, elementTypes, coverTypes,
           collectableTypes, specialBlockTypes, candyColors, collectCoinGoal, guidePrefab, showSkipBtn, showContinueBtn,
           autoClose, guideTips, guideTipsNum, waitTime2Next, resetDialogPos, dialogPosition)

    int32_t swapTileIndexA = 0, swapTileIndexB = 0; // the cells to tap, usually twice the same; 0 = none
    std::vector<int32_t> highlightTiles;
    // Goals that are lit in the goal bar
    std::vector<ElementType> elementTypes;
    std::vector<CoverType> coverTypes;
    std::vector<CollectableType> collectableTypes;
    std::vector<SpecialBlockType> specialBlockTypes;
    std::vector<CandyColor> candyColors;
    bool collectCoinGoal = false;

    std::string guidePrefab = "Board/Hud/GuideTips";
    bool showSkipBtn = false, showContinueBtn = false;
    bool autoClose = false;              // ends the whole guide
    std::string guideTips, guideTipsNum; // words, or their key; "{0}" is what is left of a goal that is lit
    float waitTime2Next = 0;             // s
    bool resetDialogPos = false;
    Vec2 dialogPosition{0};
};

// What a player is led through at the beginning of a level. One without a number is a lesson about some kinds of
// pieces: it comes with the first level that has them.
struct GuideData : Record
{
    FIELDS(GuideData, void, id, type, about, steps, showItemGuide)

    int32_t id = 0;
    LevelType type = LevelType::Normal;
    std::vector<std::string> about;
    std::vector<GuideStepData> steps;
    GuideItemType showItemGuide = GuideItemType::NotGuide;
};

} // namespace MatchGame::UI
