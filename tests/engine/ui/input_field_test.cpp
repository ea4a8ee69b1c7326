/*
 * Drives an input field as a player would, by typed text, keys and taps, and checks its text, its
 * label and its focus. The fixture ties a field to a label in a box that takes hits, and its two
 * callbacks leave notes that a test collects with TakeNotes. The helpers that send input end in a
 * Step, so each event is handled before the next.
 */
#include "engine/ui/input_field.h"

#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

class InputFieldTest : public UiTest
{
protected:
    InputFieldTest()
    {
        Object& box = Picture(*root, "field", {0, 0, 200, 40});
        Object& words = Element(box, "label", {0, 0, 200, 40});
        label = words.Add<Text>();
        label->SetStyle("input");
        field = box.Add<InputField>();
        field->label = label;
        field->changed = Bind(this, [](std::string text) { Note("changed:" + text); });
        field->submitted = Bind(this, [](std::string text) { Note("submitted:" + text); });
    }

    void Type(const char* text)
    {
        Input::TextTyped(text);
        Step();
    }
    void Hit(Key key)
    {
        Input::KeyChanged(key, 0, true);
        Step();
        Input::KeyChanged(key, 0, false);
        Step();
    }

    Ref<Text> label;
    Ref<InputField> field;
};

TEST_F(InputFieldTest, TakesWhatIsTypedWhileItIsSelected)
{
    Type("lost");
    Tap({100, 20});
    Type("a😀b");
    Hit(Key::Left);
    // Left has put the cursor between the emoji and b, and Delete takes what stands before it.
    Hit(Key::Delete); // the emoji is two units, which go together
    Type("<b>");
    EXPECT_EQ(label->GetText(), "a<b>b");
    EXPECT_FALSE(label->Style().markup);
    EXPECT_EQ(TakeNotes(), "changed:a😀b changed:ab changed:a<b>b");

    Hit(Key::Enter);
    EXPECT_EQ(TakeNotes(), "submitted:a<b>b");
    EXPECT_FALSE(field->IsFocused());
    Type("lost");
    EXPECT_EQ(field->GetText(), "a<b>b");
}

TEST_F(InputFieldTest, AHeldKeyRepeatsButGoesDownOnce)
{
    Tap({100, 20});
    Type("abcd");
    int wentDown = 0;
    for (int i = 0; i < 3; ++i) {
        // No release is sent in between, so the second and third call count as repeats: each still
        // removes a letter.
        Input::KeyChanged(Key::Delete, 0, true);
        Step();
        wentDown += Input::WentDown(Key::Delete);
    }
    EXPECT_EQ(field->GetText(), "a");
    EXPECT_EQ(wentDown, 1);
}

TEST_F(InputFieldTest, TheFirstTapSelectsAllTheSecondPlacesTheCursor)
{
    field->SetText("abc");
    Tap({100, 20});
    Tap({1, 20});
    Type("x");
    EXPECT_EQ(field->GetText(), "xabc");
    // A tap outside takes the focus away, so the next one selects all again and "new" replaces
    // "xabc".
    Tap({300, 300});
    EXPECT_FALSE(field->IsFocused());
    Tap({100, 20});
    Type("new");
    EXPECT_EQ(field->GetText(), "new");
}

TEST_F(InputFieldTest, KeepsToItsLimitAndKind)
{
    field->limit = 3;
    field->SetText("ab😀");
    EXPECT_EQ(field->GetText(), "ab") << "no half pairs";

    field->accepts = InputField::Accepts::Digits;
    // 0 lifts the limit, so four characters stay.
    field->limit = 0;
    Tap({100, 20});
    // A minus counts only at the front.
    Type("-1-2x3");
    EXPECT_EQ(field->GetText(), "-123");

    field->accepts = InputField::Accepts::Password;
    field->SetText("secret");
    EXPECT_EQ(label->GetText(), "••••••");
}

} // namespace
} // namespace engine
