/*
 * Plays the game at random and checks after each step that nothing was lost or given twice. Act()
 * makes a move that suits the state of the game, Run() lets time pass, and Compare() sets
 * Belongings() against the expected items. The moves note rewards and answers in that map
 * themselves, while diamonds from the store and coins for tasks are worked out from the game's own
 * records. The map belongs to the fixture, so it outlasts the restarts.
 */
#include <algorithm>
#include <map>
#include <random>
#include <set>
#include <vector>

#include "device/desktop/desktop_store.h"
#include "engine/assets/assets.h"
#include "engine/core/format.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/ui/button.h"
#include "game/data/rows/dr_streak_win_reward.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_dialog.h"
#include "game/events/win_streak/streak_win_dialog.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/home/tasks/task_cell.h"
#include "game/player/item_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/story/phone/story_msg_content_ui.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/game/story/dear_part.h"
#include "tests/harness/game/belongings.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/setting.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using device::DesktopStore;
using device::PurchaseStatus;

// A player who buys diamonds, tasks and answers, wins and loses streaks, leaves small games and closes whatever opens,
// while the game is killed at any time. What she has and is owed must always be what she has won and paid for.
// STEPS=600 makes the test long, SEED another one.
class RandomPurchasesTest : public GameTest, public testing::WithParamInterface<int>
{
protected:
    static constexpr int32_t diamond = Constant::Item::Diamond, coin = Constant::Item::Coin;

    RandomPurchasesTest()
    {
        Files::CreateFolder(content / "GameMain/ArtResources/Story");
        Files::Write(content / "GameMain/ArtResources/Story/two-talks.json", dearPart);
        // The preferences have to be filled before StartGame(), which reads the player from them.
        // The belongings after that start are the baseline for all comparisons.
        Preferences::Open(store);
        UserModel player;
        player.CoinCount = 20'000;
        player.LiveCount = 5;
        player.ChapterID = 2; // that of the small games
        player.StoryLineID = 1;
        player.StroyLineHistroy = {1, 2};
        player.StoryLineConfig = {1, 2, 3};
        player.newUserGuideStatus = 253'143'209; // past all guides
        Preferences::SetText("UserProxy", WriteJson(player));
        Preferences::SetInt("next_level", 60);
        Preferences::SetBool(Constant::Setting::EULA, true);
        StartGame();
        expected = Belongings();
    }

    // Gives 0 to end - 1, so end has to be above 0.
    int Below(int end) { return static_cast<int>(chance() % static_cast<unsigned>(end)); }

    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static StreakWinManager& Streak() { return StreakWinManager::Instance(); }
    static bool IsAtHome() { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); }
    static std::string Talk()
    {
        auto story = StoryManager::Instance();
        bool isThere = GameEntry::Procedure()->Is<ProcedureStory>() && story && story->CurrentTalk;
        return isThere ? story->CurrentTalk->name : "";
    }

    void StartGame()
    {
        UseTestStory();
        Assets::AddFolder(content.path);
        UITesting::Set(true);
        Start();
        // A game that was killed may come up in a story or at home, so either place ends the wait.
        RunUntil([] { return IsAtHome() || !Talk().empty(); });
        Run(1);
    }
    void KillGame()
    {
        // What was handed to the preferences is written out before the restart opens the same
        // store. What the game held only in memory is lost.
        Preferences::FlushAndWait();
        Restart(store);
        StartGame();
    }

    // --- What she does

    void Act()
    {
        // Drawn before the state is looked at, so a kill can strike at home, in a story or in a
        // small game.
        if (Below(15) == 0) return KillGame();
        if (!IsAtHome()) return GoOnInStory();
        if (auto game = SmallGame()) return Leave(*game);
        switch (Below(12)) {
        case 0: return BuyDiamonds();
        case 1: return PassDays();
        case 2: return ClimbLadder();
        case 3: return BuyTask();
        case 4: return EnterStory();
        case 5:
        case 6: return CloseRewards();
        case 7: return Streak().ResetStreakWinCount(); // a lost level
        default: return WinLevel();
        }
    }

    void BuyDiamonds()
    {
        constexpr PurchaseStatus ends[] = {PurchaseStatus::Bought, PurchaseStatus::Bought, PurchaseStatus::Cancelled};
        // Drops answers left from earlier purchases, so that this one gets the end drawn here.
        // Nothing is noted as expected, because DiamondsBought() finds the purchase in the saved
        // records.
        DesktopStore::Current().answers = {};
        DesktopStore::Current().answers.Add(ends[Below(3)], static_cast<float>(Below(10)) / 45);
        BusinessManager::Instance().BuyProduct("velmora.diamonds.1");
    }
    void PassDays()
    {
        wallClock.utc = wallClock.utc + TimeSpan::FromDays(Below(4));
        Run(1.1);
    }

    static int LongestStreak()
    {
        StreakWinRecord record;
        ReadJson(Preferences::GetText("StreakWinData"), record);
        return record.CycleMaxCount;
    }
    void WinLevel()
    {
        int before = LongestStreak();
        Streak().AddStreakWinCount(1);
        int longest = LongestStreak();
        for (auto* box : Streak().Boxes()) {
            // Only boxes that this win reached for the first time are owed. If the longest streak
            // grows from 2 to 3, the box at 3 counts and the one at 2 doesn't; if it stays at 3
            // after a lost level, nothing is owed. Rewards without a key in the map are passed
            // over, since a new key would break the comparison with Belongings().
            if (box->WinCount <= before || box->WinCount > longest) continue;
            for (auto& reward : ItemManager::Instance().RewardsIn(box->Rewards))
                if (expected.contains(reward.rewardID)) expected[reward.rewardID] += reward.rewardNum;
        }
    }
    void ClimbLadder()
    {
        if (!UIExtension::OpenUIForm(UIFormType::StreakWinDialog)) return;
        Run(Below(3));
        // Looked up again, as the dialog may be gone after the wait.
        if (auto ladder = UIExtension::Get<StreakWinDialog>(UIFormType::StreakWinDialog)) ladder->OnCloseClick();
    }
    void CloseRewards()
    {
        for (auto form : {UIFormType::CommonRewardsDialog, UIFormType::PurchaseSuccessDialogExp})
            UIExtension::CloseUIForm(form);
    }

    void BuyTask()
    {
        constexpr int32_t lastGame = 17;
        UIExtension::OpenUIForm(UIFormType::TaskDialog);
        Run(1);
        auto list = UIExtension::GetUIForm(UIFormType::TaskDialog);
        auto cell = list ? list->GetBelow<TaskCell>() : nullptr;
        // Tasks after 17 aren't bought. The price is noted in NoteTasks(), once the task is on the
        // player's finished list.
        if (cell && cell->Item().Task && cell->Item().Task->Id <= lastGame)
            cell->Click();
        else
            UIExtension::CloseUIForm(UIFormType::TaskDialog);
        Run(2);
    }
    static Ref<MiniTaskDialog> SmallGame()
    {
        for (auto form : {UIFormType::BookDinnerDialog, UIFormType::NailArtDialog, UIFormType::PumpkinDialogDialog,
                          UIFormType::SpecialTaskCommonDialog, UIFormType::SpecialClickTaskDialog}) {
            if (auto game = UIExtension::Get<MiniTaskDialog>(form)) return game;
        }
        return nullptr;
    }
    void Leave(MiniTaskDialog& game)
    {
        auto choices = game.Owner().GetAllBelow<MiniTaskCell>();
        // The remainder keeps the index valid when there is just one choice.
        if (!choices.empty() && Below(2)) choices[static_cast<size_t>(Below(2)) % choices.size()]->Click();
        game.CloseView();
        Run(1);
        ++gamesLeft;
    }

    void EnterStory()
    {
        ProcedureBase::Current()->SwitchScene(Constant::Config::StoryScene, true, false, false,
                                              Constant::Config::DressUpScene, -1);
        RunUntil([] { return !Talk().empty(); });
        Run(1);
    }
    void GoOnInStory()
    {
        std::string talk = Talk();
        auto& story = StoryManager::Instance()->Owner();
        if (Below(4) == 0) {
            ProcedureStory::SkipPresent();
            // The part is over, so its answers cost again when it is next played. KillGame()
            // leaves the list alone, because answers paid before a restart stay paid.
            paid.clear();
            RunUntil(&IsAtHome);
            Run(1);
        } else if (talk == "cafe") {
            auto choices = story.GetAllBelow<StorySelectionUI>();
            // The comma puts both calls under the if: without two choices there is neither a click
            // nor a price.
            if (choices.size() == 2) choices[1]->Get<Button>()->Click(), Pay(talk, coin, 60);
            RunUntil([] { return Talk() != "cafe"; });
        } else if (talk == "chat" && IsOpen(UIFormType::SimpleValueAreaUI)) {
            // Has to be asked before the click, which can take the 5 diamonds. An answer that is
            // already paid needs none.
            bool canPay = Player().DiamondCount >= 5 || paid.contains(talk);
            story.GetBelow<StoryMsgContentUI>()->OnSelectUpBtn();
            if (canPay) Pay(talk, diamond, 5);
            Run(1);
        }
    }
    // An answer is paid once, however often the part begins again.
    void Pay(const std::string& talk, int32_t currency, int32_t price)
    {
        if (paid.insert(talk).second) expected[currency] -= price;
        ++answers;
    }

    // --- What she has and is owed

    // The first pack that is bought holds twice as many.
    static int32_t DiamondsBought()
    {
        std::vector<std::string> granted;
        OrderedMap<std::string, std::string> unfinished;
        ReadJson(Preferences::GetText("IAP_GRANTED", "[]"), granted);
        ReadJson(Preferences::GetText("Desktop.UnfinishedPurchases", "{}"), unfinished);
        // A purchase can be granted and still unfinished; the set counts it once. Two transactions
        // make 1000 * (2 + 1) = 3000 diamonds.
        std::set<std::string> all(granted.begin(), granted.end());
        for (auto& [transaction, product] : unfinished) all.insert(transaction);
        return all.empty() ? 0 : 1000 * (static_cast<int32_t>(all.size()) + 1);
    }
    void NoteTasks()
    {
        for (int32_t task : Player().FinishTaskIDs) {
            // A task costs 10 coins when it first shows up on the list; the copy taken below keeps
            // it from being charged again.
            if (std::ranges::count(tasks, task) == 0) expected[coin] -= 10;
        }
        tasks = Player().FinishTaskIDs;
    }
    void Compare()
    {
        // Has to come first: it takes new task prices off the expected coins and refreshes the
        // list of tasks that is searched below.
        NoteTasks();
        // Works on a copy, because DiamondsBought() returns a total, which would otherwise be
        // added again at each step.
        auto all = expected;
        all[diamond] += DiamondsBought();
        EXPECT_EQ(Belongings(), all);
        // While a small game is open or a task is under way, the finished tasks and the outfit may
        // not agree yet.
        if (SmallGame() || Preferences::Has("task_underway")) return;
        auto& her = *Player().CurrentCharacter;
        auto has = [this](int32_t task) { return std::ranges::count(tasks, task) > 0; };
        constexpr int32_t nails = 13, mask = 16;
        EXPECT_EQ(has(nails), !her.nailSkin.value_or("").empty());
        EXPECT_EQ(has(mask), !her.cacheSpecialSpineSkinList.empty());
    }

    TestFolder content, folder;
    // Is made from the folder above and has to stay below it, since members are initialised in the
    // order of their declaration.
    const std::string store = folder / "player";
    std::map<int32_t, int32_t> expected; // how many of each item, without those from the store
    std::vector<int32_t> tasks;
    std::set<std::string> paid; // answers that were paid in the present part
    int gamesLeft = 0, answers = 0;

private:
    std::mt19937 chance{static_cast<unsigned>(GetParam() + Setting("SEED", 0))};
};

TEST_P(RandomPurchasesTest, LoseNothingAndGiveNothingTwice)
{
    int last = Setting("STEPS", 150);
    for (int step = 0; step < last && !HasFailure(); ++step) {
        SCOPED_TRACE(Format("step {0}", step));
        Act();
        // About a third of the steps last only 0.05 seconds, so that comparisons and kills also
        // fall into the middle of things.
        Run(Below(3) ? 0.5 : 0.05);
        Compare();
    }
    // A run without a single small game or answer would pass without having tested them, so it
    // counts as a failure.
    EXPECT_GT(gamesLeft, 0);
    EXPECT_GT(answers, 0);
}
// Range leaves out its end, so the seeds are 1, 2 and 3. SEED is added to them: SEED=10 plays 11,
// 12 and 13.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPurchasesTest, testing::Range(1, 4));

} // namespace
} // namespace NerioGame
