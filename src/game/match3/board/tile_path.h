#pragma once

#include <optional>
#include <vector>

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// The way of one falling piece, cell by cell. It waits, then plays the steps it has as one eased fall; what is added
// meanwhile follows without a stop. A piece keeps its path for the whole level, so that falling anew costs no memory,
// and no tween of the piece can end a fall half-way.
class TilePath : public Tracked
{
public:
    explicit TilePath(const Ref<Tile>& tile) : tile(tile) {}
    ~TilePath() override;

    void Begin(Vec3 cellPosition, float delay); // anew, out of that cell
    void BeginAsNew(float delay);               // hidden until then; its first step brings it into its cell from above
    void Add(MoveDirection direction, Vec3 cellPosition);
    bool Advance(float seconds);                         // true: it has just arrived
    void Stop();                                         // the piece is gone
    void HandOver(const Ref<Tile>& to);                  // which falls on in its place
    float SecondsUntilItLeaves(Vec3 cellPosition) const; // 0 when it isn't seen there any more, nor will be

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
