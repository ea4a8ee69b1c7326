#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/ref.h"
#include "game/data/old_item_data.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/base_proxy.h"
#include "game/framework/singleton.h"
#include "game/player/reward_item.h"

namespace NerioGame {

class UGuiForm;
struct DRCharacters;

// Features that others call already and that are still to come, each with the least that makes the callers right.
// Whoever brings one takes it out here. `StoryManager`, `MainPageUI` and `MixAndMatchSkinBaseManager` stand in their
// own files already, small as they are.

// Events for analytics: nothing is reported yet.
struct AnalyticsRecorder
{
    static void RecordDeviceActive() {}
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
    static void RecordLoadingPageEnter() {}
    static void RecordLoadingPageShow(int /*time*/) {} // 1 = the first start
    static void RecordFormClose(const UGuiForm& /*form*/) {}
    static void RecordLanguage(std::string_view /*source*/) {}
    static void RecordLanguageSetting(std::string_view /*action*/, std::string_view /*before*/ = {}) {}
};

// How long the player has been one: not kept.
struct UserLTManager
{
    static void RecordActivateTime() {}
};

// Experiments: nobody takes part in one.
struct AbExperimentManager : Singleton<AbExperimentManager>
{
    int GetEnergyVariant() const { return -1; }
    int GetLevelRewardVariant() const { return 1; }
    int GetNetUrlForTest() const { return 0; }
    bool GetExtraDiamondVariant() const { return true; }
    bool GetTileColorVariant() const { return false; }
    bool GetTileReplaceVariant() const { return tileReplace; }

    bool tileReplace = false; // tests take part
};

// The VIP club: nobody is a member.
struct GlobalVipDataManager : Singleton<GlobalVipDataManager>
{
    void Init() {}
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
    int ReplayChapterId = -1; // a chapter that is seen again
    bool IsDirectoryChapter(int /*chapterId*/) const { return false; }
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

// Accounts: nobody signs in or out.
struct UserLoginEngine : Singleton<UserLoginEngine>
{
    static constexpr int LoginEngineAppleID = 0, LoginEngineTypeFaceBook = 1;
    void Login(int /*provider*/, int /*source*/, const engine::Action<>& /*done*/) {}
    void Logout(int /*source*/, const engine::Action<>& /*done*/, const engine::Action<>& /*failed*/) {}
};

// The developers' dialog
struct DebugDialog
{
    static void GainMessage_Static() {}
};

// Reward dialogs: what they open with.
enum class CommonRewardsOptions
{
    GlowEffect = 2,
    ParticalBg = 4,
    TrailAnimation = 8
};
struct CommonRewardsData
{
    std::string TitleStr, SubTitleStr;
    std::vector<RewardItem> ItemDatas;
    CommonRewardsOptions Options = CommonRewardsOptions::GlowEffect;
    engine::Action<> CloseAction;
};
enum class SuccessStyle
{
    PurchassSuccess,
    Congratulation,
    DailyBonus,
    EmailReward
};
struct PurchaseSuccessDialog
{
    struct Data
    {
        std::vector<RewardItem> Rewards;
        engine::Action<> CloseCallback;
        SuccessStyle Style = SuccessStyle::PurchassSuccess;
        bool FlyOnExit = true;
    };
};
enum class FantasyPassType
{
    V1 = 1,
    V2
};
struct CorvelleSeasonRewardDialog
{
    struct Data
    {
        std::string Title, VipTitle, SubText;
        std::vector<OldItemData> ItemDatas, VipItemDatas;
        engine::Action<> CloseAction;
        CommonRewardsOptions Options = CommonRewardsOptions::GlowEffect;
        FantasyPassType passType = FantasyPassType::V1;
    };
};

// What the dialogs before a level open with
struct GetLifeDialog
{
    struct Data
    {
        int source_type = 0;
        bool playAfterWatchAd = false;
        engine::Action<> PlayAction, CloseAction;
    };
};
struct LevelGoalDialogData
{
    int levelNum = 0;
    std::string source;
    engine::Action<> playAction, closeAction;
};

// Pictures from the net: none are kept.
struct WebImageManager
{
    static void Init(int /*actionLimit*/) {}
    static void AdvanceLoads() {}
    static void SaveCachedImages() {}
};

// The prompt for a newer version of the app: nobody is asked, so the start goes on at once.
struct NewVersionDialog
{
    static void Show(const engine::Action<>& closed) { closed(); }
};

// What begins with the first second: adverts, remote configuration, the gift for new players, tracking authorisation
struct BusinessManager : Singleton<BusinessManager>
{
    void Init() {}
    bool CanShowBanner() const { return false; }
};
struct FBRemoteConfigManager : Singleton<FBRemoteConfigManager>
{
    void Init() {}
};
struct NewPlayerGiftManager : Singleton<NewPlayerGiftManager>
{
    void Init() {}
};
struct ATTManager : Singleton<ATTManager>
{
    void Init() {}
};

// Adverts: none is shown.
struct InterstitialAdController : Singleton<InterstitialAdController>
{
    void CheckInterAdConfig(int /*level*/, int /*chapterId*/) {}
};
struct AdHelper
{
    static void RecoardIfHasPersistence() {} // what was shown when the game last ended
    static void RecoardIfHasPersistenceClose() {}
};

// What takes up its state once everything has loaded
struct ShopManager : Singleton<ShopManager>
{
    void LoadShopInfo() {}
};
struct PiggyBankManager : Singleton<PiggyBankManager>
{
    void Init() {}
};
struct LuckySpinManager : Singleton<LuckySpinManager>
{
    void Init() {}
};
struct StoryGiftManager : Singleton<StoryGiftManager>
{
    void Init() {}
    void CheckOpenStoryGift() {}
};
struct TileCollectManager : Singleton<TileCollectManager>
{
    void Init() {}
};
struct VibeThemeManager : Singleton<VibeThemeManager>
{
    void Init() {}
};
struct EndlessTreasureManager : Singleton<EndlessTreasureManager>
{
    void Init() {}
};

// The player comes home: no notification brought them, and no spin waits.
struct NotificationManager : Singleton<NotificationManager>
{
    void OnLandPage() {}
    void CleanNotification() {}
};
struct LuckySpinDialog
{
    static void WhenEntryHome() {}
};

} // namespace NerioGame
