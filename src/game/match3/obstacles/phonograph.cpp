/*
 * Counts its layers down with hits, and sends notes when gravity ends with none left. The board
 * then has it wound up again or reports that the level has all its notes, in which case each
 * phonograph on the board is put to sleep with the layer `stopped`.
 */
#include "game/match3/obstacles/phonograph.h"

#include "engine/core/log.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Phonograph);

void Phonograph::Init()
{
    LastingBlock::Init();
    IsSpawningShoes = false;
}

void Phonograph::SetCurrentLayer(int layer)
{
    LastingBlock::SetCurrentLayer(layer);
    // At layer 2 the lamps 0 and 1 are lit. `stopped` is 4, so without the second check it would
    // light them up to index 3.
    for (int i = 0; i < static_cast<int>(lamps.size()); ++i) lamps[i]->SetActive(i < layer && layer != stopped);
    constexpr Color asleep{0.78f, 0.7f, 0.82f};
    for (auto* part : Owner().GetAllBelow<SpriteRenderer>(true))
        part->SetTint(layer == stopped ? asleep : Color::white);
}

void Phonograph::ChangeCurrenyLayer(int layer)
{
    // With `Layers` below `stopped`, a stopped phonograph ignores this. Otherwise the delayed
    // winding up after the last notes would wake it.
    if (currentLayer() <= Layers) SetCurrentLayer(layer);
}

// --- Hits

void Phonograph::TakeHit(const Hit&)
{
    if (!FeelsBlasts()) return;
    Board& board = scene();
    UpdateGameState(board.gameState);
    SetCurrentLayer(currentLayer() - 1);
    animator->SetTrigger("Shake");
    if (currentLayer() == 2) board.PlaySound("Phonograph1");
    if (currentLayer() == 1) board.PlaySound("Phonograph2");
}

// --- Notes

void Phonograph::OnTerminusGravityEnd(OperationType)
{
    if (currentLayer() != 0 || IsSpawningShoes) return;
    // Gravity can end again while the notes are still in flight, and must not send a second lot.
    IsSpawningShoes = true;
    SpawnMusicalNotes();
}

int Phonograph::NotesToSend() const
{
    auto cell = std::dynamic_pointer_cast<SpecialBlockTile>(scene().GetCandyLevelTile(x, y));
    return cell ? cell->MusicalNoteNum : 0;
}

void Phonograph::SpawnMusicalNotes()
{
    int count = NotesToSend();
    if (count < 1) return Log::Error("the phonograph at {0}, {1} has no notes to send", x, y);
    Board& board = scene();
    animator->SetTrigger("Falling");
    board.PlaySound("Phonograph3");
    if (!board.SpawnMusicalNotes(this, count)) return;
    for (auto& tile : board.tiles) {
        if (auto phonograph = As<Phonograph>(tile)) phonograph->ChangeCurrenyLayer(stopped);
    }
}

} // namespace MatchGame::Common
