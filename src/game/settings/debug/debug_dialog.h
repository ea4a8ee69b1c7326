#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/rectangle.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/framework/prelude.h"
#include "game/player/booster_type.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

// The testers' dialog: buttons and a command line that change what a player would have to play for, and pages for
// experiments, the log of commands and prices. Its texts aren't translated.
class DebugDialog : public UGuiForm
{
    FIELDS(DebugDialog, UGuiForm, orderInputField, aDToggle, aDCacheToggle, levelCtrlToggle, androidToggle, iosToggle,
           debugInfoToggle, BlockGuideToggle, logContent, mainITF, expITF, debugLogITF, priceTestITF, chapterID, taskID,
           partID, levelCycleCount, levelVersion, debugLogText, expText, FontPnl)
    ACTIONS(OnClickClose, ClickToMainInterface, ClickToExpInterface, ClickToLogInterface, ClickToPriceTestInterface,
            ParseCommandWithParm, ControlAdPlay, ControlAdCachePlay, ControlToAndroid, ControlToIOS, SkipLevel,
            ChangeMove, GameWin, Boom, DirectStartGame, SetMaxLevel, ResetLevelGuide, OnClickToGetLevel, Add10000Coin,
            Add10000Diamond, Add100SliverCoin, Add1Live, AddBooster, AddBoardBooster, AddOutsideBooster,
            ClearBoosterTime, AddNoConsume, SetNoConsume, AddBoardFlyBomb, AddBoardHorizontalBomb, AddBoardVerticalBomb,
            AddBoardColorBomb, AddBoardRoundBomb, SkipStory, OnClickAutoRunStory, OnClickRemoveOneTask,
            OnClickSwitchTaskGroup, OnClickWholeChapter, OnClickChapter, SiwtchChapterID, SetTaskListGroupID,
            ChanOneTimeSkin, OnClickToAddFantasyPassCrown, OnClickToAddCollectItem, AddConsecutiveSuccessCount,
            AddMoneyBoxCoin, OnClickSetHoildayGift, ChangeTimeScale, ModifyTimeScale, OpenDialog, ControlInterAdCD,
            OpenTitles, OnClickTestAllAssetBundle, ClearLog, ClearCacheData)
public:
    static void GainMessage_Static() {} // five taps on the version in the settings: nobody has a message yet

    void SetAttributeValue(); // shows where the player is

    // --- The frame
    void OnClickClose() { Close(); }
    void ClickToMainInterface() { ShowPage(mainITF); }
    void ClickToExpInterface() { ShowPage(expITF); }
    void ClickToLogInterface();
    void ClickToPriceTestInterface() { ShowPage(priceTestITF); }
    void ParseCommandWithParm(); // runs the command line

    // --- Switches
    void ControlAdPlay();
    void ControlAdCachePlay();
    void ControlToAndroid();
    void ControlToIOS();

    // --- Levels
    void SkipLevel();
    void ChangeMove();
    void GameWin();
    void Boom(int32_t targetLevel); // plays by itself up to that level
    void DirectStartGame();
    void SetMaxLevel();
    void ResetLevelGuide();
    void OnClickToGetLevel();

    // --- What the player owns
    void Add10000Coin();
    void Add10000Diamond();
    void Add100SliverCoin();
    void Add1Live();
    void AddBooster();
    void AddBoardBooster();
    void AddOutsideBooster(); // for five minutes
    void ClearBoosterTime();
    void AddNoConsume() { SetNoConsume(300); }
    void SetNoConsume(int32_t seconds);
    void AddBoardFlyBomb() { Place(BoosterType::BoardFlyBomb); }
    void AddBoardHorizontalBomb() { Place(BoosterType::BoardHorizontalBomb); }
    void AddBoardVerticalBomb() { Place(BoosterType::BoardVerticalBomb); }
    void AddBoardColorBomb() { Place(BoosterType::BoardColorBomb); }
    void AddBoardRoundBomb() { Place(BoosterType::BoardRoundBomb); }

    // --- The story and its tasks
    void SkipStory();
    void OnClickAutoRunStory();
    void OnClickRemoveOneTask();
    void OnClickSwitchTaskGroup();
    void OnClickWholeChapter();
    void OnClickChapter(); // ends it
    void SiwtchChapterID();
    void SetTaskListGroupID();
    void ChanOneTimeSkin(); // shows what a task offers

    // --- Live events
    void OnClickToAddFantasyPassCrown();
    void OnClickToAddCollectItem();
    void AddConsecutiveSuccessCount();
    void AddMoneyBoxCoin();
    void OnClickSetHoildayGift();

    // --- The program
    void ChangeTimeScale(int32_t rate);
    void ModifyTimeScale(); // five times as fast, and back
    void OpenDialog();
    void ControlInterAdCD();
    void OpenTitles();
    void OnClickTestAllAssetBundle();
    void ClearLog();
    void ClearCacheData(); // the game begins anew

protected:
    void OnOpen(const Any& userData) override;
    void Deactivated() override;

private:
    using BoosterType = MatchGame::Common::BoosterType;

    void Update() override { SetAttributeValue(); }
    void InitSwitches();
    void ShowPage(const Ref<Object>& page);
    void ShowLog();
    int32_t Input() const; // what stands in the command line, 0 when that is no number
    void Place(BoosterType type);

    Ref<InputField> orderInputField;
    Ref<Toggle> aDToggle, aDCacheToggle, levelCtrlToggle, androidToggle, iosToggle, debugInfoToggle, BlockGuideToggle;
    Ref<Object> mainITF, expITF, debugLogITF, priceTestITF; // the pages
    Ref<Text> chapterID, taskID, partID, levelCycleCount, levelVersion, expText;
    Ref<Text> debugLogText;
    Ref<Rectangle> logContent;
    Ref<Object> FontPnl;
};

} // namespace NerioGame
