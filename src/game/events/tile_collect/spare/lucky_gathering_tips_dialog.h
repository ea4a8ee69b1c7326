#pragma once

#include "engine/ui/image.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Points at the gifts that are still to come. A tap anywhere goes on.
class LuckyGatheringTipsDialog : public BaseDialog
{
    FIELDS(LuckyGatheringTipsDialog, BaseDialog, moreRewardObj, tapToContinue, fishIcon)
    ACTIONS(TapToContinue)
public:
    struct Data
    {
        Action<> closeCallBack;
    };

protected:
    void OnOpen(const Any& userData) override;

private:
    void TapToContinue();

    Ref<Object> moreRewardObj;
    Ref<Object> tapToContinue;
    Ref<Image> fishIcon;
    Data data;
};

} // namespace NerioGame
