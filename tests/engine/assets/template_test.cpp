/*
 * Turns XML into trees of objects and checks what arrives in them: fields filled by name,
 * references found by path, events tied to operations, and templates used inside others. The
 * components Tag and Counter exist only for this and leave notes, so a test can see which hooks
 * and operations ran and in which order. Most tests go through Make, which writes, loads and
 * copies a template. Those about mistakes and positions use TemplateReader directly, since it
 * lists the problems it met.
 */
#include "engine/assets/template.h"

#include <gmock/gmock.h>

#include "engine/assets/template_reader.h"
#include "engine/core/rectangle.h"
#include "engine/core/scene.h"
#include "tests/engine/assets/content_folder.h"
#include "tests/harness/engine_test.h"

namespace shop {

using namespace engine;

// A plain struct as an element of a list, not a component, which is why FIELDS gets void in place
// of a base class. Each <prices> element in the XML adds one to Counter::prices.
struct Price
{
    FIELDS(Price, void, amount, label)
    int amount = 0;
    Ref<Object> label;
};

class Tag : public Component
{
    FIELDS(Tag, Component, text, tapped)
public:
    std::string text;
    Action<int> tapped;
};

// The names in FIELDS are the attributes and elements that the XML may set, and those in ACTIONS
// are what an event can call by name.
class Counter : public Component
{
    FIELDS(Counter, Component, title, tags, prices, color, size)
    ACTIONS(Buy, Close)
public:
    void Buy(int item, const std::string& how) { Note("bought " + std::to_string(item) + " " + how); }
    void Close(int item) { Note("closed " + std::to_string(item)); }

    Ref<Tag> title;
    std::vector<Ref<Tag>> tags;
    std::vector<Price> prices;
    Color color;
    Vec2 size{0};

protected:
    // The note includes the text of another object's component, so it shows whether references and
    // fields were already in place when the hook ran.
    void Created() override { Note(title ? "created with " + title->text : "created"); }
};

// Registration lets the reader find a class by its element name. An unknown name is reported, as
// with Nonsense below.
REGISTER_TYPE(Tag);
REGISTER_TYPE(Counter);

} // namespace shop

namespace engine {
namespace {

using shop::Counter;
using shop::Tag;

class TemplateTest : public EngineTest
{
protected:
    TemplateTest() { Assets::AddFolder(folder.Path()); }

    // Writes the text under the given name, loads it as a template and returns a new copy. The
    // result of Load is used unchecked, so the text has to be a readable template.
    Object& Make(const char* text, const char* name = "Shop")
    {
        folder.Write(std::string(name) + ".xml", text);
        return Assets::Load<Template>(name)->Instantiate();
    }

    ContentFolder folder;
};

TEST_F(TemplateTest, CopiesAreBoundBeforeTheirHooksRun)
{
    // The title has no attribute here, so it is bound to the object that bears the field's name,
    // even two levels down. The empty tags attribute keeps that list empty.
    Object& copy = Make(R"xml(<object name="Shop">
                             <Counter color="#FF0000" size="3 4" tags=""/>
                             <object name="head"><object name="title"><Tag text="Sale"/></object></object>
                           </object>)xml");
    EXPECT_EQ(copy.Name(), "Shop(Clone)");
    EXPECT_EQ(copy.Get<Counter>()->color, Color(1, 0, 0, 1));
    EXPECT_EQ(copy.Get<Counter>()->size, Vec2(3, 4));
    EXPECT_EQ(&copy.Get<Counter>()->title->Owner(), copy.Find("head/title").Get());

    // The prefix and the foreign extension still lead to Shop.xml. The copy must refer to its own
    // title and not to that of the first copy, under which it is placed.
    Object& second = Assets::Load<Template>("Assets/Shop.prefab")->Instantiate(copy, false);
    EXPECT_EQ(&second.Get<Counter>()->title->Owner(), second.Find("head/title").Get());
    EXPECT_FALSE(second.IsActive());
    // Created has run for both copies, although the second is inactive.
    EXPECT_EQ(TakeNotes(), "created with Sale created with Sale");
}

TEST_F(TemplateTest, PathsListsAndNestedFieldsAreFilled)
{
    // Paths start at the object that bears the Counter and may point to objects further down in
    // the text. A list is split at commas, and repeated elements are appended in order.
    Object& copy = Make(R"xml(<object>
                             <Counter title="a/b" tags="a, a/b">
                               <prices amount="3" label="a"/>
                               <prices amount="5" label="a/b"/>
                             </Counter>
                             <object name="a"><Tag/><object name="b"><Tag/></object></object>
                           </object>)xml");
    auto counter = copy.Get<Counter>();
    EXPECT_EQ(counter->title->Name(), "b");
    ASSERT_EQ(counter->tags.size(), 2u);
    EXPECT_EQ(counter->tags[1]->Name(), "b");
    ASSERT_EQ(counter->prices.size(), 2u);
    EXPECT_EQ(counter->prices[1].amount, 5);
    EXPECT_EQ(counter->prices[1].label, copy.Find("a/b"));
}

TEST_F(TemplateTest, AListFindsTheChildrenOfWhatBearsItsName)
{
    // Without a tags attribute the list takes the Tag of each child below the object called
    // "tags", in their order.
    Object& copy = Make(R"xml(<object><Counter title=""/>
                             <object name="tags"><object><Tag text="1"/></object><object><Tag text="2"/></object></object>
                           </object>)xml");
    ASSERT_EQ(copy.Get<Counter>()->tags.size(), 2u);
    EXPECT_EQ(copy.Get<Counter>()->tags[1]->text, "2");
}

TEST_F(TemplateTest, EventsCallTheNearestOperationAboveWithFixedOrTheirOwnArguments)
{
    // Both events are fired with 7. "Buy(3, coins)" brings its own arguments and ignores it, while
    // "Close" without brackets passes it on. The operations belong to the Counter on the object
    // above.
    Object& copy = Make(R"xml(<object><Counter title="" tags=""/>
                             <object name="fixed"><Tag tapped="Buy(3, coins)"/></object>
                             <object name="own"><Tag tapped="Close"/></object>
                           </object>)xml");
    // Takes away the note that Created left, so that only the operations are compared.
    TakeNotes();
    copy.Find("fixed")->Get<Tag>()->tapped(7);
    copy.Find("own")->Get<Tag>()->tapped(7);
    EXPECT_EQ(TakeNotes(), "bought 3 coins closed 7");
}

TEST_F(TemplateTest, AUsedTemplateIsChangedAndExtendedWhereItStands)
{
    // Nothing in this part can do Close. It is found only where the part is used, below an object
    // with a Counter.
    folder.Write("Parts/Label.xml", R"xml(<object name="label" size="10 20">
                                            <object name="inner"><Tag text="old" tapped="Close"/></object>
                                          </object>)xml");
    // A plain text attribute reaches the Tag inside the part, inner.text names the object it is
    // meant for, and pos applies to the root of the part. Inside the third use, "inner" and its
    // Tag already exist and are changed, while "more" is new and is added, which makes two
    // children.
    Object& copy = Make(R"xml(<object><Counter title="inner" tags=""/>
                             <use template="Parts/Label" text="new" pos="1 2"/>
                             <use template="Parts/Label" name="third" inner.text="third"/>
                             <use template="Parts/Label" name="second">
                               <object name="inner"><Tag text="other" tapped="Buy(1, x)"/></object>
                               <object name="more"/>
                             </use>
                           </object>)xml");
    TakeNotes();
    auto first = copy.Find("label/inner")->Get<Tag>(), second = copy.Find("second/inner")->Get<Tag>();
    EXPECT_EQ(first->text, "new");
    EXPECT_EQ(second->text, "other");
    EXPECT_EQ(copy.Find("third/inner")->Get<Tag>()->text, "third");
    EXPECT_EQ(copy.Find("label")->Rect()->Position(), Vec2(1, 2));
    EXPECT_EQ(copy.Find("label")->Rect()->Size(), Vec2(10, 20));
    EXPECT_EQ(copy.Find("second")->ChildCount(), 2);
    EXPECT_EQ(copy.Find("second/inner")->GetAll<Tag>().size(), 1u);
    first->tapped(4);
    second->tapped(4);
    EXPECT_EQ(TakeNotes(), "closed 4 bought 1 x");
}

TEST_F(TemplateTest, WhatMakesNoSenseIsReportedWithFileAndLine)
{
    TemplateReader reader;
    // The reader goes on after a mistake and collects them all, with lines counted from 1. The
    // title is reported because it is neither given nor found, whereas title="" in other tests
    // leaves it empty on purpose.
    reader.Read("UI/Bad", R"xml(<object colour="red" pos="x">
  <Counter tags="nowhere" price="3"/>
  <Nonsense/>
  <Tag tapped="Fly(2)"/>
  <use template="Nothing"/>
</object>)xml");
    EXPECT_THAT(reader.Problems(), testing::UnorderedElementsAre("UI/Bad.xml:1: pos=\"x\" makes no sense",
                                                                 "UI/Bad.xml:1: an object has no \"colour\"",
                                                                 "UI/Bad.xml:2: Counter has no field \"price\"",
                                                                 "UI/Bad.xml:3: no component class is called Nonsense",
                                                                 "UI/Bad.xml:5: there is no template \"Nothing\"",
                                                                 "UI/Bad.xml:2: nothing fitting lies at nowhere",
                                                                 "UI/Bad.xml:2: title of Counter stays empty"));
    // An event without a receiver is listed apart from the problems, since the template may later
    // be used below an object that has the operation.
    EXPECT_THAT(reader.OpenEvents(), testing::ElementsAre("UI/Bad.xml:4: nobody above can Fly(2)"));
}

TEST_F(TemplateTest, AnythingInAnotherEncodingIsAFaultInItsFirstLine)
{
    // This is UTF-16: a byte order mark of 2 bytes, then 5 characters of 2 bytes each, 12 in all.
    // The length must be given, or the string would end at the first zero byte.
    std::string text("\xFF\xFE<\0a\0 \0=\0\n\0", 12);
    TemplateReader reader;
    EXPECT_TRUE(reader.Read("Odd", text).empty());
    EXPECT_THAT(reader.Problems(), testing::Contains(testing::StartsWith("Odd.xml:1: ")));
}

TEST_F(TemplateTest, TemplatesThatUseEachOtherAreRefused)
{
    folder.Write("A.xml", R"xml(<use template="B"/>)xml");
    folder.Write("B.xml", R"xml(<object><use template="A"/></object>)xml");
    TemplateReader reader;
    // The path is C, A, B and then A again. It is reported once, in B.xml, where the use that
    // closes the circle stands.
    reader.Read("C", R"xml(<use template="A"/>)xml");
    EXPECT_THAT(reader.Problems(), testing::ElementsAre("B.xml:1: the template contains itself"));
}

TEST_F(TemplateTest, InterfaceElementsHangWhereTheirAnchorsSay)
{
    struct Case
    {
        const char* attributes;
        Box box; // from the upper left of a parent of 100 x 200
    };
    // The parent's pivot is its upper left corner, so y runs from 0 down to -200, and a box is
    // given by its lower left corner. In the first case the right edge lies at 100 - 12 = 88 and x
    // is 88 - 20 = 68. The top is at -12, so y is -22. Margins count left, top, right, bottom: the
    // width is 100 - 1 - 3 = 96 and the height 200 - 2 - 4 = 194. Without attributes the box
    // measures 100 x 100 around the parent's centre.
    for (Case c : {Case{"anchor='top right' pos='-12 -12' size='20 10'", {68, -22, 20, 10}},
                   Case{"anchor='stretch bottom' size='-20 30' pos='0 5'", {10, -195, 80, 30}},
                   Case{"rect='stretch' margins='1 2 3 4'", {1, -196, 96, 194}},
                   Case{"anchor='0.5 0.5 1 1' size='0'", {50, -100, 50, 100}},
                   Case{"anchor='left' size='10' pivot='0.5'", {-5, -105, 10, 10}}, Case{"", {0, -150, 100, 100}}}) {
        TemplateReader reader;
        auto trees =
            reader.Read("", Format("<object size='100 200' pivot='0 1'><object name='e' {}/></object>", c.attributes));
        EXPECT_TRUE(reader.Problems().empty());
        Object& tree = Object::Wake(std::move(trees.front()));
        Box box = tree.Find("e")->Rect()->BoundsIn(*tree.Rect());
        EXPECT_EQ(box, c.box) << c.attributes << ": " << box.x << " " << box.y << " " << box.width << " " << box.height;
    }
}

TEST_F(TemplateTest, WhatIsMirroredKeepsItsDepth)
{
    // A single number scales all three axes, but two numbers set only x and y. The depth stays 1
    // and is not mirrored along.
    Object& copy = Make(R"xml(<object scale="2"><object name="mirrored" scale="-1 1"/></object>)xml");
    EXPECT_EQ(copy.LocalScale(), Vec3(2));
    EXPECT_EQ(copy.Find("mirrored")->LocalScale(), Vec3(-1, 1, 1));
}

TEST_F(TemplateTest, ASceneFileHasSeveralRoots)
{
    folder.Write("Scenes/Home.xml",
                 R"xml(<scene><object name="one"/><object name="two"><Tag text="x"/></object></scene>)xml");
    Scenes::Load("Assets/Scenes/Home.xml");
    // Loading takes effect with a step. One is enough here, as this scene has no pictures to wait
    // for.
    Step();
    ASSERT_TRUE(Scenes::IsLoaded("Assets/Scenes/Home.xml"));
    EXPECT_EQ(Scenes::Active().Roots().size(), 2u);
    EXPECT_EQ(Scenes::Active().Root("two")->Get<Tag>()->text, "x");
}

} // namespace
} // namespace engine
