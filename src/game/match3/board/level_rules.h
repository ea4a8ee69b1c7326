#pragma once

#include <vector>

#include "game/match3/board/explosion_data.h"

namespace MatchGame::Common {
class Candy;
class Curtain;
class Phonograph;
} // namespace MatchGame::Common

namespace MatchGame::UI {
class IBuyBoosterButton;
}

namespace MatchGame::Scenes {

// A rectangle of cells, both corners included, and the point from which something spreads over it
struct Area
{
    int startX, startY, endX, endY;
    float centerX, centerY;
};

// What a piece may ask of the level it lies in. The rules behind it stand in folders above; `MatchGameScene` leads
// there.
class LevelRules
{
public:
    virtual ~LevelRules() = default;

    // --- Pieces come and fall
    virtual void ApplyGravity() = 0; // the pieces fall soon, not within this call
    virtual Ref<Tile> CreateTile(int x, int y, bool runtime, const std::vector<GeneratorType>& types = {},
                                 const std::vector<float>& weights = {}, const std::vector<uint8_t>& ofGoals = {}) = 0;
    virtual Ref<Tile> CreateTileByGenetorType(int x, int y, bool runtime, GeneratorType type) = 0; // not placed yet
    virtual Ref<Tile> ReplaceTile(Ref<Tile> oldTile, const std::vector<GeneratorType>& types) = 0;
    virtual CandyColor GetRandomCandyColor() = 0;
    virtual CandyColor GetRandomColor(int x, int y, CandyColor oldColor, bool runtime) = 0; // for a candy there
    virtual std::vector<Ref<Candy>> GetCanReplaceCandy(int filterColorMask) = 0;            // bits of colours to spare
    virtual void OnCreateTile(Ref<Tile> tile, int x, int y) = 0;       // puts a piece into its cell
    virtual void OnCreateCachedTile(Ref<Tile> tile, int x, int y) = 0; // puts it aside until the cell is empty
    virtual void UpdateCandySprite() = 0;                              // candies show what their groups would make
    virtual void UpdateCandySprite(Ref<Tile> tile) = 0;

    // --- Things spread
    virtual void CreateMonster(const Area& area) = 0;
    virtual void CreateLawn(const Area& area) = 0;
    virtual void CreateCotton(const Area& area) = 0;
    virtual void ExpandCloud() = 0;
    virtual void ChangeChangeableCandy() = 0;
    virtual void SpawnMultiPearlAsync(Ref<Tile> from, Action<> done) = 0;
    virtual void SpawnMultiShoesAsync(Ref<Tile> box) = 0;
    virtual bool SpawnMusicalNotes(Ref<Phonograph> from, int count) = 0; // true: the level has had all its notes
    virtual void ExtendFloor(int index) = 0;
    virtual void UpdateAllBoardLotion() = 0;
    virtual void UpdateAdobe() = 0;

    // --- Things burst
    virtual void ExplodeTiles(const ExplosionData& data) = 0;
    virtual bool CanExplodeTile(const Ref<Tile>& tile) = 0;
    virtual void DestroyCovers(int x, int y) = 0;
    virtual void DestroyElements(int x, int y) = 0;
    virtual void TargetAction(Ref<Tile> tile, bool onlyDestroySelf = false) = 0; // to its curtain, goal or pool
    virtual void TargetActionWithoutAnim(Ref<Tile> tile) = 0;
    virtual void ClearSuggestedMatch() = 0;

    // --- The level follows
    virtual void CheckEndGame() = 0;
    virtual void GiveUp() = 0; // ends the level as lost: nothing can be tapped any more, and extra moves wouldn't help
    virtual void CheeckAndShowExtra() = 0;
    virtual void UpdateGoals() = 0; // the goal bar shows what was collected
    virtual void UpdateCoverGoal(MovableBlockType type, int addTargetNum) = 0;
    virtual void UpdateCoverGoal(CoverType type, int addTargetNum) = 0;
    virtual void UpdateElementGoal(ElementType type, int addTargetNum) = 0;
    virtual void BuzzRootObject(float seconds) = 0; // shakes the board
    virtual void PerformMove() = 0;                 // counts a move
    virtual bool CanPlay(int index) = 0; // whether a tap on that cell does something, also with an armed booster
    virtual int CurrentPopUpCount() = 0; // dialogs over the level
    virtual bool HasQueuedActions() = 0;
    virtual void OnBoosterButtonPressed(Ref<UI::IBuyBoosterButton> button) = 0;
    virtual void EnableBoosterMode(Ref<UI::IBuyBoosterButton> button, bool fromBalloon) = 0;
    virtual void ConsumeBooster(Ref<UI::IBuyBoosterButton> button) = 0;
    virtual void DisableBoosterMode() = 0;
    virtual void AddBoardBoosterExp() = 0; // puts specials that were bought with extra moves on the board
    virtual void OnBackButtonClick() = 0;
    virtual void CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared) = 0;
    virtual void CheckCollectItemGenerateBooster(Ref<Tile> special) = 0;
    virtual void PayExtraDiamonds(Ref<Tile> special) = 0; // in the bonus phase
};

} // namespace MatchGame::Scenes
