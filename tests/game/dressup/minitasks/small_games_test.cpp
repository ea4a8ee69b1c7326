/*
 * Plays the dialogs of the small games as a player would: masks, searches, dinners, pumpkins and
 * nails. A helper builds a dialog's data from a task row, and Open() remembers the form in
 * "opened", on which the clicking and looking helpers then act. What a game decides is read from
 * the current character's record, and its callbacks are collected in "heard" with the dialogs that
 * were open at that moment. The last tests go through the home page or a saved game instead, so
 * the game's own callbacks are at work there.
 */
#include <gmock/gmock.h>

#include "engine/animation/skeleton.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/io/preferences.h"
#include "engine/ui/button.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_special_click_task_skin.h"
#include "game/data/rows/dr_special_task_skin.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/minitasks/book_dinner_dialog_data.h"
#include "game/dressup/minitasks/book_dinner_spine_manager.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_data.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using enum UIFormType;

// Opens the small games of the tests' own story over the home page.
struct SmallGamesTest : GameTest
{
    SmallGamesTest()
    {
        UseTestStory();
        StartAtHome();
        UITesting::Set(false); // otherwise she doesn't say anything
    }

    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    static CharacterModel& Her() { return *Player().Model().CurrentCharacter; }
    // Takes the row from the loaded table and dereferences it at once, so the id must exist. The
    // row isn't copied: a test that changes it changes what the next dialog reads.
    static DressUpTaskItem Item(int id)
    {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
        return {.Skins = DressUpManager::SkinsOf(*task), .Task = task};
    }

    // Notes that the game has called back, and which dialogs were open then.
    Action<> Hears(std::string name)
    {
        return Bind(&Player(), [this, name] {
            // Looks at the dialogs while the callback runs, so "close while open" means that the
            // game was still on screen and no bubble had come up yet.
            heard.push_back(name + (IsOpen(opened) ? " while open" : "") +
                            (IsOpen(TaskFeedBack) ? " with a bubble" : ""));
        });
    }
    void Open(UIFormType form, Any data)
    {
        // Set before the form opens, because a callback may already ask for it during the wait
        // below.
        opened = form;
        UIExtension::OpenUIForm(form, std::move(data));
        Run(0.8);
    }
    void OpenSpecial(int id)
    {
        Open(SpecialTaskCommonDialog, SpecialTaskCommonDlgData{Item(id).Task, Hears("confirm"), Hears("close")});
    }
    // The search also needs the id of its figure, which is taken from the same task row.
    void OpenSearch(int id)
    {
        auto task = Item(id).Task;
        Open(SpecialClickTaskDialog,
             DifferClickTaskCommonDialogData{task, Hears("confirm"), Hears("close"), task->SpecialSpineId});
    }
    // The step is one of the DinnerProcessType values, or 0 for a table without a step. Dinners
    // and nails report only a confirmation, so there is no "close" to hear from them.
    void OpenDinner(int step) { Open(BookDinnerDialog, BookDinnerDialogData{Hears("confirm"), step}); }
    void OpenPumpkin(int id)
    {
        Open(PumpkinDialogDialog, PumpkinDialogData{Item(id), Hears("confirm"), Hears("close")});
    }
    void OpenNails(int id) { Open(NailArtDialog, NailArtDlgData{Item(id), Hears("confirm")}); }

    Ref<UGuiForm> Dialog() const { return UIExtension::GetUIForm(opened); }
    // Presses the button object itself, whereas TapAt goes by a position on the screen.
    void Click(std::string_view path) const { Dialog()->Find(path)->Get<Button>()->Click(); }
    // Find goes by the names of the dialog's objects, so the spelling has to stay as it is there.
    void Confirm() const { Click("BottomeBar/ConfrimBtn"); }
    void Leave() const { Click("CloseBtn"); }
    size_t Choices() const { return Dialog()->Owner().GetAllBelow<MiniTaskCell>().size(); }
    // Counts in the order in which the cells are found; at() throws if there is no such choice.
    void Choose(size_t index) const { Dialog()->Owner().GetAllBelow<MiniTaskCell>().at(index)->Get<Button>()->Click(); }
    // Collects the spots anew at each call. One that was clicked drops out, so the indices shift:
    // after Spots()[2] of three, only 0 and 1 are left.
    std::vector<Button*> Spots() const
    {
        std::vector<Button*> spots;
        for (Button* button : Dialog()->Owner().GetAllBelow<Button>()) {
            if (button->Name() == "ClickGameObj(Clone)") spots.push_back(button);
        }
        return spots;
    }
    // Asks whether the figure's present skin has anything in that slot. It follows the composed
    // skin, not what is visible on the screen.
    bool Shows(std::string_view slot) const
    {
        auto figure = Dialog()->GetBelow<SkeletonGraphic>();
        return !figure->GetSkin()->IsEmpty(figure->Data()->FindSlot(slot));
    }
    // Answers one bubble. A failed ASSERT leaves only this helper, not the test that called it, so
    // the lines after the call still run.
    void TapBubble()
    {
        ASSERT_TRUE(IsOpen(TaskFeedBack));
        Run(0.5); // it is seen
        TapAt({100, 300});
        // Gives the next bubble, or the closing of the dialog, time to happen before the caller
        // looks.
        Run(0.3);
    }

    // The form that Dialog() and the helpers built on it act on. Tests that don't use Open() must
    // set it themselves.
    UIFormType opened = {};
    // The callbacks in the order they came. A test that plays a second game clears it in between.
    std::vector<std::string> heard;
};

// --- Masks

TEST_F(SmallGamesTest, AMaskIsKeptOnceConfirmedAndEndsWithItsLastBubble)
{
    OpenSpecial(16);
    ASSERT_EQ(Choices(), 3);
    Choose(1);
    Run(2.5); // the mask is poured, but the game goes on
    // A choice is only a preview in this game; the record changes on Confirm().
    EXPECT_THAT(Her().cacheSpecialSpineSkinList, IsEmpty());
    EXPECT_THAT(heard, IsEmpty());

    Confirm();
    EXPECT_THAT(Her().cacheSpecialSpineSkinList, ElementsAre("Mask/RaspberryMask"));
    // The mask takes about two seconds: nothing at 1.9, "close" by 2.1.
    Run(1.9);
    EXPECT_THAT(heard, IsEmpty());
    Run(0.2);
    EXPECT_THAT(heard, ElementsAre("close while open"));
    // Two bubbles follow. The dialog stays behind the first, and only after the second does it
    // close and report "confirm", by then with nothing open.
    TapBubble();
    EXPECT_TRUE(IsOpen(SpecialTaskCommonDialog));
    TapBubble();
    EXPECT_THAT(heard, ElementsAre("close while open", "confirm"));
    EXPECT_FALSE(IsOpen(SpecialTaskCommonDialog));
}

TEST_F(SmallGamesTest, WhatIsPouredEndsWithItsJug)
{
    OpenSpecial(16);
    // Fetched once and watched throughout, since the same object is switched on and off by each
    // pouring.
    Object& drops = *Dialog()->Find("AloeVeraParticle");
    auto pour = [&] {
        Choose(0);
        Run(0.7);
        EXPECT_TRUE(drops.IsActive());
    };
    pour();
    Choose(1);
    // No time passes between the click and this check, so the drops must stop with the click
    // itself, not with the end of an animation.
    EXPECT_FALSE(drops.IsActive());
    pour();
    Confirm();
    EXPECT_FALSE(drops.IsActive());
}

TEST_F(SmallGamesTest, ChoicesBuildOnEarlierOnesAndHideOthers)
{
    // Makes one of the three choices depend on a skin that she doesn't have yet, so two are left
    // until it is added below.
    GameEntry::DataTable()->Get<DRSpecialTaskSkin>().Find(22)->RelySkin1 = "spread/thin";
    OpenSpecial(16);
    EXPECT_EQ(Choices(), 2);
    Leave();
    Player().AddSpecialSpineSkin("spread/thin");
    Player().AddSpecialSpineSkin("Mask/AloeMask");
    OpenSpecial(16);
    EXPECT_EQ(Choices(), 3);
    Leave();

    OpenSpecial(36); // now stones lie where the cream was
    // Confirms without a tap on a choice, so the game goes by what it has selected itself.
    Confirm();
    EXPECT_TRUE(Shows("stone-1"));
    EXPECT_FALSE(Shows("cream"));
}

TEST_F(SmallGamesTest, ASpecialTaskEndsWithoutChoicesAndWithoutAnimations)
{
    // Turns the bubbles off, so nothing has to be tapped away before the end.
    UITesting::Set(true);
    auto task = Item(16).Task;
    auto row = GameEntry::DataTable()->Get<DRSpecialTaskSkin>().Find(21);
    // Names an animation that isn't there to be played, so the end must not wait for one: 0.1 s is
    // enough.
    row->SkinAnimationName = "-1.0";
    OpenSpecial(16);
    Confirm();
    Run(0.1);
    // Without bubbles "confirm" comes first, the other way round than in the mask test above.
    EXPECT_THAT(heard, ElementsAre("confirm", "close"));

    heard.clear();
    // The only id left has no row, so there is nothing to choose. The dialog still opens, and ends
    // by itself with "confirm" alone.
    task->SkinsArr = {999};
    OpenSpecial(16);
    EXPECT_THAT(heard, IsEmpty());
    Run(1);
    EXPECT_THAT(heard, ElementsAre("confirm"));
}

// --- Searches

TEST_F(SmallGamesTest, ASearchEndsWhenAllIsFound)
{
    OpenSearch(17);
    Object& finger = *Dialog()->Find("FingerAnimator");
    ASSERT_EQ(Spots().size(), 3);
    EXPECT_TRUE(finger.IsActive());
    Spots()[2]->Click();
    // The first find is enough to send the finger away.
    EXPECT_FALSE(finger.IsActive());
    Spots()[0]->Click();
    // Each find is stored at once, without a confirmation, and leaving early keeps it.
    EXPECT_THAT(Her().cacheSpecialClickSpineSkinList, ElementsAre("found/glasses", "found/lease"));
    Leave();
    // One thing was still missing, so only "confirm" comes, after the dialog has closed.
    EXPECT_THAT(heard, ElementsAre("confirm"));

    heard.clear();
    OpenSearch(17); // everything is hidden again, and the pointing finger is no longer needed
    EXPECT_FALSE(finger.IsActive());
    ASSERT_EQ(Spots().size(), 3);
    while (!Spots().empty()) Spots()[0]->Click();
    // The end comes between 2.7 and 3.0 s after the last click, and a single bubble stands between
    // "close" and "confirm".
    Run(2.7); // the last thing lands, the bag closes
    EXPECT_THAT(heard, IsEmpty());
    Run(0.3);
    EXPECT_THAT(heard, ElementsAre("close while open"));
    TapBubble();
    EXPECT_THAT(heard, ElementsAre("close while open", "confirm"));
}

TEST_F(SmallGamesTest, ABagShowsTheThingsOfItsOwnSearchAlone)
{
    // Something found in another search, which is already in the record that both searches share.
    Player().AddSpecialClickSpineSkin("found/lease");
    OpenSearch(42);
    Spots()[1]->Click();
    EXPECT_TRUE(Shows("thing-2"));
    EXPECT_FALSE(Shows("thing-1"));
    Leave();

    OpenSearch(42); // all of it lies in the room again
    Spots()[0]->Click();
    // The bag starts empty at each opening: thing-2 from the round before is gone, although the
    // record may still list it.
    EXPECT_TRUE(Shows("thing-1"));
    EXPECT_FALSE(Shows("thing-2"));
}

// --- Dinners

TEST_F(SmallGamesTest, ATableKeepsWhatWasSelectedAndOffersWhatFitsItsPlace)
{
    OpenDinner(DinnerProcessTypeDinner);
    // Opening the step already selects and stores its first choice.
    EXPECT_EQ(Her().DinnerScenesSkin, "scenes/scenes2-1");
    Choose(1);
    EXPECT_EQ(Her().RestaurantType, DinnerRestaurantTypeSunSet);
    Confirm();
    // The dialog lingers for about a second and a half after Confirm(): nothing at 1.4 s,
    // "confirm" by 1.6.
    Run(1.4);
    EXPECT_THAT(heard, IsEmpty());
    Run(0.2);
    EXPECT_THAT(heard, ElementsAre("confirm"));

    OpenDinner(DinnerProcessTypeRose);
    // The place chosen above is read back from the record to pick the roses that go with it, and
    // the first of them is selected.
    EXPECT_EQ(Choices(), 3);
    EXPECT_TRUE(Shows("flowers"));
    EXPECT_EQ(Her().DinnerRoseSkin, "rose/roses");
    Confirm();
    EXPECT_TRUE(Dialog()->Find("MidAnimator")->IsActive());
}

TEST_F(SmallGamesTest, ADinnerWithoutAStepJustShowsTheTable)
{
    OpenDinner(0);
    EXPECT_TRUE(IsOpen(BookDinnerDialog));
    // With the wait in OpenDinner that makes 1.6 s, after which the dialog has closed without a
    // click.
    Run(0.8);
    EXPECT_THAT(heard, ElementsAre("confirm"));
    // An unset skin and an empty one count as the same here: no scene was stored.
    EXPECT_EQ(Her().DinnerScenesSkin.value_or(""), "");
}

TEST_F(SmallGamesTest, TheStoryShowsTheTableThatWasBooked)
{
    Player().SetDinnerSkinPath(DinnerProcessTypeCandle, "candle/three");
    auto dinner = Assets::Load<Template>("GameMain/ArtResources/Games/Table");
    auto table = dinner->Instantiate<BookDinnerSpineManager>(GameEntry::UI()->MainCanvas()->Owner());
    // Reads the booking into the figure. The record is emptied right after, and the step that
    // follows must not make the table read it again.
    table->ResetLastSkin();
    Player().SetDinnerSkinPath(DinnerProcessTypeCandle, ""); // the talk keeps the table that it began with
    Step();
    auto figure = table->GetBelow<SkeletonGraphic>();
    EXPECT_FALSE(figure->GetSkin()->IsEmpty(figure->Data()->FindSlot("flame-3")));
    // Only a candle was booked, so the slot for the flowers stays empty.
    EXPECT_TRUE(figure->GetSkin()->IsEmpty(figure->Data()->FindSlot("flowers")));
}

// --- Pumpkins

TEST_F(SmallGamesTest, TheLightFitsTheFaceThatWasCarved)
{
    OpenPumpkin(14);
    // As with the dinner, the first choice is stored on opening.
    EXPECT_EQ(Her().pumkinShapeSkin, "task/shape-grin");
    Choose(2);
    // The kind of face is stored beside the skin, since the next task picks its light by it.
    EXPECT_EQ(Her().pumkinShapeType, 2);
    Confirm();
    Run(2.1);
    TapBubble();
    EXPECT_TRUE(IsOpen(PumpkinDialogDialog));
    TapBubble();
    EXPECT_FALSE(IsOpen(PumpkinDialogDialog));
    EXPECT_THAT(heard, ElementsAre("close while open")); // "confirm" comes only when it is left

    OpenPumpkin(15);
    // Of the lights only the one for face 2 is offered, and it is selected at once.
    EXPECT_EQ(Choices(), 1);
    EXPECT_EQ(Her().pumkinLightSkin, "task/light-odette");
    heard.clear();
    Leave();
    // Here "confirm" comes before the dialog has closed, unlike in the masks and searches.
    EXPECT_THAT(heard, ElementsAre("confirm while open"));
}

TEST_F(SmallGamesTest, AWashedPumpkinStaysClean)
{
    OpenPumpkin(31);
    EXPECT_TRUE(Shows("mud-near"));
    Confirm();
    Run(2.2);
    // Washing stores no new skin. It lists the dirt among those to be left out, which is why the
    // next pumpkin task shows none.
    EXPECT_THAT(Her().needRemoveExtraSkinList, ElementsAre("task/task4-01dirty"));
    OpenPumpkin(14);
    EXPECT_FALSE(Shows("mud-near"));
}

// --- Nails

TEST_F(SmallGamesTest, NailsAreKeptAsSoonAsADesignIsTapped)
{
    OpenNails(13);
    // Unlike the dinners and pumpkins, nothing is selected on opening, and there is no button to
    // confirm with before a design is tapped.
    EXPECT_EQ(Her().nailSkin.value_or(""), "");
    EXPECT_FALSE(Dialog()->Find("BottomeBar/ConfrimBtn")->IsActive());
    Choose(0);
    Choose(2);
    // The second design replaces the first, in the record too.
    EXPECT_EQ(Her().nailSkin, "nails/polish-herring");
    Confirm();
    Run(0.5);
    // Tapped by position, as a finger would, 0.5 s after confirming and before the dialog closes.
    TapAt({83, 175}); // another design: it is too late for that
    EXPECT_EQ(Her().nailSkin, "nails/polish-herring");
    Run(0.4);
    EXPECT_THAT(heard, IsEmpty());
    // Adds up to 1.1 s since Confirm(); at 0.9 s nothing had been heard.
    Run(0.2);
    EXPECT_THAT(heard, ElementsAre("confirm")); // the game has closed, and she hasn't spoken yet
    EXPECT_TRUE(IsOpen(TaskFeedBack));
}

TEST_F(SmallGamesTest, DesignsDontAddUpAndJunaPaintsHerOwnHand)
{
    constexpr int juna = 2;
    // Before the dialog opens, as it picks the hand for the current character.
    Player().SwitchCharacter(juna);
    OpenNails(13);
    auto figure = Dialog()->GetBelow<SkeletonGraphic>();
    auto hers = figure->Data()->FindSkin("Hand-juna");
    // Counted before a design is chosen, to compare with below.
    size_t bare = hers->Keys().size();
    int back = figure->Data()->FindSlot("back");
    Choose(0);
    EXPECT_EQ(figure->GetSkin()->Find(back, "back"), hers->Find(back, "back"));
    EXPECT_TRUE(Shows("polish-thumb"));
    // Her hand belongs to the figure's shared data. A design must go into a skin of its own: added
    // to this one, it would stay there under the next.
    EXPECT_EQ(hers->Keys().size(), bare);
}

// --- Over the home page

TEST_F(SmallGamesTest, EachCanBeLeftAndGivesTheHomePageBack)
{
    // "class" is needed because "using enum" above brings in an enumerator of the same name, which
    // hides the type.
    auto home = UIExtension::Get<class MainPageUI>(UIFormType::MainPageUI);
    Object& play = *home->Find("BottomMainArea/3MatchBtn");
    constexpr struct
    {
        int task;
        UIFormType game;
    } games[] = {{11, BookDinnerDialog},
                 {13, NailArtDialog},
                 {14, PumpkinDialogDialog},
                 {16, SpecialTaskCommonDialog},
                 {17, SpecialClickTaskDialog}};
    for (auto& [task, game] : games) {
        // The way a bought task takes in the game, with the home page's own callbacks instead of
        // Hears().
        home->RouteToSkinView(Item(task));
        Run(0.8);
        // Leave() goes by this, and Open() wasn't called to set it.
        opened = game;
        ASSERT_TRUE(IsOpen(game)) << task;
        Leave();
        Run(0.5);
        EXPECT_FALSE(IsOpen(game)) << task;
        EXPECT_TRUE(play.IsActive()) << task;
        // A mark that stayed behind would open the game again at the next start.
        EXPECT_FALSE(Preferences::Has("task_underway")) << task;
    }
}

// The task was paid and doesn't open again, so it must bring something.
TEST_F(SmallGamesTest, WhoLeavesWithoutAChoiceHasWhatComesFirst)
{
    auto home = UIExtension::Get<class MainPageUI>(UIFormType::MainPageUI);
    // Opens a task from the home page and leaves it, after a tap on the given choice or, with -1,
    // without one.
    auto leave = [&](int task, UIFormType game, int choice = -1) {
        home->RouteToSkinView(Item(task));
        Run(0.8);
        opened = game;
        if (choice >= 0) Choose(choice);
        Leave();
        Run(0.5);
    };
    // Nails store nothing on opening, so here it is the leaving that must store the first design.
    leave(13, NailArtDialog);
    EXPECT_EQ(Her().nailSkin, Item(13).Skins.front()->SkinPath);
    leave(13, NailArtDialog, 2);
    EXPECT_EQ(Her().nailSkin, Item(13).Skins[2]->SkinPath);
    leave(31, PumpkinDialogDialog);
    EXPECT_THAT(Her().needRemoveExtraSkinList, ElementsAre("task/task4-01dirty"));
    leave(16, SpecialTaskCommonDialog);
    leave(33, SpecialTaskCommonDialog, 1);
    auto second = GameEntry::DataTable()->Get<DRSpecialTaskSkin>().Find(12);
    // The two tasks add up in one list: the first mask of task 16, then the second choice of task
    // 33, which had been tapped.
    EXPECT_THAT(Her().cacheSpecialSpineSkinList, ElementsAre("Mask/AloeMask", second->SkinPath));
}

// The program was killed in the middle of a bought task.
using KilledGameTest = GameTest;

// Uses the plain GameTest, because SmallGamesTest starts the game in its constructor and the saved
// state has to be written before that.
TEST_F(KilledGameTest, OpensTheSmallGameAgainWithHome)
{
    constexpr int pumpkin = 14;
    UseTestStory();
    // Task 14 is already among the finished ones, so it isn't in the list any more and only the
    // mark below can bring it back.
    Preferences::SetText("UserProxy", R"({"ChapterID": 2, "StoryLineID": 1, "StroyLineHistroy": [1, 2],
        "StoryLineConfig": [1, 2, 3], "newUserGuideStatus": 253143209, "CoinCount": 100, "LiveCount": 5,
        "FinishTaskIDs": [14]})");
    Preferences::SetInt("task_underway", pumpkin);
    StartAtHome();
    EXPECT_TRUE(IsOpen(PumpkinDialogDialog));
    // Opening it again costs nothing: the 100 coins are untouched.
    EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount, 100);
}

} // namespace
} // namespace NerioGame
