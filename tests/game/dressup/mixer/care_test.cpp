/*
 * Follows a bought task from ChangeSkin to its end on a figure made for each test, whose skins and
 * animations are named along with the animations' lengths in seconds. AddTask() loads the task,
 * MakeFigure() builds her, and Buy() starts the change with a callback that notes "done". Drawn()
 * and Playing() then tell what is to be seen at each moment, and the record tells what is kept. A
 * task must be added before Buy(), which reads it.
 */
#include "game/dressup/effects/dry_machine.h"
#include "game/dressup/effects/particles_manager.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/framework/event_manager.h"
#include "tests/game/dressup/mixer/mixer_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct CareTest : MixerTest
{
    // Replaces the whole table, so it can be called again within a test. Rows found earlier are
    // gone then, and "bought" is looked up anew.
    void AddTask(DRTasks task)
    {
        GameEntry::DataTable()->Unload(typeid(DRTasks));
        LoadTable<DRTasks>({task});
        bought = GameEntry::DataTable()->Get<DRTasks>().Find(task.Id);
    }
    void Buy(std::vector<std::string> skins)
    {
        her->ChangeSkin(bought->SceneType, bought->Type, std::move(skins), Bind(this, [] { Note("done"); }), bought);
    }
    std::string Playing() const { return her->skeletonAnimation->Playing(); }

    // Points into the table that AddTask() loaded last.
    Ptr<DRTasks> bought;
};

TEST_F(CareTest, ToolsAreSeenWhileItPlaysAndTheResultIsKept)
{
    auto task = Task(1, makeUp, MakeUpTypeApplyLipAuto, {});
    task.AnimationName = "lipstick";
    task.AnimationSkinPath = "t1", task.AnimationSkinPath3 = "t3";
    AddTask(task);
    MakeFigure({"base", "lips/l1", "t1", "t3"}, {{"wink", 2}, {"lipstick", 1}});
    Buy({"lips/l1"});
    EXPECT_EQ(Record().lipstickSkinPath, "lips/l1"); // it is stored before it is shown, since it was paid
    // The two tools take the place of the new lips while the animation plays.
    EXPECT_EQ(Drawn(), "base t1 t3");
    EXPECT_EQ(Playing(), "lipstick");
    // The animation lasts 1 s: no report at 0.9, "done" by 1.1, when the tools are gone and she is
    // blinking again.
    Run(0.9);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "done");
    EXPECT_EQ(Drawn(), "base lips/l1");
    EXPECT_EQ(Playing(), "wink");
    // Long enough for a second report to show up, if there were one.
    Run(4);
    EXPECT_EQ(TakeNotes(), "");
}

TEST_F(CareTest, NewHairComesAtTheMark)
{
    auto task = Task(1, makeUp, MakeUpTypeRinseHairMask, {});
    task.AnimationName = "wash-hair";
    task.AnimationSkinPath = "shower";
    AddTask(task);
    LoadTable<DRSkins>({SkinOf(1, "foam", makeUp, MakeUpTypeAcne)});
    Chapter().extraSkins = {1};
    Record().hairSkinPath = "hair/h1";
    // The animation lasts 2 s and carries a mark named "after" at 1 s, where the hair is
    // exchanged.
    MakeFigure({"base", "hair/h1", "hair/h2", "foam", "shower"}, {{"wink", 2}, {"wash-hair", 2, R"({"after": [1]})"}});
    // The first skin is what goes, the second what comes.
    Buy({"foam", "hair/h2"});
    // At 0.9 s she still has foam and old hair, at 1.1 the new hair without foam. The shower stays
    // until the animation is over, before 2.1.
    Run(0.9);
    EXPECT_EQ(Drawn(), "base foam hair/h1 shower");
    Run(0.2);
    EXPECT_EQ(Drawn(), "base hair/h2 shower");
    Run(1);
    EXPECT_EQ(Drawn(), "base hair/h2");
}

// What a task puts on her can be taken off, and put on again.
TEST_F(CareTest, WetHairIsDriedAndWettedAgain)
{
    LoadTable<DRSkins>({SkinOf(1, "hair/wet", makeUp, MakeUpTypeHair)});
    MakeFigure({"base", "hair/wet"});
    // The second round matters: the wet hair has been taken off by then, and wetting it must undo
    // that.
    for (int i = 0; i < 2; ++i) {
        AddTask(Task(1, makeUp, MakeUpTypeApplyFoundation2, {}));
        // The figure has no "hair/tangled", so only the wet hair can be seen.
        Buy({"hair/wet", "hair/tangled"});
        Step(3);
        EXPECT_EQ(Drawn(), "base hair/wet");
        AddTask(Task(1, makeUp, MakeUpTypeApplyEssentialOilComb, {}));
        Buy({"hair/wet"});
        Step(3);
        EXPECT_EQ(Drawn(), "base");
    }
}

// Whether it has an animation or not, each must report its end: the home page shows no buttons until then.
TEST_F(CareTest, EveryKindOfChangeEndsOnceAndLasts)
{
    LoadTable<DRSkins>({SkinOf(1, "a", makeUp, MakeUpTypeAcne), SkinOf(2, "b", dressUp, DressUpTypeAddFeather)});
    // "care" is an animation of the figure and "missing" isn't. With 37 and 88 types that makes up
    // to 2 x 125 = 250 cases, less those skipped below. Types beyond these bounds aren't played.
    for (bool plays : {true, false}) {
        for (auto [section, types] : {std::pair(dressUp, 37), std::pair(makeUp, 88)}) {
            for (int type = 0; type < types; ++type) {
                if (section == makeUp && type == MakeUpTypeBookDinner) continue; // waits for its dialog
                SCOPED_TRACE(Format("section {0}, type {1}, animation {2}", section, type, plays));
                // Each case starts from an empty record, or the skins of the one before would
                // still be on her.
                Player().ClearSkinData(5);
                Chapter().extraSkins = {1};
                auto task = Task(1, section, type, {2});
                task.AnimationName = plays ? "care" : "missing";
                AddTask(task);
                MakeFigure({"base", "a", "b"}, {{"wink", 2}, {"wink_eyeshadow", 1}, {"care", 1}});
                Buy({"a", "b"});
                // Even a change without an animation must not report before Buy() has returned.
                EXPECT_EQ(TakeNotes(), "");
                Run(1.2);
                std::string heard = TakeNotes();
                // If the end was heard already, a moment more shows whether it comes twice.
                // Otherwise the slow kinds get another 5 s.
                Run(heard.empty() ? 5 : 0.1); // a few take longer
                EXPECT_EQ(heard + TakeNotes(), "done");
                std::string worn = Drawn();
                // Rebuilds her from the record, to tell what is stored from what is merely shown.
                // Only meditation is meant to pass: she returns to "base a".
                her->MeditateAniamtionCompletion();
                her->UpdateRoleInfo();
                EXPECT_EQ(Drawn(), type == DressUpTypeMeditate && section == dressUp ? "base a" : worn);
                // The next case makes a figure of its own.
                her->Owner().Destroy();
            }
        }
    }
}

TEST_F(CareTest, WhoeverStillWaitsHearsOfTheEndWhenTheNextChangeBegins)
{
    auto task = Task(1, makeUp, MakeUpTypeDyeHair, {});
    task.AnimationName = "dye";
    AddTask(task);
    MakeFigure({"base", "hair/h1", "bag/b1"}, {{"wink", 2}, {"dye", 2}});
    Buy({"hair/h1"});
    Run(0.5);
    // Begins 0.5 s into an animation of 2 s and brings no callback of its own, so the "done" below
    // can only be that of the hair.
    her->ChangeSkin(dressUp, DressUpTypeBag, {"bag/b1"});
    EXPECT_EQ(TakeNotes(), "done");
    // Goes past the time when the hair would have ended, since that end must not be reported a
    // second time.
    Run(3);
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(Drawn(), "base hair/h1 bag/b1");
}

// The room keeps what was put up, and its page goes back to the tasks.
TEST_F(CareTest, AFinishedRoomShowsItsTasksAgain)
{
    auto task = Task(1, ChangeSectionTypeRoom, DecorateRoomTypeWall, {});
    // This type ends differently: the event for the next group is sent, and "done" isn't heard in
    // this time.
    task.TaskType = TaskTypeRoomFinish;
    task.AnimationName = "change";
    AddTask(task);
    Record().wallSkin = "wall/w1";
    MakeFigure({"base", "wall/w1"}, {{"change", 1}});
    Chapter().sections = {{.list = {{.taskId = 7}}}, {.list = {{.taskId = 8}}}};
    EventManager::Instance().AddEventListener(Constant::Event::CurrentTaskGroupFinishNotify,
                                              Bind(this, [] { Note("next group"); }));
    Buy({});
    EXPECT_EQ(Playing(), "change");
    // The animation takes 1 s, but the event follows only about 2.5 s after it, between 3.4 and
    // 3.6.
    Run(3.4);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "next group");
    EXPECT_EQ(Drawn(), "base wall/w1");
}

// She may be blinking when the task begins.
TEST_F(CareTest, WaitsUntilHerEyesAreOpen)
{
    auto task = Task(1, makeUp, MakeUpTypeApplySunBlock, {});
    task.AnimationName = "cream";
    AddTask(task);
    MakeFigure({"base"}, {{"wink", 3}, {"cream", 1}});
    her->resetWinkAnimation(false);
    // Brings her into the middle of a blink. The task bought then waits: 19 steps in she is still
    // blinking, and by 21 the cream has begun.
    Step(16);
    Buy({""});
    EXPECT_EQ(Playing(), "wink");
    Step(3);
    EXPECT_EQ(Playing(), "wink");
    Step(2);
    EXPECT_EQ(Playing(), "cream");
}

// The skins of a confirmed choice are shown one after the other.
TEST_F(CareTest, AConfirmedChoicePlaysItsAnimations)
{
    DRSkins hat = SkinOf(1, "hat/h1", dressUp, DressUpTypeHat),
            lips = SkinOf(2, "lips/l1", makeUp, MakeUpTypeLipsticks),
            shoes = SkinOf(3, "shoes/s1", dressUp, DressUpTypeShoes), set = SkinOf(9, "", dressUp, 0);
    hat.SkinAnimationName = "show-hair";
    lips.SkinAnimationName = "lipstick", lips.AnimationSkinPath = "tool";
    // The figure lacks this animation, so the shoes add no time: the hat's second and that of the
    // lips are all there is to wait for.
    shoes.SkinAnimationName = "missing";
    set.IsMultiSkin = true;
    // Row 9 only stands for the other three, which are put on together.
    set.MultiSkins = {1, 2, 3};
    LoadTable<DRSkins>({hat, lips, shoes, set});
    MakeFigure({"base", "hat/h1", "lips/l1", "shoes/s1", "tool"}, {{"wink", 2}, {"show-hair", 1}, {"lipstick", 1}});
    her->MultiChangeSkin(GameEntry::DataTable()->Get<DRSkins>().Find(9));
    ASSERT_TRUE(her->ShouldPlayMakeUpAnimation());
    her->ResetLastSkins(); // it isn't confirmed before its animations have been played
    her->PlayMakeUpAnimation(Bind(this, [] { Note("done"); }));
    EXPECT_EQ(Playing(), "show-hair");
    Run(1.1);
    EXPECT_EQ(Playing(), "lipstick");
    // The hat has had its turn but isn't worn yet. All three come together once the last animation
    // has ended.
    EXPECT_EQ(Drawn(), "base tool");
    EXPECT_EQ(TakeNotes(), "");
    Run(1.1);
    EXPECT_EQ(TakeNotes(), "done");
    EXPECT_EQ(Playing(), "wink");
    // The order is that in which kinds of clothes lie over each other, not that in which they were
    // chosen.
    EXPECT_EQ(Drawn(), "base shoes/s1 lips/l1 hat/h1");
    EXPECT_EQ(Record().hatSkin, "hat/h1");
    EXPECT_FALSE(her->ShouldPlayMakeUpAnimation());
}

// A task without a choice puts it on, confirms it and shows it in one go.
TEST_F(CareTest, AChoiceMayBeShownAtOnce)
{
    DRSkins bag = SkinOf(1, "bag/b1", dressUp, DressUpTypeBag);
    bag.SkinAnimationName = "show-dress";
    LoadTable<DRSkins>({bag});
    MakeFigure({"base", "bag/b1"}, {{"wink", 2}, {"show-dress", 1}});
    her->SingleChangeSkin(GameEntry::DataTable()->Get<DRSkins>().Find(1));
    // Confirmed before the animation here, so the rebuild that follows keeps the bag.
    her->ConfirmSkin(5);
    her->ResetLastSkins();
    // An empty callback is allowed: the animation still ends and she blinks again.
    her->PlayMakeUpAnimation({});
    Run(0.5);
    EXPECT_EQ(Playing(), "show-dress");
    Run(0.6);
    EXPECT_EQ(Playing(), "wink");
    EXPECT_EQ(Drawn(), "base bag/b1");
}

TEST_F(CareTest, ADryerBesideHerEndsWhenItIsDone)
{
    auto task = Task(1, makeUp, MakeUpTypeDryHair, {});
    task.AnimationName = "dry";
    // The same number as the machine's AssetId below, by which its pool is found.
    task.DryMachinePrefabID = 77;
    AddTask(task);
    // Her own animation takes 1 s and the machine's 3, so the test can tell which of them sets the
    // end.
    MakeFigure({"base", "hair/wind", "hair/dry"}, {{"wink", 2}, {"dry", 1}, {"dryerhair", 3}});
    Object& source = Object::Create("Dryer");
    auto figure = source.Add<SkeletonRenderer>();
    auto machine = source.Add<DryMachine>();
    machine->skeletonAnimation = figure;
    machine->AssetId = 77;
    PrefabPoolManager::Instance().CreatePool(*machine, 1, false);

    Buy({"hair/wind", "hair/dry"});
    EXPECT_EQ(Drawn(), "base hair/wind");
    // The machine taken from the pool, not the source it was made from.
    auto dryer = PrefabPoolManager::Instance().Owner().GetBelow<DryMachine>();
    ASSERT_TRUE(dryer);
    // Set up by hand, since the source was given no figure data to play.
    dryer->skeletonAnimation->SetData(data.get());
    dryer->skeletonAnimation->Play("dryerhair", true);
    // She has long been done and is blinking, but the task waits for the dryer: nothing at 2.9 s,
    // "done" by 3.1, and the dryer is put away.
    Run(2.9);
    EXPECT_EQ(Playing(), "wink");
    EXPECT_EQ(TakeNotes(), "");
    Run(0.2);
    EXPECT_EQ(TakeNotes(), "done");
    EXPECT_EQ(Drawn(), "base hair/dry");
    EXPECT_FALSE(dryer->Owner().IsActive());
}

TEST_F(CareTest, LegsAreShavedInEightStrokes)
{
    auto around = Object::Create("around").Add<ParticlesManager>();
    around->LegHairAnimation = Object::Create("hair").Add<ParticleSystem>();
    AddTask(Task(1, makeUp, MakeUpTypeLegHair, {}));
    MakeFigure({"base"});
    Object& legs = her->Owner().AddChild("LegPositions");
    // Eight different places, because the loop below knows a stroke by the change of position.
    for (int i = 1; i <= 8; ++i) legs.AddChild("at").SetLocalPosition({i, 0, 0});
    her->LegPositions = legs;
    Buy({""});
    double begun = Clock::Now();
    // Seconds since the task was bought. Each round steps until the particles move, and gives up
    // at 7 s so that a missing stroke fails instead of hanging.
    for (double stroke : {0.5, 1.15, 2.2, 3.1, 4.1, 4.8, 6.0, 6.5}) {
        Vec3 last = around->LegHairAnimation->Owner().Position();
        while (around->LegHairAnimation->Owner().Position() == last && Clock::Now() - begun < 7) Step();
        EXPECT_NEAR(Clock::Now() - begun, stroke, 0.03);
    }
}

} // namespace
} // namespace NerioGame
