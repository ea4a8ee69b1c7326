#include "game/match3/refill/piece_maker.h"

namespace MatchGame::Scenes {

Ref<Tile> PieceMaker::CreateTile(int /*x*/, int /*y*/, bool /*runtime*/, const std::vector<GeneratorType>& /*types*/,
                                 const std::vector<float>& /*weights*/, const std::vector<uint8_t>& /*ofGoals*/)
{
    return {};
}

Ref<Tile> PieceMaker::CreateTileByGenetorType(int /*x*/, int /*y*/, bool /*runtime*/, GeneratorType /*type*/)
{
    return {};
}

CandyColor PieceMaker::GetRandomColor(int /*x*/, int /*y*/, CandyColor /*oldColor*/, bool /*runtime*/)
{
    return {};
}

CandyColor PieceMaker::GetRandomCandyColor()
{
    return {};
}

} // namespace MatchGame::Scenes
