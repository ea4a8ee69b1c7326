/*
 * Lays monsters, lawn and cotton over an area, grows clouds and recolours candies. The area calls
 * hand Spread a pace and a laying method, and Spread schedules that method for each cell; the
 * check whether the cell takes the piece comes only when its turn arrives. Clouds go from
 * ExpandCloud through GrowCloud to ReplaceByCloud, with the board's flags and its list of tiles
 * being replaced keeping two growths from overlapping. Whatever is laid is written both to the
 * level's cell record or tile layer and to the goals, so these must change together.
 */
#include "game/match3/obstacles/spreading.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/core/lease.h"
#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "game/levels/records/type_utils.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/match3/obstacles/cloud.h"
#include "game/match3/pieces/candy.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::Scenes {

// --- Over an area

struct Spreading::Pace
{
    float first;   // s; of the cells near the centre
    float perUnit; // more for each unit further away

    float DelayAt(const Area& area, int x, int y) const
    {
        // The two axes are reckoned apart and added, so a corner waits longer than the middle of
        // an edge. With {1, 0.5f}, a cell 3 columns and 2 rows from the centre waits 1 + 0.85 +
        // 0.35 = 2.2 s.
        return first + Beyond(area.centerX - x) + Beyond(area.centerY - y);
    }
    // Up to 1.3 units away costs nothing, so the centre and its direct neighbours start together.
    float Beyond(float distance) const { return std::max(std::abs(distance) - 1.3f, 0.0f) * perUnit; }
};

void Spreading::CreateMonster(const Area& area)
{
    Spread(area, {1, 0.5f}, &Spreading::LayMonster);
}

void Spreading::CreateLawn(const Area& area)
{
    Spread(area, {1, 0.5f}, &Spreading::LayLawn);
}

void Spreading::CreateCotton(const Area& area)
{
    Spread(area, {0.6f, 0.4f}, &Spreading::LayCotton);
}

void Spreading::Spread(const Area& area, const Pace& pace, void (Spreading::*lay)(int index))
{
    // Both ends belong to the area: startX 2 and endX 4 give three columns.
    for (int x = area.startX; x <= area.endX; ++x) {
        for (int y = area.startY; y <= area.endY; ++y) {
            int index = board.GetTileIndex(x, y);
            // The index is captured by value, since the loop has moved on when the call runs.
            board.CountLater(pace.DelayAt(area, x, y), Bind(this, [this, lay, index] { (this->*lay)(index); }));
        }
    }
}

bool Spreading::IsBlocked(int index, bool byBushes) const
{
    // A cell without a special block is not blocked. Unbreakable blocks stop everything, but
    // bushes only stop callers that ask for it: monsters and lawn stay away from them, cotton
    // grows there too.
    auto block = As<SpecialBlock>(board.tiles[index]);
    return block &&
           (SpecialBlockTypeUtils::Unbreakable(block->type) || (byBushes && block->type == SpecialBlockType::Bush));
}

Ref<Tile> Spreading::Lay(const Ref<ObjectPool>& pool, int index)
{
    // Only prepares the piece. The caller has to store it in the board's layer for its kind.
    auto piece = pool->Take<Tile>(board.PositionOf(index));
    Cell cell = board.CellAt(index);
    piece->SetCell(cell.x, cell.y);
    piece->UpdateLayerOrder();
    if (piece->animator) piece->animator->SetTrigger("Grow");
    return piece;
}

void Spreading::LayMonster(int index)
{
    CandyLevelTile& cell = board.LevelTile(index);
    // Judged at the moment of laying, as the cell may have changed during the delay.
    bool fits = !IsBlocked(index, true) && cell.coverType == CoverType::None;
    if (fits) {
        cell.coverType = CoverType::Monster;
        board.monsters[index] = Lay(board.tilePool->monsterPool, index);
    }
    // Called for a refused cell as well, with false, so the goal hears of each cell but grows only
    // by those that got a monster.
    board.UpdateCoverGoal(CoverType::Monster, fits);
}

// Lays a double lawn. A single lawn also becomes a double one, but doesn't count for the goal, which has counted it
// before.
void Spreading::LayLawn(int index)
{
    CandyLevelTile& cell = board.LevelTile(index);
    bool isBare = cell.elementType == ElementType::None;
    bool fits = !IsBlocked(index, true) && (isBare || cell.elementType == ElementType::Lawn);
    if (fits) {
        // The slot is emptied as the old piece is handed back, so the single layer never keeps a
        // piece that has gone to its pool.
        board.ReturnObject(std::exchange(board.lawn[index], nullptr));
        cell.elementType = ElementType::Lawn2;
        board.lawn2[index] = Lay(board.tilePool->lawn2Pool, index);
    }
    // A bare cell passes true, a single lawn false, and so does a cell that is blocked or holds
    // something else.
    board.UpdateElementGoal(ElementType::Lawn, fits && isBare);
}

void Spreading::LayCotton(int index)
{
    CandyLevelTile& cell = board.LevelTile(index);
    // A blocked cell still reports to the goal, with 0, while one that already holds another
    // element returns below without any report.
    if (IsBlocked(index, false)) return board.UpdateElementGoal(ElementType::Cotton, 0);
    if (cell.elementType != ElementType::None) return;
    cell.elementType = ElementType::Cotton;
    board.cotton[index] = Lay(board.tilePool->cottonPool, index);
    board.UpdateElementGoal(ElementType::Cotton, 1);
}

// --- Clouds

static Cell StepTo(CloudCreaterDirectionType side)
{
    // Rows are numbered downwards, so up is y - 1. Right is the default.
    switch (side) {
    case CloudCreaterDirectionType::Up: return {0, -1};
    case CloudCreaterDirectionType::Down: return {0, 1};
    case CloudCreaterDirectionType::Left: return {-1, 0};
    default: return {1, 0};
    }
}

void Spreading::ExpandCloud()
{
    // Nothing grows after a cloud was destroyed, after one has already grown, or while a growth is
    // still being animated.
    if (board.GetFlag(Flag::CloudHasExploded) || !board.CanExpendCloud || board.GetFlag(Flag::ExpandCloud)) return;
    std::vector<Ref<Tile>> sources;
    std::ranges::copy_if(board.tiles, std::back_inserter(sources),
                         [](auto& tile) { return Is<Cloud>(tile) || Is<CloudCreater>(tile); });
    // Random order decides which source gets to grow, since the first one with a suitable
    // neighbour ends the search.
    MatchLevelFlowUtil::ShuffleInPlace(sources);
    for (auto& source : sources) {
        for (Side side : SidesOf(source)) {
            Cell beside = source->pos() + StepTo(side);
            auto tile = board.GetTile(beside.x, beside.y);
            // If no source finds a place, CanExpendCloud stays true and a later call may try
            // again.
            if (CanBecomeCloud(tile)) return GrowCloud(source, side, tile);
        }
    }
}

// The sides to which clouds spread, in the order in which they are tried. A cloud always has the same order. A cloud
// creator has the sides that its cell names, in random order.
std::vector<Spreading::Side> Spreading::SidesOf(const Ref<Tile>& source) const
{
    if (Is<Cloud>(source)) return {Side::Left, Side::Right, Side::Up, Side::Down};
    auto sides = MatchLevelFlowUtil::GetCloudDirections(board.LevelTile(board.GetTileIndex(source->x, source->y)));
    MatchLevelFlowUtil::ShuffleInPlace(sides);
    return sides;
}

bool Spreading::CanBecomeCloud(const Ref<Tile>& tile) const
{
    // The neighbour may lie off the board or be empty, hence the null test first.
    if (!tile || Is<Collectable>(tile) || Is<Block>(tile) || board.IsCoveredTile(tile->x, tile->y)) return false;
    // A tile already waiting to be replaced must not be chosen a second time.
    return std::ranges::find(board.allReplaceingList, tile) == board.allReplaceingList.end();
}

void Spreading::GrowCloud(const Ref<Tile>& source, Side side, const Ref<Tile>& candy)
{
    // Cleared before the animation starts, so a second call in the meantime grows nothing.
    board.CanExpendCloud = false;
    board.allReplaceingList.push_back(candy);
    // The candy stays in its cell during the animation and can be destroyed meanwhile. The lease
    // and the lookup on the board make sure that it is still there before a cloud takes its place;
    // its list entry is removed either way.
    auto done = Bind(this, [this, candy, alive = Lease<Tile>(candy), growing = board.Hold(Flag::ExpandCloud)] {
        growing.End();
        std::erase(board.allReplaceingList, candy);
        if (alive && board.IndexOf(candy) >= 0) ReplaceByCloud(candy);
    });
    if (auto creator = As<CloudCreater>(source))
        creator->PlayAnimation(side, done);
    else
        As<Cloud>(source)->PlayAnimation(side, done);
    board.UpdateGoals();
}

void Spreading::ReplaceByCloud(const Ref<Tile>& candy)
{
    constexpr float seconds = 0.15f;
    Cell cell = candy->pos();
    // The candy leaves the tiles at once and only its picture shrinks on, so the cloud can own the
    // cell from now on. The candy goes back to its pool after 0.15 s, if the lease still holds.
    board.RemoveFromTiles(candy);
    ScaleTo(candy->Owner(), 0, seconds).OnComplete(Bind(board.Play(), [this, shrunk = Lease<Tile>(candy)] {
        if (shrunk) board.ReturnObject(shrunk);
    }));
    auto cloud = board.tilePool->cloudPool->Take<Tile>(board.PositionOf(cell.x, cell.y));
    board.OnCreateTile(cloud, cell.x, cell.y);
    if (cloud->animator) cloud->animator->SetTrigger("Grow");
    board.PlaySound("CloudExpand");
    board.UpdateGoals();
}

// --- Candies that change

void Spreading::ChangeChangeableCandy()
{
    if (!board.CanChangeChangeableCandy) return;
    // Lowered before the candies change, so that a repeated call does nothing until the flag is
    // raised again.
    board.CanChangeChangeableCandy = false;
    for (auto& tile : Board::Layer(board.tiles)) {
        if (auto candy = As<ChangeableCandy>(tile)) Recolor(candy);
    }
}

CandyColor Spreading::AnotherColor(const Candy& candy)
{
    constexpr int draws = 3;
    // A draw may return the present colour, hence up to three tries. If all fail, the old colour
    // is kept and logged.
    for (int i = 0; i < draws; ++i) {
        CandyColor color = board.GetRandomColor(candy.x, candy.y, candy.color, true);
        if (color != candy.color) return color;
    }
    Log::Error("======= ChangeChangeableCandy {0},{1}  {2}", candy.x, candy.y, NameOf(candy.color));
    return candy.color;
}

void Spreading::Recolor(const Ref<Candy>& candy)
{
    Cell cell = candy->pos();
    Vec3 place = board.PositionOf(cell.x, cell.y);
    if (auto pool = board.tilePool->GetChangeableCandyPool(AnotherColor(*candy))) {
        auto changed = pool->Take<Tile>(place);
        board.OnCreateTile(changed, cell.x, cell.y);
        if (auto* landed = board.tileAnimTimeDic.Find(changed.Get())) *landed = 0;
        As<Candy>(changed)->InitHolidayGift(candy->holidyGift());
        changed->FadeIn();
    }
    // Returned only now, because its gift had to be read for the new candy first.
    board.ReturnObject(candy);
    board.ShowFx(board.fxPool->changeableParticles, place);
}

} // namespace MatchGame::Scenes
