/*
 * Lets the game play its story by itself, replays the chapters, and checks in the tables that the
 * wardrobe holds nothing unobtainable. The condition given to RunUntil also does the work: at each
 * check it looks at the current talk and the last finished task, then plays an open small game
 * while the automatic play pauses. Findings are gathered as text and compared at the end, so a
 * failure names them. The replays add to the same problems, which are therefore compared only
 * after them.
 */
#include <algorithm>
#include <cmath>
#include <set>
#include <utility>

#include "engine/core/clock.h"
#include "engine/io/json.h"
#include "engine/ui/button.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/dressup/minitasks/mini_task_bar_dialog.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/tasks/task_feedback.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"
#include "game/settings/debug/auto_run/auto_test_story.h"
#include "game/story/directory/story_chapter_cell.h"
#include "game/story/directory/story_dir_open_data.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using namespace engine;

// PlaySmallGame takes the first of these that is open, and the test demands that each has turned
// up, so a form added here must occur in the story.
constexpr UIFormType smallGames[] = {UIFormType::BookDinnerDialog, UIFormType::NailArtDialog,
                                     UIFormType::PumpkinDialogDialog, UIFormType::SpecialTaskCommonDialog,
                                     UIFormType::SpecialClickTaskDialog};

// Plays the whole story up to "to be continued", and all chapters again. The game plays itself, but the test plays the
// small games.
struct WholeStoryTest : GameTest
{
    // SwitchTest toggles, so it is called only when the wanted state differs from isPlaying.
    // Asking for true at every check thus switches once.
    void LetItPlay(bool plays)
    {
        if (std::exchange(isPlaying, plays) != plays) AutoTestStory::Instance().SwitchTest();
    }

    // Checks that no talk lasts longer than a minute, and that whoever speaks can be seen, at least on a phone.
    void LookAtTalk()
    {
        auto manager = StoryManager::Instance();
        auto now = manager ? manager->CurrentTalk : nullptr;
        // The time starts anew whenever the talk changes, so both limits below count from the
        // beginning of the current talk.
        if (now != talk) since = Clock::Now();
        talk = now;
        if (!talk || !talk->dialog) return;
        // With looks 1/45 s apart, half of that to either side catches about one of them, so a
        // problem is noted once and not at every later look. For 60 the window reaches from about
        // 59.989 to 60.011 seconds.
        auto isAfter = [this](double seconds) { return std::abs(Clock::Now() - since - seconds) < 0.5 / 45; };
        if (isAfter(60)) problems += "hangs: " + talk->dialog->text + "\n";
        if (isAfter(0.2) && !IsSpeakerShown()) problems += "nobody says: " + talk->dialog->text + "\n";
    }
    // Needs a talk with a dialog, which LookAtTalk has checked. Without a character, or in a phone
    // call, nobody has to be on the stage; otherwise either a character or a close-up will do.
    bool IsSpeakerShown() const
    {
        if (!talk->foreground || !talk->foreground->character || talk->dialog->type == DialogType::PhoneCall)
            return true;
        auto talks = StoryManager::Instance()->Owner().GetBelow<StoryTalkUI>(true);
        return talks->GetBelow<StoryCharacterUI>() || talks->GetBelow<StoryCloseUpUI>();
    }

    // Notes tasks that have changed nothing that can be seen, each time the list of tasks opens.
    void LookAtLastTask()
    {
        auto& player = ProxyManager::userProxy()->Model();
        // A newly finished task is only remembered here. It is judged at a later look, when the
        // list of tasks is open.
        if (!player.FinishTaskIDs.empty() && player.FinishTaskIDs.back() != last) {
            done.insert(last = player.FinishTaskIDs.back());
            isNew = true;
        } else if (IsOpen(UIFormType::TaskDialog)) {
            std::string now = WriteJson(*player.CurrentCharacter);
            // The outfit is the character as last seen with the list open, so an equal text means
            // the task changed nothing. The exchange has to stand first, as it clears the flag
            // whatever the comparison gives; otherwise a task with an effect would be noted at the
            // next look, when the outfit equals itself.
            if (std::exchange(isNew, false) && now == outfit) NoteWithoutEffect();
            outfit = now;
        }
    }
    void NoteWithoutEffect()
    {
        // Other types of task aren't expected to change her looks.
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(last);
        if (task->TaskType == TaskTypeNormal || task->TaskType == TaskTypeOneTime) withoutEffect += task->Name + "\n";
    }

    // Takes the first choice, or finds everything, and confirms it. Returns false when no small game is open.
    bool PlaySmallGame()
    {
        auto open = std::ranges::find_if(smallGames, [](auto form) { return IsOpen(form); });
        if (open == std::end(smallGames)) return false;
        games.insert(*open);
        // Between two taps the answer is still true, as false would let the automatic play go on
        // while the small game is open.
        if (Clock::Now() < nextTap) return true;
        nextTap = Clock::Now() + 1;
        auto game = UIExtension::GetUIForm(*open);
        // An open bubble is closed before anything else is tapped; the choices have to wait for a
        // later tap.
        if (auto bubble = UIExtension::Get<TaskFeedback>(UIFormType::TaskFeedBack)) {
            bubble->OnClickClose();
        } else if (auto choice = game->GetBelow<MiniTaskCell>()) {
            choice->Click();
            if (auto bar = game->Owner().Get<MiniTaskBarDialog>()) bar->ClickConfirm();
        } else if (auto hidden = game->Find("ClickGameObj(Clone)")) {
            // One find for each tap, so several hidden things take as many seconds.
            hidden->Get<Button>()->Click();
        }
        return true;
    }

    // Replays this chapter and the next one, which follows by itself.
    void ReplayTwo(int32_t chapter)
    {
        // The procedure alone isn't enough: the main page has to be open too before the list is
        // opened over it.
        auto isAtHome = [] {
            return GameEntry::Procedure()->Is<ProcedureDressUpScene>() &&
                   UIExtension::HasUIForm(UIFormType::MainPageUI);
        };
        RunUntil(isAtHome);
        // Closed first, so that the list opens anew with its own data even if it is already there.
        UIExtension::CloseUIForm(UIFormType::StoryCharacterDirSystemUI);
        UIExtension::OpenUIForm(UIFormType::StoryCharacterDirSystemUI, StoryDirOpenData());
        Run(2);
        auto column = StoryDirectoryModel::GetAllCharacDirModel(
            GameEntry::DataTable()->Get<DRCharacterDirSys>().Find(chapter)->CharacterType);
        // The cell is found by its place, so the cells must stand in the order of this column. A
        // chapter that isn't in it gives the column's size as its index.
        auto index = std::ranges::find(column, chapter, [](auto& entry) { return entry->Id; }) - column.begin();
        auto cells =
            UIExtension::GetUIForm(UIFormType::StoryCharacterDirSystemUI)->Owner().GetAllBelow<StoryChapterCell>();
        cells.at(static_cast<size_t>(index))->ReplayChapter();
        // The first round is the chosen chapter, the second the one that follows it. The automatic
        // play is switched off after each, so that it doesn't act on the screens in between.
        for (int part = 0; part < 2; ++part) {
            RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
            LetItPlay(true);
            auto isOver = [this] {
                LookAtTalk();
                return !GameEntry::Procedure()->Is<ProcedureStory>();
            };
            RunUntil(Bind(this, isOver), 900);
            LetItPlay(false);
        }
    }

    // Mirrors the toggled state of the automatic play, and is right only if that is off when the
    // test starts.
    bool isPlaying = false;
    Ptr<StoryTalk> talk;
    double since = 0, nextTap = 0;
    std::set<UIFormType> games;
    std::set<int32_t> done;
    int32_t last = 0;
    bool isNew = false;
    std::string outfit, withoutEffect, problems;
};

TEST_F(WholeStoryTest, IsPlayedToItsEndAndOnceMore)
{
    constexpr double hours = 5 * 3600;
    StartAtHome();
    auto isOver = [this] {
        LookAtTalk();
        LookAtLastTask();
        // The small game is tried first and its answer decides: while one is open the automatic
        // play pauses, and the first check after it has closed resumes it.
        LetItPlay(!PlaySmallGame());
        return IsOpen(UIFormType::ToBeContinueDialog);
    };
    RunUntil(Bind(this, isOver), hours);

    std::string missing;
    for (DRTasks* task : GameEntry::DataTable()->Get<DRTasks>().Rows()) {
        // Tasks without an unlock cost may stay undone.
        if (task->UnlockCost > 0 && !done.contains(task->Id)) missing += task->Name + "\n";
    }
    EXPECT_EQ(missing, "");
    // The set holds nothing but forms from smallGames, each once, so equal sizes mean that all of
    // them were met.
    EXPECT_EQ(games.size(), std::size(smallGames));
    // Perfume can't be seen, nor that her hair is a little shorter.
    EXPECT_EQ(withoutEffect,
              "A drop of perfume\nPerfume, just in case\nTrim only the ends\nCut the sad ends\nClara's last drop\n");

    // The last check may have left the automatic play on. ReplayTwo switches it on itself, once
    // the story has begun.
    LetItPlay(false);
    UIExtension::CloseUIForm(UIFormType::ToBeContinueDialog);
    UITesting::Set(false); // the list of stories opens
    // Each call plays two chapters, so every second one is enough.
    for (int32_t chapter : {1, 3, 5, 7, 9, 11}) ReplayTwo(chapter);
    EXPECT_EQ(problems, "");
}

// Clothes in the wardrobe either come with a task or have a price.
TEST_F(WholeStoryTest, NothingInTheWardrobeIsOutOfReach)
{
    StartAtHome();
    std::set<int32_t> offered;
    for (DRTasks* task : GameEntry::DataTable()->Get<DRTasks>().Rows())
        offered.insert(task->SkinsArr.begin(), task->SkinsArr.end());
    std::string outOfReach;
    for (DRWardrobe* item : GameEntry::DataTable()->Get<DRWardrobe>().Rows()) {
        // All three must hold: with a star level of 3 but a price of 0 an item isn't sold, and is
        // listed below unless a task offers it or its DefaultSkin isn't 0.
        bool isSold = item->StarLevel == 3 && item->PriceType > 0 && item->Price > 0;
        if (!isSold && !offered.contains(item->Id) && item->DefaultSkin == 0) outOfReach += item->SkinPathStory + "\n";
    }
    EXPECT_EQ(outOfReach, "");
}

} // namespace
} // namespace NerioGame
