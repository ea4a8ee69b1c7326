/*
 * Counts its hits in the current layer. A hit that leaves a layer shakes the note and changes its
 * look 0.4 seconds later, while the one that leaves none counts it and sends it to its goal.
 */
#include "game/match3/obstacles/musical_note.h"

#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(MusicalNote);

void MusicalNote::Init()
{
    MovableBlock::Init();
    ShowDamage(false);
}

void MusicalNote::ShowDamage(bool damaged)
{
    mainSprite->SetSprite(damaged ? musicalNote1 : musicalNote2);
    effect->SetActive(damaged);
}

void MusicalNote::DestroyBlockInternal(const Hit&)
{
    Board& board = scene();
    // The layer drops before the look changes, so a hit during the delay already frees a note of
    // two layers.
    SetCurrentLayer(currentLayer() - 1);
    if (currentLayer() > 0) {
        board.PlaySound("MusicalNote1");
        animator->SetTrigger("Shake");
        DelayAction(0.4f, Bind(this, [this, &board] {
                        board.ShowFx(board.fxPool->musicalNoteExplosion, Owner().Position());
                        ShowDamage(true);
                    }));
        return;
    }
    UpdateGameState(board.gameState);
    board.ShowFx(board.fxPool->musicalNoteExplosion, board.PositionOf(x, y));
    board.PlaySound("MusicalNote2");
    board.RemoveFromTiles(this);
    board.TargetAction(this);
}

} // namespace MatchGame::Common
