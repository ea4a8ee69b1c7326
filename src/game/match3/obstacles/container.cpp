/*
 * Gives obstacles of several cells their shared picture handling and their way off the board. The
 * animator is found on the sprite, so Show and Shake need one, while layering copes without.
 */
#include "game/match3/obstacles/container.h"

#include "engine/assets/assets.h"

namespace MatchGame::Common {

void Container::Created()
{
    MultiTile::Created();
    if (sprite) animator = sprite->Get<Animator>();
}

void Container::UpdateLayerOrder()
{
    MultiTile::UpdateLayerOrder();
    if (!sprite) return;
    for (Renderer* part : sprite->Owner().GetAllBelow<Renderer>(true)) part->SetOrder(sprite->Order());
}

void Container::Show(std::string_view picture)
{
    sprite->SetSprite(Assets::Load<Sprite>(picture));
}

void Container::Shake()
{
    animator->SetTrigger("Shake");
}

void Container::ReturnObj()
{
    // Tiles is emptied before the first part leaves, so nothing reached from TakeOff sees a
    // half-cleared list.
    for (auto& part : std::exchange(Tiles, {})) scene().TakeOff(part);
    GiveBack(*this);
}

} // namespace MatchGame::Common
