/*
 * Moves one piece through a list of cells in falls. Begin, BeginAsNew or Wait clears the path, Add
 * appends steps, and Advance is fed the elapsed seconds until it returns true. A fall covers the
 * steps from `begin` up to `end` that were known when it started; those added meanwhile make up
 * the next one. `time` counts from the start of the current fall and is below 0 during a delay. In
 * masked steps the picture moves and the object stands still.
 */
#include "game/match3/board/tile_path.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/lease.h"

namespace MatchGame::Scenes {

TilePath::~TilePath()
{
    // Otherwise a piece dropped in a masked step would keep its shifted picture.
    Stop();
}

void TilePath::Begin(Vec3 cellPosition, float delay)
{
    Wait(delay);
    // Set after Wait, which clears it.
    home = cellPosition;
}

void TilePath::Wait(float delay)
{
    path.clear();
    home.reset();
    begin = end = 0;
    currentIndex = -1;
    // A delay of 0.2 s starts the clock at -0.2.
    time = -delay;
    isNewTile = isFinish = false;
}

void TilePath::BeginAsNew(float delay)
{
    Wait(delay);
    isNewTile = true;
    // It stays hidden through the delay, until BeginStep shows it in its first cell.
    tile->Owner().SetActive(false);
}

void TilePath::Add(MoveDirection direction, Vec3 cellPosition)
{
    path.push_back({cellPosition, direction});
}

void TilePath::Stop()
{
    Unmask();
    isFinish = true;
}

void TilePath::HandOver(const Ref<Tile>& to)
{
    bool wasMasked = isMasked;
    // Unmask puts the old piece's picture back before `tile` changes; Mask then notes the place of
    // the new one's picture.
    Unmask();
    tile = to;
    if (wasMasked) Mask();
}

float TilePath::SecondsUntilItLeaves(Vec3 cellPosition) const
{
    if (isFinish) return 0;
    // With home A and steps to B, C and D, asking for B finds step 1 and adds up step 0 alone.
    // Asking for A finds step 0, and D gives 0, as no step leads out of it. Searching from the end
    // makes the last visit to a cell count.
    int step = static_cast<int>(path.size()) - 1; // the last step, which leads out of the cell
    while (step > 0 && path[step - 1].to != cellPosition) --step;
    if (step == 0 && home != cellPosition) return 0;
    // `time` belongs to the current fall, so the sum starts at `begin`; a cell left earlier comes
    // out below 0 and is raised to 0.
    float seconds = -time;
    for (int i = begin; i < step; ++i) seconds += StepSeconds(i);
    return std::max(seconds, 0.0f);
}

// --- A fall

bool TilePath::Advance(float seconds)
{
    if (isFinish) return false;
    time += seconds;
    if (time + dueEarly < 0) return false;
    if (currentIndex < 0) {
        // Read only once the delay is over, so the fall starts from wherever the piece is by then.
        from = tile->Owner().Position();
        BeginFall(0);
    }
    // A long frame may finish several falls. If `time` is 0.35 at the end of a fall of 0.3 s and
    // more steps have come, the next fall begins with 0.05 s already gone.
    while (time + dueEarly >= length) {
        while (currentIndex < end) EndStep();
        if (end == static_cast<int>(path.size())) {
            tile->Owner().SetPosition(from);
            // True comes once for each path; later calls return at the top.
            return isFinish = true;
        }
        time -= length;
        BeginFall(end);
    }
    ShowAt(time);
    return false;
}

void TilePath::BeginFall(int first)
{
    // `first` must be an existing step, since BeginStep reads it at once.
    begin = currentIndex = first;
    end = static_cast<int>(path.size());
    length = stepBegin = 0;
    for (int i = begin; i < end; ++i) length += StepSeconds(i);
    BeginStep();
}

// Each step of the path is faster than the one before it, even when the piece has rested in between.
float TilePath::StepSeconds(int index) const
{
    float speed = Board::fallingSpeed + Board::fallingAcceleratedSpeed * static_cast<float>(index);
    float seconds = Tile::scene().RowStep() / speed;
    switch (path[index].direction) {
    case MoveDirection::DownLeft:
    case MoveDirection::DownRight: return seconds * Board::moveLeftOrRightTimeMultiple;
    case MoveDirection::Teleport: return seconds * Board::teleportTimeMultiple;
    default: return seconds;
    }
}

// The curve only applies to the steps with which the path began; steps added later go on at full speed.
void TilePath::ShowAt(float seconds)
{
    const EaseCurve& curve = Tile::scene().tileDropCurve;
    bool isBent = begin == 0 && !curve.IsEmpty();
    // The curve turns the share of time into a share of the fall, kept in seconds: 0.2 s of 0.4 s
    // with a curve value of 0.3 gives 0.12.
    float place = isBent ? curve.Evaluate(seconds / length) * length : seconds;
    while (place >= stepBegin + stepLength && currentIndex + 1 < end) EndStep();
    // The fall's last step is ended by Advance, not here, so a curve that rises above 1 carries
    // the piece briefly past its cell.
    float part = (place - stepBegin) / stepLength;
    // The object already stands in the target cell; at a quarter of the step its picture is still
    // 0.75 of a row above.
    if (isMasked)
        tile->mainTrans->SetLocalPosition(pictureHome + Vec3(0, Tile::scene().RowStep() * (1 - part), 0));
    else
        tile->Owner().SetPosition(from + (Current().to - from) * part);
}

void TilePath::BeginStep()
{
    stepLength = StepSeconds(currentIndex);
    bool isEntering = isNewTile && currentIndex == 0, isPassing = Current().direction == MoveDirection::Teleport;
    if (!isEntering && !isPassing) return;
    // The copy must be left before `from` changes, as it appears in the old cell. With nine tenths
    // of the time it is gone before the piece has come out.
    if (isPassing) LeaveCopy(stepLength * 0.9f);
    from = Current().to;
    tile->Owner().SetPosition(from);
    if (isEntering) tile->Owner().SetActive(true);
    Mask();
}

void TilePath::EndStep()
{
    // Comes before the next step, whose Mask would otherwise note the shifted picture as its home.
    Unmask();
    from = Current().to;
    stepBegin += stepLength;
    if (++currentIndex < end) BeginStep();
}

// --- Into a cell from above, and out of one

void TilePath::Mask()
{
    if (!tile->mainTrans) return;
    isMasked = true;
    pictureHome = tile->mainTrans->LocalPosition();
    tile->EnableMask();
}

void TilePath::Unmask()
{
    // A second call finds the flag cleared and leaves the picture alone. The flag is set only for
    // a piece with a picture, so `mainTrans` needs no test.
    if (!std::exchange(isMasked, false) || !tile) return;
    tile->mainTrans->SetLocalPosition(pictureHome);
    tile->DisableMask();
}

// Leaves a copy that sinks into the passage, while the piece itself comes out at the other end.
void TilePath::LeaveCopy(float seconds) const
{
    auto pool = tile->Owner().GetAbove<ObjectPool>();
    if (!pool || !tile->mainTrans) return;
    Lease<Tile> copy = pool->Take<Tile>(from);
    if (tile->mainSprite && copy->mainSprite) {
        copy->mainSprite->SetSprite(tile->mainSprite->GetSprite());
        copy->mainSprite->SetOrder(tile->mainSprite->Order());
    }
    // TeleportFrom leaves the picture a row too low, and the copy will be used again, so its place
    // is kept for the callback.
    Vec3 home = copy->mainTrans->LocalPosition();
    copy->TeleportFrom(seconds, Bind(copy.Get(), [copy, home] {
                           // The lease is empty if the copy has gone back in the meantime; it must
                           // not be returned again.
                           if (!copy) return;
                           copy->mainTrans->SetLocalPosition(home);
                           Tile::scene().ReturnObject(copy);
                       }));
}

} // namespace MatchGame::Scenes
