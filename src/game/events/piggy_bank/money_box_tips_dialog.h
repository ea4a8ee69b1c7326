#pragma once

#include "game/ui/base_dialog.h"

namespace NerioGame {

// How the piggy bank works.
class MoneyBoxTipsDialog : public BaseDialog
{
    FIELDS(MoneyBoxTipsDialog, BaseDialog)
public:
    struct Data
    {
        bool autoClose = false; // by itself, after three seconds
    };

protected:
    void OnOpen(const Any& userData) override;
};

} // namespace NerioGame
