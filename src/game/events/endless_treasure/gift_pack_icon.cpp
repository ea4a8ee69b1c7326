/*
 * Draws a gift in one of its states and keeps a ready one blinking and shaking by a sequence that
 * starts itself anew. `Init` sets the flags and replaces the running sequence; `ShowOpen` and
 * `ShowClose` change only the pictures, so `UnLock` and `HasTrick` stay as they were.
 */
#include "game/events/endless_treasure/gift_pack_icon.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(GiftPackIcon);

void GiftPackIcon::Init(int index, bool unlock, bool hasTrick)
{
    Index = index;
    UnLock = unlock;
    HasTrick = hasTrick;
    imageDot->Owner().SetActive(unlock && !hasTrick);
    imageLight->Owner().SetActive(unlock && !hasTrick);
    imageTrick->Owner().SetActive(unlock && hasTrick);
    imageIcon->SetSprite(unlock && hasTrick ? iconOpen : iconClose);
    // The old notice has to go first: an icon that is set up again would otherwise have two
    // sequences fading the same light.
    AnimaSequence.Kill();
    TryNotifyRedDot();
}

void GiftPackIcon::ShowOpen()
{
    imageIcon->SetSprite(iconOpen);
    imageLight->Owner().SetActive(false);
    imageTrick->Owner().SetActive(true);
    imageDot->Owner().SetActive(false);
}

void GiftPackIcon::ShowClose(bool isTrick)
{
    imageIcon->SetSprite(iconClose);
    imageLight->Owner().SetActive(true);
    imageTrick->Owner().SetActive(isTrick);
    imageDot->Owner().SetActive(!isTrick);
}

// Draws attention to the gift again and again, until it is claimed.
void GiftPackIcon::TryNotifyRedDot()
{
    constexpr float fades = 0.5f, shakes = 0.8f, pause = 2;
    // Read anew in each round, so setting `HasTrick` lets the current round finish and starts no
    // other.
    if (!UnLock || HasTrick) return;
    Sequence notice(this);
    notice.Append(FadeTo(*imageLight, 0, fades))
        .Append(ShakePosition(imageIcon->Owner(), shakes, {.strength = Vec3(2), .vibrato = 15}))
        .Append(FadeTo(*imageLight, 1, fades))
        .Wait(pause)
        .Call(Bind(this, &GiftPackIcon::TryNotifyRedDot));
    AnimaSequence = notice;
}

} // namespace NerioGame
