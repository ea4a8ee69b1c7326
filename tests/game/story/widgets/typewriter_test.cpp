/*
 * Drives a Typewriter through single frames and compares the markup it leaves in the Text beside
 * it. The fixture puts both components on one element; Type starts a text with a callback that
 * counts in ends, and Step moves the frames on. In the layout test ends is also the signal that
 * typing is over.
 */
#include "game/story/widgets/typewriter.h"

#include <string>
#include <vector>

#include "tests/engine/ui/ui_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class TypewriterTest : public UiTest
{
protected:
    TypewriterTest()
    {
        Object& object = Element(*root, "text", {0, 0, 300, 60});
        box = object.Add<Text>();
        typewriter = object.Add<Typewriter>();
    }
    void Type(std::string_view text)
    {
        typewriter->ShowText(text, Bind(this, [this] { ++ends; }), true);
    }

    Ref<Text> box;
    Ref<Typewriter> typewriter;
    int ends = 0;
};

TEST_F(TypewriterTest, EachFrameShowsOneLetterMoreAndTheRestIsTransparent)
{
    // What is not typed yet stays in the text, with its own colour tags replaced by this clear
    // one.
    const std::string rest = "<color=#00000000>", end = "</color>";
    struct Case
    {
        std::string text;
        std::vector<std::string> frames;
    };
    // A letter is what a reader sees as one: the Thai letter with its marks takes a single frame,
    // and so does the emoji, though both are several bytes long. The empty text still gets one
    // frame before its end.
    for (auto& [text, frames] : {
             Case{"<color=#FF0000>Hi</color>!",
                  {"<color=#FF0000>H</color>" + rest + "i!" + end, "<color=#FF0000>Hi</color>" + rest + "!" + end,
                   "<color=#FF0000>Hi</color>!" + rest + end}},
             Case{"<color=#000000>a</color><color=#000000>b</color>",
                  {"<color=#000000>a</color>" + rest + rest + "b" + end + end,
                   "<color=#000000>a</color><color=#000000>b</color>" + rest + end}},
             Case{"ที่😀", {"ที่" + rest + "😀" + end, "ที่😀" + rest + end}},
             Case{"", {rest + end}},
         }) {
        ends = 0;
        Type(text);
        EXPECT_EQ(box->GetText(), "");
        for (auto& frame : frames) {
            Step();
            EXPECT_EQ(box->GetText(), frame);
        }
        EXPECT_EQ(ends, 0);
        Step();
        EXPECT_EQ(ends, 1);
        Step(3);
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(TypewriterTest, LinesStandWhereTheyWillWhileTheyAreTyped)
{
    const std::string text = "Sell the shop, <color=#FF0000>sign the papers</color>, Sunday boat home";
    auto lines = [this] {
        std::vector<float> tops;
        for (auto& line : box->LaidOut().Lines()) tops.push_back(line.top);
        return tops;
    };
    typewriter->ShowText(text, {}, false);
    auto whole = lines();
    // With a single line, the comparison below could not notice a word that wraps differently.
    ASSERT_GT(whole.size(), 1u);
    Type(text);
    Step();
    while (ends == 0) {
        EXPECT_EQ(lines(), whole) << box->GetText();
        Step();
    }
}

TEST_F(TypewriterTest, ATextThatIsCompletedEndsOnceAndOneThatIsInterruptedNever)
{
    // The second text replaces the first before a frame has passed. If the first callback
    // survived, ends would come to 2.
    Type("first");
    Type("second");
    Step(2);
    typewriter->StopTextAnim();
    EXPECT_EQ(box->GetText(), "second");
    typewriter->StopTextAnim();
    Step(10);
    EXPECT_EQ(ends, 1);
}

} // namespace
} // namespace NerioGame
