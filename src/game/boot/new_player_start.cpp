#include "game/boot/new_player_start.h"

#include "engine/core/scene.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "game/boot/procedure_launch.h"
#include "game/boot/procedure_preload.h"
#include "game/data/asset_utility.h"
#include "game/data/sound_extension.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/portraits/hero_picture_manager.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/gather_item/gather_item_activity_mgr.h"
#include "game/events/gather_item/gather_item_cd_mgr.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/spare/back_gift_manager.h"
#include "game/events/special_gift/special_gift_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/vibe_theme/vibe_theme_manager.h"
#include "game/events/vip/global_vip_data_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/level_ui/level_strategy_manager.h"
#include "game/level_ui/win_streak/consecutive_success_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/cpp_user_layer_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/notification_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/story_context.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/services/net/web_image_manager.h"
#include "game/settings/account/close_account_success_dialog.h"
#include "game/settings/account/user_login_engine.h"
#include "game/settings/att_manager.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/purchase_guide_state.h"
#include "game/shop/store/shop_manager.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/story/line/story_line_manager.h"
#include "game/story/story_directory_model.h"
#include "game/story/story_play_settings.h"

namespace NerioGame {

namespace {

const Answer beginAnew(CloseAccountSuccessDialog::beginAnew, &NewPlayerStart::Begin);

template<class... Managers> void Forget()
{
    (Managers::DestroyInstance(), ...);
}

// Whoever remembers something of the player has an entry: it comes back as new when it is next asked for.
void ForgetPlayer()
{
    Forget<AbExperimentManager, ATTManager, ConsecutiveSuccessManager, CPPUserLayerManager, DressUpManager,
           GatherItemActivityMgr, HeroPictureManager, IAPManager, LevelStrategyManager, LuckySpinManager,
           MatchGame::Common::PuzzleMatchManager, PurchaseGuideState, ShopManager, StoryContext, StoryDirectoryModel,
           StoryPlaySettings, TileCollectManager, UserArpManager, VibeThemeManager, WardrobeExperimentManager,
           WardrobeManager, ProxyManager>();
    BackGiftManager::DestoryInstance();
    CoinRushManager::DestoryInstance();
    CorvelleSeasonManager::DestoryInstance();
    GatherItemCDMgr::DestoryInstance();
    InterstitialAdController::DestroyInstance();
    EndlessTreasureManager::DestoryInstance();
    EnergyCDManager::DestoryInstance();
    GlobalVipDataManager::DestoryInstance();
    NewPlayerGiftManager::DestoryInstance();
    SpecialGiftManager::DestoryInstance();
    StoryGiftManager::DestoryInstance();
    StreakWinManager::DestoryInstance();
    NotificationManager::DestoryInstance();
    PiggyBankManager::DestoryInstance();
    BoosterInventory::SelectedBoardBoosters->clear();
    BoosterInventory::PendingAnimatedBoosters->clear();
    *BoosterInventory::Step5Active = false;
    WebImageManager::Forget();
}

void WipeDisk()
{
    Preferences::DeleteAll();
    for (auto folder : {"HeroPicture", "ImageCache"}) Files::Delete(Files::DataFolder() + "/" + folder);
    Preferences::Flush();
}

void BeginPlayer()
{
    ProcedureLaunch::InitLanguageSettings();
    ProcedureLaunch::InitSoundSettings();
    ProcedurePreload::RememberFirstStart();
    MatchGame::Common::PuzzleMatchManager::CreateInstance();
    ProxyManager::Instance().InitProxy();
    StoryLineManager::Instance().Rebuild();
    ProcedurePreload::InitManagers();
    EnergyCDManager::Instance().ClearCountDownCD();
}

void OpenLaunchPage()
{
    constexpr int priority = 50, launchPageId = 10005;
    SoundExtension::SetVolume("Music", 0); // until the story begins
    GameEntry::UI()->Open(AssetUtility::GetUIPrefab("UILaunchPage#10999"), "Dialog-0", priority, false, {},
                          launchPageId);
}

} // namespace

void NewPlayerStart::Begin()
{
    auto& self = Instance();
    self.StartRoutine(self.Run());
}

void NewPlayerStart::Complete()
{
    if (Preferences::GetBool(UserLoginEngine::closedKey)) WipeDisk();
}

// Forms and scenes may still write while they go, so the rest waits for them.
Routine NewPlayerStart::Run()
{
    GameEntry::UI()->CloseAll();
    for (auto& scene : Scenes::Loaded()) Scenes::Unload(scene);
    co_await Until([] { return Scenes::Loaded().empty(); });
    ForgetPlayer();
    WipeDisk();
    BeginPlayer();
    OpenLaunchPage();
}

} // namespace NerioGame
