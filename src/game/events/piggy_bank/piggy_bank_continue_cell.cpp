/*
 * Writes the fixed 80 coins and 400 diamonds of a won level, whatever the bank already holds, and
 * sets the translated name.
 */
#include "game/events/piggy_bank/piggy_bank_continue_cell.h"

#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankContinueCell);

void PiggyBankContinueCell::UpdateUI()
{
    coinText->SetText(std::to_string(PiggyBankManager::coinsPerLevel));
    diamondText->SetText(std::to_string(PiggyBankManager::diamondsPerLevel));
    ItemName = GameEntry::Localization()->Get("30218");
}

} // namespace NerioGame
