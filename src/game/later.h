#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/core/ref.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/base_proxy.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRCharacters;

// Features that others call already and that are still to come, each with the least that makes the callers right.
// Whoever brings one takes it out here.

// Events for analytics: nothing is reported yet.
struct AnalyticsRecorder
{
    static void RecordCoinGain(std::string_view /*source*/, int /*count*/, int /*level*/, int /*chapter*/,
                               std::string_view /*gainType*/ = {}, std::string_view /*levelType*/ = {})
    {
    }
    static void RecordDiamondGain(std::string_view /*source*/, int /*count*/, int /*level*/, int /*chapter*/) {}
    static void RecordSliverGain(std::string_view /*source*/, int /*count*/) {}
    static void RecordBoosterGain(int /*type*/, int /*level*/, std::string_view /*source*/, int /*count*/,
                                  int /*diamondCost*/)
    {
    }
    static void RecordRewardItemGain(std::string_view /*source*/, int /*count*/, int /*level*/, int /*chapter*/) {}
    static void RecordLoginLoadResult(std::string_view /*result*/) {}
    static void RecordStoreReward(std::string_view /*status*/, std::string_view /*purchaseId*/,
                                  std::string_view /*orderId*/ = {})
    {
    }
};

// Experiments: nobody takes part in one.
struct AbExperimentManager : Singleton<AbExperimentManager>
{
    int GetEnergyVariant() const { return -1; }
    int GetLevelRewardVariant() const { return 1; }
    int GetNetUrlForTest() const { return 0; }
};

// The VIP club: nobody is a member.
struct GlobalVipDataManager : Singleton<GlobalVipDataManager>
{
    int GetMaxLive() const { return 0; } // extra lives
};

// Difficulty of levels: none is set apart, and levels don't start anew after the last one.
struct LevelStrategyManager : Singleton<LevelStrategyManager>
{
    int GetPosition(int /*mappedLevel*/) const { return 0; }
};
struct LevelConfigManager
{
    static int GetMapLevel(int level) { return level; }
};

// Prices of tasks behind a payment: none is kept.
struct LockTaskDiamondProxy : BaseProxy
{
    explicit LockTaskDiamondProxy(std::string_view proxyName) : BaseProxy(proxyName) {}
    void OnRegister() override {}
    void CacheUnlockDiamondCount(int /*taskId*/) {}
    void ClearCacheUnlockDiamondCount(int /*taskId*/) {}
};

// The directory of stories: there is nothing to list.
struct StoryDirectoryModel : Singleton<StoryDirectoryModel>
{
    void RebuildCharacterTypeList() {}
};

// What is to be done in a chapter: only who is dressed is known.
struct DressUpChapterConfigModel
{
    FIELDS(DressUpChapterConfigModel, void, characterID)

    int32_t characterID = 0;
};
struct DressUpManager : Singleton<DressUpManager>
{
    void Init() { SwitchChapterOrTaskGroup(false, false); }
    void SwitchChapterOrTaskGroup(bool /*isChangeChapter*/, bool /*isReachAllEnd*/)
    {
        CurrentConfigModel.reset();
        if (auto tasks = CharacterAssetLoader::LoadTaskData())
            engine::ReadJson(tasks->Text(), CurrentConfigModel.emplace());
    }

    std::optional<DressUpChapterConfigModel> CurrentConfigModel;
};

// The wardrobe: nobody stands in it.
struct WardrobeManager : Singleton<WardrobeManager>
{
    void CheckIsNewPlayer() {}
    engine::Ptr<DRCharacters> GetCurrentDRCharacter() const { return nullptr; }
};

} // namespace NerioGame
