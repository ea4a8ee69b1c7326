#include "game/framework/spare/json_split.h"

#include <gmock/gmock.h>

#include "engine/core/error.h"

namespace Common {
namespace {

using testing::ElementsAre;
using testing::Pair;

TEST(JsonSplitTest, TellsJsonFromOtherTextsAndWhereItIsWrong)
{
    struct Case
    {
        const char* text;
        bool isJson;
        int errIndex = 0;
    };
    for (const Case& c : std::initializer_list<Case>{
             {R"({"a":1,"b":[1,2]})", true},
             {"{a:1}", true},
             {R"(["a","b"])", true},
             {R"({"a":"x:y"})", true},
             {R"({"a":"q\"}"})", true},
             {"{1:1}", false, 1},
             {"[1,]", false, 3},
             {"[a]", false, 1},
             {R"({"a":1:2})", false, 6},
             {"text", false},
             {"", false},
             {R"({"a":1)", false},
             {R"({"a":{)", false},
             {R"({"a":{"b":{1:1},"c":{}}})", false, 11},
             {R"({"é":{1:1}})", false, 6},
         }) {
        int errIndex = -1;
        EXPECT_EQ(JsonSplit::CheckJson(c.text, errIndex), c.isJson) << c.text;
        EXPECT_EQ(errIndex, c.errIndex) << c.text;
    }
}

TEST(JsonSplitTest, SplitsObjectsIntoTheirPairs)
{
    auto split = &JsonSplit::SplitObjects;
    EXPECT_THAT(split(R"({"a":"x","A":"y"})"), ElementsAre(ElementsAre(Pair("a", "x"))));
    EXPECT_THAT(split(R"([{"a":1},{"b":2}])"), ElementsAre(ElementsAre(Pair("a", "1")), ElementsAre(Pair("b", "2"))));
    EXPECT_THAT(split(R"({"a":null})"), ElementsAre(ElementsAre(Pair("a", ""))));
    EXPECT_THAT(split(R"({"a":"null"})"), ElementsAre(ElementsAre(Pair("a", "null"))));
    EXPECT_THAT(split(R"({"a":{"b":[1, "é"]},"c":2})"),
                ElementsAre(ElementsAre(Pair("a", R"({"b":[1, "é"]})"), Pair("c", "2"))));
    EXPECT_TRUE(split("").empty());
    EXPECT_TRUE(split(R"({"a":{)").empty());
}

TEST(JsonSplitTest, SplitsListsIntoTheirItems)
{
    auto split = &JsonSplit::SplitArrayItems;
    EXPECT_THAT(*split(R"(["x,y","z"])"), ElementsAre("x,y", "z"));
    EXPECT_THAT(*split(R"(["say \"a,b\"",'c'])"), ElementsAre(R"(say "a,b")", "c"));
    EXPECT_THAT(*split("[1, 2]"), ElementsAre("1", " 2"));
    EXPECT_TRUE(split("[]")->empty());
    EXPECT_FALSE(split(""));
    EXPECT_THROW(split("[1,,2]"), engine::Error);
}

} // namespace
} // namespace Common
