/*
 * Checks what Object::Clone does with fields, references, events and rectangles. References and
 * events that point into the copied tree must point to the matching parts of the copy, while those
 * to the outside stay as they are. ShopCard holds one of each kind, and its Created hook notes
 * where its icon sits, which shows that fields are bound before hooks run.
 */
#include "engine/core/error.h"
#include "engine/core/fields.h"
#include "engine/core/rectangle.h"
#include "tests/harness/engine_test.h"

namespace engine {

struct ShopCard : Component
{
    FIELDS(ShopCard, void, title, icon, outside, buttons, press)
    ACTIONS(Press)
    void Press() { Note(Name() + " pressed"); }

    std::string title;
    Ref<Object> icon, outside;
    std::vector<Ref<ShopCard>> buttons;
    Action<> press, fixed;

protected:
    void Created() override { Note(icon ? icon->Parent()->Name() : "-"); }
};
REGISTER_TYPE(ShopCard);

struct Unregistered : Component
{
};

namespace {

using ObjectCopyTest = EngineTest;

TEST_F(ObjectCopyTest, ReferencesAndEventsWithinTheTreePointIntoTheCopy)
{
    Object& shop = Object::Create("shop");
    Object& original = shop.AddChild("card");
    Object& icon = original.AddChild("icon");
    ShopCard& card = *original.Add<ShopCard>();
    ShopCard& button = *icon.Add<ShopCard>();
    card.title = "Hat";
    card.icon = icon;
    card.outside = shop;
    card.buttons = {button, card};
    // One event is bound in code and the other, below, is set as a description of target, type and
    // operation. Both forms must be redirected to the copy.
    card.press = Bind(&button, &ShopCard::Press);
    auto& type = TypeOf<ShopCard>();
    static_cast<const EventType&>(type.FindField("press")->type)
        .Set(&button.press, {.target = card, .type = &type, .operation = type.FindOperation("Press")});
    original.SetLocalPosition({4, 5, 6});
    // Drops the notes that the Created hooks of the originals have left.
    TakeNotes();

    Object& copy = original.Clone(shop);
    EXPECT_EQ(TakeNotes(), "card(Clone) -"); // the copy's fields are bound before its hooks run
    Ref<ShopCard> twin = copy.Get<ShopCard>();
    EXPECT_EQ(twin->title, "Hat");
    EXPECT_EQ(twin->icon, copy.Child(0));
    EXPECT_EQ(twin->outside, &shop);
    EXPECT_EQ(twin->buttons.at(0), copy.Child(0)->Get<ShopCard>());
    // The card refers to itself, so the copy must refer to itself too and not to the original.
    EXPECT_EQ(twin->buttons.at(1), twin);
    EXPECT_EQ(copy.LocalPosition(), Vec3(4, 5, 6));

    // The copied icon has the same name as the original, so the originals are renamed to show
    // whose Press is called.
    original.SetName("original");
    icon.SetName("original icon");
    twin->press();
    twin->buttons[0]->press();
    EXPECT_EQ(TakeNotes(), "icon pressed card(Clone) pressed");
}

TEST_F(ObjectCopyTest, ARectangleKeepsItsAnchorsInAParentOfAnotherSize)
{
    Object& small = Object::Create("small");
    Object& large = Object::Create("large");
    small.Add<Rectangle>()->SetSize({100, 100});
    large.Add<Rectangle>()->SetSize({300, 200});
    small.AddChild("bar").Add<Rectangle>()->Stretch({10, 20, 10, 20});
    // The margins stay and the size follows: 300 - 10 - 10 = 280 and 200 - 20 - 20 = 160, where
    // the original measures 80 by 60.
    EXPECT_EQ(small.Child(0)->Clone(large).Rect()->Size(), Vec2(280, 160));
}

TEST_F(ObjectCopyTest, AComponentThatCantBeMadeByNameIsNamed)
{
    Object& object = Object::Create("object");
    // This type is never given to REGISTER_TYPE, so Clone can't make one and has to throw.
    object.Add<Unregistered>();
    EXPECT_THROW(object.Clone(), Error);
}

} // namespace
} // namespace engine
