/*
 * Lays out small boards, asks for gravity and checks where the pieces end, how long they take and
 * what happens when requests overlap. ApplyGravity only asks: a later frame moves the pieces in
 * the grid at once, and what is seen follows along a TilePath. So Shown and At tell where a piece
 * belongs, while PathOf and the objects' positions tell how far its fall has come. Settle lets the
 * falls run out before a final board is compared. The tests near the end draw their boards from a
 * seed, so that a failure can be repeated.
 */
#include <algorithm>

#include "engine/core/frame.h"
#include "engine/core/random.h"
#include "game/match3/board/tile_path.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/candy.h"
#include "game/match3/refill/step_target.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

class GravityTest : public BoardTest
{
protected:
    void ExpectRest(const Rows& after)
    {
        board->ApplyGravity();
        Settle();
        EXPECT_EQ(Shown(), after);
    }
    void Clear(int x, int y) { board->TakeOff(At(x, y)); }
    static bool Lies(const Object& object, Vec3 at) { return glm::distance(object.Position(), at) < 1e-5f; }
    // The entry is used without a check, so the tile must already have been given a path by a
    // fall.
    const TilePath& PathOf(const Ref<Tile>& tile) { return **board->tilePathDic.Find(tile.Get()); }

    // In frames of a millisecond
    template<class Condition> int MillisecondsUntil(Condition holds)
    {
        int passed = 0;
        // Asks before each frame, so it returns 0 for what holds already. The limit of 5000 turns
        // a fall that never ends into a wrong number instead of a test that hangs.
        for (; !holds() && passed < 5000; ++passed) Frame::Step(0.001);
        return passed;
    }
    int Warnings() const { return warnings; }
    void CountWarnings() { Log::Listen(Bind(this, &GravityTest::OnLine)); }

private:
    // The comparison adds 1 for a warning and 0 for a line of another level.
    void OnLine(const LogLine& line) { warnings += line.level == LogLevel::Warning; }
    int warnings = 0;
};

// A board as it is laid out and as it comes to rest. Shown leaves out the marks behind a plus
// sign, so "R+Bottom" in before is a plain "R" in after.
struct Rest
{
    std::string name;
    Rows before, after;
};

TEST_F(GravityTest, PiecesComeToRestWhereTheBoardLetsThem)
{
    // The number after To is the index of the cell where a passage ends, counted row by row: To2
    // on a board two wide is the left cell of the second row. In "through a passage that leads up"
    // R goes from the lower right to index 0 and then falls one cell. In "beside the end of a
    // passage" index 3 is the cell under R, which is kept free for the passage, so R goes aslant
    // to the next one.
    const Rest cases[] = {
        {"straight down", {"R G", ". .", ". B"}, {". .", ". G", "R B"}},
        {"aslant, first to the left", {". R .", ". B ."}, {". . .", "R B ."}},
        {"not where something else will fall", {"G .", ". R", ". B"}, {". .", ". R", "G B"}},
        {"below something that stays", {"Snow R", ". B"}, {"Snow .", "R B"}},
        {"below a vine that holds its piece", {"G+Vine R", ". B"}, {"G .", "R B"}},
        {"held by a vine", {"R+Vine2", "."}, {"R", "."}},
        {"held by a curtain", {"R+Curtain", "."}, {"R", "."}},
        {"on a curtain, not even aslant", {"R .", ".+Curtain ."}, {"R .", ". ."}},
        {"on a wall", {"R+Bottom .", ". ."}, {"R .", ". ."}},
        {"on a wall of the cell below", {"R .", ".+Top ."}, {"R .", ". ."}},
        {"beside a passage with a wall over it", {"R . .", ".+Top+To5 . ."}, {". . .", ". R ."}},
        {"not through a wall at the side", {". R .", ".+Right B ."}, {". . .", ". B R"}},
        {"through a passage that leads up", {". .", ". R+To0"}, {". .", "R ."}},
        {"before a passage whose end is taken", {"R+To1 Snow", ". ."}, {"R Snow", ". ."}},
        {"below a passage, which lets nothing down", {"G R+To2", "B ."}, {". R", "B G"}},
        {"beside the end of a passage", {"R . Snow+To3", ". . ."}, {". . Snow", ". R ."}},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.name);
        Play(each.before);
        ExpectRest(each.after);
    }
}

// No piece can fall through a hole. So the cell below it is fed by its upper left neighbour, whose column the
// generators fill.
TEST_F(GravityTest, ACellUnderAHoleIsFedAslantInItsOwnTime)
{
    Play({"R G B", "Y # P", "O R G", "B R Y"}, {.refills = true});
    Clear(1, 2);
    Ref<Tile> feeding = At(0, 1);
    board->ApplyGravity();
    EXPECT_EQ(TextOf(At(1, 2)), ".") << "asking alone moves nothing";
    Frame::Step(0.001);
    // The grid already has the piece in its new cell, while its picture still has the whole way to
    // go.
    ASSERT_EQ(At(1, 2), feeding);
    EXPECT_EQ(PathOf(feeding).path.front().direction, MoveDirection::DownRight);
    // A step aslant takes 1.7 times as long as a first step straight down: 0.1728 s, which is over
    // in the 173rd frame.
    EXPECT_EQ(MillisecondsUntil([&] { return PathOf(feeding).isFinish; }), 173); // 1.22 / 12 * 1.7 s
    Settle();
    EXPECT_EQ(TextOf(At(0, 1)), "R");
    EXPECT_TRUE(Is<Candy>(At(0, 0)));
}

TEST_F(GravityTest, FallsGetFasterAndMayGrowOnTheWay)
{
    Play({"R", ".", ".", "Snow", "."});
    Ref<Tile> candy = At(0, 0);
    board->ApplyGravity();
    Frame::Step(0.001);
    MillisecondsUntil([&] { return PathOf(candy).currentIndex == 1; });
    // The snow goes while the candy is on its second step. The new request has to lengthen the
    // path it is on, from two steps to four, and not begin a new one at the first speed.
    Clear(0, 3);
    board->ApplyGravity();
    int rest = MillisecondsUntil([&] { return PathOf(candy).isFinish; });
    EXPECT_EQ(TextOf(At(0, 4)), "R");
    EXPECT_EQ(PathOf(candy).path.size(), 4u);
    // The divisor grows by 3 with each step, so the three steps left take about 207 ms. Starting
    // afresh at 12 would take longer than the margin allows.
    EXPECT_NEAR(rest, 1000 * 1.22 * (1 / 15.0 + 1 / 18.0 + 1 / 21.0), 20); // the first step took 1.22 / 12 s
}

TEST_F(GravityTest, NewPiecesComeOneAfterTheOther)
{
    Play({".", ".", "."}, {.refills = true});
    board->ApplyGravity();
    Frame::Step(0.001);
    std::vector<int> shown;
    // All three are in the grid after one frame, but hidden until it is their turn, the lowest one
    // first.
    for (int y = 2; y >= 0; --y) {
        ASSERT_TRUE(At(0, y));
        EXPECT_EQ(At(0, y)->Owner().IsActive(), false) << y;
    }
    int passed = 0;
    for (int y = 2; y >= 0; --y) {
        passed += MillisecondsUntil([&] { return At(0, y)->Owner().IsActive(); });
        shown.push_back(passed);
    }
    // One step is 101.7 ms and two are 203.3 ms, and each piece appears in the first whole frame
    // after that.
    EXPECT_EQ(shown, (std::vector{1, 102, 204})); // a step takes 1.22 / 12 s
}

// The upper generator makes the piece. The lower one waits for it.
TEST_F(GravityTest, OfTwoGeneratorsInAColumnTheUpperOneWorks)
{
    Play({".+Generator", ".+Generator", "."});
    board->ApplyGravity();
    Settle();
    for (int y = 0; y < 3; ++y) {
        ASSERT_TRUE(At(0, y));
        // The step into the top cell counts too, so the lowest piece has taken three. Made by the
        // lower generator it would have only two.
        EXPECT_EQ(PathOf(At(0, y)).path.size(), y + 1u);
    }
}

TEST_F(GravityTest, LockedPiecesStay)
{
    Play({"R", ".", "."});
    At(0, 0)->lockGravity = true;
    ExpectRest({"R", ".", "."});
    At(0, 0)->lockGravity = false;
    ExpectRest({".", ".", "R"});
}

TEST_F(GravityTest, ASettleWaitsForBlasts)
{
    Play({"R", "."});
    // Keeps the board busy until End. The request made meanwhile is not lost: the piece falls
    // afterwards without a second ApplyGravity.
    Busy blasting = board->Hold(Flag::StripedBombExplode);
    board->ApplyGravity();
    Run(1);
    EXPECT_EQ(Shown(), (Rows{"R", "."}));
    blasting.End();
    Settle();
    EXPECT_EQ(Shown(), (Rows{".", "R"}));
}

TEST_F(GravityTest, ARequestDuringAFallMovesPiecesAtOnceAndBringsOneMore)
{
    Play({"R G", ". Snow", ". .", ". ."});
    board->ApplyGravity();
    // R is on its way for three frames when the snow that held G's column is cleared.
    Step(3);
    Clear(1, 1);
    board->ApplyGravity();
    Step();
    EXPECT_EQ(Shown(), (Rows{". .", ". .", ". .", "R G"}));
    // The second request has moved G in the grid already, yet one more pass stays due until the
    // falls are over.
    EXPECT_TRUE(board->GetFlag(Flag::PendingDropTile));
    EXPECT_TRUE(board->GetFlag(Flag::OnRoundPlay));
    Settle();
    EXPECT_FALSE(board->GetFlags({Flag::PendingDropTile, Flag::OnRoundPlay, Flag::MatchCandy, Flag::DropTile}));
}

TEST_F(GravityTest, PassagesInARingEndWithOneWarning)
{
    // On the first board the lowest cell leads back to the top of its only column. On the second
    // the right column does so, and pieces get into it aslant from the left.
    const Rows rings[] = {{".", ".", "R+To0"}, {". .", "R .", "G .+To1"}};
    for (auto& ring : rings) {
        Play(ring);
        int before = Warnings();
        CountWarnings();
        for (int i = 0; i < 2; ++i) {
            board->ApplyGravity();
            Settle();
        }
        // The count runs on from ring to ring, hence the difference. Two requests on one board
        // give a single warning.
        EXPECT_EQ(Warnings(), before + 1);
        EXPECT_EQ(Count("R"), 1);
    }
}

TEST_F(GravityTest, ANewLevelInTheMiddleOfAFallIsAFreshOne)
{
    Play({"? ?", ". .", ". .", ". ."}, {.refills = true});
    board->ApplyGravity();
    Step(6);
    Play({"R .", ". G"});
    // Nobody has asked for gravity on the new board, so if R moved now, the old fall would be to
    // blame.
    Run(2);
    EXPECT_EQ(Shown(), (Rows{"R .", ". G"}));
    // Looks for what a broken off fall could leave behind: a piece still hidden, a picture shifted
    // within its tile, or a mask still switched on.
    for (auto& tile : board->tiles) {
        if (!tile) continue;
        EXPECT_TRUE(tile->Owner().IsActive());
        EXPECT_EQ(tile->mainTrans->LocalPosition(), Vec3(0));
        EXPECT_TRUE(Lies(tile->Owner(), board->PositionOf(tile->x, tile->y)));
        EXPECT_FALSE(tile->spriteMask->IsEnabled());
    }
    ExpectRest({". .", "R G"});
}

// --- Boxes of two by two fall as a whole.

struct BoxPart : SpecialBlock
{
    // A part can fall, but FallsWith ties it to its box, so gravity has to find room for all parts
    // together.
    bool IsFixed() const override { return false; }
    Ref<MultiTile> FallsWith() const override { return box; }
    Ref<MultiTile> box;
};

TEST_F(GravityTest, ABoxFallsOnlyWithBothItsSides)
{
    // The box takes the four cells at the upper left. The snow stands under its right half only,
    // and the left half has a free way down.
    Play({". . .", ". . .", ". Snow .", ". . ."});
    auto box = Object::Create("box").Add<MultiTile>();
    for (int x : {0, 1}) {
        for (int y : {0, 1}) {
            auto part = Object::Create("part").Add<BoxPart>();
            part->box = box;
            box->AddTile(part);
            board->SetTile(part, x, y);
        }
    }
    board->multiTiles.push_back(box);
    // Parts are added column by column, so the first two are the upper and the lower one of the
    // left side.
    auto rows = [&] { return std::pair(box->Tiles[0]->y, box->Tiles[1]->y); };

    board->ApplyGravity();
    Settle();
    EXPECT_EQ(rows(), std::pair(0, 1)) << "one side stands on snow";
    Clear(1, 2);
    board->ApplyGravity();
    Settle();
    EXPECT_EQ(rows(), std::pair(2, 3));
    // The box itself lies in the middle between its upper left and its lower right cell.
    EXPECT_TRUE(Lies(box->Owner(), (board->PositionOf(0, 2) + board->PositionOf(1, 3)) / 2.0f));
}

// --- Whatever the board

std::shared_ptr<CandyLevel> RandomLevel()
{
    // An entry that is listed more often is drawn more often: six of eleven are candies and two
    // are empty cells.
    const std::vector<std::string> pieces = {"?", "?", "?", "?", "?", "?", ".", ".", "Snow", "#", "Vase"};
    const std::vector<std::string> marks = {"+Vine", "+Top", "+Bottom", "+Left", "+Right", "+Generator"};
    Rows rows;
    int width = Random::Between(2, 9), height = Random::Between(2, 9);
    for (int y = 0; y < height; ++y) {
        std::string& row = rows.emplace_back();
        for (int x = 0; x < width; ++x) {
            std::string piece = Random::Pick(pieces);
            row += " " + piece;
            // Holes get no marks. Of the other cells 12 in a hundred get a wall, a vine or a
            // generator, and 3 in a hundred a passage to any index, so rings can arise.
            if (piece != "#" && Random::Range(0, 100) < 12) row += Random::Pick(marks);
            if (piece != "#" && Random::Range(0, 100) < 3)
                row += "+To" + std::to_string(Random::Range(0, width * height));
        }
    }
    return LevelOf(rows, {.refills = Random::Range(0, 4) > 0});
}

// Whether no piece can move any more, and no generator's cell is empty
bool IsSettled(MatchGameScene& board)
{
    StepTarget target(board);
    for (int y = 0; y < board.Height(); ++y) {
        for (int x = 0; x < board.Width(); ++x) {
            auto& cell = board.LevelTile(board.GetTileIndex(x, y));
            // An empty generator cell still has a piece to make, so the board is not at rest even
            // if nothing else can move.
            if (cell.isGenerator && !board.GetTile(x, y)) return false;
            // An index of 0 or more is a cell the piece could go to. A negative one means that it
            // stays.
            if (target.GetMoveDownIndex(x, y, true) >= 0) return false;
        }
    }
    return true;
}

TEST_F(GravityTest, AThousandRandomBoardsComeToRest)
{
    CountWarnings();
    for (int seed = 0; seed < 1000; ++seed) {
        SCOPED_TRACE(seed);
        // Seeded before RandomLevel, because the layout is drawn from the same numbers as the
        // candies.
        Random::Seed(seed);
        int before = Warnings();
        Play(RandomLevel());
        board->ApplyGravity();
        Settle();
        // A ring has no state of rest, so its warning counts as a proper end too.
        EXPECT_TRUE(IsSettled(*board) || Warnings() > before) << "no ring, and yet something could fall";
        if (HasFailure()) return;
    }
}

// With fast taps, the next fall begins while the last one is still shown.
TEST_F(GravityTest, PiecesNeverFallThroughOneAnother)
{
    double least = 1; // between a piece and the one above it
    auto measure = [&] {
        Ref<Tile> above;
        // The board is one cell wide, so the tiles come from top to bottom and each shown one is
        // compared with the last shown one above it. Hidden new pieces are left out, as they have
        // no place in the picture yet.
        for (auto& tile : board->tiles) {
            if (!tile || !tile->Owner().IsActive()) continue;
            if (above) least = std::min<double>(least, above->mainTrans->Position().y - tile->mainTrans->Position().y);
            above = tile;
        }
    };
    for (int seed = 0; seed < 100; ++seed) {
        Random::Seed(seed);
        Play(Rows(8, "?"), {.refills = true});
        for (int move = 0; move < 12; ++move) {
            int lowest = Random::Range(0, 8);
            // Clears up to three cells upwards from a random row. From row 0 or 1 the loop runs
            // past the top edge, so it relies on At finding nothing there.
            for (int y = lowest; y > lowest - 3; --y) {
                if (At(0, y)) Clear(0, y);
            }
            board->ApplyGravity();
            for (int frames = Random::Range(1, 20); frames > 0; --frames) {
                Step();
                measure();
            }
        }
        Settle();
    }
    EXPECT_GT(least, -board->RowStep() / 2);
}

TEST_F(GravityTest, OneSeedGivesOneGame)
{
    auto play = [this] {
        // Both games start from the same seed. They end alike only if each random choice is drawn
        // from Random, and in the same order.
        Random::Seed(7);
        Play({"? ? ? ?", "? ? ? ?", "? ? ? ?", "? ? ? ?"}, {.refills = true});
        for (int move = 0; move < 20; ++move) {
            int x = Random::Range(0, 4), y = Random::Range(0, 4);
            if (At(x, y)) Clear(x, y);
            board->ApplyGravity();
            Step(5);
        }
        Settle();
        return Shown();
    };
    auto first = play();
    EXPECT_EQ(play(), first);
}

} // namespace
} // namespace MatchGame::Tests
