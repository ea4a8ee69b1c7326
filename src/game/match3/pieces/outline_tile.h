#pragma once

#include "engine/render/sprite_renderer.h"
#include "game/framework/prelude.h"
#include "game/match3/pieces/neighbours.h"

namespace MatchGame::Common {

// One cell's share of the frame around the playing field: an edge towards each side that is empty, and the corners at
// the ends of the upper and the lower one.
class OutlineTile : public Component
{
    FIELDS(OutlineTile, Component, outlineLeft, outlineRight, outlineTop, outlineBottom, cornerLeftTop, cornerRightTop,
           cornerLeftBottom, cornerRightBottom, cornerFillLeftTop, cornerFillRightTop, cornerFillLeftBottom,
           cornerFillRightBottom, gap, LeftTopSprite, RightTopSprite, LeftBottomSprite, RightBottomSprite)
public:
    // `empty`: holes and what lies outside. Cells at the upper or lower border are higher by `extraHeight`.
    void Show(const Neighbours& empty, bool isCollector, bool isGenerator, float extraHeight);

private:
    // Whether there is nothing beside an edge's end, and nothing diagonally from it
    struct End
    {
        bool beside, diagonal;
    };
    struct Corner
    {
        Ref<SpriteRenderer> picture, fill;
        Ptr<Sprite> outer, inner;
        void Hide() const;
        void Show(End end, float right, float up) const;
    };
    static void ShowHorizontalEdge(SpriteRenderer& edge, End left, const Corner& leftCorner, End right,
                                   const Corner& rightCorner, float up, bool isEmpty);
    static void ShowVerticalEdge(SpriteRenderer& edge, End top, End bottom, float right, bool isEmpty);
    void ReachBorders(const Neighbours& empty, float extraHeight);
    static void MeetDiagonals(SpriteRenderer& edge, bool topEmpty, bool bottomEmpty, float extraHeight);

    Ref<SpriteRenderer> outlineLeft, outlineRight, outlineTop, outlineBottom;
    Ref<SpriteRenderer> cornerLeftTop, cornerRightTop, cornerLeftBottom, cornerRightBottom;
    Ref<SpriteRenderer> cornerFillLeftTop, cornerFillRightTop, cornerFillLeftBottom, cornerFillRightBottom;
    Ref<Object> gap; // between the cell and the upper edge: opens for new pieces
    Ptr<Sprite> LeftTopSprite, RightTopSprite, LeftBottomSprite, RightBottomSprite;
};

} // namespace MatchGame::Common
