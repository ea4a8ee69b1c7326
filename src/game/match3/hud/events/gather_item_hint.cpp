/*
 * Lets a pooled hint rise over the board: each `StartAnim` picks a picture, and `Rise` places it,
 * fades it and gives it back when the movement ends.
 */
#include "game/match3/hud/events/gather_item_hint.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/match3/board/object_pool.h"

namespace NerioGame {

REGISTER_TYPE(GatherItemHint);

using MatchGame::Common::CandyColor;

void GatherItemHint::StartAnim(CandyColor color, int num, Vec3 position)
{
    // Only these colors have a picture; with another, the one from the last use stays.
    if (color == CandyColor::Red) itemRenderer->SetSprite(red);
    if (color == CandyColor::Yellow) itemRenderer->SetSprite(yellow);
    if (color == CandyColor::Blue) itemRenderer->SetSprite(blue);
    Rise(num, position);
}

void GatherItemHint::StartAnim(GatherHintBombType bomb, Vec3 position)
{
    itemRenderer->SetSprite(bombs.at(static_cast<size_t>(bomb)));
    Rise(1, position);
}

void GatherItemHint::Rise(int num, Vec3 from)
{
    constexpr float above = 0.3f, height = 1, seconds = 1.5f;
    from.y += above;
    numText->SetText(Format("+{0}", num));
    Owner().SetPosition(from);
    // The last use has ended at zero, so a hint from the pool would be invisible without this.
    itemRenderer->SetAlpha(1);
    numText->SetAlpha(1);
    FadeTo(*itemRenderer, 0, seconds).Ease(Ease::InQuart);
    FadeTo(*numText, 0, seconds).Ease(Ease::InQuart);
    MoveYTo(Owner(), from.y + height, seconds).OnComplete(Bind(this, [this] { MatchGame::Common::GiveBack(*this); }));
}

} // namespace NerioGame
