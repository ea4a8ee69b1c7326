#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/events/endless_treasure/endless_treasure_config.h"
#include "game/events/endless_treasure/item_icon.h"
#include "game/framework/prelude.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// A drawer: what is in it and what it costs. Whoever opens it gets a button, too; those are counted.
class TreasureItem : public Component
{
    FIELDS(TreasureItem, Component, itemIcon, container, imageRing, imageLock, iconUnlock, buttonPurchase, textPurchase,
           imageFinsh, imageBorder, effectFlash, effectFinish)
    ACTIONS(ClickPurchase)
public:
    static constexpr float AnimaSpeed = 0.6f; // s

    int Index = 0; // in the loop of drawers
    bool IsLock = false, IsFree = false;
    Action<TreasureItem&> OnClikPurchase;

    void Init(const EndlessTreasureItemData& item, int position);
    void SetLock(bool isLocked);
    void SetBorder(Ptr<Sprite> sprite) { imageBorder->SetSprite(sprite); }
    void ClickPurchase() { OnClikPurchase(*this); }
    Object& Lock() const { return imageLock->Owner(); }

    // The button flies to its target; `counted` comes when it is there.
    Tween DoDisapearAnima(Ref<Object> ringTarget, Tween counted);
    Tween DoAppearAnima();
    Tween DoUnLockAnima();
    Tween DoMoveUpY(float spacing);
    Tween DoClickLockAnima();

protected:
    void Created() override;
    void Destroyed() override;

private:
    Ref<ItemIcon> itemIcon; // the first of `Icons`
    Ref<Object> container;
    Ref<Object> imageRing;
    Ref<Image> imageLock;
    Ptr<Sprite> iconUnlock;
    Ref<Object> buttonPurchase;
    Ref<Text> textPurchase;
    Ref<Object> imageFinsh; // a tick
    Ref<Image> imageBorder;
    Ref<Object> effectFlash, effectFinish;
    PooledItemList<ItemIcon> Icons;
};

} // namespace NerioGame
