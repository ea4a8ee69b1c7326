/*
 * Turns a level record into a board ready to play, in one fixed run of steps. Remains of the play
 * before are cleared, the goals are read, and the pieces are made and then put in place. Layers,
 * surfaces, curtains, outline and big objects follow, and last the view is fitted. The lists for
 * tiles, positions and layers run in parallel, row by row, so one index means the same cell in all
 * of them.
 */
#include "game/match3/flow/level_builder.h"

#include <algorithm>

#include "game/match3/pieces/block.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/teleport.h"
#include "game/shop/ads/business_manager.h"

namespace MatchGame::Scenes {

void LevelBuilder::ResetLevelData(std::shared_ptr<CandyLevel> level)
{
    ClearBoard();
    board.level = std::move(level);
    ReadGoals();

    // The order matters: `CreatePieces` strikes entries off the list that `ReadGoals` fills,
    // `PlacePieces` needs the finished tiles, and `CreateLayers` needs the slots that
    // `PrepareLayers` makes.
    CreatePieces();
    PlacePieces();
    PrepareLayers();
    for (int index = 0; index < static_cast<int>(board.tiles.size()); ++index) CreateLayers(index);
    surfaces.UpdateAdobe();
    surfaces.UpdateAllBoardFloors(true);
    surfaces.UpdateAllBoardLotion();
    CreateCurtains();
    CreateOutline();
    CreateBigObjects();
    comboPromotion.CalculatePromoteComboWeight();
    // Runs after all pieces, layers and big objects have been made, so a block can rely on the
    // whole board here.
    for (auto& tile : board.tiles) {
        if (auto block = As<SpecialBlock>(tile)) block->OnBoardBuilt();
    }
    board.zeroPoint = board.GetNearZeroPoint();
    board.AdapterUI();
    board.UpdateCandySprite();
}

// Ends everything that still goes on from the play before.
void LevelBuilder::ClearBoard()
{
    board.ClearSuggestedMatch();
    board.BeginPlay();
    board.StopRoutines(); // `BeginPlay` has dropped the flags that they held
    board.tilePool->Reset();
    board.fxPool->Reset();
    TeleportColorProvider::Instance().Reset();
}

// Notes the collectables that must still come and the colours that goals ask for. Floor that lies there from the start
// counts as collected.
void LevelBuilder::ReadGoals()
{
    for (auto& goal : board.level->goals) {
        // A goal for three of a type adds three entries, one for each piece still to come; a
        // negative amount adds none.
        if (auto* owed = dynamic_cast<CollectCollectableGoal*>(goal.get()))
            board.remainCollectables.insert(board.remainCollectables.end(), std::max(owed->amount, 0),
                                            owed->collectableType);
        if (auto* candies = dynamic_cast<CollectCandyGoal*>(goal.get()))
            board.goalCandyColors.push_back(candies->candyType);
    }
    board.gameState.collectedElements[ElementType::Floor] = board.level->GetElementNum(ElementType::Floor);
}

// Fills `tiles` cell by cell. While this runs, `tiles` ends with the piece made last, and the cells have no positions
// yet.
void LevelBuilder::CreatePieces()
{
    for (int y = 0; y < board.Height(); ++y) {
        for (int x = 0; x < board.Width(); ++x) {
            Ref<Tile> tile = board.CreateTileFromLevel(board.GetCandyLevelTile(x, y), x, y);
            // Cells without a piece are stored as well, as null, so that the index stays y * width
            // + x.
            board.tiles.push_back(tile);
            board.cachedTiles.emplace_back();
            auto collectable = As<Collectable>(tile);
            if (!collectable) continue;
            auto& owed = board.remainCollectables;
            // A collectable that lies on the board from the start needn't be brought in later.
            // With three owed and two on the board, one entry remains.
            if (auto found = std::ranges::find(owed, collectable->type); found != owed.end()) owed.erase(found);
        }
    }
}

void LevelBuilder::PlacePieces()
{
    Vec3 centre = board.boardCenter->Position();
    board.hasRoomForBanner = BusinessManager::Instance().CanShowBanner();
    // The board sits higher when a banner needs room below it.
    centre.y = board.hasRoomForBanner ? -0.4f : -2.2f;
    board.boardCenter->SetPosition(centre);
    // Rows count downwards while y grows upwards, hence the minus.
    Vec2 step(board.ColumnStep(), -board.RowStep());
    // Goes back half the span between the outer cells. With 9 columns the first lies 4 steps left
    // of the middle, so column 4 is at x = 0.
    Vec2 first = Vec2(0, centre.y) - step * (Vec2(board.Width(), board.Height()) - 1.0f) / 2.0f;
    for (int y = 0; y < board.Height(); ++y) {
        for (int x = 0; x < board.Width(); ++x) board.tilePositions.push_back(first + step * Vec2(x, y));
    }
    for (auto& tile : board.tiles) {
        if (tile) tile->Owner().SetPosition(board.PositionOf(tile->GetIndex(board.Width())));
    }
}

void LevelBuilder::PrepareLayers()
{
    // `assign` also throws away what the level before left, and gives each cell one empty slot.
    // The tiles must exist by now, as their number sets the size.
    for (Board::Layer* layer :
         {&board.ices, &board.ices2, &board.ices3, &board.floor, &board.lawn, &board.lawn2, &board.cotton, &board.vines,
          &board.monsters, &board.lotions, &board.adobes, &board.blanks})
        layer->assign(board.tiles.size(), nullptr);
    board.tileCurtainTag.assign(board.tiles.size(), 0);
}

} // namespace MatchGame::Scenes
