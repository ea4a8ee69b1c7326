/*
 * Takes the ways into and out of the wardrobe in the running game: the lock, the invitation, the
 * choice of a character and the hint where money comes from. A test starts at home, sets the
 * player's state, opens a form, taps elements by their path and lets time pass before it looks at
 * the result. Three values tell who is meant, and they can differ: ShowCharcterId in the manager,
 * the preference of the same name, and curCharacter, the one who is actually loaded.
 */
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog_data.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/procedure_candy_scene.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using Form = UIFormType;

constexpr int32_t mila = 2001, juna = 2002;

struct WardrobeEntranceTest : GameTest
{
    static WardrobeManager& Wardrobe() { return WardrobeManager::Instance(); }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    // The half second lets the form finish opening, so callers can look for its elements or tap
    // them right away.
    void Open(Form form, const Any& data = {})
    {
        UIExtension::OpenUIForm(form, data);
        Run(0.5);
    }
};

TEST_F(WardrobeEntranceTest, TheLockSaysWhatIsDone)
{
    StartAtHome();
    Player().StoryLineConfig = {11, 12, 13, 14, 15, 1};
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(28);
    Open(Form::WardrobeUnlockTipsDialog);
    EXPECT_TRUE(Element("WardrobeUnlockTipsDialog/state1"));
    EXPECT_FALSE(Element("WardrobeUnlockTipsDialog/state2"));
    UIExtension::CloseUIForm(Form::WardrobeUnlockTipsDialog);
    // Both inputs change in opposite directions, the story back by one entry and the level on from
    // 28 to 29, and the two marks swap with them. The dialog is opened afresh to show the new
    // state.
    Player().StoryLineConfig = {11, 12, 13, 14, 1};
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(29);
    Open(Form::WardrobeUnlockTipsDialog);
    EXPECT_FALSE(Element("WardrobeUnlockTipsDialog/state1"));
    EXPECT_TRUE(Element("WardrobeUnlockTipsDialog/state2"));
}

TEST_F(WardrobeEntranceTest, MoneyComesFromALevelOnceThereAreLives)
{
    StartAtHome();
    int left = 0;
    Action<> leave = Bind(ProxyManager::userProxy().Get(), [&left] { ++left; });
    // Without lives, the button leads to the refill dialog, the leave action isn't called, and the
    // tips dialog stays open beneath, so the same button can be tapped again with one life.
    Player().LiveCount = 0;
    Open(Form::WardrobeMoneyTipsDialog, WardrobeMoneyTipsDialogData{leave});
    Tap("WardrobeMoneyTipsDialog/playButton");
    Run(0.5);
    EXPECT_TRUE(IsOpen(Form::RefillLiveDialog));
    EXPECT_EQ(left, 0);
    UIExtension::CloseUIForm(Form::RefillLiveDialog);
    Player().LiveCount = 1;
    Tap("WardrobeMoneyTipsDialog/playButton");
    EXPECT_EQ(left, 1);
    EXPECT_FALSE(IsOpen(Form::WardrobeMoneyTipsDialog));
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureCandyScene>(); }, 10);
}

// The wardrobe closes on the way to the level.
TEST_F(WardrobeEntranceTest, MoneyIsEarnedAlsoFromWithinTheWardrobe)
{
    StartAtHome();
    // An unfinished guide would start inside the wardrobe and claim the taps, so it's set to its
    // last step and ended first.
    ProxyManager::WardrobeOneProxy()->SetGuideStep(UserModel::Wardro5);
    ProxyManager::WardrobeOneProxy()->GuideFinish();
    Open(Form::WardrobeDialog, mila);
    Run(1);
    Tap("WardrobeDialog/MoneyCurrentCell");
    Run(0.5);
    Tap("WardrobeMoneyTipsDialog/playButton");
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureCandyScene>(); }, 10);
    Run(2);
    EXPECT_FALSE(IsOpen(Form::WardrobeDialog));
    EXPECT_FALSE(IsOpen(Form::MainPageUI));
}

TEST_F(WardrobeEntranceTest, AChoiceOfSomebodyElseCountsOnceItIsConfirmed)
{
    StartAtHome();
    // Written straight into the model, which skips the events and the pending announcement that
    // UnlockCharacters would bring.
    ProxyManager::WardrobeProxy()->Model().unlockCharactersList = {mila, juna};
    Open(Form::WardrobeOneForm);
    Tap("WardrobeOneForm/roleIcon1");
    EXPECT_EQ(Wardrobe().ShowCharcterId, juna);
    EXPECT_TRUE(Element("WardrobeOneForm/roleIcon1/select"));
    EXPECT_FALSE(Element("WardrobeOneForm/roleIcon0/select"));
    Tap("WardrobeOneForm/closeButton");
    EXPECT_EQ(Wardrobe().ShowCharcterId, mila);
    // Closing puts the manager's field back to Mila, but the preference keeps Juna. Code that
    // reads one can't count on the other.
    EXPECT_EQ(Preferences::GetInt("ShowCharcterId"), juna);

    Open(Form::WardrobeOneForm);
    Tap("WardrobeOneForm/roleIcon1");
    Tap("WardrobeOneForm/confirm");
    EXPECT_EQ(Wardrobe().ShowCharcterId, juna);
    // Guards the next line, which would otherwise dereference an empty pointer if confirming
    // hadn't loaded her.
    ASSERT_TRUE(Wardrobe().curCharacter);
    EXPECT_EQ(Wardrobe().curCharacter->characterID, juna);
}

TEST_F(WardrobeEntranceTest, ALockedHeadSaysWhereSheIsFound)
{
    StartAtHome();
    ProxyManager::WardrobeProxy()->Model().unlockCharactersList = {mila};
    ProxyManager::WardrobeProxy()->Model().redDotCharaList = {juna};
    Open(Form::WardrobeOneForm);
    EXPECT_TRUE(Element("WardrobeOneForm/roleIcon1/redDot"));
    // Tapping a locked head clears its red dot and shows a text, but leaves the shown character as
    // she was.
    Tap("WardrobeOneForm/roleIcon1");
    Run(0.3);
    EXPECT_EQ(Element("GlobalToast/text")->Get<Text>()->GetText(), "She opens her wardrobe in Juna's story.");
    EXPECT_EQ(Wardrobe().ShowCharcterId, mila);
    EXPECT_FALSE(Element("WardrobeOneForm/roleIcon1/redDot"));
}

TEST_F(WardrobeEntranceTest, TheInvitationLeadsIntoTheWardrobeWithItsGuide)
{
    StartAtHome();
    Preferences::SetInt("ShowCharcterId", juna);
    Open(Form::WardrobeTrailer);
    Tap("WardrobeTrailer/closeButton"); // it shows where the wardrobe is before it closes
    Run(0.5);
    // Closing takes between 0.5 and 0.9 seconds: the form is still open at the first check and
    // gone at the second.
    EXPECT_TRUE(IsOpen(Form::WardrobeTrailer));
    Run(0.4);
    EXPECT_FALSE(IsOpen(Form::WardrobeTrailer));
    EXPECT_FALSE(ProxyManager::WardrobeOneProxy()->Model().IsGuiding);

    Open(Form::WardrobeTrailer);
    Tap("WardrobeTrailer/WardrobeBtn");
    EXPECT_TRUE(ProxyManager::WardrobeOneProxy()->Model().IsGuiding);
    // The tap starts the guide at once, but the manager still names Mila. Juna, whom the
    // preference names, is there when the dialog has opened.
    EXPECT_EQ(Wardrobe().ShowCharcterId, mila);
    RunUntil([] { return IsOpen(Form::WardrobeDialog); }, 5);
    EXPECT_EQ(Wardrobe().curCharacter->characterID, juna);
}

// The invitation first shows where the wardrobe is. In this moment, the player may tap a level.
TEST_F(WardrobeEntranceTest, ALevelTappedOnTheWayThereIsIgnored)
{
    StartAtHome();
    Open(Form::WardrobeTrailer);
    Tap("WardrobeTrailer/WardrobeBtn");
    // One step on, the way to the wardrobe has begun but the home page is still there, which is
    // the gap this test is about.
    Step();
    Tap("MainPageUI/3MatchBtn");
    Run(5);
    EXPECT_TRUE(IsOpen(Form::WardrobeDialog));
    EXPECT_FALSE(IsOpen(Form::LevelGoalDialog));
}

TEST_F(WardrobeEntranceTest, TheDoorsOpenAgainWhenSheCannotCome)
{
    constexpr int32_t nobody = 2099;
    StartAtHome();
    Wardrobe().OpenDialogAfterLoadAsset(nobody);
    Run(0.5);
    EXPECT_TRUE(Element("GlobalToast/text"));
    Run(1);
    EXPECT_FALSE(IsOpen(Form::WardrobeDialog));
    // No expectation follows, so the check lies in the tap itself: the button has to be within
    // reach again after the failed load.
    Tap("MainPageUI/3MatchBtn");
}

TEST_F(WardrobeEntranceTest, ANewWomanIsIntroduced)
{
    StartAtHome();
    // The dialog is given 2, not the wardrobe's id 2002, and the name on the plate is Juna's.
    Open(Form::WardrobeCharacterUnlockDialog, WardrobeCharacterUnlockDialogData{2});
    EXPECT_EQ(Element("WardrobeCharacterUnlockDialog/plate/name")->Get<Text>()->GetText(), "Juna");
    Tap("WardrobeCharacterUnlockDialog/btn");
    EXPECT_FALSE(IsOpen(Form::WardrobeCharacterUnlockDialog));
}

} // namespace
} // namespace NerioGame
