/*
 * Builds small boards from text and checks what is drawn around and beneath the pieces: the frame,
 * passages, floor, lotion, adobes and the camera's view size. Play sets up a level whose rows run
 * downwards and whose cells are numbered row by row, so with three columns cell 4 is the middle of
 * the second row. The tests then read names, sizes and places from the objects on the board. The
 * frame tests find their objects with Outline, and ShownBelow tells which parts of a frame or a
 * floor are switched on.
 */
#include "engine/render/screen.h"
#include "game/match3/pieces/surface.h"
#include "game/match3/pieces/teleport.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// What lies around, under and over the pieces
class SurroundingsTest : public BoardTest
{
protected:
    // Parts that are shown below an object, by name
    static std::string ShownBelow(const Object& object)
    {
        // Looks at direct children only, and at their own switch, so a part counts even if its
        // parent is off. The names come in the order of the children, which the expected texts
        // must follow.
        std::string names;
        for (Object* part : object.Children()) {
            if (part->IsActiveItself()) names += (names.empty() ? "" : " ") + part->Name();
        }
        return names;
    }
    // The part of the frame that lies at this cell
    Ref<Object> Outline(int x, int y) const
    {
        // Cells lie 1 apart, so a radius of 0.3 can't catch the outline of a neighbour. Null means
        // that no frame lies at the cell.
        for (Object* outline : board->tilePool->bgOutlinePool->Owner().Children()) {
            if (outline->IsActive() && distance(Vec2(outline->Position()), Vec2(board->PositionOf(x, y))) < 0.3f)
                return outline;
        }
        return nullptr;
    }
    // The length and the place of an upright edge. A cell is 1 long.
    static Vec2 Upright(const Object& outline, std::string_view edge)
    {
        Ref<Object> object = outline.Find(edge);
        return {object->Get<SpriteRenderer>()->Size().y, object->LocalPosition().y};
    }
    static void ExpectNear(Vec2 a, Vec2 b)
    {
        EXPECT_NEAR(a.x, b.x, 1e-5);
        EXPECT_NEAR(a.y, b.y, 1e-5);
    }
};

TEST_F(SurroundingsTest, TheFrameRunsAroundTheField)
{
    Play({"R Y G", "B P O", "R Y G"});
    // The middle cell has filled neighbours on all sides, so no part of the frame lies there.
    EXPECT_FALSE(Outline(1, 1));
    EXPECT_EQ(ShownBelow(*Outline(0, 0)), "outlineLeft outlineTop cornerLeftTop");
    EXPECT_EQ(ShownBelow(*Outline(1, 2)), "outlineBottom");
    ExpectNear(Upright(*Outline(0, 1), "outlineLeft"), {1.28f, 0});
}

TEST_F(SurroundingsTest, ALoneCellHasAllOfIt)
{
    Play({"R"});
    EXPECT_EQ(ShownBelow(*Outline(0, 0)), "outlineLeft outlineRight outlineTop outlineBottom cornerLeftTop "
                                          "cornerRightTop cornerLeftBottom cornerRightBottom");
    // With both ends open the edge is 1.2 long, against 1.28 in the middle of a straight side.
    ExpectNear(Upright(*Outline(0, 0), "outlineLeft"), {0.92f + 0.28f, 0});
    EXPECT_NEAR(Outline(0, 0)->Find("outlineTop")->LocalPosition().y, 0.7f + 0.14f, 1e-5);
}

TEST_F(SurroundingsTest, BesideAHoleTheFrameTurnsInwards)
{
    Play({"R Y", "# G", "B P"});
    auto beside = Outline(1, 1);
    // The hole is to the left of this cell, between two filled cells, so the edge shrinks to 0.4.
    ExpectNear(Upright(*beside, "outlineLeft"), {0.68f - 0.28f, 0});
    EXPECT_EQ(ShownBelow(*Outline(0, 0)), "outlineLeft outlineTop outlineBottom cornerLeftTop cornerLeftBottom "
                                          "cornerFillRightBottom cornerRightBottom");
}

TEST_F(SurroundingsTest, BothEndsOfAPassageHaveOneColour)
{
    Play({"R+To4 R+To4 R+To5", "R R R+To3"});
    auto& colors = TeleportColorProvider::Instance();
    auto picture = [&](int cell, bool first) {
        return colors.GetTeleportSprite(*board->level->tiles[cell], cell, first)->name;
    };
    // Cells 0 and 1 both lead to 4 and share its blue. Cell 5 ends the passage from 2 and begins
    // the one to 3, so it has two pictures: `first` picks the arriving green, and false the
    // leaving orange.
    const std::tuple<int, bool, std::string_view> ends[] = {
        {0, true, "PassFromBlue"}, {1, true, "PassFromBlue"},    {4, true, "PassToBlue"},  {2, true, "PassFromGreen"},
        {5, true, "PassToGreen"},  {5, false, "PassFromOrange"}, {3, true, "PassToOrange"}};
    for (auto& [cell, first, name] : ends) EXPECT_TRUE(picture(cell, first).ends_with(name)) << picture(cell, first);
}

TEST_F(SurroundingsTest, ColoursOfPassagesComeRoundAgain)
{
    auto& colors = TeleportColorProvider::Instance();
    // The provider is a shared instance, so colours handed out before would shift the count.
    colors.Reset();
    for (int i = 0; i < 10; ++i) EXPECT_EQ(colors.NextColor(), static_cast<TeleportColor>(i));
    EXPECT_EQ(colors.NextColor(), TeleportColor::Blue);
}

TEST_F(SurroundingsTest, FloorIsDrawnAsOneSurface)
{
    Play({"R"});
    auto floor = board->tilePool->floorPool->Take<Floor>(Vec3(0));
    Object& parts = floor->pieces->Owner();
    floor->SetAroundFloorState({});
    EXPECT_EQ(ShownBelow(parts), "");
    // Two starts of the same spread must end in one callback, which comes between 0.28 s and 0.33
    // s.
    int spread = 0;
    for (int i = 0; i < 2; ++i) floor->PlayExtendAnim(true, Bind(this, [&spread] { ++spread; }));
    Run(0.28);
    EXPECT_EQ(spread, 0);
    Run(0.05);
    EXPECT_EQ(spread, 1);
    // The same empty state that showed nothing before the spread now shows the four corners.
    floor->SetAroundFloorState({});
    EXPECT_EQ(ShownBelow(parts), "leftTopObj rightTopObj leftBottomObj rightBottomObj");
    floor->SetAroundFloorState({true, true, true, true, true, true, true, true});
    EXPECT_EQ(ShownBelow(parts), "middleObj");
}

TEST_F(SurroundingsTest, LotionReachesHigherInTheTopRow)
{
    Play({"R+Lotion", "G", "B+Lotion"});
    auto height = [this](int index) { return As<Lotion>(board->lotions[index])->pieces->topObj->Size().y; };
    EXPECT_FLOAT_EQ(height(0), 2 * As<Lotion>(board->lotions[0])->topScale);
    EXPECT_FLOAT_EQ(height(2), 0.64f);
}

TEST_F(SurroundingsTest, AdobesInAColumnAreOneWall)
{
    Play({"R+Adobe G", "B+Adobe .", "Y+Adobe P+Adobe"});
    auto picture = [this](int index) { return board->adobes[index]->mainSprite; };
    // Column 0 holds cells 0, 2 and 4, whose pictures count from the bottom up. Cell 5 has no
    // adobe above it, so it takes the top picture too.
    const std::pair<int, std::string_view> pictures[] = {{0, "Adobe3"}, {2, "Adobe2"}, {4, "Adobe1"}, {5, "Adobe3"}};
    for (auto& [index, name] : pictures) EXPECT_TRUE(picture(index)->GetSprite()->name.ends_with(name)) << index;
    EXPECT_EQ(picture(5)->Owner().LocalScale(), Vec3(1.05f, 1.1f, 1)) << "its top is seen";
    // A picture one cell high, stretched to 1.1, would stick out by 0.05 above and below. Raised
    // by 0.05, it ends level with the cell's lower edge.
    EXPECT_FLOAT_EQ(picture(5)->Owner().Position().y, board->PositionOf(5).y + 0.05f);
}

TEST_F(SurroundingsTest, TheCameraShowsTheWholeBoard)
{
    struct Case
    {
        int screenHeight, columns, rows; // the screen is 100 wide
        float size;
    };
    const Case cases[] = {{220, 9, 9, 5.92f * 2.2f}, {220, 8, 9, 11 * 1.1f},   {178, 7, 9, 10.6f},
                          {178, 7, 10, 11},          {178, 7, 12, 11 * 1.04f}, {220, 10, 9, 6.56f * 2.2f}};
    for (auto& each : cases) {
        // Set before the level is built, so that the camera is fitted to this screen. Nine columns
        // on 100 x 220 need 5.92 * 2.2 = 13.024.
        Screen::SetSize(100, each.screenHeight);
        std::string row;
        for (int x = 0; x < each.columns; ++x) row += "R ";
        Play(LevelOf(Rows(each.rows, row)));
        EXPECT_NEAR(board->mainCamera->viewSize, each.size, 1e-3) << each.columns << " x " << each.rows;
    }
}

} // namespace MatchGame::Tests
