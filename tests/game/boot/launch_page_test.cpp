/*
 * Runs the game from its start through the launch page and checks what the page stores, shows and
 * leads to. Most tests prepare preferences or the desktop consent first, since these have to be
 * there before Start, and then run until an element or a state appears. The fixture counts the
 * ApplicationStart events in `entered`, which shows that the game is entered once and not twice.
 */
#include "device/desktop/desktop_consent.h"
#include "device/desktop/desktop_mail.h"
#include "device/phone.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/asset_utility.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using namespace engine;

class LaunchPageTest : public GameTest
{
protected:
    LaunchPageTest()
    {
        EventManager::Instance().AddEventListener(Constant::Event::ApplicationStart, Bind(this, [this] { ++entered; }));
    }
    static bool HasAgreed() { return Preferences::GetBool(Constant::Setting::EULA); }
    // For new players the story comes first.
    static bool IsAtHome()
    {
        // Skips the story on each call, so as a condition for RunUntil this also moves a new
        // player along.
        ProcedureStory::SkipPresent();
        return GameEntry::Procedure()->Is<ProcedureDressUpScene>();
    }
    static float Fill()
    {
        auto bar = Element("UILaunchPage/imgProcess");
        // A missing bar counts as empty, so a test can ask before the page is there.
        return bar ? bar->Get<Image>()->FillAmount() : 0;
    }

    int entered = 0;
};

TEST_F(LaunchPageTest, ANewPlayerAgreesWithTheButton)
{
    Start();
    RunUntil([] { return static_cast<bool>(Element("UILaunchPage/playButton")); });
    EXPECT_EQ(Preferences::GetText("ActivateVersion"), device::Phone::Current().AppVersion());
    EXPECT_EQ(Preferences::GetInt("NewThreeMatch"), 1);
    EXPECT_FALSE(HasAgreed());

    Tap("UILaunchPage/playButton");
    EXPECT_TRUE(HasAgreed());
    EXPECT_EQ(Preferences::GetText("registTime"), std::to_string(WallClock::UnixSeconds()));
    RunUntil(IsAtHome);
    // The extra time lets the page close, and would reveal a second start event.
    Run(0.5);
    EXPECT_EQ(entered, 1);
    EXPECT_FALSE(Element("UILaunchPage"));
    EXPECT_TRUE(IsOpen(UIFormType::MainPageUI));
}

TEST_F(LaunchPageTest, WhoHasAgreedBeforeGoesOnWithoutATap)
{
    Preferences::SetBool(Constant::Setting::EULA, true);
    Start();
    // The condition is checked again and again while the game runs, so a button that shows up only
    // briefly also fails the test.
    RunUntil(Bind(this, [this] {
        EXPECT_FALSE(Element("UILaunchPage/playButton"));
        return entered > 0;
    }));
    EXPECT_EQ(Preferences::GetText("ActivateVersion"), "1.0.0");
    RunUntil(IsAtHome);
    EXPECT_EQ(entered, 1);
}

TEST_F(LaunchPageTest, TapsOnItsPictureDontReachHome)
{
    // This player has already reached chapter 1 and agreed, so the start leads to the home page.
    Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(1)));
    Preferences::SetBool(Constant::Setting::EULA, true);
    Start();
    RunUntil([] { return static_cast<bool>(Element("MainPageUI/3MatchBtn")); });
    Run(0.1);
    EXPECT_TRUE(Element("LaunchCanvas"));
    // The launch picture still covers the home page, so a touch on the middle of the button must
    // land on something outside MainPageUI.
    EXPECT_FALSE(TouchedAt(MiddleOf(*Element("MainPageUI/3MatchBtn")))->IsBelow(*Element("MainPageUI")));
}

TEST_F(LaunchPageTest, ConsentWhileItLoadsIsEnough)
{
    device::DesktopConsent::Current().areOptionsRequired = true;
    // The answer is queued before the start, so consent arrives during loading without any tap.
    device::DesktopConsent::Current().answers.Add("", 1);
    Start();
    RunUntil([] {
        EXPECT_FALSE(Element("UILaunchPage/playButton"));
        return HasAgreed();
    });
    EXPECT_TRUE(Preferences::Has("registTime"));
    Run(0.5);
    EXPECT_EQ(entered, 1);
}

TEST_F(LaunchPageTest, ConsentIsAskedForInThePlayersLanguage)
{
    Preferences::SetText("Setting.Language", "German");
    device::DesktopConsent::Current().areOptionsRequired = true;
    Start();
    RunUntil([] { return static_cast<bool>(Element("Question/title")); });
    EXPECT_EQ(Element("Question/title")->Get<Text>()->GetText(), "Deine Daten");
}

TEST_F(LaunchPageTest, TheBarCreepsAndThenFillsAtOnce)
{
    Start();
    Run(0.5);
    EXPECT_FLOAT_EQ(Fill(), 0.094f);
    Run(1.8);
    EXPECT_FLOAT_EQ(Fill(), 0.177f);
    // 0.5 + 1.8 + 2.7 makes 5 s since the start, so the character has arrived by now.
    Run(2.7); // the character is there after 4 s
    EXPECT_TRUE(Element("UILaunchPage/playButton"));
}

TEST_F(LaunchPageTest, LongTermsTakeTwoLines)
{
    Preferences::SetText("Setting.Language", "German");
    Start();
    RunUntil([] { return static_cast<bool>(Element("UILaunchPage/policy")); });
    Step(2);
    // The German terms don't fit into one line: the fourth piece must be in the second container
    // while the first stays in the first.
    EXPECT_TRUE(Element("UILaunchPage/policyTxtContainer2/plTxt4"));
    EXPECT_TRUE(Element("UILaunchPage/policyTxtContainer/plTxt1"));
}

TEST_F(LaunchPageTest, FeedbackIsAMailThatTellsWhereThePlayerStands)
{
    Start();
    Run(1);
    Tap("UILaunchPage/feedback");
    auto& calls = device::DesktopMail::Current().calls;
    // Stops the test here if there is no mail, as the next lines read the first one.
    ASSERT_EQ(calls.size(), 1u);
    EXPECT_NE(calls[0].find("support@nerio.example"), std::string::npos) << calls[0];
    // The text is percent-encoded and reads "Level:1; Chapter:0;", where a new player stands.
    EXPECT_NE(calls[0].find("Level%3A1%3B%20Chapter%3A0%3B"), std::string::npos) << calls[0];
}

TEST_F(LaunchPageTest, AfterTheAccountWasClosedPlayLeadsIntoTheStory)
{
    StartAtHome();
    GameEntry::UI()->CloseAll();
    // Leaves the game running without any stored data, as after closing an account. The music is
    // silenced afterwards, so that the checks below can tell that playing on restores it.
    Preferences::DeleteAll();
    SoundExtension::Mute("Music", true);
    SoundExtension::SetVolume("Music", 0);
    // The page is opened directly here, not by a start of the game, and must still bring its
    // canvas along.
    GameEntry::UI()->Open(AssetUtility::GetUIPrefab("UILaunchPage#10999"), "Dialog-0", 50, false, {}, 10005);
    Run(0.2);
    EXPECT_TRUE(Element("LaunchCanvas"));
    Tap("UILaunchPage/playButton");
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
    EXPECT_TRUE(HasAgreed());
    EXPECT_FALSE(Element("UILaunchPage"));
    EXPECT_FALSE(Element("LaunchCanvas"));
    EXPECT_FALSE(SoundExtension::IsMuted("Music"));
    EXPECT_EQ(SoundExtension::GetVolume("Music"), 1);
    RunUntil(IsAtHome);
}

} // namespace
} // namespace NerioGame
