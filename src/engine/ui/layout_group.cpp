/*
 * Places the children of an object in a row, a column or a grid. Measure for the width collects
 * the children and adds up what they ask for, and the later steps of the pass reuse that list, so
 * it has to come first. LayOut then shares out the size that the group was given and hands each
 * child to Place, which turns distances from the upper left into anchors, size and position.
 * Setters and changes of size or children just note the group for a later layout.
 */
#include "engine/ui/layout_group.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/layout_fitters.h"
#include "engine/ui/running.h"

namespace engine {

REGISTER_TYPE(HorizontalGroup);
REGISTER_TYPE(VerticalGroup);
REGISTER_TYPE(GridGroup);

// Shared

void LayoutGroup::SetPadding(const Edges& padding)
{
    m_padding = padding;
    Changed();
}

void LayoutGroup::SetAlign(TextAlign align)
{
    m_align = align;
    Changed();
}

void LayoutGroup::Activated()
{
    if (!Rect()) Owner().Add<Rectangle>();
    Changed();
}

void LayoutGroup::Deactivated()
{
    Layout::Changed(*Rect()); // a group around it may give its room to others
}

void LayoutGroup::Changed()
{
    if (IsRunning()) Layout::Changed(*Rect());
}

std::vector<Rectangle*> LayoutGroup::FindElements() const
{
    std::vector<Rectangle*> elements;
    for (Object* child : Owner().Children()) {
        if (!child->IsActive() || !child->Rect()) continue;
        // A child without a running LayoutElement takes part; ignoring the layout has to be asked
        // for.
        auto* element = FindRunning<LayoutElement>(*child);
        if (!element || !element->ignoresLayout) elements.push_back(child->Rect().Get());
    }
    return elements;
}

float LayoutGroup::AlignAlong(int axis) const
{
    int align = static_cast<int>(m_align);
    // Relies on TextAlign listing three rows of three, from the upper left on. The value 5 gives 5
    // % 3 = 2, so 1 across (right), and 5 / 3 = 1, so 0.5 down (middle).
    return static_cast<float>(axis == 0 ? align % 3 : align / 3) / 2;
}

float LayoutGroup::Start(int axis, float needed) const
{
    // The free room, split by the alignment: 200 wide with 10 of padding on both sides and 100
    // needed leaves 80, so centred content starts at 10 + 40 = 50. If the content is too large
    // this is negative, and centred content sticks out on both sides.
    float left = Rect()->Size()[axis] - PaddingAlong(axis) - needed;
    return (axis == 0 ? m_padding.left : m_padding.top) + left * AlignAlong(axis);
}

void LayoutGroup::Place(Rectangle& child, int axis, float start, float size)
{
    const Vec2 upperLeft(0, 1);
    Vec2 wanted = child.Size();
    wanted[axis] = size;
    // Anchors come first, since size and position are counted from them.
    if (child.AnchorMin() != upperLeft || child.AnchorMax() != upperLeft) child.SetAnchors(upperLeft, upperLeft);
    if (child.Size() != wanted) child.SetSize(wanted);

    Vec2 position = child.Position();
    // The position is that of the pivot, and y grows upwards while `start` counts down. With a
    // start of 10, a size of 40 and a pivot in the middle, x becomes 30 and y becomes -30.
    position[axis] = axis == 0 ? start + size * child.Pivot().x : -start - size * (1 - child.Pivot().y);
    if (child.Position() != position) child.SetPosition(position);
}

// Row and column

void LinearGroup::SetSpacing(float spacing)
{
    m_spacing = spacing;
    Changed();
}

void LinearGroup::SetSizesChildren(bool width, bool height)
{
    m_sizesWidth = width;
    m_sizesHeight = height;
    Changed();
}

float LinearGroup::Element::OwnSize(int axis) const
{
    // A pass reaches parents first, so the child's rectangle may still have its old size here; the
    // fitter is asked for the size to come.
    float fitted = fitter ? fitter->SizeAlong(axis) : -1; // it sizes itself after this group
    return fitted >= 0 ? fitted : rectangle->Size()[axis];
}

void LinearGroup::Ask(Element& element, int axis) const
{
    const Object& object = element.rectangle->Owner();
    if (Sizes(axis)) {
        element.least = Layout::LeastSize(object, axis);
        element.preferred = std::max(element.least, Layout::PreferredSize(object, axis));
        element.flexible = Layout::FlexibleSize(object, axis);
    } else {
        // With least and preferred alike, the child isn't squeezed when room is short.
        element.least = element.preferred = element.OwnSize(axis);
        element.flexible = 0;
    }
    // Also holds for children that keep their size: they get more room, and PlaceIn aligns them in
    // it.
    if (Expands(axis)) element.flexible = std::max(element.flexible, 1.0f);
}

void LinearGroup::Measure(int axis)
{
    if (axis == 0) {
        // These are plain pointers, renewed with each measuring of the width and used for the rest
        // of the pass.
        m_elements.clear();
        for (Rectangle* child : FindElements())
            m_elements.push_back({child, FindRunning<SizeFitter>(child->Owner()), 0, 0, 0});
    }
    bool isAlong = axis == m_along;
    // Along the group sizes add up, across it the largest counts: 50 and 70 give 120 or 70.
    auto add = [isAlong](float& total, float part) { total = isAlong ? total + part : std::max(total, part); };
    float least = 0, preferred = 0, flexible = 0;
    for (Element& element : m_elements) {
        Ask(element, axis);
        add(least, element.least);
        add(preferred, element.preferred);
        add(flexible, element.flexible);
    }
    float around = PaddingAlong(axis);
    // Spacing stands between children, one less than their count. The check for none keeps the
    // unsigned count from wrapping below 0.
    if (isAlong && !m_elements.empty()) around += m_spacing * static_cast<float>(m_elements.size() - 1);
    m_least[axis] = least + around;
    m_preferred[axis] = preferred + around;
    m_flexible[axis] = flexible;
}

void LinearGroup::LayOut(int axis)
{
    if (axis == m_along)
        LayOutAlong();
    else
        LayOutBeside(axis);
}

// Between least and preferred sizes all shrink by the same share; what is left over goes to the flexible ones.
void LinearGroup::LayOutAlong()
{
    int axis = m_along;
    float size = Rect()->Size()[axis];
    float surplus = size - m_preferred[axis];
    // With 60 left over and a flexible total of 3 the share is 20, so a child with a flexible size
    // of 2 gets 40 more.
    float share = surplus > 0 && m_flexible[axis] > 0 ? surplus / m_flexible[axis] : 0;
    float between = m_preferred[axis] - m_least[axis];
    // With least 100, preferred 200 and a size of 150 this is 0.5, and a child between 40 and 60
    // gets 50. Below the least size it stays at 0, and the children run out over the end.
    float fullness = between > 0 ? std::clamp((size - m_least[axis]) / between, 0.0f, 1.0f) : 1;

    float at = axis == 0 ? m_padding.left : m_padding.top;
    // Nobody takes the surplus, so the children are aligned as a block. Start adds the padding
    // itself, hence it is taken off here.
    if (surplus > 0 && share == 0) at = Start(axis, m_preferred[axis] - PaddingAlong(axis));
    size_t count = m_elements.size();
    for (size_t i = 0; i < count; ++i) {
        const Element& element = m_elements[m_reversed ? count - 1 - i : i];
        float room = Lerp(element.least, element.preferred, fullness) + element.flexible * share;
        PlaceIn(element, axis, at, room);
        at += room + m_spacing;
    }
}

void LinearGroup::LayOutBeside(int axis)
{
    float inner = Rect()->Size()[axis] - PaddingAlong(axis);
    for (const Element& element : m_elements) {
        // A child gets at least its least size, even if it sticks out. With 100 inside, a child
        // that prefers 60 gets 60, or the full 100 if it is flexible.
        float room = std::max(inner, element.least);
        if (element.flexible <= 0) room = std::min(room, element.preferred);
        PlaceIn(element, axis, Start(axis, room), room);
    }
}

void LinearGroup::PlaceIn(const Element& element, int axis, float start, float room) const
{
    float size = Sizes(axis) ? room : element.OwnSize(axis);
    // A child that keeps its size is aligned within its room; one that the group sizes fills it,
    // and the offset is 0.
    Place(*element.rectangle, axis, start + (room - size) * AlignAlong(axis), size);
}

// Grid

void GridGroup::SetCellSize(Vec2 size)
{
    m_cellSize = size;
    Changed();
}

void GridGroup::SetSpacing(Vec2 spacing)
{
    m_spacing = spacing;
    Changed();
}

void GridGroup::SetColumns(int count)
{
    m_columns = count;
    Changed();
}

void GridGroup::SetRows(int count)
{
    m_rows = count;
    Changed();
}

void GridGroup::SetCentersRest(bool centers)
{
    m_centersRest = centers;
    Changed();
}

GridGroup::Cells GridGroup::CellsFor(int count) const
{
    // Rounds up: 7 cells at 3 to a line need (7 + 2) / 3 = 3 lines.
    auto lines = [](int count, int perLine) { return (count + perLine - 1) / perLine; };
    // A fixed number of columns goes before a fixed number of rows.
    if (m_columns > 0) return {m_columns, lines(count, m_columns)};
    if (m_rows > 0) return {lines(count, m_rows), m_rows};
    float step = m_cellSize.x + m_spacing.x;
    // The last cell has no spacing after it, so one is added to the room: 320 wide with cells of
    // 100 and a spacing of 10 gives 330 / 110 = 3 columns. The small extra keeps a rounding error
    // from costing a column.
    float room = Rect()->Width() - m_padding.Horizontal() + m_spacing.x + 0.001f;
    // At least one column, as the count is divided by it. A step of 0 or less can't divide the
    // room, so the cells go in one line.
    int columns = step > 0 ? std::max(1, static_cast<int>(room / step)) : std::max(1, count);
    return {columns, lines(count, columns)};
}

void GridGroup::Measure(int axis)
{
    if (axis == 0) m_elements = FindElements();
    int count = static_cast<int>(m_elements.size());
    auto sizeOf = [&](int cells) {
        return PaddingAlong(axis) + static_cast<float>(cells) * (m_cellSize[axis] + m_spacing[axis]) -
               (cells > 0 ? m_spacing[axis] : 0);
    };
    bool isFree = m_columns <= 0 && m_rows <= 0;
    Cells cells = CellsFor(count);
    // The width isn't given yet, so the grid asks for one column at least and prefers a roughly
    // square shape: 7 cells ask for 3 columns. The height is measured later, from the columns that
    // fit the width it got.
    if (axis == 0 && isFree) {
        m_least[axis] = sizeOf(std::min(count, 1));
        m_preferred[axis] = sizeOf(static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count)))));
    } else {
        m_least[axis] = m_preferred[axis] = sizeOf(axis == 0 ? cells.columns : cells.rows);
    }
}

void GridGroup::LayOut(int axis)
{
    if (axis == 0) return; // the places follow from both
    int count = static_cast<int>(m_elements.size());
    if (count == 0) return;
    Cells cells = CellsFor(count);
    int perLine = m_fillsColumns ? cells.rows : cells.columns;
    // A line is a column when m_fillsColumns is set. If the cells don't fill even one line, the
    // block is just as long as they are, so that it is aligned by what shows.
    int inLine = std::min(perLine, count), lines = (count + perLine - 1) / perLine;
    Vec2 used = m_fillsColumns ? Vec2(lines, inLine) : Vec2(inLine, lines);
    Vec2 needed = used * (m_cellSize + m_spacing) - m_spacing;
    Vec2 start(Start(0, needed.x), Start(1, needed.y));
    bool fromRight = m_startCorner == Corner::UpperRight || m_startCorner == Corner::LowerRight;
    bool fromBelow = m_startCorner == Corner::LowerLeft || m_startCorner == Corner::LowerRight;

    for (int i = 0; i < count; ++i) {
        // Of 7 cells at 3 to a line, the last line misses 9 - 7 = 2; full lines before it come out
        // at 0 or below and are held at 0.
        int line = i / perLine, missing = std::max((line + 1) * perLine - count, 0);
        float along = static_cast<float>(i % perLine);
        // Half of the gap goes in front: the lone seventh cell moves from 0 to 1, the middle of
        // three. A single line needs no shift, since the block is no longer than its cells.
        if (m_centersRest && lines > 1) along += static_cast<float>(missing) / 2;
        Vec2 cell = m_fillsColumns ? Vec2(line, along) : Vec2(along, line);
        // Mirrors the finished cell within the used block, so of 3 columns 0 becomes 2, and a
        // centred last line stays centred.
        if (fromRight) cell.x = used.x - 1 - cell.x;
        if (fromBelow) cell.y = used.y - 1 - cell.y;
        Vec2 place = start + cell * (m_cellSize + m_spacing);
        for (int side : {0, 1}) Place(*m_elements[i], side, place[side], m_cellSize[side]);
    }
}

} // namespace engine
