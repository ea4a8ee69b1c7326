/*
 * Refuses a level that can't be played and gives the goals without a number their amounts. The
 * checks go from the plain limits over passages and settings to what falls where, and end with the
 * goals, the one step that changes the level. What is wrong is reported through the source with
 * the offset of the line it stands in, or 0 where it concerns the level as a whole. It expects
 * passages, generators and objects to be in place already.
 */
#include <algorithm>
#include <map>

#include "engine/core/text.h"
#include "level.h"
#include "reach.h"

namespace content {

namespace {

constexpr int mostColumns = 9, mostRows = 9; // what fits between goals and boosters on every phone

class LevelCheck
{
public:
    LevelCheck(Level& level, const Source& source) : m_level(level), m_source(source) {}

    void Run()
    {
        if (m_level.moves < 1 || m_level.moves > mostOfAll) m_source.Fail(0, "a level has 1 to 9999 moves");
        if (m_level.colors.size() < 2) m_source.Fail(0, "the level needs two colours or more");
        // A board too wide or too high has at least one cell, so the first one can give the place.
        if (m_level.width > mostColumns || m_level.height > mostRows)
            m_source.Fail(m_level.cells[0].offset, "a board has at most 9 columns and 9 rows");
        CheckPassages();
        CheckSettings();
        CheckSupply();
        CheckGoals();
    }

private:
    void CheckPassages() const
    {
        // Counted in full before the second pass, as a way out may be drawn above its way in. A
        // name that was not counted reads as 0 and so fails there.
        std::map<std::string, int> in, out;
        for (const Cell& cell : m_level.cells) {
            if (!cell.leadsTo.empty()) ++in[cell.leadsTo];
            if (!cell.comesFrom.empty() && ++out[cell.comesFrom] > 1)
                m_source.Fail(cell.offset, "the passage \"" + cell.comesFrom + "\" comes out twice");
        }
        for (const Cell& cell : m_level.cells) {
            if (!cell.leadsTo.empty() && (in[cell.leadsTo] != 1 || out[cell.leadsTo] != 1))
                m_source.Fail(cell.offset, "the passage \"" + cell.leadsTo + "\" needs one way in and one out");
            if (!cell.comesFrom.empty() && in[cell.comesFrom] != 1)
                m_source.Fail(cell.offset, "nothing leads into the passage \"" + cell.comesFrom + "\"");
        }
    }

    void CheckSettings() const
    {
        using enum SpecialBlockType;
        for (const Cell& cell : m_level.cells) {
            auto fail = [&](const std::string& example) {
                m_source.Fail(cell.offset, "\"" + cell.word + "\" should look like \"" + example + "\"");
            };
            // At least so many settings, and each of them a colour.
            auto areColors = [&](size_t least) {
                return cell.settings.size() >= least &&
                       std::ranges::all_of(cell.settings, [](auto& name) { return ReadColor(name).has_value(); });
            };
            int number = 0;
            // One setting, a number above 0: "Cupboard:6" passes, while "Cupboard" and
            // "Cupboard:6,7" do not.
            bool isNumber = cell.settings.size() == 1 && engine::ReadNumber(cell.settings[0], number) && number > 0;
            if ((cell.Is(ColorBox) || cell.Is(ColorBox2) || cell.Is(ColorBox3)) && !areColors(1)) fail("ColorBox2:Red");
            if (cell.Is(WineCooler) && !areColors(1)) fail("WineCooler:Red,Blue");
            if (cell.Is(PerfumeCloset) && (!areColors(4) || cell.settings.size() != 4)) fail("PerfumeCloset:R,B,G,R");
            if (cell.Is(Phonograph) && !isNumber) fail("Phonograph:3");
            if (cell.Is(Cupboard) && (!isNumber || number > 10)) fail("Cupboard:6");
        }
    }

    // What stands empty for ever spoils a level.
    void CheckSupply() const
    {
        // Needs the generators of the level, so AddGenerators has to come before. Cells that stay
        // as they are for ever are excused.
        Reach reach(m_level);
        for (int i = 0; i < static_cast<int>(m_level.cells.size()); ++i) {
            const Cell& cell = m_level.cells[i];
            // The offset leads to the row, so the message adds the column, counted from 1: on a
            // board 9 wide, cell 13 is 13 % 9 + 1 = 5.
            if (!cell.StaysForever() && !reach.Has(i))
                m_source.Fail(cell.offset, "nothing falls into cell " + std::to_string(i % m_level.width + 1) +
                                               " of this row: give it \"+Generator\"");
        }
    }

    void CheckGoals()
    {
        if (m_level.goals.empty() || m_level.goals.size() > 4)
            m_source.Fail(0, "a level has one to four goals"); // more don't fit into the bar
        for (Goal& goal : m_level.goals) {
            int most = AmountOf(goal, m_level);
            bool isCounted = goal.kind != Goal::Kind::Coin && goal.kind != Goal::Kind::Clouds;
            // A goal without a number takes all that the board has: 12 pieces of ice make it 12.
            // Coins and clouds are not counted and get 0. This comes before the bounds below,
            // which compare real amounts and not Goal::all.
            if (goal.amount == Goal::all) {
                if (isCounted && most == mostOfAll)
                    m_source.Fail(goal.offset, "a goal that never runs out needs a number");
                goal.amount = isCounted ? most : 0;
            } else if (goal.amount == 0 && !GrowsLater(goal)) {
                m_source.Fail(goal.offset, "a goal of 0 is reached before the level begins");
            }
            // Nothing on the board is fine as long as the things come during play.
            if (most == 0 && !GrowsLater(goal)) m_source.Fail(goal.offset, "the board has nothing for a goal");
            if (goal.amount > most)
                m_source.Fail(goal.offset, "the board gives no more than " + std::to_string(most) + " of a goal's " +
                                               std::to_string(goal.amount));
            if (isCounted && goal.amount > MostInTime())
                m_source.Fail(goal.offset, std::to_string(Limit()) + " moves bring no more than " +
                                               std::to_string(MostInTime()) + " of a goal's " +
                                               std::to_string(goal.amount));
        }
    }

    // The tighter of the two limits, as the goals are the same for both: "24, hard 20" gives 20. A
    // hardMoves of 0 means that there is none.
    int Limit() const { return m_level.hardMoves > 0 ? std::min(m_level.moves, m_level.hardMoves) : m_level.moves; }
    int MostInTime() const // if each move cleared the whole board
    {
        // A generous bound: 20 moves on a full board of 9 × 9 give 20 × 81 = 1620, so a goal of
        // 1700 is refused.
        return Limit() *
               static_cast<int>(std::ranges::count_if(m_level.cells, [](auto& cell) { return !cell.IsHole(); }));
    }

    // Things come while the level is played, and their goals rise with them.
    bool GrowsLater(const Goal& goal) const
    {
        // The type of the argument chooses between the two forms of Cell::Is, so this serves
        // special and movable blocks alike.
        auto has = [this](auto type) {
            return std::ranges::any_of(m_level.cells, [=](const Cell& cell) { return cell.Is(type); });
        };
        switch (goal.kind) {
        case Goal::Kind::Cover: return goal.type == static_cast<int>(CoverType::Monster) && has(SpecialBlockType::Bush);
        case Goal::Kind::Element:
            return goal.type == static_cast<int>(ElementType::Cotton) &&
                   (has(MovableBlockType::Cushion) || has(MovableBlockType::Cushion2) || !m_level.newcomers.empty());
        case Goal::Kind::MovableBlock:
            return goal.type == static_cast<int>(MovableBlockType::MovableSnow) && has(SpecialBlockType::PearlBox);
        case Goal::Kind::Clouds: return has(SpecialBlockType::CloudCreater);
        default: return false;
        }
    }

    // Not const, because CheckGoals writes the amounts back into the caller's level.
    Level& m_level;
    const Source& m_source;
};

} // namespace

void CheckLevel(Level& level, const Source& source)
{
    LevelCheck(level, source).Run();
}

} // namespace content
