#pragma once

#include "game/match3/obstacles/lasting_block.h"

namespace MatchGame::Common {

// Each hit winds it down. Once it has run down and the board rests, notes fly out of it onto candies and it is wound up
// again, until the level has all its notes.
class Phonograph : public LastingBlock
{
    FIELDS(Phonograph, LastingBlock, lamps)
public:
    void Init() override;
    void SetCurrentLayer(int layer) override;
    void OnTerminusGravityEnd(OperationType operation) override;
    bool FeelsBlasts() const override { return currentLayer() > 0 && currentLayer() <= Layers; }
    void ChangeCurrenyLayer(int layer); // unless it has stopped

    static constexpr int stopped = 4; // layers; for the rest of the level

    std::vector<Ref<Object>> lamps; // one for each hit left

protected:
    void TakeHit(const Hit& hit) override;

private:
    void SpawnMusicalNotes();
    int NotesToSend() const;
};

} // namespace MatchGame::Common
