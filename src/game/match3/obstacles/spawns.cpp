#include "game/match3/obstacles/spawns.h"

namespace MatchGame::Scenes {

void Spawns::SpawnMultiPearlAsync(Ref<Tile> /*from*/, Action<> /*done*/) {}

void Spawns::SpawnMultiShoesAsync(Ref<Tile> /*box*/) {}

bool Spawns::SpawnMusicalNotes(Ref<Phonograph> /*from*/, int /*count*/)
{
    return {};
}

} // namespace MatchGame::Scenes
