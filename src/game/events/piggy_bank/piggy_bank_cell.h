#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// Stands for its button on the home page.
// Stand for the buttons that events have on the home page: as none runs yet, they aren't there.
class PiggyBankCell : public Component
{
    FIELDS(PiggyBankCell, Component)
    ACTIONS(ClickCell)
public:
    void UpdateUI(bool /*recordShown*/) { Owner().SetActive(PiggyBankManager::Instance().HasPiggyBank()); }
    void ClickCell() { UIExtension::OpenUIForm(UIFormType::PiggyBankDialog); }
};

} // namespace NerioGame
