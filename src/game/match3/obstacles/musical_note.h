#pragma once

#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// A note in a bubble. The first hit bursts the bubble, the second one frees the note, which counts.
class MusicalNote : public MovableBlock
{
    FIELDS(MusicalNote, MovableBlock, musicalNote1, musicalNote2)
public:
    void Init() override;
    void DestroyBlockInternal(const Hit& hit) override;

    Ptr<Sprite> musicalNote1, musicalNote2; // by the hits left

private:
    void ShowDamage(bool damaged);
};

} // namespace MatchGame::Common
