/*
 * Draws one cell's part of the frame from stretched edges and corner pictures. Show first places
 * all pieces for a cell of normal height, then ReachBorders and MeetDiagonals shift and stretch
 * them for the higher border cells. Those two work relative to what is there, so they must come
 * after the placing, which sets positions and sizes afresh and keeps repeated calls from adding
 * up. Upwards is positive here, though rows count downwards.
 */
#include "game/match3/pieces/outline_tile.h"

namespace MatchGame::Common {

REGISTER_TYPE(OutlineTile);

namespace {

// From the middle of the cell
constexpr float EdgeOffset = 0.7f;
constexpr float OuterCornerOffset = 0.61f;
constexpr Vec2 innerCornerOffset{0.49f, 0.79f};

constexpr float EdgeThickness = 0.12f;
constexpr float EdgeLength = 0.92f; // between two outer corners

void ShowAt(const Ref<SpriteRenderer>& piece, float x, float y)
{
    piece->Owner().SetLocalPosition({x, y, 0});
    piece->Owner().SetActive(true);
}

// Moves hidden pieces too; that does no harm, as ShowAt sets the position anew before they are
// seen.
void Move(const Ref<SpriteRenderer>& piece, float up)
{
    Object& object = piece->Owner();
    object.SetLocalPosition(object.LocalPosition() + Vec3(0, up, 0));
}

// The size grows from the middle to both ends. Moving by half of `higher` keeps one end in place:
// up 0.1 and higher 0.2 lengthen only the upper end.
void Stretch(SpriteRenderer& edge, float up, float higher)
{
    Move(&edge, up);
    edge.SetSize(edge.Size() + Vec2(0, higher));
}

// How far an edge reaches along its side
class Span
{
public:
    float length = EdgeLength, centre = 0;

    // At each end, an edge goes on into the next cell's edge, or ends at an outer or an inner corner.
    void AddEnd(bool besideEmpty, bool diagonalEmpty, float direction)
    {
        // An outer corner: the standard length already ends there.
        if (besideEmpty && diagonalEmpty) return;
        // Going on straight adds 0.18, so an edge with two such ends is 0.92 + 0.36 = 1.28 long.
        // An inner corner takes 0.12 off, the thickness of the edge that it meets.
        float more = diagonalEmpty ? 0.18f : -EdgeThickness;
        length += more;
        // Half the change, so that the other end stays: one end going on to the right gives length
        // 1.10 and centre 0.09.
        centre += direction * more / 2;
    }
};

} // namespace

void OutlineTile::Show(const Neighbours& empty, bool isCollector, bool isGenerator, float extraHeight)
{
    gap->SetActive(isGenerator);
    // An inner corner bends the other way, so it borrows the outer picture of the corner above or
    // below it.
    ShowHorizontalEdge(*outlineTop, {empty.left, empty.leftTop},
                       {cornerLeftTop, cornerFillLeftTop, LeftTopSprite, LeftBottomSprite},
                       {empty.right, empty.rightTop},
                       {cornerRightTop, cornerFillRightTop, RightTopSprite, RightBottomSprite}, 1, empty.top);
    ShowHorizontalEdge(*outlineBottom, {empty.left, empty.leftBottom},
                       {cornerLeftBottom, cornerFillLeftBottom, LeftBottomSprite, LeftTopSprite},
                       {empty.right, empty.rightBottom},
                       {cornerRightBottom, cornerFillRightBottom, RightBottomSprite, RightTopSprite}, -1, empty.bottom);
    // Beside a collector the frame goes on downwards.
    bool endsBelow = empty.bottom && !isCollector;
    ShowVerticalEdge(*outlineLeft, {empty.top, empty.leftTop}, {endsBelow, empty.leftBottom}, -1, empty.left);
    ShowVerticalEdge(*outlineRight, {empty.top, empty.rightTop}, {endsBelow, empty.rightBottom}, 1, empty.right);

    ReachBorders(empty, extraHeight);
    // Only a shown edge has just been placed; a hidden one would shrink further with each call.
    if (empty.right) MeetDiagonals(*outlineRight, empty.rightTop, empty.rightBottom, extraHeight);
    if (empty.left) MeetDiagonals(*outlineLeft, empty.leftTop, empty.leftBottom, extraHeight);
}

void OutlineTile::Corner::Hide() const
{
    picture->Owner().SetActive(false);
    fill->Owner().SetActive(false);
}

void OutlineTile::Corner::Show(End end, float right, float up) const
{
    // Needed because an outer corner has no fill: one left from an inner corner would stay
    // visible.
    Hide();
    // A filled diagonal makes an inner corner whatever lies beside. With the diagonal empty and
    // the side filled, the edge runs straight on and nothing is shown.
    if (!end.diagonal) {
        picture->SetSprite(inner);
        ShowAt(picture, right * innerCornerOffset.x, up * innerCornerOffset.y);
        ShowAt(fill, right * innerCornerOffset.x, up * innerCornerOffset.y);
    } else if (end.beside) {
        picture->SetSprite(outer);
        ShowAt(picture, right * OuterCornerOffset, up * OuterCornerOffset);
    }
}

void OutlineTile::ShowHorizontalEdge(SpriteRenderer& edge, End left, const Corner& leftCorner, End right,
                                     const Corner& rightCorner, float up, bool isEmpty)
{
    // Hidden before the test, so that a side that is no longer empty loses its old pieces.
    edge.Owner().SetActive(false);
    leftCorner.Hide();
    rightCorner.Hide();
    if (!isEmpty) return;
    leftCorner.Show(left, -1, up);
    rightCorner.Show(right, 1, up);
    Span span;
    span.AddEnd(left.beside, left.diagonal, -1);
    span.AddEnd(right.beside, right.diagonal, 1);
    ShowAt(&edge, span.centre, up * EdgeOffset);
    edge.SetSize({span.length, EdgeThickness});
}

// Shows no corners. Outer ones come with this cell's horizontal edges, and an inner one at a side
// edge comes with the horizontal edge of the diagonal cell.
void OutlineTile::ShowVerticalEdge(SpriteRenderer& edge, End top, End bottom, float right, bool isEmpty)
{
    edge.Owner().SetActive(false);
    if (!isEmpty) return;
    Span span;
    span.AddEnd(top.beside, top.diagonal, 1);
    span.AddEnd(bottom.beside, bottom.diagonal, -1);
    ShowAt(&edge, right * EdgeOffset, span.centre);
    edge.SetSize({EdgeThickness, span.length});
}

void OutlineTile::ReachBorders(const Neighbours& empty, float extraHeight)
{
    if (empty.top && empty.bottom) {
        for (auto& piece : {outlineTop, cornerFillLeftTop, cornerLeftTop, cornerFillRightTop, cornerRightTop})
            Move(piece, extraHeight / 2);
        for (auto& piece :
             {outlineBottom, cornerFillLeftBottom, cornerLeftBottom, cornerFillRightBottom, cornerRightBottom})
            Move(piece, -extraHeight / 2);
    }
    if (!empty.top && !empty.bottom) return;
    // The cell itself has moved by half towards its one border.
    float up = empty.top && empty.bottom ? 0 : empty.top ? -extraHeight / 4 : extraHeight / 4;
    // With `extraHeight` 0.4 and only the top empty, the side edge grows by 0.2 and moves down
    // 0.1: its upper end stays and its lower end reaches 0.2 further. With both empty it grows by
    // 0.2 at each end.
    float higher = empty.top && empty.bottom ? extraHeight : extraHeight / 2;
    if (empty.left) Stretch(*outlineLeft, up, higher);
    if (empty.right) Stretch(*outlineRight, up, higher);
}

// Takes `extraHeight` / 2 off each end with a filled diagonal cell and leaves the other end where
// it is.
void OutlineTile::MeetDiagonals(SpriteRenderer& edge, bool topEmpty, bool bottomEmpty, float extraHeight)
{
    if (!topEmpty) Stretch(edge, -extraHeight / 4, -extraHeight / 2);
    if (!bottomEmpty) Stretch(edge, extraHeight / 4, -extraHeight / 2);
}

} // namespace MatchGame::Common
