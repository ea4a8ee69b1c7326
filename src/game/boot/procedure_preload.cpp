/*
 * Loads the configuration, the data tables, a dictionary and the asset table, then brings the
 * player into the story or the dress-up scene. OnEnter only listens, opens the launch page and
 * starts services; BeginGame requests the files and notes each one in m_LoadedFlag. Answers mark a
 * file as loaded or go to Fail, which tries again. OnUpdate enters the game once every file is
 * there and LaunchFinish has been called. OnLeave closes the page and starts the managers, which
 * need the proxies that InitPlayer made.
 */
#include "game/boot/procedure_preload.h"

#include <algorithm>

#include "engine/assets/build_ahead.h"
#include "engine/core/clock.h"
#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/io/json.h"
#include "game/boot/network_error_ui.h"
#include "game/data/asset_table_xml_provider.h"
#include "game/data/asset_utility.h"
#include "game/data/config_extension.h"
#include "game/data/data_table_extension.h"
#include "game/data/localization_extension.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/common/common_utility.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/fail_record_store.h"
#include "game/player/notification_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "game/services/net/net_manager.h"
#include "game/services/net/vip_server_time_manager.h"
#include "game/shop/ads/att_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/story/procedure_story.h"

namespace NerioGame {

namespace {

// The kinds of files that are loaded. `WordsOf` gives their names for the log.
constexpr const char *config = "Config", *table = "DataTable", *dictionary = "Dictionary", *assetTable = "AssetTable";
std::string_view WordsOf(std::string_view kind)
{
    // The asset table has no entry here, so its kind is returned unchanged.
    return kind == config ? "config" : kind == table ? "data table" : kind == dictionary ? "dictionary" : kind;
}

// The general case stands for both config events. An event type without a specialisation of its
// own would be counted as a config too, so a new kind needs one for its loaded and one for its
// failed event.
template<class Event> constexpr const char* kindOf = config;
template<> constexpr const char* kindOf<app::DataTableLoaded> = table;
template<> constexpr const char* kindOf<app::DataTableFailed> = table;
template<> constexpr const char* kindOf<app::DictionaryLoaded> = dictionary;
template<> constexpr const char* kindOf<app::DictionaryFailed> = dictionary;

constexpr int formPriority = 50;
// Counted from OnEnter; the chapter's assets aren't loaded ahead before this time is over.
constexpr double leastSeconds = 4;

std::string DictionaryOf(app::Language language)
{
    return "uiText_" + NameOf(language);
}

} // namespace

// BeginGame requests every table named here, and the game can't be entered until all of them are
// loaded. A new name also adds 0.1 to the progress that is reported.
const std::vector<std::string> ProcedurePreload::DataTableNames = {
    "Scene",
    "UIForm",
    "Sound",
    "Tasks",
    "Skins",
    "ABExp",
    "Characters",
    "DinnerSkin",
    "Notification",
    "PumkinSkin",
    "CharacterDirSys",
    "Item",
    "ItemCollection",
    "SpecialTaskSkin",
    "SpecialTaskSpine",
    "SpecialClickTaskSkin",
    "CollectItemTask",
    "CollectItemTaskReward",
    "StoryTaskDB",
    "StoryLine",
    "Wardrobe",
    "CharmReward",
    "CharactersBubble",
    "Shop",
    "PassReward",
    "CollectReward",
    "StreakWinReward",
    "WardrobeBackground",
};

void ProcedurePreload::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    // This holds the moment of entering, not a duration; OnUpdate subtracts it from the current
    // time.
    delaytime = Clock::RealNow();
    FBRemoteConfigManager::Instance();
    BusinessManager::Instance().Init(); // before the first report, which would be lost
    // Listening starts before the page is opened, or the event that fills m_loadingForm could be
    // missed.
    ListenToLoads();
    RememberFirstStart();
    OpenLaunchPage();
    m_process = 0;
    InitServices();
}

void ProcedurePreload::ListenToLoads()
{
    listening.To<app::ConfigLoaded>(Bind(this, &ProcedurePreload::OnLoaded<app::ConfigLoaded>));
    listening.To<app::ConfigFailed>(Bind(this, &ProcedurePreload::OnFailed<app::ConfigFailed>));
    listening.To<app::DataTableLoaded>(Bind(this, &ProcedurePreload::OnLoaded<app::DataTableLoaded>));
    listening.To<app::DataTableFailed>(Bind(this, &ProcedurePreload::OnFailed<app::DataTableFailed>));
    listening.To<app::DictionaryLoaded>(Bind(this, &ProcedurePreload::OnLoaded<app::DictionaryLoaded>));
    listening.To<app::DictionaryFailed>(Bind(this, &ProcedurePreload::OnFailed<app::DictionaryFailed>));
    listening.To<app::FormOpened>(Bind(this, &ProcedurePreload::OnFormOpened));
}

// Leaves two marks, each written only if it is absent, so calling this on every start changes
// nothing later. NewPlayerStart calls it again after its wipe.
void ProcedurePreload::RememberFirstStart()
{
    constexpr std::string_view activeKey = "log_device_active", firstDayKey = "user_active_day_date";
    auto settings = GameEntry::Setting();
    if (!settings->GetBool(activeKey)) {
        AnalyticsRecorder::RecordDeviceActive();
        settings->SetBool(activeKey, true);
    }
    if (settings->GetString(firstDayKey).empty())
        settings->SetString(firstDayKey, WriteJson(WallClock::Local().Date()));
}

void ProcedurePreload::OpenLaunchPage()
{
    constexpr int launchPageId = 10005; // under which the page counts as shown
    // Passing itself as user data lets the page reach this state and lets OnFormOpened recognise
    // the page.
    GameEntry::UI()->Open(AssetUtility::GetUIPrefab("UILaunchPage#10999"), "Dialog-0", formPriority, false,
                          Ref<ProcedurePreload>(this), launchPageId);
}

void ProcedurePreload::InitServices()
{
    VipServerTimeManager::Instance().RequestServerTime();
    FBRemoteConfigManager::Instance().Init();
    NewPlayerGiftManager::Instance().Init();
    GameEntry::Base()->SetFrameRate(45);
    ATTManager::Instance().Init();
}

// --- Loading

void ProcedurePreload::BeginGame()
{
    m_LoadedFlag.clear();
    // This also saves the marks that RememberFirstStart may have set.
    GameEntry::Setting()->Save();
    Request({config, "GlobalConfig"});
    for (const std::string& name : DataTableNames) Request({table, name});
    Request({dictionary, DictionaryOf(GameEntry::Localization()->CurrentLanguage())});
    Wanted assets(assetTable, "AssetTable");
    // Not sent through Request, because this file adds its progress when it arrives and not when
    // it is asked for.
    m_LoadedFlag[assets] = false;
    Load(assets);
    BuildAhead(AssetUtility::GetAsset("DialogPanel/PiggyBankDlgPanel"));
}

void ProcedurePreload::Request(const Wanted& wanted)
{
    // Noted as missing before the load begins, so that an answer that comes at once isn't
    // overwritten.
    m_LoadedFlag[wanted] = false;
    Load(wanted);
    // Progress counts requests, not arrivals. Config, 28 tables and dictionary give 30 steps of
    // 0.1, or about 3; the asset table adds 0.2. The reported value is therefore a running sum of
    // about 3.2 at the end, not a share of 1.
    Advance(0.1f);
}

void ProcedurePreload::Load(const Wanted& wanted)
{
    auto& [kind, name] = wanted;
    // Goes along as user data and comes back in the events, where IsOwn looks for it. The asset
    // table answers through a callback instead and needs no such mark.
    Ref<ProcedurePreload> self(this);
    if (kind == config)
        ConfigExtension::LoadConfig(*GameEntry::Config(), name, false, self);
    else if (kind == table)
        DataTableExtension::LoadDataTable(*GameEntry::DataTable(), name, true, self);
    else if (kind == dictionary)
        LocalizationExtension::LoadDictionary(*GameEntry::Localization(), name, false, self);
    else
        Assets::LoadLater<BytesAsset>(AssetUtility::GetAssetTable(name),
                                      Bind(this, &ProcedurePreload::OnAssetTableLoaded), formPriority);
}

void ProcedurePreload::Advance(float step)
{
    m_process += step;
    EventManager::Instance().NotifyEvent(Constant::Event::LoadingProcess, m_process);
}

bool ProcedurePreload::IsOwn(const app::EventArgs& args) const
{
    // User data of another type becomes an empty reference, which never equals this. That keeps
    // out, for example, the dictionary that ProcedureCheckResources loads for its prompt.
    return args.userData.Or(Ref<ProcedurePreload>()) == this;
}

template<class Loaded> void ProcedurePreload::OnLoaded(const Loaded& event)
{
    if (!IsOwn(event)) return;
    m_LoadedFlag[{kindOf<Loaded>, event.name}] = true;
    // This also happens when the English dictionary arrives in place of one that failed.
    if (kindOf<Loaded> == dictionary) BusinessManager::Instance().AskForConsent();
    InitPlayer();
}

template<class Failed> void ProcedurePreload::OnFailed(const Failed& event)
{
    if (IsOwn(event)) Fail({kindOf<Failed>, event.name}, event.path, event.error);
}

void ProcedurePreload::OnAssetTableLoaded(Ptr<BytesAsset> text, const AssetAnswer& answer)
{
    Wanted assets(assetTable, "AssetTable");
    // A missing text is the only sign of failure here; it takes the same way through Fail as the
    // other files.
    if (!text) return Fail(assets, answer.path, answer.error);
    m_LoadedFlag[assets] = true;
    // Registered before the loop below, which looks up its assets in this table by id. Ids that
    // aren't found are skipped.
    AssetTableXMLProvider::CreateAndRegister(text->Text());
    Advance(0.2f);
    for (int form : {10000, 10009, 10021}) {
        if (auto asset = AssetTable::AssetInfoByAssetID(form)) BuildAhead(asset->ProjectPath());
    }
}

void ProcedurePreload::OnFormOpened(const app::FormOpened& event)
{
    // The cast gives null if the form's logic is of another type, and OnLeave checks for that.
    if (IsOwn(event)) m_loadingForm = dynamic_cast<UGuiForm*>(event.form->Logic().Get());
}

bool ProcedurePreload::AllLoaded() const
{
    // The map is empty until BeginGame has run, and all_of would call an empty map complete.
    return !m_LoadedFlag.empty() && std::ranges::all_of(m_LoadedFlag, [](auto& load) { return load.second; });
}

// The player's record needs the configuration, and the characters also need all tables. Either may be loaded last.
void ProcedurePreload::InitPlayer()
{
    // True when no file of this kind is still missing. With the config and 27 of 28 tables loaded,
    // the proxies are set up but the pools still wait.
    auto isThere = [this](std::string_view kind) {
        return std::ranges::all_of(m_LoadedFlag,
                                   [kind](auto& load) { return load.first.first != kind || load.second; });
    };
    if (!isThere(config)) return;
    // InitPlayer runs after every load event, so the exchange makes sure that the proxies are set
    // up only once.
    if (!std::exchange(m_IsInitProxy, true)) {
        ProxyManager::Instance().InitProxy();
        HttpResponseCache::Instance().PreRequest();
    }
    if (isThere(table)) PrefabPoolManager::Instance().Init();
}

// Each file is tried twice. After that the player is asked.
void ProcedurePreload::Fail(const Wanted& wanted, std::string_view path, std::string_view error)
{
    auto& [kind, name] = wanted;
    Log::Error("Can not load {0} '{1}' from '{2}' with error message '{3}'.", WordsOf(kind), name, path, error);
    if (kind == config) GameEntry::Config()->Clear(); // or the values that it has added already would be there twice
    // The insertion succeeds only at a file's first failure. The entry stays, so when the player
    // has asked for another try and that fails too, the message comes back without a silent second
    // attempt.
    if (triedAgain.insert(wanted).second) return Load(wanted);

    Wanted english(dictionary, DictionaryOf(app::Language::English));
    // Another language falls back to English. If the German dictionary fails twice, the English
    // one is requested, with two tries of its own, and only then is the player asked.
    if (kind == dictionary && wanted != english) {
        // Without this the abandoned file would stay marked as missing and AllLoaded could never
        // become true.
        m_LoadedFlag.erase(wanted);
        m_LoadedFlag[english] = false;
        return Load(english);
    }
    // Several files may fail while one message is open. They gather here, and a single tap loads
    // them all again.
    failed.push_back(wanted);
    NetworkErrorUI::Instance()->Show(NetworkErrorUI::loadFailed, Bind(this, [this] {
                                         // The list is emptied before the loads start, so a file
                                         // that fails again at once goes into a fresh list and
                                         // doesn't disturb this loop. No way to go on is offered,
                                         // since every file is needed.
                                         for (auto& each : std::exchange(failed, {})) Load(each);
                                     }));
}

// --- On to the first scene

void ProcedurePreload::LaunchFinish()
{
    // Only a request: OnUpdate acts on it as soon as everything is loaded, so it may come earlier
    // than that.
    m_Agree = true;
}

void ProcedurePreload::OnUpdate(app::Procedures&, float, float)
{
    if (!AllLoaded()) return;
    CommonUtility::SetDataReady();
    // If the files are there after 2.5 seconds, this waits until 4 have passed; if they take 6, it
    // happens in the next update. The exchange has to be tested last, because it marks the chapter
    // as preloaded.
    if (Clock::RealNow() - delaytime > leastSeconds && !std::exchange(HasPreload, true)) PreloadChapter();
    // Entering doesn't wait for the chapter's assets or for the 4 seconds. Taking the flag back
    // means that one consent enters the game once.
    if (std::exchange(m_Agree, false)) EnterGame();
}

void ProcedurePreload::PreloadChapter()
{
    auto player = ProxyManager::userProxy();
    // Without a record, or with chapter 0 in it, the first chapter is prepared.
    int chapter = player ? player->Model().ChapterID : 0;
    if (chapter == 0) chapter = 1;
    auto& pools = PrefabPoolManager::Instance();
    if (player && player->Model().status == UserModel::Story) {
        pools.BuildFigureAhead(chapter);
        // In the story both flags are set together, once the story's assets have arrived.
        ProcedureStory::PreloadStoryPartAsset(chapter, Bind(this, [this] { HasRoleload = HasStoryload = true; }));
    } else {
        pools.PreloadCharacData(chapter, Bind(this, [this] { HasRoleload = true; }));
        // Outside the story there is no story asset to wait for, so this flag is set at once and
        // only the character's is left to the callback.
        HasStoryload = true;
    }
}

void ProcedurePreload::EnterGame()
{
    auto player = ProxyManager::userProxy();
    // A missing record gives -1, which is logged below like an unknown status and leads to the
    // dress-up scene.
    int status = player ? player->Model().status : -1;
    if (status == UserModel::Story) {
        auto enter = [this](const std::string& scene) {
            SwitchScene(scene, false, false, false, Constant::Config::DressUpScene, -1);
        };
        // The scene is switched by the transition's callback, not here, so this state is still
        // active when the method returns.
        SceneTransition::Instance().PerformBlackTransition(std::string(Constant::Config::StoryScene), 0,
                                                           Bind(this, enter));
        return;
    }
    if (status != UserModel::DressUp) Log::Warning("The player was in no scene that is known: {0}", status);
    SwitchScene(Constant::Config::DressUpScene, false, false, false, Constant::Config::DressUpScene, -1);
}

void ProcedurePreload::OnLeave(app::Procedures& owner, bool isShutdown)
{
    // At shutdown neither the page is closed nor a manager started.
    if (!isShutdown && m_loadingForm) m_loadingForm->Close();
    // A consent left over must not enter the game by itself if this state is entered again.
    m_Agree = false;
    ProcedureBase::OnLeave(owner, isShutdown);
    if (!isShutdown) InitManagers();
}

// In this order: some read what those before them have loaded.
void ProcedurePreload::InitManagers()
{
    // NewPlayerStart calls this method as well, so nothing here may depend on the state being
    // left.
    ShopManager::Instance().LoadShopInfo();
    GlobalVipDataManager::Instance().Init();
    BusinessManager::Instance().PlayerLoaded();
    CharacterAssetLoader::LoadTaskListConfig();
    WardrobeExperimentManager::Instance().CheckIsNewPlayer(); // who is new has no chapter yet
    StoryLineManager::Instance().OnPreloadLeave();
    DressUpManager::Instance().Init();
    EnergyCDManager::Instance().CheckCountDownData();
    EnergyCDManager::Instance().CheckThreeMatchGameFail();
    // Needs the proxies. InitPlayer has set them up by the time the game is entered, and
    // NewPlayerStart does so just before its own call.
    ProxyManager::owedProxy()->PayAll();
    PiggyBankManager::Instance().Init();
    LuckySpinManager::Instance().Init();
    StoryGiftManager::Instance().Init();
    FailRecordStore::Load();
    TileCollectManager::Instance().Init();
    VibeThemeManager::Instance().Init();
    EndlessTreasureManager::Instance().Init();
    NotificationManager::CreateInstance(); // plans notices whenever the player leaves
}

} // namespace NerioGame
