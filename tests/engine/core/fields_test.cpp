/*
 * Checks the descriptions that the macros attach to enumerations and classes, and the text form of
 * values that builds on them. FIELDS and ACTIONS make a TypeInfo, through which fields are found,
 * read and set by address and operations are called with loose arguments. Literals are tested by
 * reading a text and writing the value back.
 */
#include "engine/core/fields.h"

#include <gtest/gtest.h>

#include "engine/core/error.h"
#include "engine/core/named_enum.h"

namespace engine {
namespace {

enum class Side
{
    None = 0,
    Left = 1,
    Right = 2,
    // Both is Left | Right, 1 | 2 = 3, which lets a list of names and a single name stand for the
    // same value.
    Both = 3
};
ENUM_NAMES(Side, None, Left, Right, Both)

NAMED_ENUM(Season, int, Spring = 10, Summer, Winter = 13)

struct Door : Tracked
{
    void Open(int width, Side side) { last = std::to_string(width) + NameOf(side); }
    std::string last;
    FIELDS(Door, void, last)
    ACTIONS(Open)
};

class Gate : public Door
{
    int m_size = 0;
    std::optional<float> height_;
    FIELDS(Gate, Door, m_size, height_)
};

TEST(EnumNames, CanStandInTheEnumerationItself)
{
    EXPECT_EQ(ReadEnum<Season>("Summer"), Season::Summer);
    EXPECT_EQ(NameOf(Season::Winter), "Winter");
    // Summer has no number of its own and follows Spring = 10, so 11 must find its name.
    EXPECT_EQ(NameOf(static_cast<Season>(11)), "Summer");
}

TEST(EnumNames, ReadNamesNumbersAndCombinations)
{
    EXPECT_EQ(ReadEnum<Side>("Right"), Side::Right);
    EXPECT_EQ(ReadEnum<Side>("Left, Right"), Side::Both);
    // A number is taken even where no name fits it, and NameOf writes such a value as its number
    // again.
    EXPECT_EQ(ReadEnum<Side>("7"), static_cast<Side>(7));
    EXPECT_FALSE(ReadEnum<Side>("right"));
    EXPECT_FALSE(ReadEnum<Side>(""));
    EXPECT_EQ(NameOf(Side::Both), "Both");
    EXPECT_EQ(NameOf(static_cast<Side>(7)), "7");
}

TEST(Fields, CarryPlainNamesAndThoseOfTheBaseFirst)
{
    const TypeInfo& type = TypeOf<Gate>();
    ASSERT_EQ(type.fields.size(), 3u);
    EXPECT_EQ(type.fields[0].name, "last");
    // The m_ in front and the underscore at the end are cut from the names, so text that refers to
    // fields doesn't depend on the style of the members.
    EXPECT_EQ(type.fields[1].name, "size");
    EXPECT_EQ(type.fields[2].name, "height");
    EXPECT_TRUE(type.IsA(TypeOf<Door>()));
    EXPECT_FALSE(TypeOf<Door>().IsA(type));

    Gate gate;
    const Field& height = type.fields[2];
    // An empty optional is written as empty text.
    EXPECT_EQ(height.type.ToText(height.address(&gate)), "");
    EXPECT_TRUE(height.type.FromText(height.address(&gate), "2.5"));
    // A text that can't be read must leave the field alone, so 2.5 is still there afterwards.
    EXPECT_FALSE(height.type.FromText(height.address(&gate), "high"));
    EXPECT_EQ(height.type.ToText(height.address(&gate)), "2.5");
}

TEST(Fields, OperationsReadTheirArguments)
{
    Gate gate;
    // Open belongs to Door, so the search has to go on in the base type.
    const Operation* open = TypeOf<Gate>().FindOperation("Open");
    ASSERT_TRUE(open);
    // Arguments may come as text, which is read into the type of the parameter, or as values of
    // that type. Bad text and a missing argument both throw.
    open->call(&gate, {"12", "Left"});
    EXPECT_EQ(gate.last, "12Left");
    open->call(&gate, {3, Side::Right});
    EXPECT_EQ(gate.last, "3Right");
    EXPECT_THROW(open->call(&gate, {"wide", "Left"}), Error);
    EXPECT_THROW(open->call(&gate, {"12"}), Error);
}

template<class T> std::string ThereAndBack(std::string_view text)
{
    T value{};
    return ReadLiteral(text, value) ? WriteLiteral(value) : "unreadable";
}

TEST(Literals, AreReadAndWritten)
{
    EXPECT_EQ(ThereAndBack<Vec2>("12 -4.5"), "12 -4.5");
    // One number fills both parts of a Vec2 and all four sides of Edges, but two numbers for a
    // Vec3 leave z at 0.
    EXPECT_EQ(ThereAndBack<Vec2>(" 3 "), "3 3");
    EXPECT_EQ(ThereAndBack<Vec3>("1  2"), "1 2 0");
    EXPECT_EQ(ThereAndBack<Edges>("5"), "5 5 5 5");
    EXPECT_EQ(ThereAndBack<Box>("1 2 3 4"), "1 2 3 4");
    // Each digit of the short form is doubled: f, a, 0 become FF, AA, 00.
    EXPECT_EQ(ThereAndBack<Color>("#fa0"), "#FFAA00");
    EXPECT_EQ(ThereAndBack<Color>("#FF6FA580"), "#FF6FA580");
    // A part of 2 is beyond what a byte can hold, so such a colour is written as plain numbers.
    EXPECT_EQ(ThereAndBack<Color>("0.1 2 0 1"), "0.1 2 0 1");
    // Chosen to be wrong for both types: five numbers are too many even for a colour, and five
    // digits fit no hex form.
    for (const char* text : {"", "1 2 3 4 5", "1 x", "#12345", "#gggggg"}) {
        EXPECT_EQ(ThereAndBack<Vec2>(text), "unreadable") << text;
        EXPECT_EQ(ThereAndBack<Color>(text), "unreadable") << text;
    }
}

} // namespace
} // namespace engine
