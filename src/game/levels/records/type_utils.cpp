/*
 * Translates an event item into the block that yields it; the two functions cover separate
 * families of blocks, and an item unknown to one gives false there.
 */
#include "game/levels/records/type_utils.h"

namespace MatchGame::Common {

bool CollectItemTypeUtils::ToSpecialBlockType(CollectItemType item, SpecialBlockType& block)
{
    using enum SpecialBlockType;
    switch (item) {
    case CollectItemType::Photo: return block = Camera, true;
    case CollectItemType::Perfume: return block = PerfumeCloset, true;
    case CollectItemType::Bone: return block = BoneCans, true;
    case CollectItemType::Plate: return block = Cupboard, true;
    case CollectItemType::Dog: return block = ToteBag, true;
    case CollectItemType::Wine: return block = WineCooler, true;
    // `block` is overwritten on failure too, here with `Snow` and below with `Cushion`, so callers
    // must go by the return value.
    default: return block = Snow, false;
    }
}

bool CollectItemTypeUtils::ToMovableBlockType(CollectItemType item, MovableBlockType& block)
{
    bool isJewel = item == CollectItemType::Jewel;
    block = isJewel ? MovableBlockType::JewelBoxOpen : MovableBlockType::Cushion;
    return isJewel;
}

} // namespace MatchGame::Common
