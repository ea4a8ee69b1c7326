/*
 * Checks that one clothing item shows its price, stars and ownership from the fields it is given.
 * Setting a field alone isn't enough for the display: Show is called after each change and turns
 * the fields into visible images and text.
 */
#include "game/dressup/spare/dress_item_display.h"

#include "engine/assets/template.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

TEST_F(DressingFixture, APieceShowsWhatItIsTold)
{
    // A small stand-alone layout with the child names that the test looks up. The picture starts
    // tilted by 30 degrees and with a rotating component.
    Write("Piece.xml", R"(<object rect="stretch"><DressItemDisplay/>
        <object name="ItemImage" rotation="30"><Image/><UIRotate/></object>
        <object name="ItemPriceImage"><Image/></object><object name="OwnedImage"><Image/></object>
        <object name="ItemPriceText"><Text/></object>
        <object name="StartImages"><object name="1"><Image/></object><object name="2"><Image/></object>
          <object name="3"><Image/></object></object></object>)");
    auto piece = Assets::Load<Template>("Piece")->Instantiate<DressItemDisplay>();
    auto isSeen = [&](std::string_view name) { return piece->Find(name)->Get<Image>()->IsEnabled(); };
    Sprite picture;
    piece->ItemSprite = &picture;
    piece->Price = 250;
    piece->StarLevel = 3;
    piece->Show();
    Step();
    EXPECT_EQ(piece->Find("ItemPriceText")->Get<Text>()->GetText(), "250");
    EXPECT_TRUE(isSeen("ItemPriceImage") && !isSeen("OwnedImage"));
    // Level 3 lights image 2 but not image 3.
    EXPECT_TRUE(isSeen("StartImages/2") && !isSeen("StartImages/3"));
    // Once a real picture is shown, the rotation is gone and the tilt is back at 0.
    EXPECT_FALSE(piece->Find("ItemImage")->Get("UIRotate"));
    EXPECT_EQ(piece->Find("ItemImage")->LocalAngles().z, 0);

    // Being owned swaps the price image for the owned mark.
    piece->Owned = true;
    piece->Show();
    EXPECT_TRUE(!isSeen("ItemPriceImage") && isSeen("OwnedImage"));
}

} // namespace
} // namespace NerioGame
