/*
 * Checks garlands and ice pillars, obstacles that lie over several cells in a line and give them
 * up from one end. PlayStrip writes the direction and the head's cell into the level's record
 * before play begins. The cells are freed as soon as a hit counts, while wreaths and the pillar's
 * head move on afterwards, so the cases read the board at once and the animation at later moments.
 */
#include "tests/game/match3/obstacles/container_test.h"

namespace MatchGame::Tests {
namespace {

class StripTest : public ContainerTest
{
protected:
    template<class Record> void PlayStrip(const Rows& rows, int direction, const std::string& goals)
    {
        auto level = LevelOf(rows, {.goals = goals});
        auto record = Cover<Record>(*level);
        record->Direction = direction;
        // The head is at the last cell for directions 0 and 2 and at the first for the others,
        // opposite the end that is taken first.
        record->IconIndex = direction == 0 || direction == 2 ? record->tiles.back() : record->tiles.front();
        Play(level);
    }
    // The state of each wreath, from the head on; * means that it shakes
    std::string Wreaths() const
    {
        std::string states;
        for (Animator* wreath : Whole().Find("garlandOrientation")->GetAllBelow<Animator>())
            states += wreath->State() == "Shake" ? '*' : '-';
        return states;
    }
};

TEST_F(StripTest, AGarlandLosesTheWreathFurthestFromItsHead)
{
    Rows rows(4, ". . . . . . . . .");
    rows[3] = "R G Garland Garland Garland Garland Y B R";
    PlayStrip<GarlandData>(rows, 2, "Garland 1");
    // The garland covers x from 2 to 5 with its head at 5. Wherever it is hit, it loses x = 2, and
    // the second hit has to wait for a rest.
    Strike(5, 3);
    Strike(4, 3); // the board hasn't rested
    EXPECT_EQ(Shown()[3], "R G . Garland Garland Garland Y B R");
    EXPECT_EQ(Whole().currentLayer(), 3);
    std::vector<std::string> ripple;
    for (double wait : {0.15, 0.1, 0.2, 0.2}) {
        Run(wait);
        ripple.push_back(Wreaths());
    }
    // Read at 0.15, 0.25, 0.45 and 0.65 seconds. The shaking starts at the wreath furthest from
    // the head and runs towards it.
    EXPECT_EQ(ripple, (std::vector<std::string>{"---", "--*", "-**", "**-"}));

    for (const char* left : {"R G . . Garland Garland Y B R", "R G . . . Garland Y B R", "R G . . . . Y B R"}) {
        EXPECT_EQ(Counts(), "");
        // The rest comes before the hit, because the last hit has just been used. The goal is
        // counted when the final cell goes.
        Rest();
        Strike(5, 3);
        EXPECT_EQ(Shown()[3], left);
    }
    EXPECT_EQ(Counts(), "Garland 1");
}

TEST_F(StripTest, StripsAreTakenApartFromTheSideTheirLevelNames)
{
    struct Case
    {
        int direction;
        Rows rows, after;
    };
    const Rows column(3, "Garland"), row{"Garland Garland Garland"};
    for (const Case& c : {Case{0, column, {".", "Garland", "Garland"}}, Case{1, column, {"Garland", "Garland", "."}},
                          Case{2, row, {". Garland Garland"}}, Case{3, row, {"Garland Garland ."}},
                          Case{4, row, {"Garland Garland ."}}}) {
        PlayStrip<GarlandData>(c.rows, c.direction, "");
        // The hit is at the same cell in all cases, so the direction alone decides which end is
        // lost.
        Strike(0, 0);
        EXPECT_EQ(Shown(), c.after);
    }
}

TEST_F(StripTest, APillarOfFourTakesThreeHitsAndBreaksOnceItHasMelted)
{
    PlayStrip<IcePillarData>({"IcePillar", "IcePillar", "IcePillar", "IcePillar"}, 0, "IcePillar 1");
    auto head = Whole().Find("rulerOrientation/rulerHead");
    auto height = [&] { return (head->Position() - Whole().Owner().Position()).y; };
    EXPECT_EQ(Whole().currentLayer(), 3);
    EXPECT_NEAR(height(), 3 * 1.2f + 0.06f, 1e-4);
    Strike(0, 3, ExplosionType::Fly);
    Run(0.1);
    Strike(0, 3); // the next hit comes while the pillar melts
    // No rest has come since the last bomb, so this one takes nothing. The fly hit and one bomb
    // have brought three layers down to one.
    Strike(0, 3);
    EXPECT_EQ(Shown(), (Rows{".", ".", "IcePillar", "IcePillar"}));
    Run(0.35);
    // The cells were freed at once, but the head needs this time to sink from 3.66 to 1.26.
    EXPECT_NEAR(height(), 1.2f + 0.06f, 1e-4);
    Rest();
    EXPECT_EQ(Counts(), "");
    Strike(0, 3);
    EXPECT_EQ(Counts(), "IcePillar 1");
    EXPECT_EQ(Count("IcePillar"), 0);
    // The last hit clears two cells together and counts immediately, while the object stays until
    // it has melted.
    EXPECT_FALSE(HasLeft());
    Run(0.35);
    EXPECT_TRUE(HasLeft());
}

} // namespace
} // namespace MatchGame::Tests
