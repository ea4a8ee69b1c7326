#include <gmock/gmock.h>

#include "device/desktop/desktop_sign_in.h"
#include "engine/core/frame.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "engine/ui/input_field.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/settings/account/close_account_tips_dialog.h"
#include "game/settings/account/email_gather_dialog.h"
#include "game/settings/account/email_manager.h"
#include "game/settings/account/spare/fb_login_cell.h"
#include "game/settings/account/user_login_engine.h"
#include "game/story/procedure_story.h"
#include "game/ui/ui_extension.h"
#include "tests/game/settings/game_server.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using device::DesktopSignIn;
using device::SignInStatus;
using testing::ElementsAre;
using testing::IsEmpty;

class AccountTest : public GameTest
{
protected:
    // Pictures and other files go to the test's own folder, so closing an account deletes nothing
    // outside it.
    AccountTest() { Files::SetDataFolder(folder.path); }

    void Begin()
    {
        StartAtHome();
        EventManager::Instance().AddEventListener(Constant::Event::UserLoginStatusChanged,
                                                  Bind(this, [this] { ++changes; }));
        // What the start itself asked of the server is forgotten, so the tests see their own calls
        // alone.
        server.calls.clear();
    }
    void SignIn()
    {
        // The answer must be waiting before Login asks the provider; each SignIn adds one for
        // itself.
        DesktopSignIn::Current().answers.Add({.status = SignInStatus::SignedIn,
                                              .user = "a1",
                                              .identityToken = "token",
                                              .authorizationCode = "code",
                                              .familyName = "Moss"});
        UserLoginEngine::Instance().Login(UserLoginEngine::LoginEngineAppleID, 3, {});
        // Long enough for the answers to arrive and for a dialog to open.
        Run(0.7);
    }
    static UserProxy& Player() { return *ProxyManager::userProxy(); }

    TestFolder folder;
    GameServer server;
    int changes = 0; // how often screens were told that the login has changed
};

TEST_F(AccountTest, ANewUserIsSignedInAndTheServerGetsACopyOfTheGame)
{
    Begin();
    Player().AddCoin(23, false);
    SignIn();
    // The server has no progress for this user, so the game is uploaded without a question.
    EXPECT_THAT(server.calls, ElementsAre("login", "info-update"));
    EXPECT_EQ(Player().Model().loginUserID, "u7");
    EXPECT_EQ(Player().Model().loginType, "apple");
    EXPECT_EQ(Preferences::GetText("AppleUserId"), "a1");
    // The 100 coins of a new player and the 23 added before the login.
    EXPECT_EQ((*server.progress)["coin"], 123);
    EXPECT_EQ((*server.progress)["ChapterID"], 1);
    EXPECT_EQ((*server.progress)["CurrentCharacterID"], 1);

    Player().AddCoin(7, false);
    // The pause and the return bring the changed game to the server: 123 + 7 = 130.
    Frame::Pause(true);
    Frame::Pause(false);
    Step(2);
    EXPECT_EQ((*server.progress)["coin"], 130);
}

TEST_F(AccountTest, WhoHasAGameOnTheServerChooses)
{
    // Closing the dialog means staying signed out. Choosing the phone keeps the 100 coins and
    // uploads them, which makes two calls with the login. Choosing online takes over the server's
    // 31250 coins and uploads nothing. That case comes last because it replaces the local game, on
    // which the others rely.
    struct
    {
        const char* tap;
        int changes, coins;
        const char* user;
        bool uploads;
    } cases[] = {
        {"LoginReplaceUserDataDialog/panel/closeButton", 0, 100, "", false},
        {"LoginReplaceUserDataDialog/panel/phone/choose", 1, 100, "u7", true},
        {"LoginReplaceUserDataDialog/panel/online/choose", 1, 31250, "u7", false},
    };
    Begin();
    for (auto& each : cases) {
        SCOPED_TRACE(each.tap);
        // The case before may have left a user signed in.
        Player().ClearLoginData();
        server.progress = {
            {"coin", 31250}, {"ThreeMatchLevel", 148}, {"ChapterID", 1}, {"status", 0}, {"StoryLineID", 1}};
        server.calls.clear();
        changes = 0;
        SignIn();
        ASSERT_TRUE(IsOpen(UIFormType::LoginReplaceUserDataDialog));
        EXPECT_TRUE(IsOpen(UIFormType::GlobalToast));
        // The login counts only after the choice, so until then nobody is signed in.
        EXPECT_FALSE(Player().IsLoginUser());
        Tap(each.tap);
        Run(0.5);
        EXPECT_FALSE(IsOpen(UIFormType::LoginReplaceUserDataDialog));
        EXPECT_EQ(changes, each.changes);
        EXPECT_EQ(Player().Model().CoinCount, each.coins);
        EXPECT_EQ(Player().Model().loginUserID, each.user);
        EXPECT_EQ(server.calls.size(), each.uploads ? 2u : 1u);
    }
    // The level came over with the coins in the last case.
    EXPECT_EQ(MatchGame::Common::PuzzleMatchManager::CurrentLevel(), 148);
}

TEST_F(AccountTest, AGameThatCantBePlayedHereStaysOnTheServer)
{
    Begin();
    // This chapter can't be played here, so taking over the progress must fail as a whole.
    server.progress = {{"coin", 31250}, {"ChapterID", 900}, {"status", 1}, {"StoryLineID", 1}};
    SignIn();
    ExpectError("the server's progress is refused");
    Tap("LoginReplaceUserDataDialog/panel/online/choose");
    Run(0.7);
    EXPECT_TRUE(IsOpen(UIFormType::LoginFailDialog));
    // After the refusal, a pause must not upload the local 100 coins over the 31250 on the server.
    Frame::Pause(true);
    Frame::Pause(false);
    Step(2);
    EXPECT_EQ((*server.progress)["coin"], 31250);
    EXPECT_EQ(Player().Model().CoinCount, 100);
}

// A login that doesn't say whose it is doesn't count either.
TEST_F(AccountTest, ARefusedLoginSaysSoAndChangesNothing)
{
    Begin();
    // Progress on the server would normally bring up the choice; a login that fails must not get
    // that far.
    server.progress = {{"coin", 31250}, {"ChapterID", 1}, {"status", 1}, {"StoryLineID", 1}};
    for (int errorCode : {3, 0}) {
        server.calls.clear();
        server.errorCode = errorCode;
        server.saysWho = false;
        SignIn();
        EXPECT_FALSE(IsOpen(UIFormType::LoginReplaceUserDataDialog));
        EXPECT_TRUE(IsOpen(UIFormType::LoginFailDialog));
        EXPECT_FALSE(Player().IsLoginUser());
        EXPECT_THAT(server.calls, ElementsAre("login"));
        // Closed so that the next round can't mistake this dialog for its own.
        UIExtension::CloseUIForm(UIFormType::LoginFailDialog);
        Run(0.5);
    }
}

TEST_F(AccountTest, AnOldPhoneThatIsOnlySwitchedOnReplacesNoNewerGame)
{
    const std::string store = folder / "preferences";
    // With a file behind them the preferences outlast Restart, which stands for switching the
    // phone off and on.
    Preferences::Open(store);
    Begin();
    SignIn();
    EXPECT_EQ((*server.progress)["coin"], 100);

    // Writing must have finished before the restart, or the new run would read an older state.
    Preferences::FlushAndWait();
    Restart(store);
    GameServer later; // a server with another phone's progress
    StartAtHome();
    Frame::Pause(true);
    Frame::Pause(false);
    Run(1);
    EXPECT_TRUE(Player().IsLoginUser());
    // The game hasn't changed since its last upload, so neither the start nor the pause sends it.
    // Otherwise an old phone would overwrite newer progress made on another one.
    EXPECT_THAT(later.calls, IsEmpty());

    // Now the game has changed but hasn't been uploaded. That must be remembered across the
    // restart: the next start sends 100 + 7 = 107 coins without a pause.
    Player().AddCoin(7, false);
    Preferences::FlushAndWait();
    Restart(store);
    GameServer atLast;
    StartAtHome();
    ASSERT_TRUE(atLast.progress);
    EXPECT_EQ((*atLast.progress)["coin"], 107);
}

TEST_F(AccountTest, TheCommonAccountNeedsNoProviderAndTheSocialOneHasNone)
{
    Begin();
    UserLoginEngine::Instance().Login(UserLoginEngine::LoginEngineTypeFaceBook, 2, {});
    Step(2);
    // This type has no provider, so the login ends before the server is asked.
    EXPECT_THAT(server.calls, IsEmpty());
    // The login is refused on purpose; just the request matters here.
    server.errorCode = 3;
    UserLoginEngine::Instance().Login(UserLoginEngine::LoginEngineTypeOstro, 1, {});
    Step(2);
    // The time zone is left out of the comparison. The rest is compared as a whole, so an
    // additional field would fail the test too.
    server.lastRequest.erase("time_zone");
    EXPECT_EQ(server.lastRequest, ParseJson(R"({"login_type":"ostro","account_token":"1","user_identifier":"1",
                                                "authorization_code":"1","name":"1","email":"1"})"));
}

TEST_F(AccountTest, SigningOutKeepsTheGameAndFailsWithoutTheServer)
{
    Begin();
    int failures = 0;
    auto logOut = [&] {
        UserLoginEngine::Instance().Logout(1, {}, Bind(this, [&failures] { ++failures; }));
        Step(2);
    };
    logOut(); // nobody is signed in
    EXPECT_EQ(failures, 1);
    EXPECT_THAT(server.calls, IsEmpty());

    SignIn();
    // As long as the server refuses, the player stays signed in and the failure callback runs.
    server.errorCode = 3;
    logOut();
    EXPECT_EQ(failures, 2);
    EXPECT_TRUE(Player().IsLoginUser());

    server.errorCode = 0;
    logOut();
    EXPECT_EQ(failures, 2);
    EXPECT_FALSE(Player().IsLoginUser());
    // For the sign-in, the refused attempt and the sign-out together, the screens were told once.
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(Player().Model().CoinCount, 100);
}

TEST_F(AccountTest, AClosedAccountLeavesNothingOfThePlayer)
{
    const std::string store = folder / "preferences";
    Preferences::Open(store);
    Begin();
    SignIn();
    // From here on each kind of store gets something that a new player doesn't have: coins, a
    // level, a preference and a picture. Otherwise the checks below couldn't tell a deleted value
    // from one that was never there.
    Player().AddCoin(5000, false);
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(40);
    Preferences::SetInt("bought", 1);
    Files::CreateFolder(folder / "HeroPicture");
    Files::Write(folder / "HeroPicture/Juna.png", "her");

    UIExtension::OpenUIForm(UIFormType::CloseAccountTipDialog);
    Run(0.7);
    // The button can't be found until the box is checked.
    EXPECT_FALSE(Element("CloseAccountTipDialog/closeAccountButton"));
    Tap("CloseAccountTipDialog/check");
    Tap("CloseAccountTipDialog/closeAccountButton");
    Run(0.7);
    // The server's copy goes first, before the player confirms the success dialog.
    EXPECT_FALSE(server.progress);
    Tap("CloseAccountSuccessDialog/ok");
    RunUntil([] { return static_cast<bool>(Element("UILaunchPage/playButton")); });

    Frame::Pause(true); // a pause makes every part of the game store what it has in memory
    Frame::Pause(false);
    Step(2);
    // Used twice: in the running game after the reset, and after a restart that reads what is
    // really on disk.
    auto expectNobody = [&] {
        auto settings = GameEntry::Setting();
        EXPECT_EQ(settings->GetString(Constant::Setting::Language), "English");
        for (auto muted : {Constant::Setting::MusicMuted, Constant::Setting::SoundMuted})
            EXPECT_FALSE(settings->GetBool(muted, true)); // sound is on, also where `true` is the default
        EXPECT_FALSE(Preferences::Has("bought"));
        EXPECT_FALSE(Files::Exists(folder / "HeroPicture"));
        EXPECT_FALSE(Player().IsLoginUser());
        EXPECT_EQ(Player().Model().CoinCount, 100); // every player starts with 100
        EXPECT_EQ(MatchGame::Common::PuzzleMatchManager::CurrentLevel(), 1);
    };
    expectNobody();
    Tap("UILaunchPage/playButton");
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });

    Preferences::FlushAndWait();
    Restart(store);
    // The restarted game gets its screen size and data folder again before it starts.
    Screen::SetSize(375, 812);
    Files::SetDataFolder(folder.path);
    Start();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
    expectNobody();
}

TEST_F(AccountTest, AClosedAccountIsGoneThoughThePlayerDoesntWaitForIt)
{
    const std::string store = folder / "preferences";
    Preferences::Open(store);
    Begin();
    SignIn();
    Player().AddCoin(5000, false);
    Files::CreateFolder(folder / "HeroPicture");

    UIExtension::OpenUIForm(UIFormType::CloseAccountTipDialog);
    Run(0.7);
    Tap("CloseAccountTipDialog/check");
    // Called directly and followed at once by closing the dialog, so the server's answer arrives
    // when the dialog that asked is gone.
    dynamic_cast<CloseAccountTipsDialog&>(*UIExtension::GetUIForm(UIFormType::CloseAccountTipDialog)).OnCloseAccount();
    UIExtension::CloseUIForm(UIFormType::CloseAccountTipDialog);
    // The pause makes the game store the old player's data while the closing is still under way;
    // it must not bring that player back.
    Frame::Pause(true);
    Frame::Pause(false);
    Step(); // the server answers, and the game ends
    EXPECT_FALSE(server.progress);
    EXPECT_FALSE(IsOpen(UIFormType::CloseAccountSuccessDialog));

    Preferences::FlushAndWait();
    Restart(store);
    Screen::SetSize(375, 812);
    Files::SetDataFolder(folder.path);
    Start();
    RunUntil([] { return static_cast<bool>(Element("UILaunchPage/playButton")); });
    // The new run finds neither the picture folder nor the 5000 coins, although the success dialog
    // was never confirmed.
    EXPECT_FALSE(Files::Exists(folder / "HeroPicture"));
    EXPECT_EQ(Player().Model().CoinCount, 100);
}

TEST_F(AccountTest, TheLoginCellIsOnlyForThoseWhoArentSignedIn)
{
    Begin();
    Object& cell = Object::Create("Cell");
    cell.Add<FbLoginCell>();
    // Out, in and out again: the cell must hide and also come back.
    for (auto user : {"", "u7", ""}) {
        Player().SaveUserId(user, "apple");
        // The user is set without the login engine, so the test sends the event that tells the
        // cell to look again.
        EventManager::Instance().NotifyEvent(Constant::Event::UserLoginStatusChanged);
        EXPECT_EQ(cell.IsActive(), std::string_view(user).empty());
    }
}

TEST_F(AccountTest, OnlyAnAddressIsThankedForWithEndlessLives)
{
    struct
    {
        const char* text;
        bool isAddress;
    } cases[] = {
        {"mila@nerio", false}, {"mila@nerio.example", false},       {"@nerio.de", false},
        {"", false},           {" mila.moss@post.nerio.de ", true},
    };
    Begin();
    int closed = 0;
    UIExtension::OpenUIForm(UIFormType::EmailGatherUI, EmailGatherDialog::Data{Bind(this, [&closed] { ++closed; })});
    Run(0.7);
    for (auto& each : cases) {
        SCOPED_TRACE(each.text);
        // Also true before the last case: refused texts must not count as submitted.
        EXPECT_FALSE(EmailManager::IsSubmit());
        Element("EmailGatherUI/eamilInput")->Get<InputField>()->SetText(each.text);
        Tap("EmailGatherUI/submit");
        Run(2.7); // until the message has gone
        EXPECT_EQ(IsOpen(UIFormType::EmailGatherUI), !each.isAddress);
        EXPECT_EQ(EnergyCDManager::Instance().IsInNoConsumeStatus(), each.isAddress);
    }
    // The reward may be shown in a dialog of its own, which is closed before the callback is
    // counted.
    if (IsOpen(UIFormType::PurchaseSuccessDialogExp)) UIExtension::CloseUIForm(UIFormType::PurchaseSuccessDialogExp);
    Run(0.5);
    EXPECT_EQ(closed, 1);
    EXPECT_TRUE(EmailManager::IsSubmit());
    // Half an hour in seconds; the tolerance covers the few seconds that have run since the
    // reward.
    EXPECT_NEAR(EnergyCDManager::Instance().GetNoConsumeTime(), 1800, 5);
}

} // namespace
} // namespace NerioGame
