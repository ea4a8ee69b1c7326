/*
 * Hands out one dressed figure at a time and copies from pools. SpawnObj keeps a single instance
 * and replaces it when another id is wanted, while Spawn finds a PrefabPool by its key; Despawn
 * serves both. Init must come before any figure is asked for, since it fills the paths that
 * SpawnObj and the loading ahead look up through CharacterPath.
 */
#include "game/dressup/prefab_pool_manager.h"

#include <limits>

#include "app/framework.h"
#include "engine/assets/build_ahead.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/io/json.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/chapters/dress_up_chapter_config_model.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(PrefabPoolManager);

namespace {

constexpr int usualPrefab = 7001;

struct LastFreeKey
{
    // Made-up keys count up from the lowest int32_t, far away from small positive ids. The key is
    // raised before it is used, so the first one is -2147483647.
    int32_t key = std::numeric_limits<int32_t>::min();
};
PerRun<LastFreeKey> HashKeyIndex;

} // namespace

PrefabPoolManager& PrefabPoolManager::Instance()
{
    if (!InScene::Instance()) app::Framework::Root().AddChild("PrefabPoolManager").Add<PrefabPoolManager>();
    return *InScene::Instance();
}

void PrefabPoolManager::Init()
{
    if (std::exchange(m_IsInitPrefabPool, true)) return;
    for (DRCharacters* row : GameEntry::DataTable()->Get<DRCharacters>().Rows()) {
        if (!characterPathDic.emplace(row->PrefabID, row->PrefabPath).second)
            throw Error(Format("Two characters have the figure {0}", row->PrefabID));
    }
    // The three lists belong together by index, and at() throws when one of the other two is
    // shorter. A key that already has a pool is passed over, so the first entry wins and a pool
    // made earlier by CreatePool isn't filled twice. A pool without a source stays out of Pools,
    // and Spawn gives nothing for it.
    for (size_t i = 0; i < PoolKeys.size(); ++i) {
        int32_t key = PoolKeys[i];
        if (IsInPool(key)) continue;
        PoolInfoDictionary.emplace(key, PoolInfo.at(i));
        auto pool = PoolValues.at(i);
        if (pool->Initialize(Owner(), *this, false)) Pools.emplace(key, pool);
    }
}

// The figure

const std::string& PrefabPoolManager::CharacterPath(int assetId) const
{
    auto found = characterPathDic.find(assetId);
    if (found == characterPathDic.end()) throw Error(Format("No character has the figure {0}", assetId));
    return found->second;
}

Ref<PoolPrefabBase> PrefabPoolManager::SpawnObj(int assetId)
{
    Log::Debug("SpawnObj: {0}", assetId);
    if (assetId != nowAssetId || !nowAssetObj) {
        nowAssetId = assetId;
        // The old figure is let go before the new one is loaded. If loading throws, nowAssetObj is
        // still null, so the next call tries again even with the same id.
        if (auto last = std::exchange(nowAssetObj, nullptr)) last->Destroy();
        auto figure = AssetUtility::LoadGameobjecSync(CharacterPath(assetId));
        if (!figure) throw Error(Format("There is no figure {0}", CharacterPath(assetId)));
        nowAssetObj = figure->Instantiate(Owner());
    }
    nowAssetObj->SetActive(true);
    auto spawned = nowAssetObj->Get<PoolPrefabBase>();
    spawned->OnSpawn(*this);
    return spawned;
}

void PrefabPoolManager::Despawn(PoolPrefabBase& inst)
{
    // Delete ignores a copy that its pool isn't lending. The test for the figure follows in any
    // case, as the figure is held outside the pools.
    if (auto pool = Pools.find(inst.AssetId); pool != Pools.end()) pool->second->Delete(inst, *this, Owner());
    if (nowAssetObj != &inst.Owner()) return;
    nowAssetObj->SetActive(false);
    nowAssetObj->Get<PoolPrefabBase>()->OnDeSpawn(*this);
}

// The pools

Ref<PoolPrefabBase> PrefabPoolManager::Spawn(int assetId)
{
    auto pool = Pools.find(assetId);
    return pool == Pools.end() ? nullptr : Ref(pool->second->New(*this));
}

bool PrefabPoolManager::CreatePool(PoolPrefabBase& ppb, int poolSize, bool keepAsPrefabSource)
{
    // Asked before the loop, which changes the key. If 7 is taken, the template gets a made-up key
    // and the caller is told true. The key must be final before Initialize clones the template,
    // because Despawn finds the pool by the AssetId on the copy.
    bool hasNewKey = IsInPool(ppb.AssetId);
    while (IsInPool(ppb.AssetId)) ppb.AssetId = ++HashKeyIndex->key;

    auto pool = std::make_shared<PrefabPool>();
    pool->PrefabSource = ppb;
    pool->Count = poolSize;
    if (!pool->Initialize(Owner(), *this, keepAsPrefabSource)) return hasNewKey;
    Pools.emplace(ppb.AssetId, pool);
    PoolKeys.push_back(ppb.AssetId);
    PoolValues.push_back(pool);
    PoolInfo.push_back(ppb.Name());
    return hasNewKey;
}

int PrefabPoolManager::GetTotalCount() const
{
    int count = 0;
    for (auto& pool : PoolValues) count += pool->TotalCount();
    return count;
}

void PrefabPoolManager::Purge()
{
    for (auto& pool : PoolValues) pool->Purge();
}

void PrefabPoolManager::Clear()
{
    // The character paths, the present figure and the mark that Init has run all stay. A later
    // Init therefore doesn't bring the pools back; only CreatePool adds new ones.
    Pools.clear();
    PoolKeys.clear();
    PoolValues.clear();
    PoolInfo.clear();
}

// What the next scene needs

std::string PrefabPoolManager::FigureOf(int ChapterID) const
{
    auto tasks = CharacterAssetLoader::LoadTaskData(ChapterID);
    if (!tasks) return {};
    DressUpChapterConfigModel chapter;
    ReadJson(tasks->Text(), chapter);
    int figure = GameEntry::DataTable()->Get<DRCharacters>().Find(chapter.characterID)->PrefabID;
    // A PrefabID below 1 stands for no figure of its own, so 0 leads to the path of usualPrefab.
    // That one needs a row in the table too, or CharacterPath throws.
    return CharacterPath(figure < 1 ? usualPrefab : figure);
}

// `loaded` is called in any case, because a cover stays over the screen until then.
void PrefabPoolManager::PreloadCharacData(int ChapterID, Action<Ptr<Template>, const AssetAnswer&> loaded)
{
    std::string figure = FigureOf(ChapterID);
    // Here the answer comes before this function returns, so a caller must have everything ready
    // that `loaded` uses.
    if (figure.empty()) return loaded(nullptr, {});
    AssetUtility::LoadGameObjectAsync(figure, loaded, {},
                                      Bind(this, [loaded](const AssetAnswer& answer) { loaded(nullptr, answer); }));
}

void PrefabPoolManager::BuildFigureAhead(int ChapterID)
{
    std::string figure = FigureOf(ChapterID);
    if (!figure.empty()) BuildAhead(AssetUtility::GetAsset(figure));
}

} // namespace NerioGame
