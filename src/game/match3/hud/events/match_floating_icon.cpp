/*
 * Plays one icon's flight from start to `done`, setting everything anew so that the same icon can
 * be used again.
 */
#include "game/match3/hud/events/match_floating_icon.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/match3/hud/design_units.h"

namespace NerioGame {

REGISTER_TYPE(MatchFloatingIcon);

void MatchFloatingIcon::DoFloatingAnimation(Ptr<Sprite> picture, Vec2 from, int count, Action<> done)
{
    constexpr float height = MatchGame::UI::Designed(200), rises = 1.5f, stays = 1, fades = 0.5f, pops = 0.2f;
    imageIcon->SetSprite(picture);
    textNum->SetText(Format("+{0}", count));
    Owner().SetLocalPosition(Vec3(from, 0));
    Owner().SetLocalScale(1);
    group->SetAlpha(1);
    ScaleTo(Owner(), 0.5f, pops).From().Ease(Ease::OutBack);
    // Ends together with the rise, 1 + 0.5 = 1.5, so the icon is already invisible when `done`
    // comes.
    FadeTo(*group, 0, fades).Delay(stays);
    LocalMoveYTo(Owner(), from.y + height, rises).Ease(Ease::OutCubic).OnComplete(std::move(done));
}

} // namespace NerioGame
