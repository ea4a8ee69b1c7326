#pragma once

#include <string>
#include <string_view>

namespace NerioGame {

// The words and numbers that all features share.
struct Constant
{
    // Ids of the event bus. Most events carry nothing; what the others carry stands behind them.
    struct Event
    {
        static constexpr int LoadingProcess = 108;     // float: progress of preload
        static constexpr int SceneChangeUpdate = 132;  // float: progress of the scene
        static constexpr int SceneLoadedSuccess = 200; // SceneType: the scene that is being left
        static constexpr int SceneChangeSuccess = 201; // int: the scene that was entered
        static constexpr int LanguageChangeSuccess = 202;
        static constexpr int UGUIFormOpen = 300;  // int: form id
        static constexpr int UGUIFormClose = 301; // int: form id
        static constexpr int ApplicationStart = 302;
        static constexpr int UserDataCoinChangeNotify = 400;
        static constexpr int CurrentTaskGroupFinishNotify = 401;
        static constexpr int AllStoryReachEnd = 402;
        static constexpr int SwitchTabBarIndex = 403; // int: home tab
        static constexpr int UserDataDiamondChangeNotify = 404;
        static constexpr int UserDataLiveChangeNotify = 405;
        static constexpr int CandyBoosterNumUpdate = 406;
        static constexpr int LiveCountDownTypeChangeNotify = 408;
        static constexpr int SpecialOfferPurchased = 409;
        static constexpr int CurrentTaskFinishNotify = 410;
        static constexpr int SalesDialogPurchased = 411;
        static constexpr int CollectItemActivityStatusChanged = 412;
        static constexpr int PremiumUserStatusChangeNotify = 413;
        static constexpr int LevelConfigUpdate = 415;
        static constexpr int MoneyBoxStatusChanged = 416;
        static constexpr int MoneyBoxAddReward = 417;
        static constexpr int VipSubscriptOrGetVipDialyReward = 418;
        static constexpr int ServerLanguageRequestSucceed = 419;
        static constexpr int UIMainButtonRefresh = 420;
        static constexpr int FantasyPassInfoUpdate = 421;
        static constexpr int GetCommonBootServerData = 422;
        static constexpr int UserDataCrystalChangeNotify = 423;
        static constexpr int UserDataSliverChangeNotify = 424;
        static constexpr int RemoveAdsOfferPurchased = 425;
        static constexpr int UserDataMoneyChangeNotify = 426;
        static constexpr int UserLoginStatusChanged = 500;
        static constexpr int NewUserGuideStatusChanged = 501; // int: step of the guide
        static constexpr int VipSubscriptStatusChanged = 502;
        static constexpr int FantasyPassPurchasedStatusChanged = 503;
        static constexpr int FantasyPassPurchasedStatusChangedAfterAnimation = 504;
        static constexpr int StoryInteractionModeChanged = 600;
        static constexpr int StorySkipButtonClick = 601;
        static constexpr int StorySkipButtonShow = 602;
        static constexpr int StorySkipButtonHide = 603;
        static constexpr int StoryAutoPlayButtonShow = 605; // bool: shown
        static constexpr int StoryReplayTalk = 606;         // no arguments at all
        static constexpr int StoryBackButtonShow = 607;     // bool: shown
        static constexpr int StoryDirsytemPanelShow = 608;
        static constexpr int GoldenSpecialTickCountChange = 701;
        static constexpr int FrenzyCrushHolidayGiftChange = 705;
        static constexpr int WeekendBonusOver = 706;
        static constexpr int NotepadDoDailyTask = 750;
        static constexpr int NotepaClaimDailyTask = 751;
        static constexpr int ShopDailyGiftGot = 752;
        static constexpr int GetShopListData = 753;
        static constexpr int ShopDateTimeUpdate = 754;
        static constexpr int ThirtyDaySignInDataChange = 755;
        static constexpr int ExplosionSingleTile = 801;
        static constexpr int UpdateHomeTaskProgress = 802;
        static constexpr int RefreshRedDot = 803;
        static constexpr int WardrobeTab = 804;
        static constexpr int UpdateWardrobeList = 805;
        static constexpr int ChangeWardrobeRole = 806;
        static constexpr int UpdateWardrobeCharm = 807;
        static constexpr int UpdateShopInfo = 808;
        static constexpr int UpdateOneWardrobe = 808;
        static constexpr int UpdateCatState = 809; // bool
        static constexpr int ShowWardrobeBottom = 810;
        static constexpr int ChangeWardrobeBg = 811; // text: the background's picture
        static constexpr int SliverVIPEnd = 901;
        static constexpr int OnBuyVipSuccess = 902;
        static constexpr int GoldVIPEnd = 903;
        static constexpr int VIPDataChange = 904;
        static constexpr int NewVIPEnd = 905;
        static constexpr int UMPAccept = 1001;
        static constexpr int RefreshTileCollect = 1012;
        static constexpr int RefreshTileCollectBubble = 1013; // bool: shown
        static constexpr int BackgroundPackPurchased = 1014;
        static constexpr int CoinRushUpdate = 1016;
        static constexpr int EndlessTreasureUpdate = 1017;
    };

    // Items of rewards and of the inventory: 4 to 12 are boosters, 101 to 106 are granted for a time.
    struct Item
    {
        static constexpr int Live = 1;
        static constexpr int Diamond = 2;
        static constexpr int Coin = 3;
        static constexpr int BottomBarHorizontalBomb = 4;
        static constexpr int BottomBarRoundBomb = 5;
        static constexpr int BottomBarVerticalBomb = 6;
        static constexpr int BottomBarColorBomb = 7;
        static constexpr int MagicWand = 8;
        static constexpr int BoardHorizontalBomb = 9;
        static constexpr int BoardVerticalBomb = 10;
        static constexpr int BoardRoundBomb = 11;
        static constexpr int BoardColorBomb = 12;
        static constexpr int Moves3 = 13;
        static constexpr int Moves5 = 14;
        static constexpr int SliverCoin = 15;
        static constexpr int Crystal = 16;
        static constexpr int Money = 17;
        static constexpr int Live_Limit = 101;
        static constexpr int BoardHorizontalBomb_Limit = 102;
        static constexpr int BoardVerticalBomb_Limit = 103;
        static constexpr int BoardRoundBomb_Limit = 104;
        static constexpr int BoardColorBomb_Limit = 105;
        static constexpr int limit_Step5 = 106;
        static constexpr int FrenzyGift = 200;
        static constexpr int marriageTile = 2001;
    };

    // Keys of the settings store
    struct Setting
    {
        static constexpr std::string_view Language = "Setting.Language";
        static constexpr std::string_view QualityLevel = "Setting.QualityLevel";
        static constexpr std::string_view SoundGroupMuted = "Setting.{0}Muted";
        static constexpr std::string_view SoundGroupVolume = "Setting.{0}Volume";
        static constexpr std::string_view MusicMuted = "Setting.MusicMuted";
        static constexpr std::string_view SoundMuted = "Setting.SoundMuted";
        static constexpr std::string_view UISoundMuted = "Setting.UISoundMuted";
        static constexpr std::string_view VibrationMuted = "Setting.VibrationMuted";
        static constexpr std::string_view EULA = "EULA";
        static constexpr std::string_view SignDate = "SignDate";
        static constexpr std::string_view ActivateDate = "ActivateDate";
        static constexpr std::string_view ActivateVersion = "ActivateVersion";
        static constexpr std::string_view UBaseToken = "UBaseToken";
        static constexpr std::string_view IsFirstIntoWelfare = "IsFirstIntoWelfare";
        static constexpr std::string_view LevelSuccessOpenSarping = "LevelSuccessOpenSparping";
        static constexpr std::string_view IsFirstGuideCoin = "IsFirstGuideCoin";
        static constexpr std::string_view IsFirstGuideBackToHall = "IsFirstGuideBackToHall";
        static constexpr std::string_view IsFirstGuideHall = "IsFirstGuideHall";
        static constexpr std::string_view SubmitEmail = "SubmitEmail";
        static constexpr std::string_view NewThreeMatch = "NewThreeMatch";
        static constexpr std::string_view VibrateMuted = "Setting.VibrateMuted";
    };

    struct Config
    {
        static constexpr std::string_view GameId = "Game.Id";
        static constexpr std::string_view CandyScene = "Scene.CandyGameScene";
        static constexpr std::string_view DressUpScene = "Scene.DressUpScene";
        static constexpr std::string_view MakeUpScene = "Scene.MakeUpScene";
        static constexpr std::string_view StoryScene = "Scene.StoryScene";
        static constexpr std::string_view ChapterFinishScene = "Scene.ChapterFinishScene";

        // Addresses belong to the build: they stand in "GlobalConfig" under these names.
        static std::string URL_Privacy_Policy();
        static std::string URL_User_Agreement();
        static std::string URL_Terms_Of_Use();
        static std::string FeedBack_Email();
        static constexpr std::string_view URL_Feedback = "";
        static constexpr std::string_view APPStoreURL = "";
    };

    // Values that procedures hand to each other
    struct ProcedureData
    {
        static constexpr std::string_view NextSceneId = "NextSceneId";
        static constexpr std::string_view GameMode = "GameMode";
        static constexpr std::string_view GameLevelId = "GameLevelId";
        static constexpr std::string_view IsHomePage = "IsHomePage";
        static constexpr std::string_view AutoShowTaskDialog = "AutoShowTaskDialog";
        static constexpr std::string_view LastSceneId = "LastSceneId";
        static constexpr std::string_view ReplayChapterId = "ReplayChapterId";
    };

    struct ProxyName
    {
        static constexpr std::string_view PLAYER_PROXY = "player-proxy";
    };

    struct Layer
    {
        static constexpr std::string_view DefaultLayerName = "Default";
        static constexpr std::string_view UILayerName = "UI";
        static constexpr std::string_view BaseUILayer = "BaseUI";
        static constexpr int DefaultLayerId = 0;
        static constexpr int UILayerId = 5;
        static constexpr int BaseUILayerId = 6;
    };

    struct AssetPriority
    {
        static constexpr int ConfigAsset = 100;
        static constexpr int DataTableAsset = 100;
        static constexpr int DictionaryAsset = 100;
        static constexpr int FontAsset = 50;
        static constexpr int MusicAsset = 20;
        static constexpr int SceneAsset = 0;
        static constexpr int SoundAsset = 30;
        static constexpr int UIFormAsset = 50;
        static constexpr int UISoundAsset = 30;
        static constexpr int ActorAsset = 90;
        static constexpr int HairAsset = 80;
        static constexpr int PropAsset = 70;
    };
};

} // namespace NerioGame
