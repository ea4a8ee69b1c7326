#pragma once

#include <string>
#include <string_view>

#include "game/framework/singleton.h"
#include "game/services/analytics/experiment_group.h"

namespace NerioGame {

// Which variant of the game this player sees.
class AbExperimentManager : public Singleton<AbExperimentManager>
{
public:
    // --- Experiments of the table "ABExp": 0 for everybody who isn't in another group, and until it has loaded
    int GetGroup(std::string_view experimentId) const;
    // Testers force a group by a number under this key.
    static std::string ForcedGroupKey(std::string_view experimentId);

    int GetNetUrlForTest() const { return GetGroup("net_url_for_test"); }       // 1: the test server
    int GetLevelModeForTest() const { return GetGroup("level_mode_for_test"); } // 2: hard levels
    int GetStoryLineGroup() const { return GetGroup("div_story_line_1108"); }
    int GetCollectActivityGoodsGroup() const { return GetGroup("div_collect_activity_goods_0326_v233"); }
    int GetAdCrashOptimizationGroup() const { return GetGroup("div_adcrash_optimization_0110"); }

    // --- Kept on the device
    int GetPageSwitchGroup() const;      // -1: none
    bool GetDirSystemStepByStep() const; // later chapters show neither title nor picture

    // --- Decided: all players see the same. Tests try the other variants.
    struct Decided
    {
        int purchaseDialog = 1; // 1: advert buttons work before an advert is loaded
        int buyButton = 1;
        int gatherActivity = 1;    // 1: the chapter reward pays endless lives instead, and the event never starts
        int skinViewRoute = 1;     // 1: a spark flies to the task button after each mini-task
        int taskList = 1;          // 0: without a wardrobe
        int storyDirectory = 1;    // 0: its column of chapters springs to the nearest one
        int levelGoalDialog = 1;   // above 0: a title of its own when a level is played again
        int levelReward = 1;       // below 1: hard levels pay by chance, the bonus phase needs a move left
        int extraDiamond = 1;      // above 0: fewer diamonds after a win, and help for those who fail
        int tileColor = 0;         // above 0: new candies avoid squares of one colour
        int tileReplace = 0;       // above 0: a near miss of two specials when the moves run out
        int levelDialogLayout = 0; // above 0: small level dialogs tell difficulty
        ExperimentGroup wardrobe = ExperimentGroup::Ref; // Exp_1: characters unlocked too early are taken back
        int energy = -1;                                 // 1: lives come back slower
        int attGuide = -1;                               // 1: home asks for the permission to track
        int localPrice = 1;
        double paymentRecordFactor = 1;
    } decided;

    int GetPurchaseDialogVariant() const { return decided.purchaseDialog; }
    int GetBuyButtonVariant() const { return decided.buyButton; }
    int GetGatherActivityVariant() const { return decided.gatherActivity; }
    int GetSkinViewRouteVariant() const { return decided.skinViewRoute; }
    int GetTaskListVariant() const { return decided.taskList; }
    int GetStoryDirVariant2() const { return decided.storyDirectory; }
    int GetLevelGoalDialogVariant() const { return decided.levelGoalDialog; }
    int GetLevelRewardVariant() const { return decided.levelReward; }
    int GetExtraDiamondVariant() const { return decided.extraDiamond; }
    int GetTileColorVariant() const { return decided.tileColor; }
    int GetTileReplaceVariant() const { return decided.tileReplace; }
    int GetLevelDialogLayoutVariant() const { return decided.levelDialogLayout; }
    ExperimentGroup GetWardrobeExperimentGroup() const { return decided.wardrobe; }
    int GetEnergyVariant() const { return decided.energy; }
    int GetAttGuideGroup() const { return decided.attGuide; }
    int GetLocalPriceVariant() const { return decided.localPrice; }
    double GetPaymentRecordFactor() const { return decided.paymentRecordFactor; }
};

} // namespace NerioGame
