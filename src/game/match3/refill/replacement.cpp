#include "game/match3/refill/replacement.h"

namespace MatchGame::Scenes {

Ref<Tile> Replacement::ReplaceTile(Ref<Tile> /*oldTile*/, const std::vector<GeneratorType>& /*types*/)
{
    return {};
}

void Replacement::ReplaceTileOnStayTime() {}

std::vector<Ref<Candy>> Replacement::GetCanReplaceCandy(int /*filterColorMask*/)
{
    return {};
}

} // namespace MatchGame::Scenes
