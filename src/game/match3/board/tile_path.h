#pragma once

#include <optional>
#include <vector>

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// The way of one falling piece, cell by cell. After its delay it plays all its steps as one eased fall; steps that are
// added meanwhile follow without a stop. It isn't a tween, so killing the piece's tweens doesn't end the fall. A piece
// keeps its path for the whole level, which saves allocations.
class TilePath : public Tracked
{
public:
    explicit TilePath(const Ref<Tile>& tile) : tile(tile) {}
    ~TilePath() override;

    void Begin(Vec3 cellPosition, float delay); // a new fall that starts in that cell
    void BeginAsNew(float delay); // for a new piece, which stays hidden until it enters its first cell from above
    void Add(MoveDirection direction, Vec3 cellPosition);
    bool Advance(float seconds);                         // true: it has just arrived
    void Stop();                                         // when the piece has left the board
    void HandOver(const Ref<Tile>& to);                  // the other piece goes on falling in its place
    float SecondsUntilItLeaves(Vec3 cellPosition) const; // 0 if it has left that cell or won't come through it

    struct Step
    {
        Vec3 to; // world
        MoveDirection direction;
    };
    Ref<Tile> tile;
    std::vector<Step> path;
    int currentIndex = -1; // the step under way; -1 = still waits
    bool isNewTile = false;
    bool isFinish = true;

private:
    const Step& Current() const { return path[currentIndex]; }
    void Wait(float delay);
    float StepSeconds(int index) const;
    void BeginFall(int first);
    void BeginStep();
    void EndStep();
    void ShowAt(float seconds);
    void Mask();
    void Unmask();
    void LeaveCopy(float seconds) const;

    float time = 0; // s into the fall; below 0 it waits
    float length = 0;
    int begin = 0, end = 0; // the steps of this fall
    float stepBegin = 0, stepLength = 0;
    Vec3 from{0};
    std::optional<Vec3> home; // the cell it fell out of; none for a new piece
    Vec3 pictureHome{0};      // where a masked picture belongs
    bool isMasked = false;
};

} // namespace MatchGame::Scenes
