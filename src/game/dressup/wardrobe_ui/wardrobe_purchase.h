#pragma once

#include "engine/core/object.h"
#include "game/dressup/wardrobe/dress_item_record.h"
#include "game/framework/prelude.h"
#include "game/player/price.h"

namespace NerioGame {

class DressItem;
struct DRWardrobe;

// Something from the wardrobe is bought. It knows by itself what that is: by the time the money has landed, the cell
// may show something else.
struct WardrobePurchase
{
    DressItemRecord item;
    Ptr<DRWardrobe> row; // of a part
    Ref<DressItem> cell;

    // One at a time. With too little money it leads to where there is some.
    void Begin(Ref<Object> from, Ref<Object> to) const;

private:
    Price GetPrice() const;
    bool IsOwned() const;
    void Take(Ref<Object> from, Ref<Object> to) const;
    void Retry() const; // the shop has closed
    void Finish() const;
    void FinishRoom() const;
    void FinishPart() const;
};

} // namespace NerioGame
