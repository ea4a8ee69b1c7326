#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One of the packs of a row of rewards: locked, ready to be claimed, or claimed. A ready one draws attention.
class GiftPackIcon : public Component
{
    FIELDS(GiftPackIcon, Component, imageIcon, imageLight, imageDot, imageTrick, iconClose, iconOpen)
    ACTIONS(ClickThis)
public:
    int Index = 0; // the number of its step
    bool UnLock = false, HasTrick = false;
    Action<GiftPackIcon&> OnClick;

    void Init(int index, bool unlock, bool hasTrick); // `unlock`: it was reached; `hasTrick`: it was claimed
    void ShowOpen();
    void ShowClose(bool isTrick);
    void ClickThis() { OnClick(*this); }

private:
    void TryNotifyRedDot();

    Ref<Image> imageIcon, imageLight, imageDot, imageTrick; // the last one says that it is claimed
    Ptr<Sprite> iconClose, iconOpen;
    Tween AnimaSequence;
};

} // namespace NerioGame
