/*
 * Drives the debug dialog of a running game: text goes into its input field, a button or the
 * command parser acts on it, and the tests then look at the player, the levels, the preferences
 * and the command log. Press() and Command() both write through the helper that opens the dialog
 * when it is closed, so a test can call them wherever the game is. Each test starts the game at
 * home first, and those that need the test story ask for it before that.
 */
#include <gmock/gmock.h>

#include "engine/core/error.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "engine/io/zip.h"
#include "engine/ui/button.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/match_test_switches.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/booster_inventory.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/settings/debug/command_line.h"
#include "game/settings/debug/debug_dialog.h"
#include "game/settings/debug/experiment_section.h"
#include "game/settings/debug/open_test_config_dialog.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::MatchTestSwitches;
using MatchGame::Common::PuzzleMatchManager;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;
using testing::ElementsAre;
using testing::HasSubstr;

class DebugDialogTest : public GameTest
{
protected:
    // The folder is a member and therefore exists before this body runs. Files that the tests
    // write or delete stay inside it.
    DebugDialogTest() { Files::SetDataFolder(folder.path); }

    // Opens the form only if it isn't open yet, so repeated calls work on the same dialog. The
    // form is looked up after 0.1 s of game time, which a newly opened one needs to appear.
    template<class T> T& Open(UIFormType form)
    {
        if (!IsOpen(form)) UIExtension::OpenUIForm(form);
        Run(0.1);
        return *UIExtension::Get<T>(form);
    }
    DebugDialog& Dialog() { return Open<DebugDialog>(UIFormType::DebugDialog); }
    void Write(std::string_view text)
    {
        Dialog().Find("frame/mainITF/orderInputField")->Get<InputField>()->SetText(text);
    }
    // Presses the button of the first page that calls this action.
    void Press(const std::string& action, std::string_view number = {})
    {
        // Also replaces what an earlier press left in the field, so without a number the action
        // finds the field empty.
        Write(number);
        Tap("DebugDialog/" + action);
    }
    // Calls the dialog's parser directly, without a button, but the text still takes its way
    // through the input field.
    void Command(std::string_view text)
    {
        Write(text);
        Dialog().ParseCommandWithParm();
    }
    static std::string TextOf(std::string_view name)
    {
        return Element("DebugDialog/" + std::string(name))->Get<Text>()->GetText();
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    // Needs at least one entry in the log, since an empty one has no last element.
    static std::string LastCommand() { return CommandLog::GetEntries().back(); }

    // The level is set first because the button gets no number here and starts the current level.
    void BeginLevel(int level)
    {
        PuzzleMatchManager::SetCurrentLevel(level);
        Press("DirectStartGame");
        AwaitPlay(level);
    }
    void AwaitPlay(int level)
    {
        // The scene must belong to this level, be in its playing phase and have no transition over
        // it. When one level follows another, as in the skip from 42 to 7, the old scene can still
        // be there, and only the number tells the two apart.
        RunUntil(Bind(this, [level] {
            auto scene = MatchGameScene::Instance();
            return scene && scene->currentSelectLevel == level && scene->CheckProcedure(GameProcedure::Playing) &&
                   !SceneTransition::Instance().IsUnderWay();
        }));
    }

    TestFolder folder;
};

// --- How the dialog is opened

TEST_F(DebugDialogTest, OnlyTheExactCodeOpensTheTestMode)
{
    StartAtHome();
    auto& dialog = Open<OpenTestConfigDialog>(UIFormType::OpenTestConfigDialog);
    // The test sets a code of its own, because the code is empty in builds that aren't for
    // developers.
    dialog.accessCode = "408276";
    // The text is compared character by character: an empty text, another last digit and a blank
    // at either end are all refused, and the dialog stays open for the next try.
    for (auto code : {"", "408275", " 408276", "408276 "}) {
        dialog.GetBelow<InputField>()->SetText(code);
        dialog.OnConfirmClick();
        EXPECT_TRUE(IsOpen(UIFormType::OpenTestConfigDialog)) << code;
        EXPECT_FALSE(MatchTestSwitches::IsTestModeEnabled()) << code;
    }
    dialog.GetBelow<InputField>()->SetText("408276");
    dialog.OnConfirmClick();
    EXPECT_FALSE(IsOpen(UIFormType::OpenTestConfigDialog));
    EXPECT_TRUE(MatchTestSwitches::IsTestModeEnabled());
    Run(0.5);
    Tap("MainPageUI/TestButton");
    Run(0.1);
    EXPECT_TRUE(IsOpen(UIFormType::DebugDialog));
}

TEST_F(DebugDialogTest, ThePlayersBuildHasNoCode)
{
    StartAtHome();
    auto& dialog = Open<OpenTestConfigDialog>(UIFormType::OpenTestConfigDialog);
    // Compares two truth values, so the same line holds in both kinds of build: the code is empty
    // exactly where the build isn't for developers.
    EXPECT_EQ(dialog.accessCode.empty(), !NERIO_FOR_DEVELOPERS);
}

// --- Commands

TEST_F(DebugDialogTest, CommandsChangeWhatThePlayerOwns)
{
    StartAtHome();
    struct Case
    {
        std::string command;
        int coins, money, diamonds;
        std::string logged;
    };
    // The cases build on each other, so their order matters. The player begins with 100 coins; 50
    // more give 150, and the diamonds leave that alone. Clearing takes 999999 away, yet the count
    // ends at 0 and not below. The last text has a capital letter and is no command: nothing
    // changes, and the newest log entry is still the one from clearing.
    for (auto& [command, coins, money, diamonds, logged] : {Case{"addcoin:50", 150, 50, 0, "[增加50金币]"},
                                                            {"adddiamond:7", 150, 50, 7, "[增加7钻石]"},
                                                            {"clearcoin", 0, 0, 7, "[增加-999999金币]"},
                                                            {"Addcoin:50", 0, 0, 7, "[增加-999999金币]"}}) {
        Command(command);
        EXPECT_EQ(Player().CoinCount, coins) << command;
        EXPECT_EQ(Player().MoneyCount, money) << command;
        EXPECT_EQ(Player().DiamondCount, diamonds) << command;
        EXPECT_THAT(LastCommand(), HasSubstr(logged)) << command;
    }
    Command("booster");
    Command("livetime:60");
    EXPECT_EQ(BoosterInventory::StoredCount(MatchGame::Common::BoosterType::MagicWand), 99);
    EXPECT_TRUE(EnergyCDManager::Instance().IsInNoConsumeStatus());
    Command("clearall");
    EXPECT_EQ(BoosterInventory::StoredCount(MatchGame::Common::BoosterType::MagicWand), 0);
    EXPECT_EQ(Player().DiamondCount, 0);
    // Boosters and diamonds must be gone at once, while this status gets a moment of game time to
    // end.
    Run(0.1);
    EXPECT_FALSE(EnergyCDManager::Instance().IsInNoConsumeStatus());
}

TEST_F(DebugDialogTest, AWrongNumberStopsACommand)
{
    StartAtHome();
    auto& dialog = Dialog();
    std::string before = Preferences::GetText("UserProxy"), wardrobe = Preferences::GetText("WardrobeProxy");
    // Runs the commands without the dialog, so that the error itself reaches the test. The number
    // is missing, empty, a word or a fraction in some of them; charm and fish lack their second
    // number.
    for (auto command :
         {"addcoin", "addcoin:", "addcoin:many", "addcoin:1.5", "charm:2001", "wardrobe:0", "speed:fast", "fish:3"})
        EXPECT_THROW(CommandLine::Run(command, dialog), Error) << command;
    // The stored texts are compared as a whole, so a command that fails after it has saved a part
    // of its work would be noticed. The clock's scale does the same for the speed.
    EXPECT_EQ(Preferences::GetText("UserProxy"), before);
    EXPECT_EQ(Preferences::GetText("WardrobeProxy"), wardrobe);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(DebugDialogTest, ACommandSetsHowFarTheTileCollectionIs)
{
    StartAtHome();
    Command("fish:3:10");
    Command("fish:0:5"); // there is no such gift
    // The second command must leave both values alone: had it been applied by half, the level
    // number would be 5 here.
    EXPECT_EQ(TileCollectManager::Instance().GetCurrentStep(), 3);
    EXPECT_EQ(TileCollectManager::Instance().LevelNum(), 10);
}

TEST_F(DebugDialogTest, CommandsUnlockCharactersAndTheirCharm)
{
    StartAtHome();
    auto& wardrobe = WardrobeManager::Instance();
    Command("character:2007");
    EXPECT_FALSE(wardrobe.IsUnlockCharacters(2007));
    Command("character:2004");
    EXPECT_TRUE(wardrobe.IsUnlockCharacters(2004));
    EXPECT_FALSE(wardrobe.IsUnlockCharacters(2005));
    // The number 0 means all characters, 2001 to 2006. An id outside that range, such as 2007
    // above, unlocks nothing.
    Command("character:0");
    for (int id = 2001; id <= 2006; ++id) EXPECT_TRUE(wardrobe.IsUnlockCharacters(id)) << id;
    // The command adds to the charm instead of setting it, so the value from before is needed for
    // the comparison.
    int charm = wardrobe.GetCharacterCharm(2005);
    Command("charm:2005:30");
    EXPECT_EQ(wardrobe.GetCharacterCharm(2005), charm + 30);
}

TEST_F(DebugDialogTest, ACommandSetsTheWeekOfThePacks)
{
    StartAtHome();
    // The number is in days: 14 of them are two weeks, which is expected as phase 2.
    Command("aday:14");
    EXPECT_EQ(VibeThemeManager::Instance().VibeThemePhase(), 2);
}

// --- Levels

TEST_F(DebugDialogTest, SkippingGoesToTheNumberOrToTheNextLevel)
{
    StartAtHome();
    // Without a number the skip counts on from this level, so 41 becomes 42, and the current level
    // follows it.
    PuzzleMatchManager::Instance().lastSelectedLevel = 41;
    Press("SkipLevel");
    EXPECT_EQ(PuzzleMatchManager::Instance().lastSelectedLevel, 42);
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 42);
    // A text that is no number makes the selected level 0, but the current level keeps its 42.
    Press("SkipLevel", "ten");
    EXPECT_EQ(PuzzleMatchManager::Instance().lastSelectedLevel, 0);
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 42);

    BeginLevel(42);
    // From within a level the button closes the dialog and leads straight into the other level.
    Press("SkipLevel", "7");
    EXPECT_FALSE(IsOpen(UIFormType::DebugDialog));
    AwaitPlay(7);
}

TEST_F(DebugDialogTest, ALevelObeys)
{
    StartAtHome();
    Press("GameWin"); // nothing is played yet
    BeginLevel(3);
    auto level = MatchGameScene::Instance();
    Press("ChangeMove", "77");
    EXPECT_EQ(level->currentLimit, 77);
    Press("AddBoardColorBomb");
    EXPECT_TRUE(level->GetFlag(MatchGame::Scenes::Flag::OnBoosterMode));
    // The booster button leaves the level in booster mode, so the test ends that mode itself
    // before it goes on to win.
    level->DisableBoosterMode();
    Press("GameWin");
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 4);
    Press("GameWin"); // it counts once
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 4);
}

TEST_F(DebugDialogTest, LevelsPlayThemselvesUpToATarget)
{
    StartAtHome();
    Command("airtestautolevel:32");
    // Beginning at 30 keeps the way to the target short. The log entry tells when 32 is reached,
    // and the wait for it gets a limit of 600 because whole levels are played meanwhile.
    PuzzleMatchManager::SetCurrentLevel(30);
    RunUntil([] { return LastCommand().find("关卡自动到32") != std::string::npos; }, 600);
    EXPECT_EQ(PuzzleMatchManager::NoRepeatMaxCrossLevel(), 32);
    // The dialog may open later than the log entry appears, so it is waited for separately.
    RunUntil([] { return IsOpen(UIFormType::LevelSuccessDialogExp); });
}

// --- All of them

// Presses all buttons one after the other, also while the last one still leads somewhere. The last of them deletes
// everything.
TEST_F(DebugDialogTest, NoButtonFailsWhereverTheGameIs)
{
    UseTestStory();
    StartAtHome();
    // Looks the buttons up anew for each press: a press may close the dialog or change the scene,
    // and pointers from before could then be stale. Dialog() opens it again where needed.
    auto buttons = [this] { return Dialog().Find("frame/mainITF/list")->GetAllBelow<Button>(); };
    size_t count = buttons().size();
    // Guards against a list that is found empty or too short, with which the loops below would
    // pass without testing much.
    ASSERT_GT(count, 40u);
    for (double pause : {0.2, 6.0}) { // s; while the game still changes its place, and after that
        for (size_t i = 0; i < count; ++i) {
            Write("2");
            buttons()[i]->Click();
            Run(pause);
        }
        // After the last button the game is back on its launch page. It has to be started again
        // from there, or the second round would have no running game to press buttons in.
        RunUntil([] { return static_cast<bool>(Element("UILaunchPage/playButton")); });
        Tap("UILaunchPage/playButton");
        Run(10);
    }
}

// --- The story

TEST_F(DebugDialogTest, TasksAreDoneForNothingUntilTheStoryGoesOn)
{
    UseTestStory();
    StartAtHome();
    size_t tasks = DressUpManager::Instance().CurrentTaskList.size();
    // With a single task, removing it would leave nothing for the button that does the whole
    // chapter.
    ASSERT_GT(tasks, 1u);
    Press("OnClickRemoveOneTask");
    EXPECT_EQ(DressUpManager::Instance().CurrentTaskList.size(), tasks - 1);
    // The coins stay at the 100 of a new player, which shows that the task was done without being
    // paid for.
    EXPECT_EQ(Player().CoinCount, 100);
    Press("OnClickWholeChapter");
    EXPECT_EQ(Player().CoinCount, 100);
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); });
}

TEST_F(DebugDialogTest, AChapterIsReachedFromAnywhere)
{
    UseTestStory();
    StartAtHome();
    Press("SiwtchChapterID", "99"); // there is none
    EXPECT_EQ(Player().ChapterID, 1);
    EXPECT_THAT(Player().StroyLineHistroy, ElementsAre(1));
    Press("SiwtchChapterID", "3");
    EXPECT_EQ(Player().ChapterID, 3);
    // The history must have no gaps: going from chapter 1 to 3 also enters chapter 2.
    EXPECT_THAT(Player().StroyLineHistroy, ElementsAre(1, 2, 3));
    // Gives everything that follows the switch time to run, as none of it may set the chapter
    // back.
    Run(5);
    EXPECT_EQ(Player().ChapterID, 3);
    EXPECT_EQ(Dialog().IsOpen(), true);
    EXPECT_EQ(TextOf("chapterID"), "3");
}

// --- The rest

TEST_F(DebugDialogTest, FiveTimesAsFastAndBack)
{
    StartAtHome();
    // The same call works in both directions, depending on the present scale: 1 becomes 5, and 5
    // becomes 1 again.
    Dialog().ModifyTimeScale();
    EXPECT_EQ(Clock::Scale(), 5);
    Dialog().ModifyTimeScale();
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(DebugDialogTest, TheLogShowsTheFiftyNewestCommands)
{
    StartAtHome();
    CommandLog::Clear();
    // Of 120 entries the newest fifty are 71 to 120. Thus 120 stands before 119, 71 is just shown
    // and 70 is just cut off. Each shown entry brings one line break, so counting the breaks
    // counts the entries.
    for (int i = 1; i <= 120; ++i) CommandLog::AppendCommand("step " + std::to_string(i));
    Dialog().ClickToLogInterface();
    std::string text = TextOf("debugLogText");
    EXPECT_EQ(std::ranges::count(text, '\n'), 50);
    EXPECT_LT(text.find("[step 120]"), text.find("[step 119]"));
    EXPECT_THAT(text, HasSubstr("[step 71]"));
    EXPECT_THAT(text, testing::Not(HasSubstr("[step 70]")));
}

TEST_F(DebugDialogTest, TheSwitchForGuidesIsKept)
{
    StartAtHome();
    Dialog();
    Tap("DebugDialog/BlockGuideToggle");
    EXPECT_EQ(Preferences::GetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide), 1);
    // Closing and opening again shows that the toggle agrees with the stored 1 on a new opening,
    // not just right after the tap.
    Dialog().Close();
    EXPECT_TRUE(Dialog().Find("frame/mainITF/switches/BlockGuideToggle")->Get<Toggle>()->IsOn());
}

TEST_F(DebugDialogTest, AForcedGroupWinsUntilItsSwitchIsOff)
{
    StartAtHome();
    Dialog().ClickToExpInterface();
    auto& experiments = AbExperimentManager::Instance();
    // Relies on the order of the sections: the second one belongs to level_mode_for_test.
    auto levelMode = Dialog().Owner().GetAllBelow<ExperimentSection>()[1];
    auto groups = levelMode->Owner().GetAllBelow<Toggle>();
    // A toggle's place in the list is the number of its group: 0 is the control group, and 2 gives
    // mode 2 below.
    ASSERT_EQ(groups.size(), 3u);
    EXPECT_EQ(groups[0]->Find("label")->Get<Text>()->GetText(), "对照组");
    EXPECT_EQ(groups[2]->Find("label")->Get<Text>()->GetText(), "实验组2");

    groups[1]->SetOn(true);
    // Only one group can be forced at a time, so this switches the toggle of group 1 off again.
    groups[2]->SetOn(true);
    EXPECT_EQ(experiments.GetLevelModeForTest(), 2);
    EXPECT_FALSE(groups[1]->IsOn());
    groups[2]->SetOn(false);
    EXPECT_EQ(experiments.GetLevelModeForTest(), 0);
    // The preference must be gone rather than hold a 0, which couldn't be told from a forced
    // control group.
    EXPECT_FALSE(Preferences::Has(AbExperimentManager::ForcedGroupKey("level_mode_for_test")));
}

TEST_F(DebugDialogTest, DownloadedBundlesAreComparedWithTheirArchives)
{
    StartAtHome();
    auto result = [this] {
        // An older toast has to vanish first, or its text would be taken for the answer to this
        // press.
        RunUntil([] { return !IsOpen(UIFormType::GlobalToast); });
        Press("OnClickTestAllAssetBundle");
        Run(0.1);
        return UIExtension::GetUIForm(UIFormType::GlobalToast)->GetBelow<Text>()->GetText();
    };
    // Before the resources are set up from an index the game doesn't load from bundles, and the
    // check merely says so.
    EXPECT_EQ(result(), "当前资源加载模式不是AssetBundle, 不需要检查");

    ZipWriter archive(folder / "story.dat");
    archive.AddFile("Story/One.txt", "one");
    archive.AddFile("Story/Two.txt", "two");
    ASSERT_TRUE(archive.Close());
    Files::Write(folder / "index", R"({"bundles":[{"name":"story.dat","version":3},{"name":"shipped","version":1}]})");
    // The callback names the bundle that came with the game. It has no downloaded archive to
    // compare with, so two bundles are loaded but only one is checked.
    GameEntry::Resource()->InitResources(folder / "index", [](const std::string& name) { return name == "shipped"; },
                                         {});
    Run(0.1);
    EXPECT_EQ(result(), "All AssetBundle(loaded: 2, checked: 1) Check Success");

    ExpectError("Res Count Error");
    // The unpacked files lie in a folder named after the bundle and its version, here 3. With one
    // of them deleted, the archive still lists 2 files while the folder holds 1.
    Files::Delete(folder / "story.dat-3/Story/Two.txt");
    EXPECT_EQ(result(), "AssetBundle(story.dat) Res Count Error! fileNames: 2, setInfo: 1");
}

TEST_F(DebugDialogTest, DeletingAllDataBeginsAnew)
{
    StartAtHome();
    // Coins and level are set to values that a new game doesn't have, so the checks for 100 and 1
    // can pass only if the data is really gone.
    Player().CoinCount = 5000;
    PuzzleMatchManager::SetCurrentLevel(12);
    Press("ClearCacheData");
    RunUntil([] { return static_cast<bool>(Element("UILaunchPage/playButton")); });
    EXPECT_EQ(Player().CoinCount, 100);
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 1);
}

} // namespace
} // namespace NerioGame
