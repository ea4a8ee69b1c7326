/*
 * Fills a drawer from its config and builds the tweens with which it is opened, unlocked, moved up
 * or refused. `Init` comes first, then `SetLock`, which relies on what `Init` found out about the
 * price. While a drawer opens or unlocks, its ring or lock is moved to another parent; the
 * sequence destroys it at its end, and `Destroyed` does so if the sequence didn't get that far.
 */
#include "game/events/endless_treasure/treasure_item.h"

#include "engine/assets/assets.h"
#include "engine/core/rectangle.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(TreasureItem);

static constexpr int drawerSound = 3021, lockSound = 3015;

void TreasureItem::Created()
{
    Icons.Init(itemIcon, container, false);
}

// The lock and the ring may have been moved to other objects by now.
void TreasureItem::Destroyed()
{
    // Either may be gone already, destroyed by `DoUnLockAnima` or `DoDisapearAnima`.
    if (imageLock) imageLock->Owner().Destroy();
    if (imageRing) imageRing->Destroy();
}

static std::string PriceOf(const EndlessTreasureItemData& item)
{
    if (item.IsFree()) return GameEntry::Localization()->Get("20070");
    auto row = ShopManager::Instance().GetShopRow(item.TreasureID);
    // A row that isn't found leaves the label empty.
    return row ? LocalPriceData::Of(*row).price_string : "";
}

void TreasureItem::Init(const EndlessTreasureItemData& item, int position)
{
    constexpr float ofCurrencies = 48, ofBoosters = 40;
    Index = position;
    // `SetLock` and `DoUnLockAnima` read this to decide about the flash.
    IsFree = item.IsFree();
    Icons.ShowEach(item.RewardDatas, [](ItemIcon& icon, const RewardItem& reward) {
        icon.SetIcon(Assets::Load<Sprite>(reward.RewardImg()));
        // Ids up to that of the coin count as currencies; the higher ones get the smaller picture.
        icon.SetSize(reward.rewardID <= Constant::Item::Coin ? ofCurrencies : ofBoosters);
        icon.SetText(reward.RewardString());
    });
    textPurchase->SetText(PriceOf(item));
    imageFinsh->SetActive(false);
    effectFinish->SetActive(false);
}

void TreasureItem::SetLock(bool isLocked)
{
    IsLock = isLocked;
    imageLock->Owner().SetActive(isLocked);
    effectFlash->SetActive(IsFree && !isLocked);
}

// --- What moves

Tween TreasureItem::DoDisapearAnima(Ref<Object> ringTarget, Tween counted)
{
    // The button shrinks for 0.3 s, tick and ring take another 0.3 s, then `counted` runs; the
    // ring vanishes in 0.18 s and the drawer in 0.6 s. That makes 1.38 s plus the length of
    // `counted`.
    constexpr float half = AnimaSpeed * 0.5f, vanishes = AnimaSpeed * 0.3f;
    SoundExtension::PlaySound(drawerSound);
    effectFlash->SetActive(false);
    // Happens at the call, not when the tween runs. From here on the ring no longer belongs to the
    // drawer and wouldn't go away with it.
    imageRing->SetParent(ringTarget->Parent());
    Sequence opens(this);
    opens.Append(ScaleTo(*buttonPurchase, 0, half))
        .Call(Bind(this,
                   [this] {
                       // Scaled to nothing before it is switched on, so that it can't be seen at
                       // full size first.
                       imageFinsh->SetLocalScale(0);
                       effectFinish->SetActive(true);
                       imageFinsh->SetActive(true);
                   }))
        .Append(ScaleTo(*imageFinsh, 1, half).Ease(Ease::OutBack))
        .Join(MoveTo(*imageRing, ringTarget->Position(), half))
        .Append(counted)
        .Append(ScaleTo(*imageRing, 0, vanishes))
        .Append(ScaleTo(Owner(), 0, AnimaSpeed).Ease(Ease::OutCubic))
        .Call(Bind(this, [this] { imageRing->Destroy(); }));
    return opens;
}

Tween TreasureItem::DoAppearAnima()
{
    // Set at once, so that the drawer isn't seen at full size before the tween begins.
    Owner().SetLocalScale(0);
    return ScaleTo(Owner(), 1, AnimaSpeed).Ease(Ease::OutCubic);
}

Tween TreasureItem::DoUnLockAnima()
{
    constexpr float belowTheScreen = -520;
    Object& lock = Lock();
    // The 1080 degrees are three full turns during the fall.
    Sequence falls(this);
    falls
        .Call(Bind(this,
                   [this] {
                       SoundExtension::PlaySound(lockSound);
                       imageLock->SetSprite(iconUnlock);
                       // Comes before the fall: -520 is then a height in the space of the drawer's
                       // parent, and the drawer can move without taking the lock along.
                       imageLock->Owner().SetParent(Owner().Parent());
                   }))
        .Append(LocalMoveYTo(lock, belowTheScreen, AnimaSpeed).Ease(Ease::InQuad))
        .Join(LocalRotateTo(lock, {0, 0, 1080}, AnimaSpeed, RotateMode::Beyond360))
        .Call(Bind(this, [this] {
            // Until the lock has landed the drawer still counts as locked.
            IsLock = false;
            effectFlash->SetActive(IsFree);
            imageLock->Owner().Destroy();
        }));
    return falls;
}

Tween TreasureItem::DoMoveUpY(float spacing)
{
    // The goal is fixed at the call: from y = 100 with a height of 200 and a spacing of 10 it is
    // 310. A call during a move would start from the height reached so far.
    return LocalMoveYTo(Owner(), Owner().LocalPosition().y + Rect()->Height() + spacing, AnimaSpeed)
        .Ease(Ease::OutCubic);
}

Tween TreasureItem::DoClickLockAnima()
{
    // Needs a lock that is still there, so it is for locked drawers only.
    return ShakePosition(Lock(), AnimaSpeed, {.strength = Vec3(1)});
}

} // namespace NerioGame
