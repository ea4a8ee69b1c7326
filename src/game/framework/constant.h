/*
 * Gives names to the numbers and texts by which separate features refer to the same thing: events,
 * items, stored settings, scenes, layers and load priorities. Nearly everything is a compile-time
 * constant without state, and a few settings are functions that read the running game's config. An
 * event's constant also carries the type of its value in its template argument, so sender and
 * listener share one declaration. Many of the texts and numbers are also known outside the code,
 * in saved data or configuration, so changing a value reaches further than renaming a constant.
 */
#pragma once

#include <string>
#include <string_view>

#include "engine/core/math.h"
#include "engine/core/ref.h"
#include "game/framework/event_id.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Declarations are enough here: the enum has int beneath it by default, and StoryTalk is only
// named through a Ptr. Code that needs the scene values or the talk's members must include their
// definitions.
enum class SceneType;
struct StoryTalk;

// The words and numbers that all features share.
struct Constant
{
    // Of the event bus
    struct Event
    {
        static constexpr EventId<float> LoadingProcess{108};         // progress of preload
        static constexpr EventId<float> SceneChangeUpdate{132};      // progress of the scene
        // This one carries a SceneType while the next carries an int, so one listener can't serve
        // both without converting.
        static constexpr EventId<SceneType> SceneLoadedSuccess{200}; // the scene that is being left
        static constexpr EventId<int> SceneChangeSuccess{201};       // the scene that was entered
        static constexpr EventId<> LanguageChangeSuccess{202};
        // Opening and closing are told apart by the event, not by the value: both carry just the
        // form's id, and a listener for one form has to compare it.
        static constexpr EventId<int> UGUIFormOpen{300};  // form id
        static constexpr EventId<int> UGUIFormClose{301}; // form id
        static constexpr EventId<> ApplicationStart{302};
        // Says only that the amount changed. Neither the old nor the new amount comes along, so a
        // listener has to read it from where it is kept. The same holds for the diamond, live,
        // crystal, sliver and money notices below.
        static constexpr EventId<> UserDataCoinChangeNotify{400};
        static constexpr EventId<> CurrentTaskGroupFinishNotify{401};
        static constexpr EventId<> AllStoryReachEnd{402};
        static constexpr EventId<int> SwitchTabBarIndex{403}; // home tab
        static constexpr EventId<> UserDataDiamondChangeNotify{404};
        static constexpr EventId<> UserDataLiveChangeNotify{405};
        static constexpr EventId<> CandyBoosterNumUpdate{406};
        static constexpr EventId<> LiveCountDownTypeChangeNotify{408};
        static constexpr EventId<> SpecialOfferPurchased{409};
        static constexpr EventId<> CurrentTaskFinishNotify{410};
        static constexpr EventId<> SalesDialogPurchased{411};
        static constexpr EventId<> CollectItemActivityStatusChanged{412};
        static constexpr EventId<> PremiumUserStatusChangeNotify{413};
        static constexpr EventId<> LevelConfigUpdate{415};
        static constexpr EventId<> MoneyBoxStatusChanged{416};
        static constexpr EventId<> MoneyBoxAddReward{417};
        static constexpr EventId<> VipSubscriptOrGetVipDialyReward{418};
        static constexpr EventId<> ServerLanguageRequestSucceed{419};
        static constexpr EventId<> UIMainButtonRefresh{420};
        static constexpr EventId<> FantasyPassInfoUpdate{421};
        static constexpr EventId<> GetCommonBootServerData{422};
        static constexpr EventId<> UserDataCrystalChangeNotify{423};
        static constexpr EventId<> UserDataSliverChangeNotify{424};
        static constexpr EventId<> RemoveAdsOfferPurchased{425};
        static constexpr EventId<> UserDataMoneyChangeNotify{426};
        static constexpr EventId<> UserLoginStatusChanged{500};
        static constexpr EventId<int> NewUserGuideStatusChanged{501}; // 1: closed by a tap anywhere
        static constexpr EventId<> VipSubscriptStatusChanged{502};
        static constexpr EventId<> FantasyPassPurchasedStatusChanged{503};
        // Separate from the event above, so a listener chooses between the change of status itself
        // and the moment after the animation.
        static constexpr EventId<> FantasyPassPurchasedStatusChangedAfterAnimation{504};
        static constexpr EventId<> StoryInteractionModeChanged{600};
        static constexpr EventId<> StorySkipButtonClick{601};
        // The skip button has one event for showing and one for hiding, both without a value. The
        // autoplay and back buttons below have a single event each, whose bool tells which of the
        // two is meant.
        static constexpr EventId<> StorySkipButtonShow{602};
        static constexpr EventId<> StorySkipButtonHide{603};
        static constexpr EventId<bool> StoryAutoPlayButtonShow{605};   // shown
        // The pointer may be empty, so a listener has to test it before it reads the talk.
        static constexpr EventId<Ptr<StoryTalk>> StoryReplayTalk{606}; // the one to go to, or none
        static constexpr EventId<bool> StoryBackButtonShow{607};       // shown
        static constexpr EventId<> StoryDirsytemPanelShow{608};
        static constexpr EventId<> GoldenSpecialTickCountChange{701};
        static constexpr EventId<> FrenzyCrushHolidayGiftChange{705};
        static constexpr EventId<> WeekendBonusOver{706};
        static constexpr EventId<> NotepadDoDailyTask{750};
        static constexpr EventId<> NotepaClaimDailyTask{751};
        static constexpr EventId<> ShopDailyGiftGot{752};
        static constexpr EventId<> GetShopListData{753};
        static constexpr EventId<> ShopDateTimeUpdate{754};
        static constexpr EventId<> ThirtyDaySignInDataChange{755};
        // Names a single cell; an effect on several cells needs one event for each.
        static constexpr EventId<IVec2> ExplosionSingleTile{801}; // cell
        static constexpr EventId<> UpdateHomeTaskProgress{802};
        static constexpr EventId<> RefreshRedDot{803};
        static constexpr EventId<> WardrobeTab{804};
        static constexpr EventId<> UpdateWardrobeList{805};
        static constexpr EventId<> ChangeWardrobeRole{806};
        static constexpr EventId<> UpdateWardrobeCharm{807};
        static constexpr EventId<> UpdateShopInfo{808};
        static constexpr EventId<> UpdateOneWardrobe{808};
        static constexpr EventId<bool> UpdateCatState{809};
        static constexpr EventId<> ShowWardrobeBottom{810};
        // The value's type is a string that owns its letters, not a view as in the constants
        // further down, since the picture's name is chosen while the game runs.
        static constexpr EventId<std::string> ChangeWardrobeBg{811}; // the background's picture
        static constexpr EventId<> SliverVIPEnd{901};
        static constexpr EventId<> OnBuyVipSuccess{902};
        static constexpr EventId<> GoldVIPEnd{903};
        static constexpr EventId<> VIPDataChange{904};
        static constexpr EventId<> NewVIPEnd{905};
        static constexpr EventId<> UMPAccept{1001};
        static constexpr EventId<> RefreshTileCollect{1012};
        static constexpr EventId<bool> RefreshTileCollectBubble{1013}; // shown
        static constexpr EventId<> BackgroundPackPurchased{1014};
        static constexpr EventId<> CoinRushUpdate{1016};
        static constexpr EventId<> EndlessTreasureUpdate{1017};
    };

    // Items of rewards and of the inventory: 4 to 12 are boosters, 101 to 106 are granted for a time.
    struct Item
    {
        // Plain integers rather than an enum: the compiler takes any int where an item is
        // expected, so a mixed-up id shows only when the game runs.
        static constexpr int Live = 1;
        static constexpr int Diamond = 2;
        static constexpr int Coin = 3;
        // The bottom bar goes horizontal, round, vertical, color, but the board below goes
        // horizontal, vertical, round, color. Adding 5 therefore doesn't lead from one to the
        // other: 4 becomes 9, which fits, but the round 5 becomes 10, which is the board's
        // vertical bomb.
        static constexpr int BottomBarHorizontalBomb = 4;
        static constexpr int BottomBarRoundBomb = 5;
        static constexpr int BottomBarVerticalBomb = 6;
        static constexpr int BottomBarColorBomb = 7;
        static constexpr int MagicWand = 8;
        static constexpr int BoardHorizontalBomb = 9;
        static constexpr int BoardVerticalBomb = 10;
        static constexpr int BoardRoundBomb = 11;
        static constexpr int BoardColorBomb = 12;
        // Outside the booster range of 4 to 12, so a test for that range leaves out both items
        // that are named for moves.
        static constexpr int Moves3 = 13;
        static constexpr int Moves5 = 14;
        static constexpr int SliverCoin = 15;
        static constexpr int Crystal = 16;
        static constexpr int Money = 17;
        static constexpr int Live_Limit = 101;
        // The four board bombs keep their order here, each 93 above its lasting form: 9 becomes
        // 102 and 12 becomes 105. The rule holds for these four only: Live goes from 1 to 101, and
        // the bottom bar's bombs have no such form in this list.
        static constexpr int BoardHorizontalBomb_Limit = 102;
        static constexpr int BoardVerticalBomb_Limit = 103;
        static constexpr int BoardRoundBomb_Limit = 104;
        static constexpr int BoardColorBomb_Limit = 105;
        static constexpr int limit_Step5 = 106;
        // This and the next lie beyond both ranges named above, so code that sorts items by range
        // needs a case of its own for them.
        static constexpr int FrenzyGift = 200;
        static constexpr int marriageTile = 2001;
    };

    // Keys of the settings store
    struct Setting
    {
        // What a player has saved is found by these texts. Changing one leaves the old value
        // behind under the old key, and the setting looks as if it had never been made.
        static constexpr std::string_view Language = "Setting.Language";
        static constexpr std::string_view QualityLevel = "Setting.QualityLevel";
        // A pattern, not a finished key: {0} has to be filled in first. With "Music" it becomes
        // "Setting.MusicMuted", the same text as MusicMuted below, so both ways lead to one stored
        // value; "Sound" and "UISound" meet their constants likewise.
        static constexpr std::string_view SoundGroupMuted = "Setting.{0}Muted";
        // Volumes have no finished keys in this list, so the pattern is the only way to them.
        static constexpr std::string_view SoundGroupVolume = "Setting.{0}Volume";
        static constexpr std::string_view MusicMuted = "Setting.MusicMuted";
        static constexpr std::string_view SoundMuted = "Setting.SoundMuted";
        static constexpr std::string_view UISoundMuted = "Setting.UISoundMuted";
        static constexpr std::string_view VibrationMuted = "Setting.VibrationMuted";
        // From here to NewThreeMatch the keys lack the "Setting." in front, so a search by that
        // beginning passes them over.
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

    // Holds two kinds of members: constants that are names to look something up by, and functions
    // that have already done the lookup and return the value found.
    struct Config
    {
        // The dotted texts are keys, not ids; the numbers behind them don't stand here.
        static constexpr std::string_view GameId = "Game.Id";
        static constexpr std::string_view CandyScene = "Scene.CandyGameScene";
        static constexpr std::string_view DressUpScene = "Scene.DressUpScene";
        static constexpr std::string_view MakeUpScene = "Scene.MakeUpScene";
        static constexpr std::string_view StoryScene = "Scene.StoryScene";
        static constexpr std::string_view ChapterFinishScene = "Scene.ChapterFinishScene";

        // Addresses belong to the build: they stand in "GlobalConfig" under these names.
        static std::string URL_Privacy_Policy();
        // A function, because the value is known only while the game runs. It can't be used in a
        // constant expression, and each call returns a string of its own.
        static std::string URL_User_Agreement();
        static std::string URL_Terms_Of_Use();
        static std::string FeedBack_Email();
        static std::string WebHost();        // whose pages may know the player
        static std::string WebAccessToken(); // how they know the game
        static constexpr std::string_view URL_Feedback = "";
        static constexpr std::string_view APPStoreURL = "";
    };

    // Values that procedures hand to each other
    struct ProcedureData
    {
        // The key tells nothing of the value's type, so the procedure that writes it and the one
        // that reads it have to agree on that as well as on the text.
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

    // Each layer is given twice, by name and by number: "Default" is 0, "UI" is 5 and "BaseUI" is
    // 6. Both must keep meaning the same layer, so a change to one needs the matching change to
    // the other, or code that goes by name and code that goes by number part ways.
    struct Layer
    {
        static constexpr std::string_view DefaultLayerName = "Default";
        static constexpr std::string_view UILayerName = "UI";
        static constexpr std::string_view BaseUILayer = "BaseUI";
        static constexpr int DefaultLayerId = 0;
        static constexpr int UILayerId = 5;
        static constexpr int BaseUILayerId = 6;
    };

    // The scale used here runs from 0 for scenes to 100 for configs, data tables and dictionaries.
    // Some kinds share a number, such as fonts and forms at 50 or both sorts of sounds at 30, so
    // the number alone sets no order between them.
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
        // Actors, hair and props stand 10 apart, between the 50 of fonts and forms and the 100 of
        // the data, so a new kind can be put between them without moving the others.
        static constexpr int ActorAsset = 90;
        static constexpr int HairAsset = 80;
        static constexpr int PropAsset = 70;
    };
};

} // namespace NerioGame
