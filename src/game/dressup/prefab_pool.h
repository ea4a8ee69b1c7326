#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

class PrefabPoolManager;

// On everything that the template pools lend out.
class PoolPrefabBase : public Component
{
    FIELDS(PoolPrefabBase, Component, AssetId)
public:
    int32_t AssetId = 0; // the pool's key; a figure's is the id of its template

    virtual void OnInit(PrefabPoolManager& /*ppm*/) {} // a new copy
    virtual void OnSpawn(PrefabPoolManager& /*ppm*/) {}
    virtual void OnDeSpawn(PrefabPoolManager& /*ppm*/) {}
};

// Active while it is lent out.
class ActivatablePoolPrefabBase : public PoolPrefabBase
{
    FIELDS(ActivatablePoolPrefabBase, PoolPrefabBase)
public:
    void OnInit(PrefabPoolManager&) override { Owner().SetActive(false); }
    void OnSpawn(PrefabPoolManager&) override { Owner().SetActive(true); }
    void OnDeSpawn(PrefabPoolManager&) override { Owner().SetActive(false); }
};

// Copies of one object, the last one that came back first.
class PrefabPool
{
    FIELDS(PrefabPool, void, PrefabSource, Count)
public:
    Ref<PoolPrefabBase> PrefabSource;
    int32_t Count = 10; // made at the start; later it grows by one whenever none is left

    // False without a source. `keepAsPrefabSource` takes the source itself below the parent as well.
    bool Initialize(Object& parent, PrefabPoolManager& ppm, bool keepAsPrefabSource);
    PoolPrefabBase& New(PrefabPoolManager& ppm);
    void Delete(PoolPrefabBase& copy, PrefabPoolManager& ppm, Object& parent); // a second time does nothing
    void Purge();                                                              // destroys those that are free

    int FreeCount() const { return static_cast<int>(Free.size()); }
    int UsedCount() const { return static_cast<int>(Used.size()); }
    int TotalCount() const { return FreeCount() + UsedCount(); }
    std::string ToString() const; // "Petal T11-U0:F11": total, used, free

private:
    PoolPrefabBase& MakeCopy(Ref<Object> parent, PrefabPoolManager& ppm) const;

    std::vector<Ref<PoolPrefabBase>> Free, Used;
};

} // namespace NerioGame
