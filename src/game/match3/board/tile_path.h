#pragma once

#include <vector>

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// The way of one falling piece: the cells it passes, which grow while it is under way. It waits for its delay, then
// plays its steps as one eased sequence; steps that come later are queued behind.
class TilePath : public Record
{
public:
    explicit TilePath(Ref<Tile> tile) : tile(tile) {}

    void Reset();
    void Wait(float seconds);                               // before the first step; new pieces are hidden meanwhile
    void Add(MoveDirection direction, Vec3 cellPosition);   // plays with the next `Continue`
    void Start();                                           // what waits
    void Continue();                                        // with the steps added while it played
    std::shared_ptr<TilePath> HandOver(Ref<Tile> to) const; // the step under way and all later ones

    Ref<Tile> tile;
    std::vector<Vec3> path; // world
    std::vector<MoveDirection> directions;
    int currentIndex = -1; // the next step that no sequence has yet; -1 = waits
    float delay = 0;
    bool isNewTile = false;
    bool isFinish = false;

private:
    void Queue(int from, float delay);
    void AddStep(Sequence sequence, int index);
    void End();
};

} // namespace MatchGame::Scenes
