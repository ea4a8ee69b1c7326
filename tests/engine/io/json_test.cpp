/*
 * Checks how records are written as JSON and read back. The types in `cards` describe themselves
 * with FIELDS, and that list drives both directions. There are three ways to read: ReadJson leaves
 * out what does not fit, ReadSavedJson mends it or takes a replacement, and ReadJsonStrictly
 * raises with a list of the problems. Text that is not JSON raises an Error. The last tests deal
 * with documents without a record, with long texts and with damaged ones.
 */
#include "engine/io/json.h"

#include <ctime>
#include <random>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/io/json_document.h"
#include "tests/harness/engine_test.h"

namespace cards {

using namespace engine;

// The values are separate bits, so several can be set at once: "Hearts, Clubs" is 1 + 4 = 5.
enum class Suit
{
    Hearts = 1,
    Spades = 2,
    Clubs = 4
};
ENUM_NAMES(Suit, Hearts, Spades, Clubs)

struct Goal
{
    virtual ~Goal() = default;
    virtual int Target() const = 0;
    FIELDS(Goal, void)
};
struct ScoreGoal : Goal
{
    int score = 100;
    int Target() const override { return score; }
    FIELDS(ScoreGoal, Goal, score)
};
struct SuitGoal : Goal
{
    Suit suit = Suit::Clubs;
    int Target() const override { return static_cast<int>(suit); }
    FIELDS(SuitGoal, Goal, suit)
};
// Registered but not derived from Goal, so it can be named as a "$type" where it must not be
// accepted.
struct Prize
{
    FIELDS(Prize, void)
};
// Registration lets a "$type" in the text be turned into an object. Goal is abstract and cannot be
// made, so it is not registered.
REGISTER_TYPE(ScoreGoal);
REGISTER_TYPE(SuitGoal);
REGISTER_TYPE(Prize);

// Most defaults differ from zero or empty, so a test can tell a member that was left alone from
// one that was cleared.
struct Level
{
    int id = 7;
    int64_t big = 0;
    float weight = 1.5f;
    double exact = 0;
    bool open = true;
    std::string name = "untitled";
    std::optional<std::string> note;
    Suit suit = Suit::Hearts;
    std::vector<int> numbers = {1, 2};
    OrderedMap<std::string, int> stock;
    OrderedMap<int, std::string> byId;
    std::vector<std::shared_ptr<Goal>> goals;
    DateTime made;
    Vec2 size{3, 4};
    // Members are written in this order, which the comparison of whole texts relies on.
    FIELDS(Level, void, id, big, weight, exact, open, name, note, suit, numbers, stock, byId, goals, made, size)
};

} // namespace cards

namespace engine {
namespace {

using namespace cards;

Level Read(std::string_view text)
{
    Level level;
    ReadJson(text, level);
    return level;
}

// Gives the message of the strict reader, or "none" if it accepted the text.
std::string ErrorOf(std::string_view text)
{
    Level level;
    try {
        ReadJsonStrictly(text, level);
    } catch (const Error& error) {
        return error.what();
    }
    return "none";
}

using JsonTest = EngineTest;

TEST_F(JsonTest, ARecordSurvivesTheWayThereAndBack)
{
    // Holds the cases that are easily lost: the greatest int64_t, which a double cannot hold
    // exactly, 5.0 with its decimal place, a control character, an empty pointer among the goals,
    // and keys that are not sorted.
    constexpr std::string_view text =
        R"({"id":-1,"big":9223372036854775807,"weight":0.1,"exact":5.0,"open":false,"name":"a\"\\\n\u0001中","note":null,)"
        R"("suit":4,"numbers":[],"stock":{"z":1,"a":2},"byId":{"30":"x","4":"y"},)"
        R"("goals":[null,{"$type":"cards.ScoreGoal","score":5}],)"
        R"("made":"2024-05-14T09:30:00.1234567","size":"1 2.5"})";
    EXPECT_EQ(WriteJson(Read(text)), text);
}

TEST_F(JsonTest, WhatTheTextDoesNotSayStaysAsItWas)
{
    // Null leaves a plain string at its default, names are compared with their case, so "Id" is
    // unknown, and a list replaces the default one instead of adding to it.
    Level level = Read(R"({"name":null,"unknown":{"deep":[1]},"Id":3,"note":"","numbers":[5]})");
    EXPECT_EQ(level.id, 7);
    EXPECT_EQ(level.name, "untitled");
    EXPECT_EQ(level.note, "");
    EXPECT_EQ(level.numbers, std::vector{5});
    EXPECT_EQ(level.size, Vec2(3, 4));
}

TEST_F(JsonTest, KindsThatMeanTheSameAreTaken)
{
    // A number is taken as an int if it is whole, and numbers and texts are turned into each
    // other.
    Level level = Read(R"({"open":0,"id":12.0,"big":"34","weight":2,"name":5,"suit":"Hearts, Clubs"})");
    EXPECT_FALSE(level.open);
    EXPECT_EQ(level.id, 12);
    EXPECT_EQ(level.big, 34);
    EXPECT_EQ(level.weight, 2);
    EXPECT_EQ(level.name, "5");
    EXPECT_EQ(static_cast<int>(level.suit), 5);
}

TEST_F(JsonTest, AMemberThatMakesNoSenseIsLeftOut)
{
    // 5000000000 does not fit an int and 1.5 is not whole. Both are dropped rather than cut down,
    // and `name` after them is still read.
    Level level = Read(R"({"id":5000000000,"big":1.5,"weight":[1],"numbers":{},"open":"perhaps","name":"ok"})");
    EXPECT_EQ(level.id, 7);
    EXPECT_EQ(level.big, 0);
    EXPECT_EQ(level.weight, 1.5f);
    EXPECT_EQ(level.numbers.size(), 2u);
    EXPECT_EQ(level.name, "ok");
}

TEST_F(JsonTest, WhatWasSavedIsMendedAndTheRestRead)
{
    Level level, fresh;
    // These values differ from the defaults of Level, so the checks show which record a
    // replacement came from.
    fresh.open = false;
    fresh.name = "new";
    fresh.numbers = {9};
    fresh.stock["a"] = 1;
    fresh.id = fresh.big = 50;
    auto problems = ReadSavedJson(R"({"id":7000.5,"big":-1e30,"open":"perhaps","name":[],"numbers":3,"stock":{"b":2.5},
                                      "weight":3})",
                                  level, fresh);
    // Numbers are mended by cutting off the fraction or moving them to the nearest limit; only
    // what cannot be turned into a value at all comes from `fresh`.
    EXPECT_EQ(level.id, 7000);
    EXPECT_EQ(level.big, INT64_MIN);
    EXPECT_FALSE(level.open);
    EXPECT_EQ(level.name, "new");
    EXPECT_EQ(level.numbers, std::vector{9});
    // The saved map is kept with 2.5 cut to 2, and the "a" of `fresh` is not mixed in.
    EXPECT_EQ(level.stock.Size(), 1u);
    EXPECT_EQ(level.stock.Get("b"), 2);
    EXPECT_EQ(level.weight, 3);
    EXPECT_EQ(level.exact, 0) << "a missing one stays as it was made";
    // One each for id, big, open, name, numbers and the entry in stock; weight was fine.
    EXPECT_EQ(problems.size(), 6u);
    EXPECT_EQ(problems.front(), "7000.5 is no int at .id");

    ReadSavedJson(R"({"id":5000000000})", level, fresh);
    EXPECT_EQ(level.id, INT32_MAX);
}

TEST_F(JsonTest, ContentMayNotContainAnythingThatMakesNoSense)
{
    // A member that is not known is accepted even here, and "$type" may leave out the namespace.
    EXPECT_EQ(ErrorOf(R"({"unknown":1,"goals":[{"$type":"SuitGoal","suit":"Spades"}]})"), "none");
    EXPECT_EQ(ErrorOf(R"({"suit":"Stars"})"), "Cannot find enum name Stars at .suit");
    // Reading goes on after a problem, so one error names them all, a line each with its path.
    EXPECT_EQ(ErrorOf(R"({"id":"x","numbers":[1,"y"]})"), "\"x\" is no int at .id\n\"y\" is no int at .numbers[1]");
    EXPECT_NE(ErrorOf(R"({"goals":[{"score":1}]})").find("needs a \"$type\" at .goals[0]"), std::string::npos);
    EXPECT_EQ(ErrorOf(R"({"goals":[{"$type":"Nothing"}]})"), "there is no Goal of class Nothing at .goals[0]");
    EXPECT_EQ(ErrorOf(R"({"goals":[{"$type":"Prize"}]})"), "there is no Goal of class Prize at .goals[0]");
}

TEST_F(JsonTest, UnreadableTextRaisesWithItsPosition)
{
    // The brace that stands where a value should be is the seventh character of the second line.
    EXPECT_NE(ErrorOf("{\n\"id\": }").find("line 2, column 7"), std::string::npos) << ErrorOf("{\n\"id\": }");
    EXPECT_NE(ErrorOf("").find("unreadable JSON"), std::string::npos);
    // The depth is limited, since reading 100000 nested lists by recursion could exhaust the
    // stack.
    EXPECT_NE(ErrorOf(std::string(100000, '[')).find("too deep"), std::string::npos);
    // The message goes into the log, so it quotes nothing.
    EXPECT_EQ(ErrorOf(R"({"id":"the player's own, })").find("own"), std::string::npos);
}

TEST_F(JsonTest, DocumentsKeepOrderAndKindsOfNumbers)
{
    constexpr std::string_view text = R"({"z":1,"a":1.0,"m":[true,null]})";
    EXPECT_EQ(WriteJson(ParseJson(text)), text);
    // With a key that comes twice the last value wins, but it stays at the place of the first.
    EXPECT_EQ(WriteJson(ParseJson(R"({"a":1,"b":2,"a":{"c":3}})")), R"({"a":{"c":3},"b":2})");
    EXPECT_EQ(IndentJson(R"({"a":[1]})"), "{\n  \"a\": [\n    1\n  ]\n}");
}

TEST_F(JsonTest, ReadingTakesTimeByTheLengthOfTheText)
{
    std::string text = "{";
    for (int i = 0; i < 300'000; ++i) text += Format("\"{0}\":{0},", i);
    // Repeats a key from the front, which must be found among 300000 others without adding an
    // entry.
    text += "\"7\":70}";
    std::clock_t begin = std::clock(); // of this process, whatever else runs
    JsonDocument document = ParseJson(text);
    // It would take minutes if each key was compared with all others.
    EXPECT_LT((std::clock() - begin) / CLOCKS_PER_SEC, 5);
    EXPECT_EQ(document.size(), 300'000u);
    EXPECT_EQ(document.begin().key(), "0");
    EXPECT_EQ(document["7"], 70);
}

TEST_F(JsonTest, DamagedTextNeverDoesHarm)
{
    Log::SetLeast(LogLevel::Error);
    const std::string whole = WriteJson(Read(R"({"stock":{"a":1},"goals":[{"$type":"ScoreGoal"}],"byId":{"1":"x"}})"));
    // A fixed seed damages the texts in the same way on each run, so a failure can be repeated.
    std::mt19937 random(5);
    int readable = 0;
    for (int round = 0; round < 20000; ++round) {
        std::string text = whole;
        // Overwrites one to three bytes, mostly with characters that mean something in JSON, so
        // that the damage reaches the structure too.
        for (int i = random() % 3 + 1; i > 0; --i) {
            size_t at = random() % text.size();
            text[at] = R"({}[]":,0-.en\x)"[random() % 14];
        }
        try {
            WriteJson(Read(text));
            ++readable;
        } catch (const Error&) {
        }
    }
    // Makes sure that enough damaged texts got past the parser, so reading into a record and
    // writing it were tried as well.
    EXPECT_GT(readable, 100);
    Log::SetLeast(LogLevel::Debug);
}

} // namespace
} // namespace engine
