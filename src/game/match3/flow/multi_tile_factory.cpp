/*
 * Takes an obstacle from the pool that belongs to its record's class, attaches the record, and
 * fits the object to the tiles it covers. Create chooses the pool and hands over to InitData,
 * which can also be called on its own for an object that already exists.
 */
#include "game/match3/flow/multi_tile_factory.h"

#include <typeindex>

namespace MatchGame::Common {

static Ref<ObjectPool> PoolFor(const MatchTilePool& pools, const MultiTileObject& record)
{
    using Pools = MatchTilePool;
    static const std::pair<std::type_index, Ref<ObjectPool> Pools::*> kinds[] = {
        {typeid(CupboardData), &Pools::cupboardPool},
        {typeid(IcePillarData), &Pools::icePillarBigPool},
        {typeid(BushData), &Pools::bushPool},
        {typeid(GarlandData), &Pools::garlandBigPool},
        {typeid(SafeBoxData), &Pools::safeBoxPool},
        {typeid(WineCoolerData), &Pools::wineCoolerPool},
        {typeid(PlushtoyBoxData), &Pools::plushtoyBoxPool},
        {typeid(PearlBoxData), &Pools::pearlBoxPool},
    };
    for (auto& [kind, pool] : kinds) {
        // The match is on the exact class, so a record of a class derived from a listed one finds
        // no pool.
        if (kind == typeid(record)) return pools.*pool;
    }
    return nullptr;
}

Ref<MultiTile> MultiTileFactory::Create(const MatchTilePool& pools, const std::shared_ptr<MultiTileObject>& record,
                                        const std::vector<Ref<Tile>>& parts)
{
    auto pool = record ? PoolFor(pools, *record) : nullptr;
    if (!pool) return nullptr;
    auto object = pool->GetObject().Get<MultiTile>();
    // The record goes in before InitData, so that it is there during all the steps of the set-up.
    object->BigObjData = record;
    InitData(*object, parts);
    return object;
}

void MultiTileFactory::InitData(MultiTile& object, const std::vector<Ref<Tile>>& parts)
{
    object.Init();
    object.AddTiles(parts);
    object.CalculateTransform();
    object.PostProcess();
    object.UpdateLayerOrder();
}

} // namespace MatchGame::Common
