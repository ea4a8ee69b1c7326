#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/layout.h"
#include "engine/ui/text_style.h"

namespace engine {

class SizeFitter;

// Places its active children. Switched off, it leaves them where they are.
class LayoutGroup : public Component, public LayoutSource, public LayoutController
{
    FIELDS(LayoutGroup, Component, m_padding, m_align)
public:
    const Edges& Padding() const { return m_padding; }
    void SetPadding(const Edges& padding);
    TextAlign Align() const { return m_align; } // of the children as a whole
    void SetAlign(TextAlign align);

    float LeastSize(int axis) const override { return m_least[axis]; }
    float PreferredSize(int axis) const override { return m_preferred[axis]; }
    float FlexibleSize(int axis) const override { return m_flexible[axis]; }

protected:
    void Activated() override; // a subclass that overrides these calls them
    void Deactivated() override;
    void SizeChanged() override { Changed(); }
    void ChildrenChanged() override { Changed(); }
    void Changed();

    std::vector<Rectangle*> FindElements() const; // children that take part, in order
    float PaddingAlong(int axis) const { return axis == 0 ? m_padding.Horizontal() : m_padding.Vertical(); }
    float AlignAlong(int axis) const;          // 0 = left or top, 1 = right or bottom
    float Start(int axis, float needed) const; // from the left or top edge, for what takes up `needed`
    static void Place(Rectangle& child, int axis, float start, float size);

    Edges m_padding;
    TextAlign m_align = TextAlign::UpperLeft;
    Vec2 m_least{0}, m_preferred{0}, m_flexible{-1};
};

// One after the other: in a row or in a column.
class LinearGroup : public LayoutGroup
{
    FIELDS(LinearGroup, LayoutGroup, m_spacing, m_sizesWidth, m_sizesHeight, m_expandsWidth, m_expandsHeight,
           m_reversed)
public:
    float Spacing() const { return m_spacing; }
    void SetSpacing(float spacing);
    void SetSizesChildren(bool width, bool height); // gives them what they ask for; otherwise they keep their size

    void Measure(int axis) override;
    void LayOut(int axis) override;

protected:
    explicit LinearGroup(int along) : m_along(along) {}

private:
    struct Element
    {
        Rectangle* rectangle;
        SizeFitter* fitter;
        float least, preferred, flexible; // along the axis that is being laid out

        float OwnSize(int axis) const; // its size if the group doesn't set it
    };
    void Ask(Element& element, int axis) const;
    void LayOutAlong();
    void LayOutBeside(int axis);
    void PlaceIn(const Element& element, int axis, float start, float room) const;
    bool Sizes(int axis) const { return axis == 0 ? m_sizesWidth : m_sizesHeight; }
    bool Expands(int axis) const { return axis == 0 ? m_expandsWidth : m_expandsHeight; }

    const int m_along;
    float m_spacing = 0;
    bool m_sizesWidth = false, m_sizesHeight = false;
    bool m_expandsWidth = false, m_expandsHeight = false;
    bool m_reversed = false;
    std::vector<Element> m_elements; // as last measured
};

class HorizontalGroup : public LinearGroup
{
    FIELDS(HorizontalGroup, LinearGroup)
public:
    HorizontalGroup() : LinearGroup(0) {}
};

class VerticalGroup : public LinearGroup
{
    FIELDS(VerticalGroup, LinearGroup)
public:
    VerticalGroup() : LinearGroup(1) {}
};

// Cells of one size, wrapped into lines.
class GridGroup : public LayoutGroup
{
    FIELDS(GridGroup, LayoutGroup, m_cellSize, m_spacing, m_startCorner, m_fillsColumns, m_columns, m_rows,
           m_centersRest)
public:
    enum class Corner
    {
        UpperLeft,
        UpperRight,
        LowerLeft,
        LowerRight
    };

    Vec2 CellSize() const { return m_cellSize; }
    void SetCellSize(Vec2 size);
    Vec2 Spacing() const { return m_spacing; }
    void SetSpacing(Vec2 spacing);
    // A fixed count of one of them; with neither, as many columns as fit the width.
    int Columns() const { return m_columns; }
    void SetColumns(int count);
    int Rows() const { return m_rows; }
    void SetRows(int count);
    // A last line that isn't full stands in the middle.
    void SetCentersRest(bool centers);

    void Measure(int axis) override;
    void LayOut(int axis) override;

private:
    struct Cells
    {
        int columns, rows;
    };
    Cells CellsFor(int count) const;

    Vec2 m_cellSize{100}, m_spacing{0};
    Corner m_startCorner = Corner::UpperLeft;
    bool m_fillsColumns = false; // the first ones go down instead of across
    int m_columns = 0, m_rows = 0;
    bool m_centersRest = false;
    std::vector<Rectangle*> m_elements; // as last measured
};
ENUM_NAMES(GridGroup::Corner, UpperLeft, UpperRight, LowerLeft, LowerRight)

} // namespace engine
