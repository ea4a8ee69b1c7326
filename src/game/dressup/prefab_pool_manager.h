#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "game/dressup/prefab_pool.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Keeps the one dressed figure that is shown, and pools of copies by their key. It outlives every scene.
class PrefabPoolManager : public InScene<PrefabPoolManager, Stays::Last>
{
    FIELDS(PrefabPoolManager, Component, PoolKeys, PoolValues, PoolInfo)
public:
    static PrefabPoolManager& Instance(); // the one made last

    void Init(); // once the tables are there; a second time does nothing

    // The figure of a template: the same one again, or a new one in place of the last.
    Ref<PoolPrefabBase> SpawnObj(int assetId);
    void Despawn(PoolPrefabBase& inst); // back to its pool, or hidden when it is the figure

    Ref<PoolPrefabBase> Spawn(int assetId); // a copy from that pool; nothing when there is none
    bool IsInPool(int assetId) const { return Pools.contains(assetId); }
    // True when the template had to take another key, because its own was in use.
    bool CreatePool(PoolPrefabBase& ppb, int poolSize, bool keepAsPrefabSource);
    int GetTotalCount() const;
    void Purge(); // destroys all copies that aren't in use
    void Clear(); // forgets the pools, not their copies

    // Begins to load the figure of a chapter for the next scene; below 1 means the player's present chapter. `loaded`
    // always comes, with nothing if the chapter has no figure.
    void PreloadCharacData(int ChapterID, Action<Ptr<Template>, const AssetAnswer&> loaded);
    void BuildFigureAhead(int ChapterID); // for after a talk: its pictures wait until then

private:
    const std::string& CharacterPath(int assetId) const;
    std::string FigureOf(int ChapterID) const; // its path; empty for a chapter without one

    // Three lists with an entry for each pool: its key, the pool itself, and what it is for
    std::vector<int32_t> PoolKeys;
    std::vector<std::shared_ptr<PrefabPool>> PoolValues;
    std::vector<std::string> PoolInfo;

    std::unordered_map<int32_t, std::shared_ptr<PrefabPool>> Pools;
    std::unordered_map<int32_t, std::string> PoolInfoDictionary;
    std::unordered_map<int32_t, std::string> characterPathDic;
    bool m_IsInitPrefabPool = false;

    int32_t nowAssetId = 0;
    Ref<Object> nowAssetObj;
};

} // namespace NerioGame
