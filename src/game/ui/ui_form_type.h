#pragma once

#include "engine/core/named_enum.h"

namespace NerioGame {

// Every screen by its id, which is also the id of its row and of its template.
NAMED_ENUM(UIFormType, int, Undefined = 0, MainPageUI = 10000, SettingUI = 10001, LevelGoalDialog = 10002,
           UIDressMain = 10100, UIMakeUpMain = 10101, UIHomePageMain = 10104, BottomPageSwitchPanel = 10105,
           QuitGameDialog = 10003, BuyBoosterDialog = 10005, GlobalToast = 10009, LoadingUI = 10013, TaskDialog = 10102,
           TaskFeedBack = 10103, NotEnoughCoinDialog = 10010, NewUserGuideUI = 10011, ScoreGuideUI = 10012,
           RefillLiveDialog = 10014, ChapterFinishRewardDialog = 10016, LoginRewardDialog = 10021,
           LoginFailDialog = 10022, BonusLevelDialog = 10023, BookDinnerDialog = 10024, NetworkErrorUI = 10028,
           DownloadBundleUI = 10027, NewVersionDialog = 10028, MagicWandGuideDialog = 10033,
           NewPlayerGiftDialog = 10034, ActivityRewardDialog = 10035, NewStorySubscriptionDialog = 10043,
           NewStorySubscribeSucceedDialog = 10044, NewStoryUnlockDialog = 10045, ToBeContinueDialog = 10047,
           IAPTaskUnlockDialogExp3 = 10048, GatherItemFinishDialog = 10050, CollectCubeAnimatorDialog = 10051,
           NailArtDialog = 10052, BuyNewStoryDialog = 10053, BoosterUseGuideDialog = 10055, PumpkinDialogDialog = 10056,
           DebugDialog = 10998, ATTGuideDialog = 10057, CommonRewardDialog = 10059, MoneyBoxTipsDialog = 10060,
           InterAdGuideDialog = 10063, ConsecutiveSucsDetailDialog = 10065, ConsecutiveSucsStayDialog = 10066,
           ConsecutiveSuccessAnimationDialog = 10068, DiscountStoreDialog = 10072, PurchaseSuccessDialogExp = 10073,
           StorySkipHintDialog = 10074, StoryCharacterDirSystemUI = 10075, EmailGatherUI = 10078,
           LuckySpinDialog = 10079, GatherItemGoalDialog = 10080, SpecialTaskCommonDialog = 10081,
           CommonRewardsDialog = 10084, LevelSuccessDialogExp = 10087, SpecialClickTaskDialog = 10088,
           MutexEmptyUI = 10089, GoldenSpecialLockDialog = 10090, GoldenSpecialUnlockDialog = 10091,
           GoldenSpecialGetTicketDialog = 10092, GoldenSpecialFirstChallengeBanner = 10093, CustomGiftDialog = 10098,
           CorvelleSeasonUI = 10106, CorvelleSeasonOpenOverDialog = 10107, CorvelleSeasonAlertDialog = 10108,
           CorvelleSeasonQuestionDialog = 10109, CorvelleSeasonRewardDialog = 10110,
           CorvelleSeasonPurchaseSuccess = 10112, NotepadDialog = 10120, NotepadReward = 10121,
           LoginReplaceUserDataDialog = 10114, SimpleValueAreaUI = 10128, CloseAccountTipDialog = 10132,
           CloseAccountSuccessDialog = 10133, ThirtyDaySignsDialog = 10134, SignInProPurchaseDialog = 10135,
           StoryDirSystemUI = 10138, WardrobeTrailer = 10141, WardrobeDialog = 10142,
           ChapterFinishRewardDialogExp = 10143, WardrobeOneForm = 10144, CharacterCharmDialog = 10145,
           TotalCharmDialog = 10146, CharmTipsDialog = 10147, CharmRewardDialog = 10149, OppsRewardDialog = 10150,
           MatchGameAddStepDialog = 10151, IntroduceDialog = 10152, LuckyChestBoxDialog = 10153, ShopDialog = 10154,
           GlobalVIPClubDialog = 10155, VipSubscribeSuccessDialog = 10156, HowToGetSliverCoinDialog = 10157,
           GoldVIPGuideDialog = 10158, SliverVipGuideDialog = 10159, PurchaseFailedDialog = 10160,
           PiggyBankDialog = 10161, OpenTestConfigDialog = 10162, PassFreeBonusRewardDialog = 10163,
           BenefitsDailyRewardDialog = 10166, GoldBenefitsGuideDialog = 10167, HowToGetCrystalDialog = 10168,
           FirstHardLevelTipDialog = 10169, FirstInterAdGuideDialog = 10170, RemoveADSOfferDialog = 10171,
           VibeThemePackDialog = 10172, LuckyGatheringDialog = 10177, LuckyGatheringRewardDialog = 10178,
           LuckyGatheringTipsDialog = 10179, BackgroundPackDialog = 10180, LuckyGatheringOverDialog = 10181,
           StreakWinPreview = 10183, StreakWinDialog = 10184, WardrobeUnlockTipsDialog = 10185,
           WardrobeMoneyTipsDialog = 10186, StreakWinOverDialog = 10187, WardrobeCharacterUnlockDialog = 10188,
           CoinRushMatchDialog = 10189, CoinRushDialog = 10190, CoinRushTipDialog = 10191, CoinRushStartDialog = 10192,
           CoinRushWinDialog = 10193, StreakWinRetryDialog = 10194, EndlessTreasureDialog = 10195, Max = 10999)

} // namespace NerioGame
