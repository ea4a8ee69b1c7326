/*
 * Steps through three stages kept in `type`, one with each hit. A hit on the third has the board
 * throw shoes, and that routine later puts the box back to the first stage through SetType.
 */
#include "game/match3/obstacles/shoe_box.h"

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(SpawnShoeBox);

void SpawnShoeBox::SetUp(const SpecialBlockTile& cell)
{
    SetType(cell.type);
    scene().Shoeboxs.push_back(this);
}

void SpawnShoeBox::SetType(SpecialBlockType stage)
{
    type = stage;
    ShowStage();
}

void SpawnShoeBox::ShowStage()
{
    // A show that is still pending is dropped, since this one already shows the present stage.
    opening.Cancel();
    // The stages must follow each other in the enum: ShoesBox2 gives 1 and shows `stages[1]`.
    int shown = static_cast<int>(type) - static_cast<int>(SpecialBlockType::ShoesBox1);
    for (int i = 0; i < static_cast<int>(stages.size()); ++i) stages[i]->SetActive(i == shown);
}

// --- Hits. The stage changes at once; it shows later, unless a fly candy brought it.

void SpawnShoeBox::TakeHit(const Hit& hit)
{
    constexpr float showsAfter = 0.7f;
    UpdateGameState(scene().gameState);
    animator->SetTrigger("Shake");
    if (type == SpecialBlockType::ShoesBox3) return Throw();
    if (type == SpecialBlockType::ShoesBox2 || hit.type == ExplosionType::Fly)
        return SetType(static_cast<SpecialBlockType>(static_cast<int>(type) + 1));
    type = SpecialBlockType::ShoesBox2;
    opening = DelayAction(showsAfter, Bind(this, &SpawnShoeBox::ShowStage));
}

void SpawnShoeBox::Throw()
{
    Board& board = scene();
    if (board.level->limitType == LimitType::Moves) board.delayTime = 1;
    // Cleared when the first shoe lands, or when there is no candy to replace. Until then further
    // hits count but throw nothing.
    if (IsSpawningShoes) return;
    IsSpawningShoes = true;
    board.SpawnMultiShoesAsync(this);
}

} // namespace MatchGame::Common
