/*
 * Answers questions about a cell from its layers and, where a tile type overrides the question,
 * from its piece as well.
 */
#include "game/levels/records/candy_level_tile.h"

#include "game/levels/records/type_utils.h"

namespace MatchGame::Common {

REGISTER_TYPE(CandyLevelTile);
REGISTER_TYPE(CandyTile);
REGISTER_TYPE(SpecialCandyTile);
REGISTER_TYPE(SpecialBlockTile);
REGISTER_TYPE(MovableBlockTile);
REGISTER_TYPE(CollectableTile);
REGISTER_TYPE(DroppableBlockTile);
REGISTER_TYPE(EmptyTile);

bool CandyLevelTile::CanSpawnOrIsBottomElement() const
{
    return ElementTypeUtils::IsIce(elementType);
}

bool CandyLevelTile::IsHeld() const
{
    // A vine that took its last hit keeps its `coverType` until the board rests, so the flag
    // releases the piece earlier. A curtain holds regardless of it.
    return (CoverTypeUtils::IsVine(coverType) && !coverBreaking) || IsUnderCurtain();
}

bool SpecialBlockTile::CanSpawnOrIsBottomElement() const
{
    // Asks the base as well, so other blocks on ice count too.
    return type == SpecialBlockType::Bush || CandyLevelTile::CanSpawnOrIsBottomElement();
}

bool SpecialBlockTile::IsUnbreakable() const
{
    return SpecialBlockTypeUtils::Unbreakable(type);
}

bool MovableBlockTile::CanSpawnOrIsBottomElement() const
{
    return type == MovableBlockType::Cushion || CandyLevelTile::CanSpawnOrIsBottomElement();
}

} // namespace MatchGame::Common
