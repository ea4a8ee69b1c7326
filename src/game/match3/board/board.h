#pragma once

#include <memory>
#include <string_view>

#include "engine/render/camera.h"
#include "game/match3/board/base_scene.h"
#include "game/match3/board/board_state.h"
#include "game/match3/board/busy.h"
#include "game/match3/board/level_rules.h"
#include "game/match3/board/match_effect_pool.h"
#include "game/match3/board/match_tile_pool.h"

namespace MatchGame::UI {
class GameUi;
}

namespace MatchGame::Scenes {

enum class MoveDirection : int32_t
{
    Down,
    DownLeft,
    DownRight,
    Teleport
};

// The cells of the level being played, by x + y × width, and what lies in them. The rules change the board, and pieces
// ask it.
class Board : public InScene<Board, Stays::Last, BaseScene>, public LevelRules, public BoardState
{
    FIELDS(Board, BaseScene, rootObject, boardCenter, mainCamera, tilePool, fxPool, tileDropCurve, FlyToTargetCurve,
           tileW, tileH, horizontalSpacing, verticalSpacing, tileBgHOnBorder, tileHBorder, extraHBorderTile, TestMode)
public:
    Board();
    ~Board() override;
    LevelPlay* Play() const { return play.get(); }

    // --- Cells. Outside of the board there is nothing.
    int Width() const { return level ? level->width : 0; }
    int Height() const { return level ? level->height : 0; }
    bool CheckBoardX(int x) const { return x >= 0 && x < Width(); }
    bool CheckBoardY(int y) const { return y >= 0 && y < Height(); }
    bool IsInside(int x, int y) const { return CheckBoardX(x) && CheckBoardY(y); }
    int GetTileIndex(int x, int y) const; // -1 outside
    Cell CellAt(int index) const { return {index % level->width, index / level->width}; }
    Area AreaAround(Cell first, Cell last) const; // with the cells around them; `first` is its centre
    Ref<Tile> GetTile(int x, int y) const;
    Ref<Tile> GetTile(int index) const;
    Ref<Tile> GetCachedTile(int x, int y) const;
    void SetTile(const Ref<Tile>& tile, int x, int y); // the piece takes the cell as its own
    int IndexOf(const Ref<Tile>& tile) const; // the cell whose entry in `tiles` is this piece; -1 if there is none
    std::shared_ptr<CandyLevelTile> GetCandyLevelTile(int x, int y) const;
    CandyLevelTile& LevelTile(int index); // an empty one is made where there is none

    // --- What a cell is
    bool IsEmpty(int x, int y) const; // a hole, or outside
    bool IsCollector(int x, int y) const;
    bool IsTeleportFrom(int x, int y) const;
    bool IsTeleportTo(int x, int y) const;
    bool IsTileCover(int x, int y) const; // under a vine, a monster, lotion or adobe
    bool IsTileCoverCurtain(int index) const;
    bool IsTileCoverCurtain(int x, int y) const { return IsTileCoverCurtain(GetTileIndex(x, y)); }
    bool IsTileAllCover(int x, int y) const { return IsTileCover(x, y) || IsTileCoverCurtain(x, y); }
    bool IsCoverCurtain(const MultiTileObject& object) const; // any of its cells
    bool IsCoveredTile(int index) const; // covered by what the level's file names; monsters don't count
    bool IsCoveredTile(int x, int y) const { return IsCoveredTile(GetTileIndex(x, y)); }
    bool HasFloor(int index) const;
    bool HasFloor(int x, int y) const { return HasFloor(GetTileIndex(x, y)); }
    bool HasFloor(const Ref<Tile>& tile) const { return tile && HasFloor(tile->x, tile->y); }

    // --- Pieces leave
    void ReturnObject(const Ref<Tile>& tile); // back to its pool; `tiles` still has it until `RemoveFromTiles`
    void RemoveFromTiles(const Ref<Tile>& tile);
    void StopFall(const Ref<Tile>& tile); // so that something else can move it
    void TakeOff(const Ref<Tile>& tile)
    {
        ReturnObject(tile);
        RemoveFromTiles(tile);
    }
    void ResetTilePos(); // puts every piece exactly into its cell

    // --- Places
    Vec3 PositionOf(int index) const { return Vec3(tilePositions.at(index), 0); }
    Vec3 PositionOf(int x, int y) const { return PositionOf(GetTileIndex(x, y)); }
    float ColumnStep() const { return tileW + horizontalSpacing; }
    float RowStep() const { return tileH + verticalSpacing; }
    Cell GetNearZeroPoint() const;
    void InitUiTileSize(); // done once for each scene

    // --- What is going on
    void SetFlag(Flag flag, bool up) { play->flags.Set(flag, up); }
    bool GetFlag(Flag flag) const { return play->flags.IsUp(flag); }
    int GetFlagCount(Flag flag) const { return play->flags.Count(flag); }
    bool GetFlags(FlagList list) const { return play->flags.IsAnyUp(list); }
    Busy Hold(Flag flag, Action<> then = {}) { return {*play, flag, std::move(then)}; }
    Busy Unsettled(Flag flag); // holds the flag; when it is released, the pieces fall
    Busy HoldEnd();            // the goals will still change; when it is released, the level checks whether it is over
    void CountLater(float seconds, Action<> action); // runs it after a time, with `HoldEnd` until then
    bool CheckProcedure(GameProcedure procedure) const { return gameProcedure == procedure; }
    void SwitchProcedure(GameProcedure procedure) { gameProcedure = procedure; }
    bool IsBonusLevel() const { return level && level->levelType == LevelType::Bonus; }
    void DelayAction(float seconds, Action<> action); // in game time; dropped when the level begins anew
    bool AsksFor(CollectItemType item) const;         // whether an open goal asks for it

    void PlaySound(std::string_view name);
    void ShowFx(const Ref<ObjectPool>& pool, Vec3 at) { ShowEffect(pool, at); }
    void ShowFx(const Ref<ObjectPool>& pool, int index) { ShowEffect(pool, PositionOf(index)); }
    void TellExploded(Cell cell); // event 801, for whoever aims at it

    // --- The scene's own
    Ref<Object> rootObject; // all pieces hang below it
    Ref<Object> boardCenter;
    Ref<Camera> mainCamera;
    Ref<MatchTilePool> tilePool;
    Ref<MatchEffectPool> fxPool;
    Ref<UI::GameUi> gameUi; // empty when a level is played without an interface, as by tools
    EaseCurve tileDropCurve, FlyToTargetCurve;
    float tileW = 1.28f, tileH = 1.22f;
    float horizontalSpacing = 0, verticalSpacing = 0;
    float tileBgHOnBorder = 1.4f, tileHBorder = 1.5f, extraHBorderTile = 0.22f;
    float uiTileSize = 115; // a cell on the canvas
    bool TestMode = false;

    static constexpr float fallingSpeed = 12, fallingAcceleratedSpeed = 3;
    static constexpr float moveLeftOrRightTimeMultiple = 1.7f, teleportTimeMultiple = 0.8f;

    MatchGameState gameState;
    int currentSelectLevel = 0;
    bool AutoMatchState = false; // the level plays by itself,
    int AutoReachLevel = 0;      // up to this one

    void BeginPlay(); // ends the present play and begins with a fresh state

protected:
    void Destroyed() override;

private:
    std::unique_ptr<LevelPlay> play;
    bool initUiTileSize = false;
};

} // namespace MatchGame::Scenes
