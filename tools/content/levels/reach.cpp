/*
 * Walks the ways that pieces can fall, from the generators through the cells that let them in, and
 * uses the result to add generators below holes that nothing else supplies.
 */
#include "reach.h"

namespace content {

Reach::Reach(const Level& level) : m_level(level), m_isReached(level.cells.size())
{
    for (int i = 0; i < static_cast<int>(level.cells.size()); ++i) {
        if (level.cells[i].isGenerator) Enter(i);
    }
    while (!m_open.empty()) {
        int index = m_open.back();
        m_open.pop_back();
        FallFrom(index);
    }
}

void Reach::Enter(int index)
{
    if (index < 0 || m_isReached[index] || m_level.cells[index].StaysForever()) return;
    // Marked before it is opened, a cell is opened once at most, so the walk ends even where
    // leadsTo goes in a circle.
    m_isReached[index] = true;
    m_open.push_back(index);
}

void Reach::FallFrom(int index)
{
    const Cell& cell = m_level.cells[index];
    if (!cell.leadsTo.empty()) {
        for (int i = 0; i < static_cast<int>(m_level.cells.size()); ++i) {
            if (m_level.cells[i].comesFrom == cell.leadsTo) Enter(i);
        }
        return;
    }
    int x = index % m_level.width, y = index / m_level.width + 1;
    const Cell* below = m_level.At(x, y);
    if (cell.bottomWall || !below) return;
    if (!below->topWall && below->comesFrom.empty()) Enter(m_level.IndexOf(x, y));
    // The cell below may be one that stays forever: Enter refuses it, but pieces still slide past
    // it to either side.
    if (below->topWall) return;
    const Cell *left = m_level.At(x - 1, y), *right = m_level.At(x + 1, y);
    if (left && !left->rightWall && !below->leftWall && left->comesFrom.empty() && !left->topWall)
        Enter(m_level.IndexOf(x - 1, y));
    if (right && !right->leftWall && !below->rightWall && right->comesFrom.empty() && !right->topWall)
        Enter(m_level.IndexOf(x + 1, y));
}

// Where nothing else gets to, pieces come in below a hole as well.
void Level::AddGenerators()
{
    for (int x = 0; x < width; ++x) {
        int y = 0;
        while (y < height && !IsOpen(x, y)) ++y;
        if (y < height) cells[IndexOf(x, y)].isGenerator = true;
    }
    // The first row has nothing above it. Reach is worked out anew for each candidate, since a
    // generator just added may already supply cells further on.
    for (int i = width; i < static_cast<int>(cells.size()); ++i) {
        bool isBelowHole = cells[i - width].IsHole() && !cells[i].StaysForever();
        if (isBelowHole && !Reach(*this).Has(i)) cells[i].isGenerator = true;
    }
}

} // namespace content
