/*
 * Shows or hides three event buttons and opens the dialog that belongs to each. UpdateUI asks the
 * event's manager and switches the owner on or off. The cells remember nothing, so a button
 * follows a change in its manager only at the next UpdateUI.
 */
#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// Stand for the buttons that events have on the home page: as none runs yet, they aren't there.
class PiggyBankCell : public Component
{
    FIELDS(PiggyBankCell, Component)
    ACTIONS(ClickCell)
public:
    // The argument has no effect: HasPiggyBank alone decides.
    void UpdateUI(bool /*recordShown*/) { Owner().SetActive(PiggyBankManager::Instance().HasPiggyBank()); }
    void ClickCell() { UIExtension::OpenUIForm(UIFormType::PiggyBankDialog); }
};

class CoinRushCell : public Component
{
    FIELDS(CoinRushCell, Component)
    ACTIONS(Click)
public:
    void UpdateUI() { Owner().SetActive(CoinRushManager::Instance().runs); }
    // The click doesn't ask the manager again; it relies on UpdateUI having hidden the button when
    // nothing runs.
    void Click() { UIExtension::OpenUIForm(UIFormType::CoinRushStartDialog); }
};

class EndlessTreasureCell : public Component
{
    FIELDS(EndlessTreasureCell, Component)
    ACTIONS(Click)
public:
    void UpdateUI() { Owner().SetActive(EndlessTreasureManager::Instance().runs); }
    void Click() { UIExtension::OpenUIForm(UIFormType::EndlessTreasureDialog); }
};

} // namespace NerioGame
