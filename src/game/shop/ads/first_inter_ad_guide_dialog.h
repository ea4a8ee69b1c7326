#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Tells of the first advert between two screens before it comes, and of the game without them. Whoever closes it goes
// on to the advert.
class FirstInterAdGuideDialog : public BaseDialog
{
    FIELDS(FirstInterAdGuideDialog, BaseDialog)
    ACTIONS(ClickRemoveADS)
public:
    struct Data
    {
        Action<> closeCallback;
    };

    void ClickRemoveADS();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    Data data;
};

} // namespace NerioGame
