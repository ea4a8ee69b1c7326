/*
 * Checks small helpers of the framework, mostly at their edges: null callbacks, missing keys,
 * repeated calls and values out of range. Callbacks leave words with Note, and TakeNotes joins
 * them with spaces and empties the list, so each check sees just what came since the last one. The
 * tests move time themselves with Step and Run and look at delayed helpers in between. Helpers
 * that store something are also checked against Preferences, where the raw value shows what was
 * written.
 */
#include <climits>

#include "engine/assets/assets.h"
#include "engine/core/error.h"
#include "engine/core/scene.h"
#include "engine/io/preferences.h"
#include "game/data/spare/notification_schedule_helper.h"
#include "game/framework/containers.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/spare/command_history_log.h"
#include "game/framework/spare/command_line_args_reader.h"
#include "game/framework/spare/component_cache.h"
#include "game/framework/spare/easing_equations.h"
#include "game/framework/spare/gc.h"
#include "game/framework/spare/no_op_hooks.h"
#include "game/framework/spare/observable_value.h"
#include "game/framework/spare/prefs_number_store.h"
#include "game/framework/spare/t_time.h"
#include "game/framework/spare/tween_sequence_util.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using ToolsTest = EngineTest;

// A delay of 0 still waits for the next step instead of calling at once. Actions run in the order
// in which they fall due, not in which they were asked for, and a null action is accepted.
TEST_F(ToolsTest, DelayedActionsRunLaterAndOutliveTheScene)
{
    auto note = [this](const char* what) { return Bind(this, [what] { Note(what); }); };
    CoroutineHelper::DoActionDelay(0, note("soon"));
    CoroutineHelper::DoActionDelay(2, note("second"));
    CoroutineHelper::DoActionDelay(1, note("first"));
    CoroutineHelper::DoActionDelay(1, nullptr);
    EXPECT_EQ(TakeNotes(), "");
    Step();
    EXPECT_EQ(TakeNotes(), "soon");
    // The two pending actions must survive this, so their timer can't belong to an object of the
    // active scene.
    for (Object* root : Scenes::Active().Roots()) root->Destroy();
    Run(2.1);
    EXPECT_EQ(TakeNotes(), "first second");
}

TEST_F(ToolsTest, APoolNeverLendsOneObjectTwice)
{
    GenericObjectPool<int> pool(Bind(this, [](int& number) { number = 7; }));
    int &a = pool.Get(), &b = pool.Get();
    pool.Get();
    EXPECT_EQ(a, 7);
    pool.Release(a);
    pool.Release(b);
    ExpectError("already released to pool");
    pool.Release(a);
    EXPECT_EQ(pool.CountAll(), 3);
    EXPECT_EQ(pool.CountInactive(), 2);
    // The pool hands out what came back last. Had the refused third release been stored as well, a
    // would come first here and be lent twice.
    EXPECT_EQ(&pool.Get(), &b);
    EXPECT_EQ(&pool.Get(), &a);
    EXPECT_EQ(pool.CountActive(), 3);
}

TEST_F(ToolsTest, AskingForAnInnerMapMakesIt)
{
    NestedDictionary<std::string, int, bool> map;
    EXPECT_FALSE(map.Contains("a", 1));
    EXPECT_FALSE(map.Contains("a"));
    map.GetOrCreate("a")[1] = false;
    // The stored value is false: Contains asks whether the key is there, not what it holds.
    EXPECT_TRUE(map.Contains("a", 1));
    EXPECT_FALSE(map.Contains("a", 2));
}

TEST_F(ToolsTest, AnObservableValueTellsOfRealChanges)
{
    ObservableValue<int> value(5);
    auto tell = [](const char* who) {
        return [who](int now, int before) { Note(Format("{0}{1}<{2}", who, now, before)); };
    };
    value.AddListener(Bind(this, tell("a")));
    // This listener changes the value while 6 is still being told. The inner round tells a and b
    // of 60, then the outer round goes on to b with the values as they are by now. So b hears 60
    // twice and never hears 6.
    value.AddListener(Bind(this, [&value](int now, int) {
        if (now == 6) value.SetValue(60);
    }));
    value.AddListener(Bind(this, tell("b")));
    // A new listener is called at once with the current value; before the first change, the
    // previous one is 0.
    EXPECT_EQ(TakeNotes(), "a5<0 b5<0");
    value.SetValue(5);
    EXPECT_EQ(TakeNotes(), "");
    value.SetValue(6);
    EXPECT_EQ(TakeNotes(), "a6<5 a60<6 b60<6 b60<6");
    EXPECT_EQ(value.PreviousValue(), 6);
}

TEST_F(ToolsTest, OptionsStandBehindTheirMarker)
{
    // Words up to the marker and words without dashes are skipped. An option without "=" becomes
    // "true", and the text is split at the first "=", so "--=x=y" has an empty name and the value
    // "x=y".
    std::map<std::string, std::string> expected = {{"channel", "store"}, {"dev", "true"}, {"key", ""}, {"", "x=y"}};
    EXPECT_EQ(CommandLineArgsReader::ReadArgs("build.Run", {"nerio", "--early", "build.Run", "--channel=store", "word",
                                                            "--dev", "--key=", "--=x=y"}),
              expected);
    EXPECT_TRUE(CommandLineArgsReader::ReadArgs("build.Run", {"nerio", "--dev"}).empty());
    // An option that is given twice is an error; neither value wins.
    EXPECT_THROW(CommandLineArgsReader::ReadArgs("m", {"m", "--a", "--a=1"}), Error);
}

TEST_F(ToolsTest, PreferencesBeginWithTheirDefault)
{
    using Store = PrefsNumberStore;
    // Reading a missing key writes the default. The stored 2 doesn't count as true.
    EXPECT_FALSE(Store::GetBool("flag", 2));
    EXPECT_EQ(Preferences::GetInt("flag"), 2);

    EXPECT_FALSE(Store::AddInt("coins", 5));
    EXPECT_FALSE(Store::HasKey("coins"));
    // With a default but no key yet, the first call stores just the 100 and returns false. The
    // second adds 5, which makes 105.
    EXPECT_FALSE(Store::AddInt("coins", 5, 100));
    EXPECT_TRUE(Store::AddInt("coins", 5, 100));
    EXPECT_EQ(Store::GetInt("coins"), 105);
    Store::AddInt("coins", INT_MAX);
    // 105 + INT_MAX would overflow, so the sum stops at INT_MAX.
    EXPECT_EQ(Store::GetInt("coins"), INT_MAX);

    Store::SetString("score", "");
    // An empty text counts as missing, so the default is used. It is too large for 32 bits.
    EXPECT_EQ(Store::GetLong("score", 5'000'000'000), 5'000'000'000);
    EXPECT_TRUE(Store::AddLong("score", 1));
    EXPECT_EQ(Preferences::GetText("score"), "5000000001");
    Store::SetString("score", "123456789012345678901234567890");
    EXPECT_EQ(Store::GetBigInteger("score").Write(), "123456789012345678901234567890");
    // Thirty digits don't fit into 64 bits: reading them as a long throws instead of cutting them
    // off.
    EXPECT_THROW(Store::GetLong("score"), Error);
    EXPECT_EQ(Store::GetObject<std::vector<int>>("list"), std::nullopt);
    Store::SetObject("list", std::vector{1, 2});
    EXPECT_EQ(Store::GetObject<std::vector<int>>("list"), (std::vector{1, 2}));
}

TEST_F(ToolsTest, MemoryIsGivenBackOnceAndTold)
{
    Object& holder = Object::Create("Holder");
    auto gc = holder.Add<GC>();
    gc->UnloadUnusedAssets(Bind(this, [] { Note("done"); }));
    EXPECT_EQ(TakeNotes(), "");
    Step(3);
    EXPECT_EQ(TakeNotes(), "done");
    // The component removes itself when the work is done; its object stays.
    EXPECT_FALSE(gc);
    EXPECT_EQ(holder.ComponentCount(), 0);
}

TEST_F(ToolsTest, StepsOfASequenceWaitAndCall)
{
    auto note = [this](const char* what) { return Bind(this, [what] { Note(what); }); };
    Sequence sequence = TweenSequenceUtil::DelayedCallback(note("one"), 1);
    // A step without a callback still takes its second, so "three" comes after 3 s: not yet at 2.8
    // s, but at 3.1 s.
    TweenSequenceUtil::AppendDelayedCallback(sequence, nullptr, 1);
    TweenSequenceUtil::AppendDelayedCallback(sequence, note("three"), 1);
    Run(1.1);
    EXPECT_EQ(TakeNotes(), "one");
    Run(1.7);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.3);
    EXPECT_EQ(TakeNotes(), "three");
}

TEST_F(ToolsTest, AMissingComponentIsAnErrorAndNothing)
{
    Object& element = Object::Create("Cell");
    ComponentCache cache("Cell", element);
    ExpectError("Cell 上不没有该脚本：Image");
    EXPECT_FALSE(cache.Image());
    auto image = element.Add<Image>();
    // A failed search isn't remembered: the component is found as soon as it has been added.
    EXPECT_EQ(cache.Image(), image);
    element.Destroy();
    EXPECT_FALSE(cache.Image());
    EXPECT_FALSE(cache.Button());
    ExpectError("Cell 的transform为空~");
    EXPECT_FALSE(cache.RootObject());
}

TEST_F(ToolsTest, SmallAnswers)
{
    CommandHistoryLog::Append("coins 5");
    EXPECT_EQ(Preferences::GetText("commondMsg"), " [24/05/14 11/30/00]:执行了[coins 5]指令");
    // 32 * (1 / 2)^4 + 10 = 12.
    EXPECT_FLOAT_EQ(EasingEquations::EaseInQuart(1, 10, 32, 2), 12);

    DRNotification row;
    // Times of day are packed as hour * 100 + minute: 930 is 9:30 and 2145 is 21:45. A row of this
    // type has no fixed value, so that one reads 0.
    row.ScheduleType = 1;
    row.ScheduleValue1 = 930;
    row.ScheduleValue2 = 2145;
    EXPECT_EQ(NotificationScheduleHelper::GetStartHour(row), 9);
    EXPECT_EQ(NotificationScheduleHelper::GetEndMinute(row), 45);
    EXPECT_EQ(NotificationScheduleHelper::GetFixedValue1(row), 0);

    EXPECT_EQ(NoOpHooksBase().YesByDefault(), 1);
    EXPECT_EQ(JsonNoOpHooks().YesByDefault(), 0);

    TTime::SetTimeScale(0);
    TTime::ResumeTimeScale();
    EXPECT_EQ(Clock::Scale(), 1);
}

} // namespace
} // namespace NerioGame
